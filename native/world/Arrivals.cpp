#include "native/world/Arrivals.h"

#include "native/world/Lanes.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::native {

namespace {

constexpr int kSecond = 1000 / kFrame;
constexpr int kReturnTime = 2000;                // milliseconds of the glow round a hero that returns
constexpr float kSoldierSide = 105;              // centimetres between the soldiers of a wave
constexpr float kFirstRow = 350, kNextRow = 140; // from home to the first row of soldiers, and to the next
constexpr float kBreach = 0.25f; // extra strength of soldiers for each fallen enemy building on their lane
constexpr float kFruitRadius = 100;
constexpr float kFruitShare = 0.25f; // the share of a hero's life that a fruit restores

int FallenBuildings(const World& world, int lane, int camp)
{
    return static_cast<int>(std::ranges::count_if(world.units, [=](const Unit& unit) {
        return unit.IsBuilding() && !unit.IsAlive() && unit.lane == lane && unit.camp == camp;
    }));
}

/// The levels that a camp's heroes have gained, shared among as many as the largest camp has. Or else a lone
/// hero, who shares no experience, would have the strongest soldiers.
float GainedLevels(const World& world, int camp)
{
    std::array<int, SRPC_NUMS> heroes{}, levels{};
    for (const Player& player : world.players) {
        const auto side = static_cast<size_t>(player.camp);
        ++heroes[side];
        levels[side] += world.HeroOf(player).level - 1;
    }
    return static_cast<float>(levels[static_cast<size_t>(camp)]) /
           static_cast<float>(*std::ranges::max_element(heroes));
}

} // namespace

void Arrivals::Step()
{
    SendWave();
    ReturnHeroes();
    ReturnBeasts();
    ReturnFruits();
}

void Arrivals::SendWave()
{
    const int since = m_world.frame - m_world.field.firstWave * kSecond;
    if (m_world.winner || since < 0 || since % (m_world.field.nextWave * kSecond) != 0) return;
    for (int number = 0; number < static_cast<int>(m_world.field.lanes.size()); ++number)
        for (int camp = 1; camp <= kCamps; ++camp)
            SendSoldiers(number, camp, since / (m_world.field.nextWave * kSecond));
}

/// Places the soldiers of a wave side by side. Each lane has its own row in front of the home. `number` is
/// that of the lane, as it is counted from there.
void Arrivals::SendSoldiers(int number, int camp, int wave)
{
    const auto& waves = m_world.field.waves[static_cast<size_t>(camp)];
    if (waves.empty()) return;
    const std::vector<uint32_t>& types = waves[static_cast<size_t>(wave) % waves.size()];
    const Vector2 home = m_world.field.HomeOf(camp);
    const Vector2 ahead = Normalized(m_world.field.HomeOf(EnemyOf(camp)) - home);
    const int lane = LaneFrom(camp, number, static_cast<int>(m_world.field.lanes.size()));
    const Vector2 row = home + ahead * (kFirstRow + kNextRow * static_cast<float>(number));
    const float growth = std::pow(1 + m_world.field.growth, GainedLevels(m_world, camp)) *
                         (1 + kBreach * static_cast<float>(FallenBuildings(m_world, lane, EnemyOf(camp))));
    float side = -kSoldierSide * static_cast<float>(types.size() - 1) / 2;
    for (const uint32_t type : types) {
        Unit& soldier = m_world.Place(type, camp, row + Vector2{ahead.y, -ahead.x} * side);
        soldier.lane = lane;
        soldier.side = side;
        soldier.growth = growth;
        UpdatePowers(m_world, soldier);
        side += kSoldierSide;
    }
}

void Arrivals::ReturnHeroes()
{
    for (Player& player : m_world.players) {
        Unit& hero = m_world.HeroOf(player);
        if (hero.IsAlive() || m_world.Milliseconds() < player.returnsAt) continue;
        hero.diedAt = 0;
        if (!m_world.fallenBase) player.focus = -1; // or else the camera would leave the fallen base
        m_combat.BringHome(hero);
        hero.row = hero.ownRow;
        UpdatePowers(m_world, hero); // what slowed it or changed its shape has ended with its death
        hero.life = hero.powers.life;
        hero.mana = hero.powers.mana;
        for (Purchase& purchase : player.purchases)
            purchase.life = purchase.mana = 0;
        m_world.events.lights.push_back({hero.id, m_world.Milliseconds() + kReturnTime});
        hero.Stand();
    }
}

void Arrivals::ReturnBeasts()
{
    for (size_t i = 0; i < m_beasts.size(); ++i) {
        Spot& spot = m_beasts[i];
        const Battlefield::Neutral& monster = m_world.field.monsters[i];
        const Unit* beast = m_world.Find(spot.unit);
        if (beast && beast->IsAlive()) continue;
        if (spot.returnsAt == 0) spot.returnsAt = m_world.frame + (spot.unit ? monster.seconds * kSecond : 0);
        if (m_world.frame < spot.returnsAt) continue;
        spot = {m_world.Place(monster.type, SRPC_NEUTRAL_ENEMY, monster.position).id, 0};
    }
}

void Arrivals::ReturnFruits()
{
    for (size_t i = 0; i < m_fruits.size(); ++i) {
        const Battlefield::Neutral& fruit = m_world.field.fruits[i];
        Spot& spot = m_fruits[i];
        if (spot.unit || m_world.frame < std::max(spot.returnsAt, fruit.seconds * kSecond)) continue;
        spot = {static_cast<int>(i) + 1, 0};
        m_world.events.mapItems.push_back({spot.unit, fruit.type, fruit.position});
    }
}

void Arrivals::EatFruits(Unit& hero)
{
    if (hero.life >= hero.powers.life) return;
    for (size_t i = 0; i < m_fruits.size(); ++i) {
        const Battlefield::Neutral& fruit = m_world.field.fruits[i];
        Spot& spot = m_fruits[i];
        if (!spot.unit || Distance(hero.position, fruit.position) > kFruitRadius) continue;
        m_world.events.mapItems.push_back({spot.unit, 0, fruit.position});
        spot = {0, m_world.frame + fruit.seconds * kSecond};
        m_combat.Heal(hero, hero, hero.powers.life * kFruitShare);
    }
}

} // namespace zolt::native
