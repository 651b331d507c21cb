#include "native/world/Crowd.h"

#include "base/math/Numbers.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace zolt::native {

namespace {

constexpr float kCloseness = 0.9f;  // the distance between two units, as a share of their radii
constexpr float kTolerance = 2;     // centimetres; lets a unit pass a gap of its own size
constexpr float kRoomAhead = 4;     // times its radius, before a unit turns back towards its goal
constexpr int kBack = 17;           // the last turn before a unit would walk back
constexpr float kTurnShare = 0.15f; // the share of a turn that a unit makes in each frame

/// The direction of an angle after a turn.
Vector2 Heading(float angle, int turn = 0)
{
    constexpr float kStep = 0.1745f; // ten degrees in radians
    angle += static_cast<float>(turn) * kStep;
    return {std::cos(angle), std::sin(angle)};
}
Vector2 LeftOf(Vector2 way) { return {-way.y, way.x}; }

float RoomFor(const Unit& unit, const Unit& other) { return kCloseness * (unit.Radius() + other.Radius()); }

} // namespace

/// Whether a unit avoids another one. Soldiers make room for heroes of their camp, and all units for the
/// player's own hero.
bool Crowd::Minds(const Unit& unit, const Unit& other) const
{
    if (other.id == unit.id || !other.IsAlive()) return false;
    if (other.powers.speed <= 0) return true;
    const bool isOwnSoldier = unit.seat >= 0 && other.seat < 0 && other.camp == unit.camp;
    return !isOwnSoldier && unit.id != m_ownHero;
}

Vector2 Crowd::Beside(const Unit& unit, Vector2 point) const
{
    for (const Unit& other : m_units) {
        const float room = RoomFor(unit, other);
        const Vector2 apart = point - other.position;
        if (std::abs(apart.x) >= room || std::abs(apart.y) >= room || !Minds(unit, other)) continue;
        const float distance = Length(apart);
        if (distance >= room) continue;
        point = other.position + (distance > 1 ? apart / distance : LeftOf(unit.Ahead())) * room;
    }
    return m_ground.BesideRock(point, unit.Margin());
}

/// Whether the unit can walk there straight without getting deeper into other units or rock.
bool Crowd::CanStepTo(const Unit& unit, Vector2 next) const
{
    const float margin = unit.Margin();
    const auto depth = [&](Vector2 place) { return Distance(place, m_ground.BesideRock(place, margin)); };
    if (!m_ground.IsOpen(unit.position, next) && m_ground.IsFree(unit.position)) return false;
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

std::optional<int> Crowd::FindTurn(Unit& unit, float heading, float length) const
{
    if (unit.steer) return FindSteeredTurn(unit, heading, length);
    unit.walksAside = false;
    return FindTurnUpTo(kBack, unit, heading, length);
}

/// A unit keeps to one side of an obstacle, and only turns back towards its goal where it has room ahead.
/// Where that side is blocked it waits, or else it would walk to and fro in a crowd; but a hero who walks
/// home or to its place, and has nobody to fight, tries the other side at once.
std::optional<int> Crowd::FindTurnUpTo(int most, const Unit& unit, float heading, float length) const
{
    const auto isOpen = [&](int turn, float way) {
        return CanStepTo(unit, unit.position + Heading(heading, turn) * way);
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

/// The stick never leads backwards. A hero that finds no way ahead walks aside to the corner of the rock
/// before it, until its own way is open.
std::optional<int> Crowd::FindSteeredTurn(Unit& hero, float heading, float length) const
{
    std::optional<int> corner;
    if (std::exchange(hero.walksAside, false)) {
        if (CanStepTo(hero, hero.position + Heading(heading) * length)) return 0;
        corner = FindCorner(hero, heading, length);
    }
    if (!corner) {
        if (const std::optional<int> turn = FindTurnUpTo(kQuarterTurn - 1, hero, heading, length))
            return turn;
        corner = FindCorner(hero, heading, length);
    }
    hero.walksAside = corner.has_value();
    return corner;
}

/// Returns the quarter turn that leads a steered hero past the end of the rock before it, when that is near.
std::optional<int> Crowd::FindCorner(const Unit& hero, float heading, float length) const
{
    constexpr float kNear = 300;
    const auto isClear = [&](Vector2 place) { return Distance(place, Beside(hero, place)) < kTolerance / 2; };
    for (float aside = length; aside < kNear; aside += length) {
        for (const int turn : {kQuarterTurn, -kQuarterTurn}) {
            const Vector2 corner = hero.position + Heading(heading, turn) * aside;
            if (m_ground.IsOpen(hero.position, corner) && isClear(corner) &&
                isClear(corner + Heading(heading) * length))
                return turn;
        }
    }
    return std::nullopt;
}

Vector2 Crowd::NextWay(const Unit& unit, float heading, float length) const
{
    const Vector2 way = Heading(heading, unit.turn);
    return unit.steer ? AlongObstacle(unit, heading, way, length) : TurnedTo(unit, way, length);
}

/// The way of a steered hero past an obstacle, also one that it only grazes. It leads exactly along the
/// obstacle, since small turns would look like zigzag.
Vector2 Crowd::AlongObstacle(const Unit& hero, float heading, Vector2 way, float length) const
{
    const int into = hero.turn - std::clamp(hero.turn, -1, 1);
    const Vector2 next = hero.position + Heading(heading, into) * length;
    const Vector2 beside = Beside(hero, next), along = beside - hero.position;
    if (hero.turn == 0 && (beside == next || Distance(beside, next) > kTolerance)) return way;
    const bool leadsAhead = Dot(along, Heading(heading)) > 0;
    const bool isOpen = m_ground.IsOpen(hero.position, hero.position + Normalized(along) * length);
    return leadsAhead && isOpen && Dot(along, way) > length / 2 ? along : way;
}

/// The way of a unit that turns little by little while it walks, where there is room. It turns back at once,
/// or else it could circle round its goal.
Vector2 Crowd::TurnedTo(const Unit& unit, Vector2 way, float length) const
{
    const float angle = std::remainder(std::atan2(way.y, way.x) - unit.heading, 6.283185f);
    const bool isSlight = std::abs(angle) < 0.01f, isBack = Dot(way, unit.Ahead()) <= 0;
    if (!unit.isWalking || isSlight || isBack) return way;
    const Vector2 next = Heading(unit.heading + angle * kTurnShare);
    return CanStepTo(unit, unit.position + next * length) ? next : way;
}

bool Crowd::IsHeldUp(const Unit& unit, float heading) const
{
    return std::ranges::any_of(m_units, [&](const Unit& other) {
        const Vector2 apart = other.position - unit.position;
        return other.isWalking && Minds(unit, other) && Dot(apart, Heading(heading)) > 0 &&
               Length(apart) < RoomFor(unit, other) + unit.Radius();
    });
}

Vector2 Crowd::EndOfCharge(const Unit& unit, const Unit* target, Vector2 point, float speed) const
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
    point = m_ground.Reach(unit.position, point);
    while (Distance(unit.position, point) > kStep && isTaken(point))
        point += Normalized(unit.position - point) * kStep;
    return point;
}

} // namespace zolt::native
