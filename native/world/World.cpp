#include "native/world/World.h"

#include <ShowData.h>

#include "base/Error.h"
#include "base/text/Ids.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace zolt::native {

namespace {

constexpr int kSecond = 1000 / kFrame;
constexpr int kCorpseTime = 3 * kSecond;
constexpr int kReturnTime = 2000;                // milliseconds of the glow round a hero that returns
constexpr float kHeroSide = 110;                 // centimetres between the heroes of a lane
constexpr float kSoldierSide = 105;              // centimetres between the soldiers of a wave
constexpr float kFirstRow = 350, kNextRow = 140; // from home to the first row of soldiers, and to the next
constexpr float kHomeRadius = 600;
constexpr int kRestAfter = 3000 / kFrame; // heroes recover at home when they haven't fought for this time
constexpr float kBreach = 0.3f; // the extra strength of soldiers for each fallen enemy building on their lane
constexpr float kFruitRadius = 100;
constexpr float kFruitShare = 0.25f; // the share of a hero's life that a fruit restores

/// The number of a lane as it is counted from a camp's home. The map is turned for camp 2.
int LaneFrom(int camp, int lane, int lanes) { return camp == 2 ? lanes - 1 - lane : lane; }

/// The first hero stands in the middle of its home, the others round it. The map is turned for camp 2.
Vector2 PlaceAtHome(int number, int camp)
{
    constexpr float kFifth = 6.283185f / 5;
    const float apart = camp == 2 ? -180 : 180;
    const float angle = static_cast<float>(number) * kFifth;
    return number == 0 ? Vector2() : Vector2{std::cos(angle), std::sin(angle)} * apart;
}

} // namespace

World::World(const Battlefield& field, const Rows& rows, const Setup& setup)
    : m_field(field), m_rows(rows), m_random(setup.seed), m_returnSeconds(setup.returnSeconds),
      m_localSeat(setup.localSeat), m_beasts(field.monsters.size()), m_fruits(field.fruits.size())
{
    std::array<int, SRPC_NUMS> heroes{}; // the number of heroes in each camp
    const int lanes = static_cast<int>(m_field.lanes.size());
    for (const Setup::Seat& seat : setup.seats) {
        const int number = static_cast<int>(m_players.size());
        const int place = heroes[static_cast<size_t>(seat.camp)]++;
        const Vector2 home = seat.home ? *seat.home : m_field.HomeOf(seat.camp);
        Unit& hero = Place(seat.hero, seat.camp, home + PlaceAtHome(place, seat.camp));
        hero.seat = number;
        if (lanes > 0) // of three, the middle one comes last
            hero.lane = LaneFrom(seat.camp, (lanes - place % lanes) % lanes, lanes);
        hero.side = static_cast<float>(place - 2) * kHeroSide;

        Player& player = m_players.emplace_back();
        player.seat = number;
        player.camp = seat.camp;
        player.hero = hero.id;
        const bool waits = seat.post && !seat.isOnGuard;
        player.isAutomatic = number == setup.localSeat ? setup.isAutomatic : !waits;
        player.hasGivenUp = number != setup.localSeat && waits; // it has no player to vote
        if (seat.isOnGuard) player.post = seat.post;
        hero.position = seat.post.value_or(hero.position);
        player.Earn(m_field.gold);
        for (int slot = 0; slot < Player::kSkills; ++slot) {
            const auto skill = static_cast<uint32_t>(hero.row->iSkillList.At(slot));
            if (std::ranges::count(setup.forbiddenSkills, skill) == 0)
                player.skills[static_cast<size_t>(slot)].row = m_rows.skill(skill);
        }
        for (Skill& skill : std::span(player.skills).subspan(Player::kRecallSlot))
            if (skill.row) skill.level = 1;
        if (setup.experience > 0) GiveExperience(player, setup.experience);
    }
    for (const Battlefield::Building& building : m_field.buildings)
        Place(building.type, building.camp, building.position).lane = building.lane;
    GuardBuildings();
}

Unit* World::UnitOf(int id)
{
    const auto found = std::ranges::lower_bound(m_units, id, {}, &Unit::id);
    return found == m_units.end() || found->id != id ? nullptr : &*found;
}

Player* World::PlayerOf(const Unit& unit)
{
    return unit.seat < 0 ? nullptr : &m_players[static_cast<size_t>(unit.seat)];
}

Unit& World::Place(uint32_t type, int camp, Vector2 position)
{
    const UnitTable& row = need(m_rows.unit(type), ("unit " + ID2String(type)).c_str());
    Unit& unit = m_units.emplace_back();
    unit.id = ++m_lastUnit;
    unit.number = ++m_placed[static_cast<size_t>(camp)];
    unit.row = unit.ownRow = &row;
    unit.camp = camp;
    unit.position = unit.home = position;
    unit.heading = camp == 2 ? -2.3562f : 0.7854f; // towards the enemy
    unit.action = BAN_stand;
    unit.isInvincible = unit.IsBystander() || unit.Is(UNIT_CLASSTYPE_SHOP);
    Refresh(unit);
    return unit;
}

void World::Step()
{
    ++m_frame;
    m_events = Events();
    std::vector<Order> orders = std::exchange(m_orders, {});
    for (Order& order : orders)
        Obey(order);

    SendWave();
    ReturnHeroes();
    Recharge();
    ReturnBeasts();
    ReturnFruits();
    if (m_random() % 2 == 0) { // neither of two equal units is always the first to act
        for (Unit& unit : m_units)
            Live(unit);
    } else {
        for (Unit& unit : m_units | std::views::reverse)
            Live(unit);
    }
    MoveMissiles();
    MoveSweeps();
    EndEffects();
    Bury();
}

/// Lets a unit decide and act in this frame.
void World::Live(Unit& unit)
{
    if (!unit.IsAlive()) return;
    if (m_winner) return Stand(unit);
    if ((m_frame + unit.number) % 8 == 0 && !unit.strikeAt) Decide(unit);
    if ((m_frame + unit.number) % kSecond == 0) Recover(unit);
    Act(unit);
    MakeRoom(unit);
    if (unit.seat >= 0) EatFruits(unit);
}

/// Places a unit beside whoever stands there.
int World::Spawn(uint32_t type, int camp, Vector2 position, int level)
{
    Unit& unit = Place(type, camp, position);
    unit.level = level;
    Refresh(unit);
    if (unit.powers.speed > 0) unit.position = unit.home = Beside(unit, position);
    return unit.id;
}

void World::Slay(int unit, int killer)
{
    Unit* victim = UnitOf(unit);
    if (!victim || !victim->IsAlive()) return;
    Unit* attacker = UnitOf(killer);
    Player* player = PlayerOf(*victim);
    if (attacker && player) Remember(*player, *attacker, 0, victim->life);
    Kill(attacker, *victim);
}

void World::Revive(int hero)
{
    const Unit* unit = UnitOf(hero);
    if (Player* player = unit && !unit->IsAlive() ? PlayerOf(*unit) : nullptr)
        player->returnsAt = Milliseconds();
}

void World::SendWave()
{
    const int since = m_frame - m_field.firstWave * kSecond;
    if (m_winner || since < 0 || since % (m_field.nextWave * kSecond) != 0) return;
    for (int number = 0; number < static_cast<int>(m_field.lanes.size()); ++number)
        for (int camp = 1; camp <= kCamps; ++camp)
            SendSoldiers(number, camp, since / (m_field.nextWave * kSecond));
}

/// Places the soldiers of a wave side by side. Each lane has its own row in front of the home. `number` is
/// that of the lane, as it is counted from there.
void World::SendSoldiers(int number, int camp, int wave)
{
    const auto& waves = m_field.waves[static_cast<size_t>(camp)];
    if (waves.empty()) return;
    const std::vector<uint32_t>& types = waves[static_cast<size_t>(wave) % waves.size()];
    const Vector2 home = m_field.HomeOf(camp);
    const Vector2 ahead = Normalized(m_field.HomeOf(EnemyOf(camp)) - home);
    const int lane = LaneFrom(camp, number, static_cast<int>(m_field.lanes.size()));
    const Vector2 row = home + ahead * (kFirstRow + kNextRow * static_cast<float>(number));
    const float minutes = static_cast<float>(Milliseconds()) / 60000;
    const float growth = std::pow(1 + m_field.growth, minutes) *
                         (1 + kBreach * static_cast<float>(FallenBuildings(lane, EnemyOf(camp))));
    float side = -kSoldierSide * static_cast<float>(types.size() - 1) / 2;
    for (const uint32_t type : types) {
        Unit& soldier = Place(type, camp, row + Vector2{ahead.y, -ahead.x} * side);
        soldier.lane = lane;
        soldier.side = side;
        soldier.growth = growth;
        Refresh(soldier);
        side += kSoldierSide;
    }
}

int World::FallenBuildings(int lane, int camp) const
{
    return static_cast<int>(std::ranges::count_if(m_units, [=](const Unit& unit) {
        return unit.IsBuilding() && !unit.IsAlive() && unit.lane == lane && unit.camp == camp;
    }));
}

void World::ReturnHeroes()
{
    for (Player& player : m_players) {
        Unit& hero = *UnitOf(player.hero);
        if (hero.IsAlive() || Milliseconds() < player.returnsAt) continue;
        hero.diedAt = 0;
        player.focus = -1;
        BringHome(hero);
        hero.row = hero.ownRow;
        Refresh(hero); // what slowed it or changed its shape has ended with its death
        hero.life = hero.powers.life;
        hero.mana = hero.powers.mana;
        m_events.lights.push_back({hero.id, Milliseconds() + kReturnTime});
        Stand(hero);
    }
}

void World::ReturnBeasts()
{
    for (size_t i = 0; i < m_beasts.size(); ++i) {
        Spot& spot = m_beasts[i];
        const Battlefield::Monster& monster = m_field.monsters[i];
        const Unit* beast = UnitOf(spot.unit);
        if (beast && beast->IsAlive()) continue;
        if (spot.returnsAt == 0) spot.returnsAt = m_frame + (spot.unit ? monster.seconds * kSecond : 0);
        if (m_frame < spot.returnsAt) continue;
        spot = {Place(monster.type, SRPC_NEUTRAL_ENEMY, monster.position).id, 0};
    }
}

void World::ReturnFruits()
{
    for (size_t i = 0; i < m_fruits.size(); ++i) {
        const Battlefield::Fruit& fruit = m_field.fruits[i];
        Spot& spot = m_fruits[i];
        if (spot.unit || m_frame < std::max(spot.returnsAt, fruit.seconds * kSecond)) continue;
        spot = {static_cast<int>(i) + 1, 0};
        m_events.mapItems.push_back({spot.unit, fruit.type, fruit.position});
    }
}

void World::EatFruits(Unit& hero)
{
    if (hero.life >= hero.powers.life) return;
    for (size_t i = 0; i < m_fruits.size(); ++i) {
        const Battlefield::Fruit& fruit = m_field.fruits[i];
        Spot& spot = m_fruits[i];
        if (!spot.unit || Distance(hero.position, fruit.position) > kFruitRadius) continue;
        m_events.mapItems.push_back({spot.unit, 0, fruit.position});
        spot = {0, m_frame + fruit.seconds * kSecond};
        Heal(hero, hero, hero.powers.life * kFruitShare);
    }
}

/// Called once a second: restores a hero's shape, life and mana, and pays gold. At home heroes recover
/// quickly.
void World::Recover(Unit& unit)
{
    if (unit.row != unit.ownRow && m_frame >= unit.shapeUntil) {
        unit.row = unit.ownRow;
        Refresh(unit);
    }
    const bool rests =
        m_field.hasRest && unit.seat >= 0 && IsAtHome(unit) && m_frame - unit.lastFight > kRestAfter;
    const float share = rests ? 0.12f : 0;
    unit.life = std::min(unit.life + unit.powers.lifeGain + share * unit.powers.life, unit.powers.life);
    unit.mana = std::min(unit.mana + unit.powers.manaGain + share * unit.powers.mana, unit.powers.mana);
    if (Player* player = PlayerOf(unit)) player->Earn(2);
}

bool World::IsAtHome(const Unit& hero) const { return Distance(hero.position, hero.home) < kHomeRadius; }

void World::Bury()
{
    std::erase_if(m_units, [this](const Unit& unit) {
        const bool isGone =
            !unit.IsAlive() && unit.seat < 0 && !unit.IsBuilding() && m_frame >= unit.diedAt + kCorpseTime;
        if (isGone) m_events.removedUnits.push_back(unit.id);
        return isGone;
    });
}

void World::GuardBuildings()
{
    for (Unit& unit : m_units)
        if (unit.IsBuilding() && !unit.IsBystander()) unit.isInvincible = !IsOpenToAttack(unit);
}

/// Whether a building can be hurt: the buildings before it on its lane must have fallen. For the base, those
/// of one lane must have fallen.
bool World::IsOpenToAttack(const Unit& building) const
{
    if (building.lane < 0) return m_field.lanes.empty() || OpenLane(building.camp);
    return std::ranges::none_of(m_units, [&](const Unit& other) {
        return other.IsBuilding() && other.IsAlive() && other.camp == building.camp &&
               other.lane == building.lane && other.id < building.id;
    });
}

/// The first lane on which all buildings of the camp have fallen, so that it leads to the base.
std::optional<int> World::OpenLane(int camp) const
{
    for (int lane = 0; lane < static_cast<int>(m_field.lanes.size()); ++lane) {
        const bool isGuarded = std::ranges::any_of(m_units, [&](const Unit& unit) {
            return unit.IsBuilding() && unit.IsAlive() && unit.camp == camp && unit.lane == lane;
        });
        if (!isGuarded) return lane;
    }
    return std::nullopt;
}

} // namespace zolt::native
