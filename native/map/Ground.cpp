#include "native/map/Ground.h"

#include "base/Error.h"
#include "base/math/Numbers.h"

#include <limits>
#include <queue>

namespace zolt::native {

namespace {

constexpr char kRock = '#', kGrass = '"', kRiver = '~', kHill = '^';
constexpr float kLayerHeight = 60;

int LayerOf(char square)
{
    switch (square) {
    case kRiver:
        return 0;
    case kHill:
        return 2;
    case kRock:
        return 3;
    default:
        return 1;
    }
}

} // namespace

Ground::Ground(LineReader& words)
{
    std::vector<std::string_view> lines;
    for (std::string_view line = words.RawLine(); line != "end"; line = words.RawLine()) {
        if (line.empty() || line.size() != (lines.empty() ? line : lines.front()).size())
            throw FormatError("the drawing of the ground needs lines of one length and an end");
        lines.push_back(line);
    }
    if (lines.empty()) throw FormatError("the ground is empty");
    m_columns = static_cast<int>(lines.front().size());
    m_rows = static_cast<int>(lines.size());
    for (auto line = lines.rbegin(); line != lines.rend(); ++line)
        m_squares += *line;
}

char Ground::At(int column, int row) const
{
    if (column < 0 || row < 0 || column >= m_columns || row >= m_rows) return kRock;
    return m_squares[static_cast<size_t>(row * m_columns + column)];
}

char Ground::At(Vector2 point) const
{
    return At(toInt(std::floor(point.x / kSquare)), toInt(std::floor(point.y / kSquare)));
}

bool Ground::Contains(Vector2 point) const
{
    return point.x >= 0 && point.y >= 0 && point.x < Width() && point.y < Height();
}

bool Ground::IsFree(Vector2 point) const { return At(point) != kRock; }
bool Ground::IsGrass(Vector2 point) const { return At(point) == kGrass; }
int Ground::LayerAt(Vector2 point) const { return LayerOf(At(point)); }

float Ground::HeightAt(Vector2 point) const
{
    if (!Contains(point)) return 0;
    // Interpolates between the centres of four squares, so that slopes are smooth. Rock counts as plain.
    const float x = point.x / kSquare - 0.5f, y = point.y / kSquare - 0.5f;
    const int column = toInt(std::floor(x)), row = toInt(std::floor(y));
    const auto height = [&](int right, int up) {
        const char square = At(column + right, row + up);
        return square == kRock ? 0 : static_cast<float>(LayerOf(square) - 1) * kLayerHeight;
    };
    const float u = x - static_cast<float>(column), v = y - static_cast<float>(row);
    return (height(0, 0) * (1 - u) + height(1, 0) * u) * (1 - v) +
           (height(0, 1) * (1 - u) + height(1, 1) * u) * v;
}

/// The share of a straight line that lies before the first rock. Follows the line from square to square.
float Ground::OpenShare(Vector2 from, Vector2 to) const
{
    if (!Contains(from)) return 0;
    const Vector2 way = to - from;
    const int stepX = way.x > 0 ? 1 : -1, stepY = way.y > 0 ? 1 : -1;
    const auto borderAt = [](int square, int step, float start, float length) {
        const float border = static_cast<float>((square + (step > 0)) * kSquare);
        return length == 0 ? 2 : (border - start) / length;
    };
    int column = toInt(from.x / kSquare), row = toInt(from.y / kSquare);
    float shareX = borderAt(column, stepX, from.x, way.x), shareY = borderAt(row, stepY, from.y, way.y);
    while (std::min(shareX, shareY) < 1) {
        const float share = std::min(shareX, shareY);
        if (shareX < shareY)
            shareX = borderAt(column += stepX, stepX, from.x, way.x);
        else
            shareY = borderAt(row += stepY, stepY, from.y, way.y);
        if (At(column, row) == kRock) return share;
    }
    return shareX >= 1 && shareY >= 1 ? 1 : 0; // a line with an invalid end isn't open
}

bool Ground::IsOpen(Vector2 from, Vector2 to, float margin) const
{
    if (margin == 0) return OpenShare(from, to) >= 1;
    const Vector2 way = Normalized(to - from), side = Vector2{-way.y, way.x} * margin;
    return OpenShare(from + side, to + side) >= 1 && OpenShare(from - side, to - side) >= 1;
}

Vector2 Ground::Reach(Vector2 from, Vector2 to, float distance) const
{
    const float share = OpenShare(from, to);
    return share >= 1 ? to : Lerp(from, to, share - ratio(distance, Distance(from, to)));
}

Vector2 Ground::CenterOf(int square) const
{
    return {(static_cast<float>(square % m_columns) + 0.5f) * kSquare,
            (static_cast<float>(square / m_columns) + 0.5f) * kSquare};
}

int Ground::SquareOf(Vector2 point) const
{
    return toInt(point.y / kSquare) * m_columns + toInt(point.x / kSquare);
}

Vector2 Ground::NearestFree(Vector2 point) const
{
    if (IsFree(point)) return point;
    constexpr float kFar = 1e9f; // limits the point, so that distances don't overflow
    point = {std::clamp(point.x, -kFar, kFar), std::clamp(point.y, -kFar, kFar)};
    constexpr float kMargin = kSquare / 2 - 1;
    Vector2 nearest = point;
    float least = std::numeric_limits<float>::max();
    for (int square = 0; square < m_columns * m_rows; ++square) {
        if (m_squares[static_cast<size_t>(square)] == kRock) continue;
        const Vector2 center = CenterOf(square);
        const Vector2 edge{std::clamp(point.x, center.x - kMargin, center.x + kMargin),
                           std::clamp(point.y, center.y - kMargin, center.y + kMargin)};
        const float distance = Distance(point, edge);
        if (distance >= least) continue;
        least = distance;
        nearest = edge;
    }
    return nearest;
}

Vector2 Ground::BesideRock(Vector2 point, float margin) const
{
    constexpr struct
    {
        int right, up;
    } kAround[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}}; // corners last
    const int column = toInt(std::floor(point.x / kSquare)), row = toInt(std::floor(point.y / kSquare));
    for (const auto [right, up] : kAround) {
        if (At(column + right, row + up) != kRock) continue;
        const Vector2 low{static_cast<float>((column + right) * kSquare),
                          static_cast<float>((row + up) * kSquare)};
        const Vector2 edge{std::clamp(point.x, low.x, low.x + kSquare),
                           std::clamp(point.y, low.y, low.y + kSquare)};
        const float distance = Distance(point, edge);
        if (distance > 0 && distance < margin) point = edge + (point - edge) * (margin / distance);
    }
    return point;
}

std::vector<Vector2> Ground::FindWay(Vector2 from, Vector2 to, float margin) const
{
    from = NearestFree(from);
    to = NearestFree(to);
    if (!IsFree(from)) return {};
    if (IsOpen(from, to, margin)) return {to};

    const std::vector<int> squares = FindSquares(SquareOf(from), SquareOf(to));
    if (squares.empty()) return {};
    std::vector<Vector2> way;
    Vector2 last = from;
    for (size_t i = 1; i < squares.size(); ++i) {
        const Vector2 next = i + 1 < squares.size() ? CenterOf(squares[i + 1]) : to;
        if (IsOpen(last, next, margin)) continue;
        last = CenterOf(squares[i]);
        way.push_back(last);
    }
    way.push_back(to);
    return way;
}

/// Finds the shortest way between two squares with A*. The result includes both.
std::vector<int> Ground::FindSquares(int from, int to) const
{
    struct Step
    {
        float cost;
        int square;
        bool operator<(const Step& other) const
        {
            return cost != other.cost ? cost > other.cost : square > other.square;
        }
    };
    const Vector2 goal = CenterOf(to);
    std::vector<float> costs(m_squares.size(), std::numeric_limits<float>::max());
    std::vector<int> origins(m_squares.size(), -1);
    std::priority_queue<Step> open;
    costs[static_cast<size_t>(from)] = 0;
    open.push({0, from});

    while (!open.empty() && open.top().square != to) {
        const int square = open.top().square;
        open.pop();
        const int column = square % m_columns, row = square / m_columns;
        for (int up = -1; up <= 1; ++up) {
            for (int right = -1; right <= 1; ++right) {
                // Two rocks that touch at a corner block the way between them.
                if (At(column + right, row + up) == kRock || At(column + right, row) == kRock ||
                    At(column, row + up) == kRock)
                    continue;
                const int next = square + up * m_columns + right;
                const float cost =
                    costs[static_cast<size_t>(square)] + Distance(CenterOf(square), CenterOf(next));
                if (cost >= costs[static_cast<size_t>(next)]) continue;
                costs[static_cast<size_t>(next)] = cost;
                origins[static_cast<size_t>(next)] = square;
                open.push({cost + Distance(CenterOf(next), goal), next});
            }
        }
    }
    if (open.empty()) return {};
    std::vector<int> squares{to};
    while (squares.back() != from)
        squares.push_back(origins[static_cast<size_t>(squares.back())]);
    return {squares.rbegin(), squares.rend()};
}

} // namespace zolt::native
