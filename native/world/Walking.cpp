// Movement of units, which avoid each other and rock.
#include "native/world/World.h"

#include <ShowData.h>

#include "base/math/Numbers.h"

#include <algorithm>
#include <utility>

namespace zolt::native {

namespace {

constexpr float kCloseness = 0.9f; // the distance between two units, as a share of their radii
constexpr float kTolerance = 2;    // centimetres; lets a unit pass a gap of its own size
constexpr float kArrived = 150;    // a unit this near to an occupied place has arrived
constexpr float kRoomAhead = 4;    // times its radius, before a unit turns back towards its goal
constexpr float kAsideSpeed = 150; // centimetres per second, for units that make room
constexpr int kPatience = 500 / kFrame;
constexpr int kHalt = 2; // frames at the end of a charge

constexpr float kTurn = 0.1745f;            // ten degrees in radians
constexpr int kQuarterTurn = 9, kBack = 17; // numbers of such turns
constexpr float kTurnShare = 0.15f;         // the share of a turn that a unit makes in each frame

float Angle(Vector2 way) { return std::atan2(way.y, way.x); }

/// Rounds an angle as it is sent to the client, so that the client's steps lead to the same places.
float Rounded(float angle) { return std::round(std::remainder(angle, 6.283185f) * 10000) / 10000; }

/// The distance that a unit keeps from rock.
float MarginOf(const Unit& unit) { return std::min(unit.Radius(), 60.0f); }

Vector2 Heading(float angle) { return {std::cos(angle), std::sin(angle)}; }
Vector2 LeftOf(Vector2 way) { return {-way.y, way.x}; }

float RoomFor(const Unit& unit, const Unit& other) { return kCloseness * (unit.Radius() + other.Radius()); }

} // namespace

void World::Face(Unit& unit, Vector2 point)
{
    if (!unit.IsBuilding() && point != unit.position) unit.heading = Rounded(Angle(point - unit.position));
}

bool World::IsPlayersOwn(const Unit& unit) const
{
    return unit.seat == m_localSeat && !m_players[static_cast<size_t>(unit.seat)].isAutomatic;
}

/// Whether a unit avoids another one. Soldiers make room for heroes of their camp, and all units for the
/// player's own hero.
bool World::Minds(const Unit& unit, const Unit& other) const
{
    if (other.id == unit.id || !other.IsAlive()) return false;
    if (other.powers.speed <= 0) return true;
    const bool isOwnSoldier = unit.seat >= 0 && other.seat < 0 && other.camp == unit.camp;
    return !isOwnSoldier && !IsPlayersOwn(unit);
}

/// The nearest place to a point where the unit touches neither other units nor rock.
Vector2 World::Beside(const Unit& unit, Vector2 point) const
{
    for (const Unit& other : m_units) {
        const float room = RoomFor(unit, other);
        const Vector2 apart = point - other.position;
        if (std::abs(apart.x) >= room || std::abs(apart.y) >= room || !Minds(unit, other)) continue;
        const float distance = Length(apart);
        if (distance >= room) continue;
        point = other.position + (distance > 1 ? apart / distance : LeftOf(unit.Ahead())) * room;
    }
    return m_field.ground.BesideRock(point, MarginOf(unit));
}

/// Whether the unit can walk there straight without getting deeper into other units or rock.
bool World::CanStepTo(const Unit& unit, Vector2 next) const
{
    const Ground& ground = m_field.ground;
    const float margin = MarginOf(unit);
    const auto depth = [&](Vector2 place) { return Distance(place, ground.BesideRock(place, margin)); };
    if (!ground.IsOpen(unit.position, next) && ground.IsFree(unit.position)) return false;
    if (const float there = depth(next); there > kTolerance && there > depth(unit.position)) return false;
    const Vector2 way = next - unit.position;
    const float length = Length(way);
    return std::ranges::none_of(m_units, [&](const Unit& other) {
        const Vector2 apart = other.position - unit.position;
        const float room = RoomFor(unit, other), reach = room + length;
        if (std::abs(apart.x) >= reach || std::abs(apart.y) >= reach || !Minds(unit, other)) return false;
        const float passed = std::clamp(ratio(Dot(apart, way), length * length), 0.0f, 1.0f);
        const float distance = Distance(apart, way * passed);
        return distance < room - kTolerance && distance < Length(apart) - kTolerance / 4;
    });
}

/// Returns how many small turns lead past the obstacles, or nothing when it would take more than `most`. A
/// unit keeps to one side of an obstacle, and only turns back towards its goal where it has room ahead. Where
/// that side is blocked it waits, or else it would walk to and fro in a crowd; but a hero who walks home or
/// to its place, and has nobody to fight, tries the other side at once.
std::optional<int> World::FindTurn(const Unit& unit, float heading, float length, int most) const
{
    const auto isOpen = [&](int turn, float way) {
        return CanStepTo(unit, unit.position + Heading(heading + static_cast<float>(turn) * kTurn) * way);
    };
    const int side = unit.turn < 0 ? -1 : 1, last = std::abs(unit.turn);
    const float room = unit.steer ? length : kRoomAhead * unit.Radius();
    for (int turn = 0; last > 0 && turn <= most; ++turn)
        if (isOpen(side * turn, length) && (turn >= last || isOpen(side * turn, room))) return side * turn;
    const bool waits = !unit.steer && (unit.target || unit.seat < 0);
    if (last > 0 && waits) return std::nullopt;
    for (int turn = 0; turn <= most; ++turn)
        for (const int way : {side * turn, -side * turn})
            if (isOpen(way, length)) return way;
    return std::nullopt;
}

/// The same for the stick, which never leads backwards. A hero that finds no way ahead walks aside to the
/// corner of the rock before it, until its own way is open.
std::optional<int> World::FindSteeredTurn(Unit& hero, float heading, float length) const
{
    std::optional<int> corner;
    if (std::exchange(hero.walksAside, false)) {
        if (CanStepTo(hero, hero.position + Heading(heading) * length)) return 0;
        corner = FindCorner(hero, heading, length);
    }
    if (!corner) {
        if (const std::optional<int> turn = FindTurn(hero, heading, length, kQuarterTurn - 1)) return turn;
        corner = FindCorner(hero, heading, length);
    }
    hero.walksAside = corner.has_value();
    return corner;
}

/// Returns the quarter turn that leads a steered hero past the end of the rock before it, when that is near.
std::optional<int> World::FindCorner(const Unit& hero, float heading, float length) const
{
    constexpr float kNear = 300;
    const auto isClear = [&](Vector2 place) { return Distance(place, Beside(hero, place)) < kTolerance / 2; };
    for (float aside = length; aside < kNear; aside += length) {
        for (const int turn : {kQuarterTurn, -kQuarterTurn}) {
            const Vector2 corner =
                hero.position + Heading(heading + static_cast<float>(turn) * kTurn) * aside;
            if (m_field.ground.IsOpen(hero.position, corner) && isClear(corner) &&
                isClear(corner + Heading(heading) * length))
                return turn;
        }
    }
    return std::nullopt;
}

/// The way of a steered hero past an obstacle, also one that it only grazes. It leads exactly along the
/// obstacle, since small turns would look like zigzag.
Vector2 World::AlongObstacle(const Unit& hero, float heading, Vector2 way, float length) const
{
    const int into = hero.turn - std::clamp(hero.turn, -1, 1);
    const Vector2 next = hero.position + Heading(heading + static_cast<float>(into) * kTurn) * length;
    const Vector2 beside = Beside(hero, next), along = beside - hero.position;
    if (hero.turn == 0 && (beside == next || Distance(beside, next) > kTolerance)) return way;
    const bool leadsAhead = Dot(along, Heading(heading)) > 0;
    const bool isOpen = m_field.ground.IsOpen(hero.position, hero.position + Normalized(along) * length);
    return leadsAhead && isOpen && Dot(along, way) > length / 2 ? along : way;
}

/// The way of a unit that turns little by little while it walks, where there is room. It turns back at once,
/// or else it could circle round its goal.
Vector2 World::TurnedTo(const Unit& unit, Vector2 way, float length) const
{
    const float angle = std::remainder(Angle(way) - unit.heading, 6.283185f);
    const bool isSlight = std::abs(angle) < 0.01f, isBack = Dot(way, unit.Ahead()) <= 0;
    if (!unit.isWalking || isSlight || isBack) return way;
    const Vector2 next = Heading(unit.heading + angle * kTurnShare);
    return CanStepTo(unit, unit.position + next * length) ? next : way;
}

/// Whether somebody walks close ahead of a unit, and may soon be gone.
bool World::IsHeldUp(const Unit& unit, float heading) const
{
    return std::ranges::any_of(m_units, [&](const Unit& other) {
        const Vector2 apart = other.position - unit.position;
        return other.isWalking && Minds(unit, other) && Dot(apart, Heading(heading)) > 0 &&
               Length(apart) < RoomFor(unit, other) + unit.Radius();
    });
}

/// Moves a unit by one frame in a direction, or round the obstacles in its way.
void World::Walk(Unit& unit, float heading)
{
    if (m_frame < unit.waitsUntil && !unit.steer) return Stand(unit);
    const float length = unit.Speed() * kFrame / 1000;
    if (!unit.steer) unit.walksAside = false;
    const std::optional<int> turn =
        unit.steer ? FindSteeredTurn(unit, heading, length) : FindTurn(unit, heading, length, kBack);
    // Soldiers and monsters on their way let others pass before they walk back, or else both could step aside
    // to the same side, again and again.
    const bool turnsBack = std::abs(unit.turn) <= kQuarterTurn && std::abs(turn.value_or(0)) > kQuarterTurn;
    const bool mayWait = unit.seat < 0 && !unit.target && m_frame > unit.waitsUntil;
    if (turnsBack && mayWait && IsHeldUp(unit, heading)) {
        unit.waitsUntil = m_frame + kPatience;
        return Stand(unit);
    }
    if (!turn) {
        unit.waitsUntil = m_frame + kPatience;
        if (!unit.steer)
            unit.turn = unit.turn < 0 ? kQuarterTurn : -kQuarterTurn; // tries the other side next
        return Stand(unit);
    }
    unit.turn = *turn;

    const Vector2 way = Heading(heading + static_cast<float>(*turn) * kTurn);
    unit.heading =
        Rounded(Angle(unit.steer ? AlongObstacle(unit, heading, way, length) : TurnedTo(unit, way, length)));
    unit.position += unit.Ahead() * length;
    if (!unit.isWalking || unit.action != BAN_walk) Begin(unit, BAN_walk);
    unit.isWalking = true;
}

void World::WalkTo(Unit& unit, Vector2 point)
{
    const float step = unit.Speed() * kFrame / 1000;
    if (step <= 0) return Stand(unit);
    if (Distance(unit.wayEnd, point) > 150 || !KeepToWay(unit)) {
        unit.way = m_field.ground.FindWay(unit.position, point, MarginOf(unit));
        unit.wayEnd = point;
    }
    while (!unit.way.empty() && Distance(unit.position, unit.way.front()) <= step)
        unit.way.erase(unit.way.begin());
    if (unit.way.empty()) {
        unit.goal.reset();
        return Stand(unit);
    }
    const Vector2 next = unit.way.front();
    const float left = Distance(unit.position, next);
    Walk(unit, Angle(next - unit.position));
    // Another unit stands there, and this one is near enough.
    const bool isBlocked = Distance(unit.position, next) > left - step / 2;
    if (!isBlocked || unit.way.size() > 1 || left > kArrived) return;
    unit.way.clear();
    unit.goal.reset();
}

/// Skips a corner when the unit can reach the next one directly. Returns false when other units have pushed
/// it off its way.
bool World::KeepToWay(Unit& unit) const
{
    if (unit.way.empty()) return false;
    if ((m_frame + unit.number) % 8 != 0) return true;
    const Ground& ground = m_field.ground;
    if (unit.way.size() > 1 && ground.IsOpen(unit.position, unit.way[1], MarginOf(unit)))
        unit.way.erase(unit.way.begin());
    return ground.IsOpen(unit.position, unit.way.front());
}

/// Lets a unit that stands in another one step aside, unless it strikes, casts or is stunned. The player's
/// own hero stays.
void World::MakeRoom(Unit& unit)
{
    const int swingEnd = unit.nextAttack - FramesIn(unit.powers.attackInterval / 2);
    const bool isBusy =
        m_frame < std::max({unit.busyUntil, unit.stunnedUntil, swingEnd}) || unit.spell.readyAt;
    if (unit.isWalking || isBusy || unit.powers.speed <= 0 || IsPlayersOwn(unit)) return;
    const Vector2 way = Beside(unit, unit.position) - unit.position;
    const float length = Length(way), most = kAsideSpeed * kFrame / 1000;
    const Vector2 next = unit.position + way * (most / std::max(length, most));
    if (length <= most || !m_field.ground.IsOpen(unit.position, next)) return;
    unit.position = next;
    if (unit.action != BAN_walk) Begin(unit, BAN_walk);
}

/// Starts a charge ahead to a point, or to the place in front of the target, or of a unit that makes no room
/// there. Returns its end. The charge leads through units, but not through buildings.
Vector2 World::Charge(Unit& unit, const Unit* target, Vector2 point, float speed)
{
    constexpr float kStep = 10;
    const auto isTaken = [&](Vector2 place) {
        const float length = Distance(unit.position, place);
        return std::ranges::any_of(m_units, [&](const Unit& other) {
            if (!Minds(unit, other) && &other != target) return false;
            if (Distance(place, other.PlaceIn(length / speed)) < RoomFor(unit, other)) return true;
            const Vector2 way = other.position - unit.position;
            const float passed = std::clamp(Dot(way, unit.Ahead()), 0.0f, length);
            const float nearest = std::min(other.Radius(), Length(way) - kTolerance);
            return other.powers.speed <= 0 && Distance(way, unit.Ahead() * passed) < nearest;
        });
    };
    point = m_field.ground.Reach(unit.position, point);
    while (Distance(unit.position, point) > kStep && isTaken(point))
        point += Normalized(unit.position - point) * kStep;

    const float way = Distance(unit.position, point);
    const int frames = std::max(toInt(std::ceil(way * 1000 / (speed * kFrame))), 1);
    unit.chargeUntil = m_frame + frames + kHalt;
    unit.chargeSpeed = std::round(way * 1000 / static_cast<float>(frames * kFrame));
    unit.isWalking = unit.isHalted = true;
    return point;
}

/// Moves a unit that charges. It stands for a moment first and last: when a unit starts or stops, the client
/// shows at once all that it has walked in the last frames, which would be a leap.
void World::GoOnCharging(Unit& unit)
{
    unit.isHalted = m_frame > unit.chargeUntil - kHalt;
    const Vector2 next = unit.position + unit.Ahead() * (unit.Speed() * kFrame / 1000);
    unit.position = m_field.ground.Reach(unit.position, next); // rounding must not lead into rock
    unit.isWalking = true;
}

} // namespace zolt::native
