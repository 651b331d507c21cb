// Sends the events of a frame to the client.
#include "native/match/Show.h"

#include <ClientDLL.h>
#include <ShowData.h>

#include "base/math/Numbers.h"

#include <algorithm>
#include <ranges>

namespace zolt::native {

namespace {

constexpr int kAttackLineModel = 8000, kHealBeamModel = 8001;
constexpr int kMultiKill = 3; // from here on, quick kills are announced instead of the kills in this life

constexpr int kFountain = 22011; // the glow round a hero that returns

void AddPoint(Bytes& out, Vector2 point)
{
    out.Add(toInt(std::round(point.x)), 2).Add(toInt(std::round(point.y)), 2);
}

} // namespace

void Show::ShowEffects()
{
    const Events& events = m_world.events;
    Batch& effects = m_batch.Begin(SPRCT_EFFECTDATA);
    for (const Events::Effect& effect : events.effects) {
        Bytes& out = effects.Next();
        if (effect.kind == BET_CAST_TRACE) {
            out.Add({{BECF_CASTMISSILE, 4}, {0, 4}, {effect.id, 2}, {effect.owner, 2}, {effect.target, 2}});
            continue;
        }
        // An attached effect needs no position. A flying one needs a position, an end and a speed.
        const bool isAttached = effect.kind == BET_ATTACH, isFlying = effect.kind == BET_LINE_TRACE;
        const int place = isAttached ? BECF_TARUNITID : BECF_POS;
        const int speed = isFlying ? BECF_FACE | BECF_MOVESPEED : 0;
        const int flags = BECF_OWNERID | BECF_MODEL | BECF_CAMP | place | speed;
        out.Add({{flags, 4}, {0, 4}, {effect.id, 2}, {effect.kind, 1}});
        if (isAttached) {
            out.Add(effect.target, 2);
        } else {
            AddPoint(out, effect.position);
            out.Add(0, 2);
        }
        if (isFlying) {
            AddPoint(out, effect.end);
            out.Add(0, 2);
        }
        out.Add(effect.owner, 2).Add(effect.model, 3);
        if (isFlying) {
            const Vector2 way = effect.end - effect.position;
            out.Add(toInt(std::round(std::atan2(way.y, way.x) * 100)), 2).Add(toInt(effect.speed), 2);
        }
        out.Add(m_world.Find(effect.owner)->camp, 1); // a camp sees its own effects in the fog, too
    }
    effects.Finish();

    Batch& ended = m_batch.Begin(SPRCT_EFFECTDEL);
    for (const int effect : events.removedEffects)
        ended.Next().Add(effect, 2);
    ended.Finish();
}

/// Keeps buffs and items on the ground, because a client that connects again needs them.
void Show::KeepBuffsAndMapItems()
{
    for (const Events::Buff& buff : m_world.events.buffs) {
        if (buff.endsAt)
            m_buffs[buff.id] = buff;
        else
            m_buffs.erase(buff.id);
    }
    for (const Events::MapItem& item : m_world.events.mapItems) {
        if (item.type)
            m_mapItems[item.id] = item;
        else
            m_mapItems.erase(item.id);
    }
}

void Show::ShowBuffs()
{
    Batch& buffs = m_batch.Begin(SPRCT_BUFFERDATA);
    const auto show = [&](const Events::Buff& buff) {
        const bool isOver = buff.endsAt == 0;
        Bytes& out = buffs.Next().Add({{buff.unit, 2}, {1, 1}, {isOver ? BSBCF_REMOVE : 0, 1}, {buff.id, 2}});
        if (!isOver) out.Add({{buff.type, 4}, {buff.endsAt, 3}, {true, 1}, {buff.caster, 4}});
    };
    if (m_isFirst)
        std::ranges::for_each(m_buffs | std::views::values, show);
    else
        std::ranges::for_each(m_world.events.buffs, show);
    buffs.Finish();
}

void Show::ShowFights()
{
    constexpr int kMostExperience = 0xFE; // the largest value that fits into the byte
    Batch& damages = m_batch.Begin(SPRCT_DAMAGEDATA);
    for (const Events::Damage& damage : m_world.events.damages) {
        if (damage.kind == BSDT_EXP && damage.value > kMostExperience) continue; // rather than a wrong number
        Bytes& out = damages.Next().Add({{damage.kind, 1}, {damage.attacker, 2}, {damage.unit, 2}});
        if (damage.kind == BSDT_DAMAGE || damage.kind == BSDT_CRITILE) out.Add(SKILL_ATTACKTYPE_NORMAL, 1);
        if (damage.kind == BSDT_GOLDEN) out.Add(0, 1);
        if (damage.kind == BSDT_EXP) out.Add(toInt(damage.value), 1);
        out.Add(NONE_SHAKE, 1).AddFloat(damage.value);
    }
    damages.Finish();

    Batch& kills = m_batch.Begin(SPRCT_KILLHERODATA);
    for (const Events::Kill& kill : m_world.events.kills) {
        Bytes& out = kills.Next().Add({{kill.attacker, 2}, {kill.unit, 2}, {0, 1}, {kill.kind, 1}});
        out.Add(static_cast<int>(kill.helpers.size()), 1);
        for (const uint32_t helper : kill.helpers)
            out.Add(helper, 4);
        const int streak = kill.combo < kMultiKill ? kill.killsInLife : 0;
        out.Add({{kill.combo, 1}, {streak, 1}, {kill.endedKills, 1}, {kill.camp, 1}});
        if (kill.camp > 0) out.Add(kill.attackerType, 4);
        out.Add(0, 1);
    }
    kills.Finish();
}

void Show::ShowMapItems()
{
    Batch& items = m_batch.Begin(SPRCT_MAPITEMDATA);
    const auto show = [&](const Events::MapItem& item) {
        Bytes& out = items.Next().Add(item.id, 2).Add(item.type ? 0 : BSMICF_REMOVE, 1);
        if (!item.type) return;
        out.Add(item.type, 4);
        AddPoint(out, item.position);
        out.Add(-1, 1); // for all seats
    };
    if (m_isFirst)
        std::ranges::for_each(m_mapItems | std::views::values, show);
    else
        std::ranges::for_each(m_world.events.mapItems, show);
    items.Finish();
}

/// Sends the beams of healers and towers, and the glow of heroes that return.
void Show::ShowLights()
{
    Batch& beams = m_batch.Begin(SPRCT_CHAINEFFECTDATA);
    for (const Events::Beam& beam : m_world.events.beams) {
        const int kind = beam.heals ? BCET_HEAL_BEAM : BCET_LASER_LIGHT,
                  model = beam.heals ? kHealBeamModel : kAttackLineModel;
        Bytes& out = beams.Next().Add({{beam.id, 1}, {0, 1}, {kind, 1}});
        out.Add({{BCTF_UNIT, 1}, {beam.from, 2}, {BAP_ChestRef, 1}, {BCTF_UNIT, 1}, {beam.to, 2}});
        out.Add({{0, 4}, {0, 2}, {-1, 4}, {model, 3}, {beam.endsAt, 3}, {0, 4}, {0, 4}});
    }
    beams.Finish();

    Batch& lights = m_batch.Begin(SPRCT_ATTACHDATA);
    for (const Events::Light& light : m_world.events.lights) {
        Bytes& out = lights.Next().Add({{light.unit, 2}, {1, 1}, {light.unit, 2}, {light.endsAt, 3}});
        out.Add({{true, 1}, {false, 1}, {false, 1}, {kFountain, 3}, {BAP_OriginRef, 1}, {100, 2}, {0, 4}});
    }
    lights.Finish();
}

/// Marks living bosses on the minimap.
void Show::ShowBosses()
{
    Batch& points = m_batch.Begin(SPRCT_MAPPOINTDATA);
    for (const Unit& unit : m_world.units) {
        if (!unit.Is(UNIT_CLASSTYPE_BOSS) || unit.IsAlive() == m_bosses.contains(unit.id)) continue;
        if (!unit.IsAlive()) {
            points.Next().Add(BSMPCF_DELETE, 1).Add(unit.id, 2);
            m_bosses.erase(unit.id);
            continue;
        }
        Bytes& out = points.Next().Add(BSMPCF_TYPEID | BSMPCF_CAMP | BSMPCF_POS, 1).Add(unit.id, 2);
        out.Add(unit.row->uiUnitTypeID, 4).Add(unit.camp, 1);
        AddPoint(out, unit.position);
        m_bosses.insert(unit.id);
    }
    points.Finish();
}

void Show::ShowCastings()
{
    std::vector<Window> windows;
    const bool hasWaves = !m_world.field.waves[1].empty();
    if (m_isFirst && hasWaves)
        windows.push_back({.type = BWT_RACESTARTCOUNTDOWN, .endsAt = m_world.field.firstWave * 1000});
    for (const Events::Casting& casting : m_world.events.castings)
        windows.push_back({.type = casting.isRecall ? BWT_TPBAR : BWT_SPELL_CAST,
                           .unit = casting.unit,
                           .seat = casting.seat,
                           .skill = casting.skill,
                           .beginsAt = casting.begin,
                           .endsAt = casting.end,
                           .isRemoved = casting.end == 0});
    for (const Player& player : m_world.players) {
        const bool hasBought = std::ranges::count(m_world.events.boughtReturns, player.seat) > 0;
        const bool mustWait = player.buysReturnFrom > m_world.Milliseconds();
        if (hasBought || (m_isFirst && mustWait))
            windows.push_back({.type = BWT_UNIT_RELIVE,
                               .unit = player.hero,
                               .value = static_cast<uint32_t>(player.buysReturnFrom)});
    }
    ShowWindows(windows);
}

/// Fields that these messages don't need have the client's default values.
void Show::ShowWindows(std::span<const Window> windows)
{
    Batch& batch = m_batch.Begin(SPRCT_UIWINDOWDATA);
    for (const Window& window : windows) {
        Bytes& out =
            batch.Next().Add({{window.type, 1}, {window.skill, 4}, {window.endsAt, 3}, {window.resource, 3}});
        out.Add({{window.unit, 2}, {window.isRemoved, 1}, {window.value, 4}});
        out.AddFloat(0).AddFloat(0).AddFloat(static_cast<float>(window.beginsAt)).AddFloat(0);
        out.Add({{-1, 1}, {window.seat, 1}, {80, 2}, {window.id, 2}, {0, 8}, {0, 1}, {0, 2}});
    }
    batch.Finish();
}

void Show::ShowSurrender(int seconds)
{
    const Window notice{.type = BWT_SURRENDER_MESSAGE,
                        .value = static_cast<uint32_t>(EnemyOf(m_world.winner)),
                        .endsAt = seconds};
    ShowWindows({&notice, 1});
}

void Show::ShowWinner()
{
    constexpr int kEverybody = 0;
    const int winner = m_world.setup.isWatched ? kEverybody : m_world.winner; // a spectator loses no match
    const Window end{.type = BWT_RACEOVERUI,
                     .skill = 1u << (winner + 1),
                     .value = static_cast<uint32_t>(m_world.fallenBase)};
    ShowWindows({&end, 1});
}

} // namespace zolt::native
