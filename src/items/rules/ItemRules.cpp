#include "items/rules/ItemRules.h"

#include "base/Log.h"
#include "base/text/ParseNumber.h"
#include "items/rules/FightScore.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/MaterialComposeTable.h"
#include "tables/rows/PetTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/SuitingTable.h"
#include "tables/rows/TigerShapedTable.h"

#include <unordered_set>

namespace zolt {

namespace {

template<class Row>
ItemRules::Records<PropertyRes<Row>> ReadAll(const TableManager<Row>& table, uint32_t Row::* id)
{
    ItemRules::Records<PropertyRes<Row>> records;
    for (const Row* row : table.GetTableVec())
        records.Add(row->*id, std::make_shared<PropertyRes<Row>>(ReadProperties(*row)));
    return records;
}

} // namespace

void ItemRules::Build()
{
    InitTownItemRes();
    InitStrengthenRes();
    InitTigerShapedRes();
    InitCombine();
    InitSuitingRes();
    InitSkill();
    InitPetRes();
}

void ItemRules::InitTownItemRes()
{
    m_kTownItemResMap.Clear();
    m_kItemSuit.Clear();
    m_afTownItemEquipScore.Clear();
    m_akTownItemFightScoreSkill.Clear();
    for (const TownItemTable* row : TownItemTableMgr::Get().GetTableVec())
        AddItem(*row);
    m_aiHeroItemPos = HeroItemPositions();
    m_aiOutwardItemPos = OutwardItemPositions();
}

void ItemRules::AddItem(const TownItemTable& row)
{
    const auto item = std::make_shared<TownItemRes>(row);
    for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot)
        if (item->aeData[slot] == TOWNITEM_DATAA_SUIT_NUMBER && HasValue(item->akValue[slot]))
            m_kItemSuit[row.uiItemID] = slot == 0 ? item->suitsOfFirstSlot : ReadSuits(item->akValue[slot]);
    m_kTownItemResMap.Add(row.uiItemID, item);
    m_afTownItemEquipScore.Add(row.uiItemID, GetEquipPureFightScore(item.get()));
    if (auto skills = GetTownItemSkillDataInFightScore(item.get()); !skills.empty())
        m_akTownItemFightScoreSkill.Add(row.uiItemID, std::move(skills));
}

void ItemRules::InitStrengthenRes()
{
    m_kItemStrengthenResMap = ReadAll(ItemStrengthenTableMgr::Get(), &ItemStrengthenTable::uiStrengthenID);
}

void ItemRules::InitTigerShapedRes()
{
    m_kTigerShapedResMap = ReadAll(TigerShapedTableMgr::Get(), &TigerShapedTable::uiTypeID);
}

void ItemRules::InitPetRes() { m_kPetResMap = ReadAll(PetTableMgr::Get(), &PetTable::uiID); }

void ItemRules::InitCombine()
{
    m_combineDic.Clear();
    std::unordered_set<uint32_t> listed;
    for (const MaterialComposeTable* recipe : MaterialComposeTableMgr::Get().GetTableVec()) {
        const auto result = GetTownItemRes(recipe->uiComposeItemType);
        if (recipe->uiOpen != 0 && result && listed.insert(recipe->uiComposeItemType).second)
            m_combineDic[result->Row().uiSubClass].push_back(recipe);
    }
}

void ItemRules::InitSuitingRes()
{
    m_kSuitingResMap.Clear();
    for (const SuitingTable* row : SuitingTableMgr::Get().GetTableVec())
        m_kSuitingResMap.Add(row->uiTypeID, std::make_shared<SeSuitingRes>(*row));
}

void ItemRules::InitSkill()
{
    // The scripts load the equipment's skills too, but often only after the rules are built.
    if (!SkillEquipTableMgr::Get().IsLoaded())
        guarded("SkillEquipTableMgr.ReLoad", [] { SkillEquipTableMgr::Get().ReLoad(); });
    for (const TableManager<SkillTable>* table : {&SkillTableMgr::Get(), &SkillEquipTableMgr::Get()})
        for (const SkillTable* row : table->GetTableVec())
            AddSkill(*row);
}

void ItemRules::AddSkill(const SkillTable& row)
{
    m_kResSkill[row.uiTypeID] = std::make_shared<SeSkillRes>(row);
}

std::shared_ptr<ItemStrengthenRes> ItemRules::GetItemStrengthenRes(uint32_t quality, uint32_t level,
                                                                   uint32_t plan) const
{
    for (const auto& [id, record] : m_kItemStrengthenResMap) {
        const ItemStrengthenTable& row = record->Table();
        if (row.uiLevel == level && row.uiColorLevel == quality && row.uiStrengthenPlanID == plan)
            return record;
    }
    return std::make_shared<ItemStrengthenRes>();
}

std::shared_ptr<ItemStrengthenRes> ItemRules::GetItemStrengthenResByLevelAndQuality(int level,
                                                                                    uint32_t quality) const
{
    for (const auto& [id, record] : m_kItemStrengthenResMap)
        if (record->Table().uiColorLevel == quality && int64_t(record->Table().uiLevel) == level)
            return record;
    return nullptr;
}

uint32_t ItemRules::GetStrengthenID(uint32_t level, uint32_t quality, uint32_t plan) const
{
    const ItemStrengthenTable* row = GetItemStrengthenRes(quality, level, plan)->table;
    return row ? row->uiStrengthenID : 0;
}

std::vector<std::pair<ItemDataKind, float>> ItemRules::PropertiesOf(uint32_t id, uint32_t level,
                                                                    uint32_t tallyId) const
{
    const auto item = GetTownItemRes(id);
    if (!item) return {};
    const TownItemTable& row = item->Row();
    const auto tally = item->IsTally() ? GetTigerShapedRes(tallyId) : nullptr;
    const bool isStrengthened = !item->IsTally() && level != 0;
    const auto strength =
        isStrengthened ? GetItemStrengthenRes(row.uiLevel, level, row.uiStrengthenPlanID) : nullptr;

    std::vector<std::pair<ItemDataKind, float>> properties;
    for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot) {
        const ItemDataKind kind = item->aeData[slot];
        std::optional<float> value = ParseNumber<float>(item->akValue[slot]);
        if (!value) continue;
        if (tally) *value += tally->GetResultByProperty(kind);
        if (strength) *value *= strength->GetResultByProperty(kind) + 1;
        properties.emplace_back(kind, *value);
    }
    return properties;
}

ItemRules::Recipes ItemRules::GetCombineResultList(uint32_t subClass) const
{
    const Recipes* recipes = m_combineDic.Find(subClass);
    return recipes ? *recipes : Recipes();
}

} // namespace zolt
