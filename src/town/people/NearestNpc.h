#pragma once

#include "town/units/TownUnit.h"

#include <optional>

namespace zolt {

/// Notifies the scripts when the player meets or leaves a person of the town.
class NearestNpc
{
public:
    /// Searches the grid only when the player has entered another cell. Positions and `reach` are metres.
    void Check(const TownGrid& grid, Vector2 player, int cells, float reach);

    // After these, the next check still notifies the scripts that the player has left the person.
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
