#include "host/terrain/GroundPlan.h"

#include "base/Error.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "base/text/Utf.h"

#include <cmath>
#include <sstream>

namespace zolt::host {

class GroundReader
{
public:
    GroundReader(std::string_view text, std::string_view file) : m_lines(std::string(text)), m_file(file) {}

    void Read(GroundPlan& plan)
    {
        while (NextLine()) {
            m_words = std::istringstream(m_line);
            ReadStatement(plan);
        }
        if (plan.m_squares.empty()) Fail("expected the drawing of the ground");
    }

private:
    /// Reads one line. Those that only the match library needs are ignored.
    void ReadStatement(GroundPlan& plan)
    {
        constexpr float kHome = 9, kHeart = 7.5f, kTower = 2.9f, kLair = 2.7f, kFruit = 1.3f;
        std::string what;
        m_words >> what;
        if (what == "ground") {
            ReadDrawing(plan);
        } else if (what == "lane") {
            std::vector<Vector2>& lane = plan.lanes.emplace_back();
            while (!m_words.eof() && !(m_words >> std::ws).eof())
                lane.push_back(TakePlace());
        } else if (what == "home") {
            const int camp = Take<int>();
            plan.yards.push_back({TakePlace(), kHome, camp});
        } else if (what == "building") {
            const int camp = Take<int>();
            const bool isOnLane = Take<int>() != 0;
            Take<std::string>(); // its type
            plan.yards.push_back({TakePlace(), isOnLane ? kTower : kHeart, camp});
        } else if (what == "monster" || what == "fruit") {
            Take<std::string>(); // its type
            Take<int>();         // its seconds
            plan.lairs.push_back({TakePlace(), what == "fruit" ? kFruit : kLair});
        }
    }

    void ReadDrawing(GroundPlan& plan)
    {
        constexpr size_t kMostSquares = 256; // along an edge
        std::vector<std::string> rows;
        while (NextLine() && m_line != "end") {
            if (!rows.empty() && m_line.size() != rows.front().size()) Fail("expected lines of one length");
            rows.push_back(m_line);
            if (rows.size() > kMostSquares || m_line.size() > kMostSquares)
                Fail(Format("the ground is too large: an edge has at most {0} squares", kMostSquares));
        }
        if (m_line != "end" || rows.empty()) Fail("expected the lines of the ground and an end");
        plan.m_columns = static_cast<int>(rows.front().size());
        plan.m_rows = static_cast<int>(rows.size());
        plan.m_squares.clear();
        for (auto row = rows.rbegin(); row != rows.rend(); ++row)
            plan.m_squares += *row;
    }

    bool NextLine()
    {
        if (!std::getline(m_lines, m_line)) return false;
        if (m_line.ends_with('\r')) m_line.pop_back();
        ++m_number;
        return true;
    }

    template<class T>
    T Take()
    {
        T value{};
        if (!(m_words >> value)) Fail("a value is missing or doesn't fit");
        return value;
    }

    Vector2 TakePlace()
    {
        constexpr float kCentimetres = 100;
        const float x = Take<float>();
        return Vector2{x, Take<float>()} / kCentimetres;
    }

    [[noreturn]] void Fail(std::string_view message) const
    {
        throw FormatError(Format("{0}:{1}: {2}", m_file, m_number, message));
    }

    std::istringstream m_lines;
    std::istringstream m_words;
    std::string_view m_file;
    std::string m_line;
    int m_number = 0;
};

std::shared_ptr<GroundPlan> GroundPlan::Read(std::string_view text, std::string_view file)
{
    const auto plan = std::make_shared<GroundPlan>();
    GroundReader(WithoutMark(text), file).Read(*plan);
    return plan;
}

GroundPlan::Square GroundPlan::At(int column, int row) const
{
    if (column < 0 || row < 0 || column >= m_columns || row >= m_rows) return Square::Rock;
    return static_cast<Square>(m_squares[static_cast<size_t>(row * m_columns + column)]);
}

GroundPlan::Square GroundPlan::At(Vector2 place) const
{
    return At(toInt(std::floor(place.x / kSquare)), toInt(std::floor(place.y / kSquare)));
}

float GroundPlan::HeightAt(Vector2 place) const
{
    return Blend(place, [](Square square) {
        return square == Square::Hill ? kStep : square == Square::River ? -kStep : 0;
    });
}

float GroundPlan::Blend(Vector2 place, float (*valueOf)(Square)) const
{
    const Vector2 squares = place / kSquare - Vector2{0.5f, 0.5f};
    const Vector2 corner{std::floor(squares.x), std::floor(squares.y)};
    const auto value = [&](float right, float up) {
        return valueOf(At(toInt(corner.x + right), toInt(corner.y + up)));
    };
    const Vector2 share = squares - corner;
    return Lerp(Lerp(value(0, 0), value(1, 0), share.x), Lerp(value(0, 1), value(1, 1), share.x), share.y);
}

} // namespace zolt::host
