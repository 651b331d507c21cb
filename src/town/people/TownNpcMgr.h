#pragma once

#include "base/containers/OrderedMap.h"
#include "town/units/TownUnit.h"

#include <functional>

namespace zolt {

struct TownNpcTable;

/// The people of the town: those of the table TownNpc by their id, and copies of players by name.
class TownNpcMgr : public Living
{
public:
    using Unit = std::shared_ptr<TownUnit>;

    explicit TownNpcMgr(std::function<TownGrid&()> grid) : m_grid(std::move(grid)) {}

    /// Loads the people of a map whose hero the player has.
    void LoadNpc(uint32_t mapID);
    bool IsModelOpen(uint32_t model) const;
    /// Throws if the name is in use.
    void AddPlayerNpc(const std::string& name, uint32_t unitType, uint32_t weapon, uint32_t wingOrRider,
                      uint32_t pet);

    Unit GetNpcUnitByID(uint32_t id) const;
    std::vector<Unit> GetAllNpc() const;
    void SetAllNpcVisible(bool isVisible);
    void SetNpcVisible(uint32_t id, bool isVisible);

    /// Removes a person that was disposed of.
    void Remove(const UnitBase& unit);
    void Dispose();

private:
    void Add(const TownNpcTable& row);

    std::function<TownGrid&()> m_grid;
    OrderedMap<uint32_t, Unit> m_npcDic;
    OrderedMap<std::string, Unit> m_playerNpcDic;
};

} // namespace zolt
