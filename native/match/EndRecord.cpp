#include "native/match/EndRecord.h"

#include "base/math/Numbers.h"
#include "tables/rows/MapInfoTable.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr Bytes::Value kNone8{0, 1}, kNone16{0, 2}, kNone24{0, 3}, kNone32{0, 4}, kNoPrize{-1, 1};

/// Limits a count to one byte, in which 255 means none.
int Small(int count) { return std::min(count, 254); }

/// The result of a seat. Its layouts have no change flags, so values that this library doesn't count are 0.
struct SeatResult
{
    const World& world;
    const Player& player;
    const uint32_t map;
    const int seconds;
    const Unit& hero = world.HeroOf(player);
    const bool hasWon = player.camp == world.winner;
    const int score = ScoreOf(world, player);

    void AddRace(Bytes& out) const;
    void AddStage(Bytes& out) const;
    void AddBattle(Bytes& out) const;
    void AddSingleOver(Bytes& out) const;

    /// The seat's rank by a measure. The best seat has rank 1.
    int RankBy(auto measure) const
    {
        const auto isBetter = [&](const Player& other) { return measure(other) > measure(player); };
        return 1 + static_cast<int>(std::ranges::count_if(world.players, isBetter));
    }
    int Rank() const
    {
        return RankBy(
            [this](const Player& one) { return std::pair(one.camp == world.winner, ScoreOf(world, one)); });
    }
    /// Adds whether the seat has the most damage, healing and damage taken.
    void AddHonours(Bytes& out) const
    {
        for (const float Player::* value : {&Player::damage, &Player::cure, &Player::damageTaken})
            out.Add(player.*value > 0 && RankBy(std::mem_fn(value)) == 1, 1);
    }
};

void SeatResult::AddRace(Bytes& out) const
{
    out.Add({kNone8, {player.kills, 1}, {player.mostKillsInLife, 1}});
    out.Add({{toInt(player.damage), 4}, {toInt(player.damageTaken), 4}, {toInt(player.cure), 4}});
    out.Add({kNone8, kNone32, {player.buildings, 1}});

    out.Add({{player.seat, 1}, {hero.ownRow->uiUnitTypeID, 4}, kNone32, {map, 4}, {seconds, 4}});
    out.Add({kNone8, {hasWon, 4}, {hero.level, 1}, {player.deaths, 1}, {Small(player.soldiers), 1}, kNone8});
    out.Add({kNone16, {score, 2}, {score, 2}, kNone32, kNone16, kNone16, kNoPrize, kNone32});
    out.Add({{player.kills, 1}, {player.mostCombo, 1}, {player.assists, 1}, {player.buildings, 1}});
    out.Add({{player.allGold, 4}, kNone8, kNone8, kNone16, {player.deaths, 2}});

    for (const ItemTable* item : player.items)
        out.Add(item ? item->uiItemTypeID : 0, 4);
    out.Add(
        {kNone16, kNone16, kNone16, kNone16, kNone24, kNone24, {player.hasFirstBlood, 1}, kNone16, kNone16});
    out.Add({{player.buildings, 2}, kNone16, kNone16, kNone16, kNone16, kNone32, {hasWon, 1}});
    out.Add({kNone16, kNone16, kNone16, kNone24, kNone16, kNone16});
}

void SeatResult::AddStage(Bytes& out) const
{
    out.Add({{hero.level, 1}, {hasWon ? 100 : 0, 1}, {Small(player.bosses), 1}, {player.allGold, 4}});
    out.Add({{toInt(player.damage), 4}, {toInt(player.cure), 4}, {toInt(player.damageTaken), 4}});
    out.Add({{player.seat, 1}, {map, 4}, {seconds, 4}, {hero.ownRow->uiUnitTypeID, 4}, {hasWon, 4}});
    out.Add({{player.soldiers, 2}, {score, 2}, kNone16});
    AddHonours(out);
    out.Add({kNone8, {Small(player.deaths), 1}, kNoPrize, kNone8, kNone8, kNone8, kNone8});
}

void SeatResult::AddBattle(Bytes& out) const
{
    out.Add({{hero.level, 1}, {player.allGold, 4}});
    out.Add({{player.seat, 1}, {hero.ownRow->uiUnitTypeID, 4}, {map, 4}, {seconds, 4}, {hasWon, 4}});
    out.Add({{player.soldiers, 2}, kNone16, {score, 2}, kNone16});
    out.Add(
        {{Small(player.deaths), 1}, {Small(player.kills), 1}, {Small(player.assists), 1}, {Rank() == 1, 1}});
    AddHonours(out);
    out.Add({kNoPrize});
}

void SeatResult::AddSingleOver(Bytes& out) const
{
    out.Add({{player.seat, 1}, {map, 4}, {seconds, 4}, {hero.ownRow->uiUnitTypeID, 4}, {hasWon, 4}});
    out.Add({{score, 2}, kNone16, {Small(player.deaths), 1}, {Small(player.kills), 1}});
    out.Add({{Small(player.assists), 1}, kNoPrize, {Rank(), 1}, kNone8});
}

struct Layout
{
    int mapType;
    void (SeatResult::*add)(Bytes&) const;
};

/// In the order of Setup::Result. The client distinguishes the last two by the map.
constexpr Layout kLayouts[] = {
    {MAPINFO_TYPE_RACE, &SeatResult::AddRace},
    {MAPINFO_TYPE_GUANQIA, &SeatResult::AddStage},
    {MAPINFO_TYPE_BATTLE, &SeatResult::AddBattle},
    {MAPINFO_TYPE_BATTLE, &SeatResult::AddSingleOver},
};

} // namespace

int ScoreOf(const World& world, const Player& player)
{
    const int prize = player.camp == world.winner ? 5 : 0;
    return std::max(0, 3 * player.kills + 2 * player.assists - player.deaths + prize);
}

Bytes EndRecord(const World& world, const Setup& setup, std::string_view raceId, int seconds)
{
    const Layout& layout = kLayouts[static_cast<size_t>(setup.result)];
    Bytes out;
    out.Add({{BGDCF_STATISTIC, 4}, {setup.map, 4}, {layout.mapType, 1}, {std::ssize(raceId), 1}});
    out.AddText(raceId).Add(std::ssize(world.players), 1);
    for (const Player& player : world.players)
        (SeatResult{world, player, setup.map, seconds}.*layout.add)(out);
    return out;
}

} // namespace zolt::native
