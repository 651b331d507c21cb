#pragma once

#include "native/map/Ground.h"
#include "native/world/Unit.h"

#include <optional>
#include <span>

namespace zolt::native {

constexpr int kQuarterTurn = 9; // in steps of ten degrees, like all turns

/// The units and the rock between which each unit finds its way. A heading is the angle in which it wants to
/// go, and a length that of its way in one frame.
class Crowd
{
public:
    /// All make room for the hero that the player steers himself, if there is one.
    Crowd(const Ground& ground, std::span<const Unit> units, int ownHero)
        : m_ground(ground), m_units(units), m_ownHero(ownHero)
    {
    }

    /// The nearest place to a point where the unit touches neither other units nor rock.
    Vector2 Beside(const Unit& unit, Vector2 point) const;
    /// Returns the turn that leads a unit past the obstacles in its way, or nothing when it has to wait.
    std::optional<int> FindTurn(Unit& unit, float heading, float length) const;
    /// The way of a unit that has made its turn.
    Vector2 NextWay(const Unit& unit, float heading, float length) const;
    /// Whether somebody walks close ahead of a unit, and may soon be gone.
    bool IsHeldUp(const Unit& unit, float heading) const;
    /// The end of a charge ahead to a point, or to the place in front of the target, or of a unit that makes
    /// no room there. A charge leads through units, but not through buildings.
    Vector2 EndOfCharge(const Unit& unit, const Unit* target, Vector2 point, float speed) const;

private:
    bool Minds(const Unit& unit, const Unit& other) const;
    bool CanStepTo(const Unit& unit, Vector2 next) const;
    std::optional<int> FindTurnUpTo(int most, const Unit& unit, float heading, float length) const;
    std::optional<int> FindSteeredTurn(Unit& hero, float heading, float length) const;
    std::optional<int> FindCorner(const Unit& hero, float heading, float length) const;
    Vector2 AlongObstacle(const Unit& hero, float heading, Vector2 way, float length) const;
    Vector2 TurnedTo(const Unit& unit, Vector2 way, float length) const;

    const Ground& m_ground;
    std::span<const Unit> m_units;
    int m_ownHero;
};

} // namespace zolt::native
