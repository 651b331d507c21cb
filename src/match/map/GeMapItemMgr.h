#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/GameTimer.h"

#include <vector>

namespace zolt {

struct BeShareMapItemData;
struct ItemTable;

/// An item that lies on the map. For seats and camps -1 is everybody.
struct GeMapItemData
{
    int logicID = 0;
    int typeID = 0;
    float posX = 0, posY = 0;
    OwnedActor actor = {};
    int ownPlayer = -1;
    int showGroup = -1;
    int showPlayer = -1;
    const ItemTable* itemTable = nullptr;
};

/// Shows the items on the ground that the own camp sees, and knows which of them the hero can pick up.
class GeMapItemMgr : public Singleton<GeMapItemMgr>
{
public:
    using Items = OrderedMap<int, const ItemTable*>; // by their ids

    void LogicUpdateMapItemInfo(const BeShareMapItemData& record);
    /// Leaves out what is not for the local player.
    void AddMapItem(GeMapItemData item);
    void DelMapItem(int id);
    void Update(float milliseconds);

    /// Holds until the next call. Sorted, the dearest come first.
    const Items& GetMapPickItemsAround(float distance, bool isSorted);

    void ClearData();
    void FinializeRace() { ClearData(); }
    void Finialize() { ClearData(); }

private:
    std::vector<GeMapItemData> m_allMapItem;
    Items m_allCanPickMapItems;
    GameTimer m_checkVisibleTimer{0.3f};
};

} // namespace zolt
