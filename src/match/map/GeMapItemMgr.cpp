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
    return includes(item.showPlayer, seat) && includes(item.showGroup, race.GetSelfCamp()) &&
           (includes(item.ownPlayer, seat) || HasProperty(item.itemTable, ITEM_ITEMPROPERTY_SHAREUSE));
}

OwnedActor MakeActor(const GeMapItemData& item)
{
    const ModelResTable* model = GetModelRes(item.itemTable->iModelFile);
    if (!model) return {};
    FeMap& map = FeMap::Instance();
    OwnedActor actor(map.AddActor(model->kPath, {}, 1, RaceData().GetRaceRollCameraDegree()));
    FeActorManager::SetPos(actor, {item.posX, item.posY, map.GetMapPointHeight(item.posX, item.posY)});
    FeActorManager::SetScale(actor, model->fResScale);
    return actor;
}

} // namespace

void GeMapItemMgr::LogicUpdateMapItemInfo(const BeShareMapItemData& record)
{
    if (record.bRemove) return DelMapItem(record.iLogicID);
    const ItemTable* row = ItemTableMgr::Get().GetTable(static_cast<uint32_t>(record.iItemTypeID));
    if (!row) return;
    AddMapItem({.logicID = record.iLogicID,
                .typeID = record.iItemTypeID,
                .posX = record.fPosX,
                .posY = record.fPosY,
                .ownPlayer = record.iOwnPlayer,
                .showGroup = record.iShowGroup,
                .showPlayer = record.iShowPlayer,
                .itemTable = row});
}

void GeMapItemMgr::AddMapItem(GeMapItemData item)
{
    const ItemTable& row = need(item.itemTable, "row of an item on the map");
    if (!IsForLocalPlayer(item)) return;
    const int id = item.logicID, owner = item.ownPlayer;
    item.actor = MakeActor(item);
    m_allMapItem.push_back(std::move(item));
    Raise(events::AddUIMapItem, owner, id, row);
}

void GeMapItemMgr::DelMapItem(int id)
{
    const auto item = std::ranges::find(m_allMapItem, id, &GeMapItemData::logicID);
    if (item == m_allMapItem.end()) return;
    m_allMapItem.erase(item);
    Raise(events::DelUIMapItem, id);
}

void GeMapItemMgr::Update(float)
{
    if (!m_checkVisibleTimer.bIsPassed()) return;
    m_checkVisibleTimer.Reset();
    const int camp = RaceData().GetSelfCamp();
    for (const GeMapItemData& item : m_allMapItem) {
        const bool isSeen = DllInterfaceMgr::GeVisionMgr_IsInSight2(camp, item.posX, item.posY);
        if (isSeen != FeActorManager::IsVisible(item.actor)) FeActorManager::SetVisible(item.actor, isSeen);
    }
}

const GeMapItemMgr::Items& GeMapItemMgr::GetMapPickItemsAround(float distance, bool isSorted)
{
    m_allCanPickMapItems.Clear();
    const MatchUnit* hero = RaceData().GetSelfUnit();
    if (!hero) return m_allCanPickMapItems;

    std::vector<const GeMapItemData*> near;
    for (const GeMapItemData& item : m_allMapItem) {
        if (GetDistance2(item.posX, item.posY, hero->GetX(), hero->GetY()) > distance * distance) continue;
        if (!HasProperty(item.itemTable, ITEM_ITEMPROPERTY_AUTOPICK)) near.push_back(&item);
    }
    if (isSorted)
        std::ranges::stable_sort(near, std::greater(),
                                 [](const auto* item) { return item->itemTable->iBuyGold; });
    for (const GeMapItemData* item : near)
        m_allCanPickMapItems.Add(item->logicID, item->itemTable);
    return m_allCanPickMapItems;
}

void GeMapItemMgr::ClearData()
{
    m_allMapItem.clear();
    m_allCanPickMapItems.Clear();
}

} // namespace zolt
