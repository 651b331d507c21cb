#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/GameTimer.h"

#include <vector>

namespace zolt {

struct BeShareMapItemData;
struct ItemTable;

/// An item on the ground. For seats and camps, -1 means all.
struct GeMapItemData
{
    int iLogicID = 0;
    int iTypeID = 0;
    float fPosX = 0, fPosY = 0;
    int iActor = 0;       // only for scripts
    int m_AbsoluteID = 0; // only for scripts: the number of the record
    int iOwnPlayer = -1;
    int iShowGroup = -1;
    int iShowPlayer = -1;
    const ItemTable* kItemTable = nullptr;

    /// Empties the record and gives it the next number.
    void Init();
};

/// Shows those items on the ground that the own camp sees, and lists the ones that the hero can pick up.
class GeMapItemMgr : public Singleton<GeMapItemMgr>
{
public:
    using Items = OrderedMap<int, const ItemTable*>; // by their ids

    void LogicUpdateMapItemInfo(const BeShareMapItemData& record);
    /// Adds an item, unless it is for another player or camp.
    void AddMapItem(const GeMapItemData& item);
    void DelMapItem(int id);
    void Update(float milliseconds);

    /// The items within the distance of the hero, in centimetres. The reference is valid until the next call.
    /// Sorted lists start with the most expensive item.
    const Items& GetMapPickItemsAround(float distance, bool isSorted);
    /// Null for an item that isn't there.
    const GeMapItemData* FindMapItem(int id) const;

    void ClearData();
    void FinializeRace() { ClearData(); }
    void Finialize() { ClearData(); }

private:
    struct ShownItem
    {
        GeMapItemData data;
        OwnedActor actor;
    };

    std::vector<ShownItem> m_allMapItem;
    Items m_allCanPickMapItems;
    GameTimer m_checkVisibleTimer{0.3f};
};

} // namespace zolt
