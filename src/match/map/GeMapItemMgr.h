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
    int iLogicID = 0;
    int iTypeID = 0;
    float fPosX = 0, fPosY = 0;
    OwnedActor iActor = {};
    int iOwnPlayer = -1;
    int iShowGroup = -1;
    int iShowPlayer = -1;
    const ItemTable* kItemTable = nullptr;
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
    std::vector<GeMapItemData> m_kAllMapItem;
    Items m_kAllCanPickMapItems;
    GameTimer m_CheckVisibleTimer{0.3f};
};

} // namespace zolt
