#pragma once

#include "base/flow/GameTimer.h"
#include "feed/records/ShowRecords.h"
#include "hud/minimap/MinimapView.h"

#include <vector>

namespace zolt {

/// What the player may know of the monsters. One that goes unseen stays on the minimap until its place is
/// seen, and on race maps a flag stands over each camp while monsters may be there.
class MonsterCamps
{
public:
    using Monster = BeShareMapPointData;

    /// False when it is known already.
    bool AddMonster(const Monster& monster);
    /// Null for an unknown one.
    const Monster* GetMonsterData(int id) const;
    void ForgetMonster(int id);

    /// Its icon waits until its place is seen.
    void AddPendingDeletion(Monster monster);
    /// Ends the wait of a monster, or of all round a point, and takes their icons away.
    void DeleteMonster(MinimapView& view, int id);
    void DeleteMonster(MinimapView& view, Vector2 point);
    /// Every pass; it looks twice a second.
    void DeleteSeenMonsters(MinimapView& view);

    // The flags of race maps
    void UpdateFlags(MinimapView& view);
    void RefreshMonster(MinimapView& view);
    /// Hides those of camps without a monster.
    void DeleteMonsterFlag(MinimapView& view) const;
    void ShowMonsterPoint(MinimapView& view) const;

private:
    void RefreshMonsterFlag(MinimapView& view, bool first) const;
    bool IsPointShow(const MonsterPointConfig& camp) const;

    std::vector<Monster> m_monsters;
    std::vector<Monster> m_deletedPoints;
    GameTimer m_monsterUpdateTime{0.5f};
    GameTimer m_allRefreshTimer{3};
    bool m_isFirst = true;
    int m_lastTime = 0; // of the last refresh
};

} // namespace zolt
