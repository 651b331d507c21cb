#include "host/terrain/GroundLook.h"

#include "base/math/Numbers.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace zolt::host::ground {

namespace {

constexpr float kFarOutside = -4;
constexpr float kHalfLane = 2.7f;
constexpr float kFraying = 1.1f; // how far the edge of a lane wanders

float DistanceToLine(Vector2 place, Vector2 from, Vector2 to)
{
    const Vector2 way = to - from;
    return Distance(place, Lerp(from, to, ratio(Dot(place - from, way), Dot(way, way))));
}

} // namespace

Cover CoverAt(const GroundPlan& plan, Vector2 place)
{
    Cover cover{.lane = kFarOutside, .paving = kFarOutside};
    for (const std::vector<Vector2>& lane : plan.lanes)
        for (size_t i = 1; i < lane.size(); ++i)
            cover.lane = std::max(cover.lane, kHalfLane - DistanceToLine(place, lane[i - 1], lane[i]));
    for (const GroundPlan::Site& lair : plan.lairs)
        cover.lane = std::max(cover.lane, lair.radius - Distance(place, lair.place));
    cover.lane += (Noise(place, 2.5f) - 0.5f) * kFraying;

    for (const GroundPlan::Site& yard : plan.yards) {
        const float inside = yard.radius - Distance(place, yard.place);
        if (inside <= cover.paving) continue;
        cover.paving = inside;
        cover.camp = yard.camp == 1 ? 1 : -1;
    }
    return cover;
}

float Chance(int x, int y, int purpose)
{
    uint32_t bits = static_cast<uint32_t>(x) * 0x8DA6B343u ^ static_cast<uint32_t>(y) * 0xD8163841u ^
                    static_cast<uint32_t>(purpose) * 0xCB1AB31Fu;
    bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
    bits = (bits ^ bits >> 12) * 0x297A2D39u;
    return static_cast<float>(bits >> 8) / (1 << 24);
}

float Noise(Vector2 place, float metres)
{
    const Vector2 cells = place / metres;
    const int x = toInt(std::floor(cells.x));
    const int y = toInt(std::floor(cells.y));
    const auto eased = [](float t) { return t * t * (3 - 2 * t); };
    const float right = eased(cells.x - static_cast<float>(x));
    return Lerp(Lerp(Chance(x, y, 0), Chance(x + 1, y, 0), right),
                Lerp(Chance(x, y + 1, 0), Chance(x + 1, y + 1, 0), right),
                eased(cells.y - static_cast<float>(y)));
}

} // namespace zolt::host::ground
