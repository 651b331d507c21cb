#pragma once

#include "native/world/World.h"

#include <vector>

namespace zolt::native {

/// What the client shows for a while: effects, buffs and beams. They get their ids here, and their end is
/// reported when it is due.
class Effects
{
public:
    explicit Effects(World& world) : m_world(world) {}

    /// Shows an effect until End. Returns its id.
    int Begin(Events::Effect effect);
    void End(int effect) { m_world.events.removedEffects.push_back(effect); }
    void Show(const Events::Effect& effect, int milliseconds);
    /// Shows a buff until a frame of the match, or until EndBuff if that is 0. Returns its id.
    int ShowBuff(const Unit& unit, int type, const Unit& caster, int until = 0);
    void EndBuff(int buff, int unit) { m_world.events.buffs.push_back({buff, unit, 0, 0, 0}); }
    void ShowBeam(int from, int to, bool heals, int milliseconds);
    /// Ends the timed buffs of a unit that has died.
    void EndBuffs(const Unit& unit);
    void Step();

private:
    struct Ending
    {
        int frame;
        int id;
        int unit = 0; // of a buff
    };

    World& m_world;
    std::vector<Ending> m_effectEnds, m_buffEnds;
    int m_lastEffect = 0, m_lastBuff = 0, m_lastBeam = 0;
};

} // namespace zolt::native
