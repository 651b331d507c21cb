#include "native/world/Effects.h"

namespace zolt::native {

int Effects::Begin(Events::Effect effect)
{
    effect.id = m_lastEffect = m_lastEffect % 0xFFFF + 1; // sent as two bytes
    m_world.events.effects.push_back(effect);
    return effect.id;
}

void Effects::Show(const Events::Effect& effect, int milliseconds)
{
    m_effectEnds.push_back({m_world.frame + milliseconds / kFrame, Begin(effect)});
}

int Effects::ShowBuff(const Unit& unit, int type, const Unit& caster, int until)
{
    constexpr int kNever = -1;
    m_lastBuff = m_lastBuff % 0x7FFF + 1;
    m_world.events.buffs.push_back({m_lastBuff, unit.id, type, caster.id, until ? until * kFrame : kNever});
    if (until) m_buffEnds.push_back({until, m_lastBuff, unit.id});
    return m_lastBuff;
}

void Effects::ShowBeam(int from, int to, bool heals, int milliseconds)
{
    m_lastBeam = m_lastBeam % 0xFE + 1;
    m_world.events.beams.push_back({m_lastBeam, from, to, heals, m_world.Milliseconds() + milliseconds});
}

void Effects::EndBuffs(const Unit& unit)
{
    for (Ending& buff : m_buffEnds)
        if (buff.unit == unit.id) buff.frame = m_world.frame;
}

void Effects::Step()
{
    std::erase_if(m_effectEnds, [this](const Ending& effect) {
        if (effect.frame > m_world.frame) return false;
        End(effect.id);
        return true;
    });
    std::erase_if(m_buffEnds, [this](const Ending& buff) {
        if (buff.frame > m_world.frame) return false;
        EndBuff(buff.id, buff.unit);
        return true;
    });
}

} // namespace zolt::native
