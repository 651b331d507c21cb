#include "native/world/Game.h"

#include "native/world/Items.h"
#include "native/world/Lanes.h"
#include "native/world/Minds.h"
#include "native/world/Scores.h"
#include "native/world/Skills.h"
#include "native/world/Walking.h"

#include <algorithm>
#include <ranges>

namespace zolt::native {

namespace {

constexpr int kSecond = 1000 / kFrame;
constexpr int kCorpseTime = 3 * kSecond;
constexpr float kHeroSide = 110;          // centimetres between the heroes of a lane
constexpr int kRestAfter = 3000 / kFrame; // heroes recover at home when they haven't fought for this time

/// The first hero stands in the middle of its home, the others round it. The map is turned for camp 2.
Vector2 PlaceAtHome(int number, int camp)
{
    constexpr float kFifth = 6.283185f / 5;
    const float apart = camp == 2 ? -180 : 180;
    const float angle = static_cast<float>(number) * kFifth;
    return number == 0 ? Vector2() : Vector2{std::cos(angle), std::sin(angle)} * apart;
}

} // namespace

Game::Game(const Battlefield& field, const Rows& rows, const Setup& setup) : m_world(field, rows, setup)
{
    std::array<int, SRPC_NUMS> heroes{}; // the number of heroes in each camp
    for (const Setup::Seat& seat : setup.seats)
        Seat(seat, heroes[static_cast<size_t>(seat.camp)]++);
    for (const Battlefield::Building& building : field.buildings)
        m_world.Place(building.type, building.camp, building.position).lane = building.lane;
    GuardBuildings(m_world);
}

/// Adds a player with his hero. `place` is the hero's number in its camp.
void Game::Seat(const Setup::Seat& seat, int place)
{
    const Setup& setup = m_world.setup;
    const int number = static_cast<int>(m_world.players.size());
    const int lanes = static_cast<int>(m_world.field.lanes.size());
    const Vector2 home = seat.home ? *seat.home : m_world.field.HomeOf(seat.camp);
    Unit& hero = m_world.Place(seat.hero, seat.camp, home + PlaceAtHome(place, seat.camp));
    hero.seat = number;
    if (lanes > 0) // of three, the middle one comes last
        hero.lane = LaneFrom(seat.camp, (lanes - place % lanes) % lanes, lanes);
    hero.side = static_cast<float>(place - 2) * kHeroSide;

    Player& player = m_world.players.emplace_back();
    player.seat = number;
    player.camp = seat.camp;
    player.hero = hero.id;
    const bool waits = seat.post && !seat.isOnGuard;
    player.isAutomatic = number == setup.localSeat ? setup.isAutomatic : !waits;
    player.hasGivenUp = number != setup.localSeat && waits; // it has no player to vote
    if (seat.isOnGuard) player.post = seat.post;
    hero.position = seat.post.value_or(hero.position);
    player.Earn(m_world.field.gold);
    for (int slot = 0; slot < Player::kSkills; ++slot) {
        const auto skill = static_cast<uint32_t>(hero.row->iSkillList.At(slot));
        if (std::ranges::count(setup.forbiddenSkills, skill) == 0)
            player.skills[static_cast<size_t>(slot)].row = m_world.rows.skill(skill);
    }
    for (Skill& skill : std::span(player.skills).subspan(Player::kRecallSlot))
        if (skill.row) skill.level = 1;
    if (setup.experience > 0) GiveExperience(m_world, player, setup.experience);
}

void Game::Step()
{
    ++m_world.frame;
    m_world.events = Events();
    m_commands.Step();
    EndRefunds(m_world);
    m_arrivals.Step();
    Recharge(m_world);
    if (m_world.random() % 2 == 0) { // neither of two equal units is always the first to act
        for (Unit& unit : m_world.units)
            Live(unit);
    } else {
        for (Unit& unit : m_world.units | std::views::reverse)
            Live(unit);
    }
    m_combat.Step();
    m_spells.Step();
    m_effects.Step();
    Bury();
    if (m_world.setup.contest && !m_world.winner) Judge(*m_world.setup.contest);
}

/// Lets a unit decide and act in this frame.
void Game::Live(Unit& unit)
{
    if (!unit.IsAlive()) return;
    if (m_world.winner) return unit.Stand();
    if ((m_world.frame + unit.number) % 8 == 0 && !unit.strikeAt) Decide(m_world, unit);
    if ((m_world.frame + unit.number) % kSecond == 0) Recover(unit);
    Act(unit);
    MakeRoom(m_world, unit);
    if (unit.seat >= 0) m_arrivals.EatFruits(unit);
}

void Game::Act(Unit& unit)
{
    if (unit.chargeUntil && m_world.frame > unit.chargeUntil) EndCharge(m_world, unit);
    if (unit.chargeUntil) return GoOnCharging(m_world, unit);
    if (m_world.frame < unit.stunnedUntil) {
        unit.strikeAt = 0;
        return unit.Stand();
    }
    if (const Unit* victim = unit.strikeAt ? m_world.Find(unit.victim) : nullptr)
        Face(unit, victim->position);
    if (unit.strikeAt && m_world.frame >= unit.strikeAt) m_combat.Strike(unit);
    if (m_world.frame < unit.busyUntil) {
        unit.isWalking = false;
        return;
    }
    if (unit.spell.slot >= 0) return m_spells.Cast(unit);
    if (unit.steer) return m_combat.FightOnTheWay(unit, *unit.steer);

    const Unit* target = m_world.Find(unit.target);
    if (target && target->IsAlive()) return m_combat.Attack(unit, *target);
    unit.target = 0;
    if (unit.goal) return WalkTo(m_world, unit, *unit.goal);
    unit.Stand();
}

/// Called once a second: restores a unit's shape, life and mana, and pays gold to heroes. At home heroes
/// recover quickly.
void Game::Recover(Unit& unit)
{
    if (unit.row != unit.ownRow && m_world.frame >= unit.shapeUntil) {
        unit.row = unit.ownRow;
        UpdatePowers(m_world, unit);
    }
    const bool rests = m_world.field.hasRest && unit.seat >= 0 && unit.IsAtHome() &&
                       m_world.frame - unit.lastFight > kRestAfter;
    const float share = rests ? 0.12f : 0;
    const float life = unit.life, mana = unit.mana;
    unit.life = std::min(unit.life + unit.powers.lifeGain + share * unit.powers.life, unit.powers.life);
    unit.mana = std::min(unit.mana + unit.powers.manaGain + share * unit.powers.mana, unit.powers.mana);
    Player* player = m_world.PlayerOf(unit);
    if (!player) return;
    player->Earn(2);
    for (Purchase& purchase : player->purchases) {
        if (!player->Carries(purchase.item)) continue;
        purchase.life += std::min(purchase.lifeGain, unit.life - life);
        purchase.mana += std::min(purchase.manaGain, unit.mana - mana);
    }
}

void Game::Bury()
{
    std::erase_if(m_world.units, [this](const Unit& unit) {
        const bool isGone = !unit.IsAlive() && unit.seat < 0 && !unit.IsBuilding() &&
                            m_world.frame >= unit.diedAt + kCorpseTime;
        if (isGone) m_world.events.removedUnits.push_back(unit.id);
        return isGone;
    });
}

/// As long as several camps lead, the match goes on.
void Game::Judge(const Setup::Contest& contest)
{
    const auto kills = std::span(m_world.kills).subspan(SRPC_CAMPA, 4);
    const auto leader = std::ranges::max_element(kills);
    const bool isOver = *leader >= contest.kills || m_world.Milliseconds() >= 1000 * contest.seconds;
    if (isOver && std::ranges::count(kills, *leader) == 1)
        Win(SRPC_CAMPA + static_cast<int>(leader - kills.begin()));
}

/// Places a unit beside whoever stands there.
int Game::Spawn(uint32_t type, int camp, Vector2 position, int level)
{
    Unit& unit = m_world.Place(type, camp, position);
    unit.level = level;
    UpdatePowers(m_world, unit);
    if (unit.powers.speed > 0) unit.position = unit.home = Everyone(m_world).Beside(unit, position);
    return unit.id;
}

void Game::Slay(int unit, int killer)
{
    Unit* victim = m_world.Find(unit);
    if (!victim || !victim->IsAlive()) return;
    Unit* attacker = m_world.Find(killer);
    Player* player = m_world.PlayerOf(*victim);
    if (attacker && player) RememberFoe(m_world, *player, *attacker, 0, victim->life);
    m_combat.Kill(attacker, *victim);
}

void Game::Revive(int hero)
{
    const Unit* unit = m_world.Find(hero);
    if (Player* player = unit && !unit->IsAlive() ? m_world.PlayerOf(*unit) : nullptr) player->EndDeath();
}

} // namespace zolt::native
