#include "match/map/GeMapItemMgr.h"

#include "actors/map/FeMap.h"
#include "base/math/Angles.h"
#include "core/events/Raise.h"
#include "feed/MatchScene.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/effects/ModelRes.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/ModelResTable.h"

#include <algorithm>

namespace zolt {

namespace {

bool IsForLocalPlayer(const GeMapItemData& item)
{
    const GeRaceData& race = RaceData();
    const auto includes = [](int whom, int own) { return whom == -1 || whom == own; };
    const int seat = race.GetLocalPlayerIndex();
    return includes(item.iShowPlayer, seat) && includes(item.iShowGroup, race.GetSelfCamp()) &&
           (includes(item.iOwnPlayer, seat) || HasProperty(item.kItemTable, ITEM_ITEMPROPERTY_SHAREUSE));
}

OwnedActor MakeActor(const GeMapItemData& item)
{
    const ModelResTable* model = GetModelRes(item.kItemTable->iModelFile);
    if (!model) return {};
    FeMap& map = FeMap::Instance();
    OwnedActor actor(map.AddActor(model->kPath, {}, 1, RaceData().GetRaceRollCameraDegree()));
    FeActorManager::SetPos(actor, {item.fPosX, item.fPosY, map.GetMapPointHeight(item.fPosX, item.fPosY)});
    FeActorManager::SetScale(actor, model->fResScale);
    return actor;
}

struct RecordCount : Singleton<RecordCount>
{
    int value = 0;
};

} // namespace

void GeMapItemData::Init()
{
    *this = {};
    m_AbsoluteID = ++RecordCount::Instance().value;
}

void GeMapItemMgr::LogicUpdateMapItemInfo(const BeShareMapItemData& record)
{
    if (record.bRemove) return DelMapItem(record.iLogicID);
    const ItemTable* row = ItemTableMgr::Get().GetTable(static_cast<uint32_t>(record.iItemTypeID));
    if (!row) return;
    AddMapItem({.iLogicID = record.iLogicID,
                .iTypeID = record.iItemTypeID,
                .fPosX = record.fPosX,
                .fPosY = record.fPosY,
                .iOwnPlayer = record.iOwnPlayer,
                .iShowGroup = record.iShowGroup,
                .iShowPlayer = record.iShowPlayer,
                .kItemTable = row});
}

void GeMapItemMgr::AddMapItem(const GeMapItemData& item)
{
    const ItemTable& row = need(item.kItemTable, "row of an item on the map");
    if (!IsForLocalPlayer(item)) return;
    m_allMapItem.push_back({item, MakeActor(item)});
    Raise(events::AddUIMapItem, item.iOwnPlayer, item.iLogicID, row);
}

void GeMapItemMgr::DelMapItem(int id)
{
    const auto item =
        std::ranges::find(m_allMapItem, id, [](const ShownItem& shown) { return shown.data.iLogicID; });
    if (item == m_allMapItem.end()) return;
    m_allMapItem.erase(item);
    Raise(events::DelUIMapItem, id);
}

void GeMapItemMgr::Update(float)
{
    if (!m_checkVisibleTimer.bIsPassed()) return;
    m_checkVisibleTimer.Reset();
    const int camp = RaceData().GetSelfCamp();
    for (const auto& [item, actor] : m_allMapItem) {
        const bool isSeen = DllInterfaceMgr::GeVisionMgr_IsInSight2(camp, item.fPosX, item.fPosY);
        if (isSeen != FeActorManager::IsVisible(actor)) FeActorManager::SetVisible(actor, isSeen);
    }
}

const GeMapItemMgr::Items& GeMapItemMgr::GetMapPickItemsAround(float distance, bool isSorted)
{
    m_allCanPickMapItems.Clear();
    const MatchUnit* hero = RaceData().GetSelfUnit();
    if (!hero) return m_allCanPickMapItems;

    std::vector<const GeMapItemData*> near;
    for (const auto& [item, actor] : m_allMapItem) {
        if (GetDistance2(item.fPosX, item.fPosY, hero->GetX(), hero->GetY()) > distance * distance) continue;
        if (!HasProperty(item.kItemTable, ITEM_ITEMPROPERTY_AUTOPICK)) near.push_back(&item);
    }
    if (isSorted)
        std::ranges::stable_sort(near, std::greater(),
                                 [](const auto* item) { return item->kItemTable->iBuyGold; });
    for (const GeMapItemData* item : near)
        m_allCanPickMapItems.Add(item->iLogicID, item->kItemTable);
    return m_allCanPickMapItems;
}

const GeMapItemData* GeMapItemMgr::FindMapItem(int id) const
{
    for (const auto& [item, actor] : m_allMapItem)
        if (item.iLogicID == id) return &item;
    return nullptr;
}

void GeMapItemMgr::ClearData()
{
    m_allMapItem.clear();
    m_allCanPickMapItems.Clear();
}

} // namespace zolt
