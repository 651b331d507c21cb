#pragma once

#include "base/Handler.h"
#include "base/flow/GameTimer.h"
#include "feed/records/ShowRecords.h"
#include "hud/minimap/MinimapView.h"

#include <vector>

namespace zolt {

/// Stores which monsters the player knows of. The icon of a monster that died unseen stays on the minimap
/// until the player's camp sees its place. On race maps a flag marks each camp that may have monsters.
class MonsterCamps
{
public:
    using Monster = BeShareMapPointData;

    /// Returns false when the monster is already stored.
    bool AddMonster(const Monster& monster);
    /// The stored data of a monster, or null.
    const Monster* GetMonsterData(int id) const;
    void ForgetMonster(int id);

    /// The icon of this monster is removed when its place is seen.
    void AddPendingDeletion(Monster monster);
    /// Returns whether the monster's icon was still waiting for that.
    bool EndPendingDeletion(int id);
    /// Removes all such monsters near a point at once. `remove` is called with their ids.
    void DeleteMonster(Vector2 point, const Handler<int>& remove);
    /// Called at every update; checks twice a second.
    void DeleteSeenMonsters(MinimapView& view, const Handler<int>& remove);

    // The flags of race maps
    void UpdateFlags(MinimapView& view);
    void RefreshMonster(MinimapView& view);
    /// Hides the flags of camps that are seen without a monster.
    void DeleteMonsterFlag(MinimapView& view) const;
    void ShowMosterPoint(MinimapView& view) const;

private:
    void RefreashMonsterFlag(MinimapView& view, bool first) const;
    bool IsPointShow(const MonsterPointConfig& camp) const;

    std::vector<Monster> m_monsters;
    std::vector<Monster> m_deletedPoints;
    GameTimer m_monsterUpdateTime{0.5f};
    GameTimer m_allRefreshTimer{3};
    bool m_isFirst = true;
    int m_lastTime = 0; // the match time at which the last refresh was due
};

} // namespace zolt
