#include "controls/targets/BestArea.h"

#include "controls/targets/Directions.h"

namespace zolt {

namespace {

constexpr float kTolerance = 0.1f; // so that the two units on the circle count

} // namespace

CircleCenter::CircleCenter(Vector2 a, Vector2 b, float radius)
{
    const float squaredGap = SquaredDistance(a, b);
    if (squaredGap == 0 || radius < 0 || squaredGap > 4 * radius * radius) return;

    Vector2 normal{a.y - b.y, b.x - a.x};
    if (normal.x < 0 || (normal.x == 0 && normal.y < 0)) normal = -normal;
    const Vector2 middle = (a + b) * 0.5f;
    const Vector2 aside = normal * std::sqrt(std::max(radius * radius / squaredGap - 0.25f, 0.0f));
    m_centers = {middle + aside, middle - aside};
    m_count = m_centers[0] == m_centers[1] ? 1 : 2;
}

void BestArea::Begin(Vector2 target, float radius)
{
    m_target = target;
    m_radius = radius;
    m_squaredCover = (radius + kTolerance) * (radius + kTolerance);
    m_x.clear();
    m_y.clear();
}

void BestArea::Add(Vector2 unit)
{
    if (SquaredDistance(unit, m_target) > 4 * m_squaredCover) return; // too far for a circle with the target
    m_x.push_back(unit.x);
    m_y.push_back(unit.y);
}

bool BestArea::Covers(Vector2 center, Vector2 unit) const
{
    return SquaredDistance(center, unit) <= m_squaredCover;
}

int BestArea::CountCovered(Vector2 center) const
{
    int count = 0;
    for (size_t i = 0; i < m_x.size(); ++i)
        count += Covers(center, Unit(i));
    return count;
}

std::span<const Vector2> BestArea::FindCrowd(Vector2 hero)
{
    struct Circle
    {
        Vector2 center, a, b;
        int count = 0;
    } best;

    for (size_t i = 0; i < m_x.size(); ++i) {
        for (size_t j = i + 1; j < m_x.size(); ++j) {
            for (const Vector2 center : CircleCenter(Unit(i), Unit(j), m_radius)) {
                if (!Covers(center, m_target)) continue;
                const int count = CountCovered(center);
                const bool isNearer = SquaredDistance(center, hero) < SquaredDistance(best.center, hero);
                if (count > best.count || (count == best.count && isNearer))
                    best = {center, Unit(i), Unit(j), count};
            }
        }
    }
    if (best.count == 0) return {};

    m_crowd = {best.a, best.b};
    for (size_t i = 0; i < m_x.size(); ++i)
        if (Covers(best.center, Unit(i)) && std::ranges::count(m_crowd, Unit(i)) == 0)
            m_crowd.push_back(Unit(i));
    return m_crowd;
}

std::optional<Vector2> BestArea::MiddleOf(std::span<const Vector2> crowd, Vector2 hero, float reach)
{
    std::optional<Vector2> best;
    float widest = -1;
    for (size_t a = 0; a < crowd.size(); ++a) {
        for (size_t b = a + 1; b < crowd.size(); ++b) {
            const float width = SquaredDistance(crowd[a], crowd[b]);
            const Vector2 middle = (crowd[a] + crowd[b]) * 0.5f;
            if (width <= widest || Distance(middle, hero) >= reach) continue;
            widest = width;
            best = middle;
        }
    }
    return best;
}

} // namespace zolt
