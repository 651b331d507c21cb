#include "controls/targets/Directions.h"

#include "base/math/Angles.h"
#include "match/camera/FeGamera.h"
#include "match/units/GeUnit.h"

namespace zolt {

Vector2 ShownPoint(const GeUnit& unit) { return OnGround(unit.GetDisplayPosition()); }

Vector2 FocusPoint() { return OnGround(FeGamera::Instance().GetFocusedPoint()); }

bool IsInAngle(float face, float direction, float degrees)
{
    const float half = degrees * 0.017453292f / 2;
    return IsAngleBetween(face - half, face + half, direction);
}

GeUnit* GetFaceTarget(const GeUnit& self, std::span<GeUnit* const> units, float direction, bool takesSelf)
{
    constexpr float kHalfCone = 0.5235988f;
    struct Pick
    {
        GeUnit* unit = nullptr;
        float angle = kFullTurn;
    } hero, other;

    direction = AdjustRadian(direction);
    for (GeUnit* unit : units) {
        const bool isSelf = unit == &self;
        if (isSelf && unit->IsHero()) {
            if (takesSelf) return unit;
            continue;
        }
        const float angle =
            std::abs(AntiClockWiseDelta(AdjustRadian(ShownDirection(self, *unit)), direction));
        Pick& pick = unit->IsHero() ? hero : other;
        if ((isSelf || angle <= kHalfCone) && angle < pick.angle) pick = {unit, angle};
    }
    return hero.unit ? hero.unit : other.unit;
}

} // namespace zolt
