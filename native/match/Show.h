#pragma once

#include "native/MessageWriter.h"
#include "native/world/World.h"

#include <map>
#include <optional>
#include <set>

namespace zolt::native {

/// Sends the state of the match to the client: first everything, then the changes of each frame.
class Show
{
public:
    /// Units that the camp doesn't see are sent as hidden. For camp 0 all units are visible. The players'
    /// scores are sent if `isRanked`; in other matches the setup may send some.
    Show(const World& world, int camp, bool isRanked, Batch::Send send);

    /// Called after each frame.
    void ShowFrame();
    /// Called after each frame while the race link is lost.
    void MissFrame();
    /// Makes the next frame send the whole state again.
    void Forget();
    /// Makes the next frame send all cool-downs again.
    void ForgetCoolDowns();
    void ShowSurrender(int seconds);
    void ShowWinner(); // which hides the windows of the match

private:
    struct ShownUnit
    {
        DeltaRecord record;
        Vector2 position; // where the client shows the unit
        Vector2 told;
        float walked = 0; // the distance since the last command to walk
        bool isWalking = false;
        std::optional<bool> isSeen;
        int corrections = 0, starts = 0, stops = 0, appearances = 0, losses = 0;
    };
    /// A message to a window. Its type decides what the values mean.
    struct Window
    {
        int type;
        int unit = -1;
        int seat = -1; // the receiver; -1 for all
        uint32_t skill = 0, value = 0;
        int id = 0, resource = 0;
        int beginsAt = 0, endsAt = 0;
        bool isRemoved = false;
    };

    // The state, of which only changes are sent
    void ShowMatch();
    void ShowContest(const Setup::Contest& contest);
    void ShowUnits();
    void ShowBuildings();
    void ShowHeroes();
    void Follow(const Unit& unit, ShownUnit& shown) const;
    void Describe(const Unit& unit, const ShownUnit& shown);
    void DescribePlayer(const Player& player);
    void DescribeDeath(const Player& player);
    void DescribeHero(const Player& player);

    // The events of the frame
    void ShowEffects();
    void KeepBuffsAndMapItems();
    void ShowBuffs();
    void ShowFights();
    void ShowMapItems();
    void ShowLights();
    void ShowBosses();
    void ShowCastings();
    void ShowWindows(std::span<const Window> windows);

    const World& m_world;
    const int m_camp;
    const bool m_isRanked;
    const Batch::Send m_send;
    Batch m_batch{m_send};

    bool m_isFirst = true;
    std::map<int, ShownUnit> m_units;
    std::vector<DeltaRecord> m_players, m_heroes;
    DeltaRecord m_next; // the new state that is compared with the last one
    std::map<int, Events::Buff> m_buffs;
    std::map<int, Events::MapItem> m_mapItems; // the items on the ground
    std::set<int> m_bosses;                    // the bosses with a mark on the minimap
};

} // namespace zolt::native
