#include "native/world/Walking.h"

#include "base/math/Numbers.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kArrived = 150;    // a unit this near to an occupied place has arrived
constexpr float kAsideSpeed = 150; // centimetres per second, for units that make room
constexpr int kPatience = 500 / kFrame;
constexpr int kHalt = 2; // frames at the end of a charge

float Angle(Vector2 way) { return std::atan2(way.y, way.x); }

/// Rounds an angle as it is sent to the client, so that the client's steps lead to the same places.
float Rounded(float angle) { return std::round(std::remainder(angle, 6.283185f) * 10000) / 10000; }

/// The hero that the player steers himself, or 0.
int OwnHero(const World& world)
{
    const Player& own = world.players[static_cast<size_t>(world.setup.localSeat)];
    return own.isAutomatic ? 0 : own.hero;
}

/// Skips a corner when the unit can reach the next one directly. Returns false when other units have pushed
/// it off its way.
bool KeepToWay(const World& world, Unit& unit)
{
    if (unit.way.empty()) return false;
    if ((world.frame + unit.number) % 8 != 0) return true;
    const Ground& ground = world.field.ground;
    if (unit.way.size() > 1 && ground.IsOpen(unit.position, unit.way[1], unit.Margin()))
        unit.way.erase(unit.way.begin());
    return ground.IsOpen(unit.position, unit.way.front());
}

} // namespace

Crowd Everyone(const World& world) { return {world.field.ground, world.units, OwnHero(world)}; }

void Face(Unit& unit, Vector2 point)
{
    if (!unit.IsBuilding() && point != unit.position) unit.heading = Rounded(Angle(point - unit.position));
}

void Walk(const World& world, Unit& unit, float heading)
{
    if (world.frame < unit.waitsUntil && !unit.steer) return unit.Stand();
    const float length = unit.Speed() * kFrame / 1000;
    const Crowd crowd = Everyone(world);
    const std::optional<int> turn = crowd.FindTurn(unit, heading, length);
    // Units on their way let others pass before they walk back, or else both could step aside to the same
    // side, again and again, or walk on side by side.
    const bool turnsBack = std::abs(unit.turn) <= kQuarterTurn && std::abs(turn.value_or(0)) > kQuarterTurn;
    const bool mayWait = !unit.target && world.frame > unit.waitsUntil;
    if (turnsBack && mayWait && crowd.IsHeldUp(unit, heading)) {
        unit.waitsUntil = world.frame + kPatience;
        return unit.Stand();
    }
    if (!turn) {
        unit.waitsUntil = world.frame + kPatience;
        if (!unit.steer)
            unit.turn = unit.turn < 0 ? kQuarterTurn : -kQuarterTurn; // tries the other side next
        return unit.Stand();
    }
    unit.turn = *turn;
    unit.heading = Rounded(Angle(crowd.NextWay(unit, heading, length)));
    unit.position += unit.Ahead() * length;
    if (!unit.isWalking || unit.action != BAN_walk) unit.Begin(BAN_walk);
    unit.isWalking = true;
}

void WalkTo(const World& world, Unit& unit, Vector2 point)
{
    const float step = unit.Speed() * kFrame / 1000;
    if (step <= 0) return unit.Stand();
    if (Distance(unit.wayEnd, point) > 150 || !KeepToWay(world, unit)) {
        unit.way = world.field.ground.FindWay(unit.position, point, unit.Margin());
        unit.wayEnd = point;
    }
    while (!unit.way.empty() && Distance(unit.position, unit.way.front()) <= step)
        unit.way.erase(unit.way.begin());
    if (unit.way.empty()) {
        unit.goal.reset();
        return unit.Stand();
    }
    const Vector2 next = unit.way.front();
    const float left = Distance(unit.position, next);
    Walk(world, unit, Angle(next - unit.position));
    // Another unit stands there, and this one is near enough.
    const bool isBlocked = Distance(unit.position, next) > left - step / 2;
    if (!isBlocked || unit.way.size() > 1 || left > kArrived) return;
    unit.way.clear();
    unit.goal.reset();
}

void MakeRoom(const World& world, Unit& unit)
{
    const int swingEnd = unit.nextAttack - FramesIn(unit.powers.attackInterval / 2);
    const bool isBusy =
        world.frame < std::max({unit.busyUntil, unit.stunnedUntil, swingEnd}) || unit.spell.readyAt;
    if (unit.isWalking || isBusy || unit.powers.speed <= 0 || unit.id == OwnHero(world)) return;
    const Vector2 way = Everyone(world).Beside(unit, unit.position) - unit.position;
    const float length = Length(way), most = kAsideSpeed * kFrame / 1000;
    const Vector2 next = unit.position + way * (most / std::max(length, most));
    if (length <= most || !world.field.ground.IsOpen(unit.position, next)) return;
    unit.position = next;
    if (unit.action != BAN_walk) unit.Begin(BAN_walk);
}

Vector2 Charge(const World& world, Unit& unit, const Unit* target, Vector2 point, float speed)
{
    point = Everyone(world).EndOfCharge(unit, target, point, speed);
    const float way = Distance(unit.position, point);
    const int frames = std::max(toInt(std::ceil(way * 1000 / (speed * kFrame))), 1);
    unit.chargeUntil = world.frame + frames + kHalt;
    unit.chargeSpeed = std::round(way * 1000 / static_cast<float>(frames * kFrame));
    unit.isWalking = unit.isHalted = true;
    return point;
}

/// The unit stands for a moment first and last: when a unit starts or stops, the client shows at once all
/// that it has walked in the last frames, which would be a leap.
void GoOnCharging(const World& world, Unit& unit)
{
    unit.isHalted = world.frame > unit.chargeUntil - kHalt;
    const Vector2 next = unit.position + unit.Ahead() * (unit.Speed() * kFrame / 1000);
    unit.position = world.field.ground.Reach(unit.position, next); // rounding must not lead into rock
    unit.isWalking = true;
}

} // namespace zolt::native
