#include "controls/targets/BestDirection.h"

#include "base/math/Angles.h"
#include "match/motion/Ground.h"

namespace zolt {

void BestDirection::Add(Vector2 unit) { m_directions.push_back(AngleOf(unit)); }

float BestDirection::Find(Vector2 target, float width) const
{
    constexpr float kQuarterTurn = 1.5707963f, kDegree = 0.017453292f;

    // The angle by which the strip can turn either way and still cover the target.
    const float half = width * 0.5f, distance = Length(target);
    const float leeway = distance > half ? std::abs(kQuarterTurn - std::acos(half / distance)) : kQuarterTurn;

    const float straight = AngleOf(target);
    float best = straight;
    std::ptrdiff_t most = 0;
    for (float turn = 0; turn < leeway; turn += kDegree) {
        for (const float direction : {straight - turn, straight + turn}) {
            const std::ptrdiff_t covered = std::ranges::count_if(m_directions, [=](float unit) {
                return IsAngleBetween(direction - leeway, direction + leeway, unit);
            });
            if (covered == std::ssize(m_directions)) return direction;
            if (covered <= most) continue;
            most = covered;
            best = direction;
        }
    }
    return best;
}

} // namespace zolt
