#pragma once

#include "town/units/TownUnit.h"

#include <optional>

namespace zolt {

/// Tells the scripts whom the player meets and leaves.
class NearestNpc
{
public:
    /// Asks the grid only when the player has come into another cell. Places and the reach are metres.
    void Check(const TownGrid& grid, Vector2 player, int cells, float reach);

    // The scripts still hear, at the next check, that the one who was met is gone.
    void ForgetNearby();
    void Remove(const UnitBase& unit);

private:
    TownUnit* FindNearest(Vector2 player, float reach) const;

    std::vector<std::shared_ptr<TownUnit>> m_nearByNpcList;
    std::optional<CellId> m_playerPrevCellID;
    Ref<TownUnit> m_nearestNPC;
    std::optional<uint32_t> m_reportedId;
};

} // namespace zolt
