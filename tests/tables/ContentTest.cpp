#include "tables/NamedTables.h"
#include "tables/TableServices.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/AllRows.h"
#include "tables/texts/TableTexts.h"

#include <gtest/gtest.h>

#include <charconv>

/// The tables that ship with the client: they load, and what they refer to is there.
namespace zolt {
namespace {

struct ContentTest : testing::Test
{
    void SetUp() override
    {
        for (TableManagerBase* table : AllTables())
            table->ReLoad();
    }
};

/// The keys that a column holds.
int64_t KeysIn(uint32_t id) { return id; }
int64_t KeysIn(int32_t id) { return id; }
std::vector<int64_t> KeysIn(const RowArray<int32_t>& ids) { return {ids.begin(), ids.end()}; }
int64_t KeysIn(const RowText& effect)
{
    int64_t model = 0;
    const std::string_view text = effect;
    std::from_chars(text.data(), text.data() + text.size(), model);
    return model;
}

template<class Row, class Target, class... Columns>
void ExpectRows(TableManager<Row>& table, TableManager<Target>& target, Columns Row::*... columns)
{
    EXPECT_FALSE(table.GetTableVec().empty()) << table.ClassName();
    const auto expect = [&](const Row* row, int64_t key) {
        if (key <= 0) return;
        EXPECT_TRUE(target.GetTable(static_cast<uint64_t>(key)))
            << target.ClassName() << " lacks " << key << ", which row " << table.Layout().KeyOf(row) << " of "
            << table.ClassName() << " names";
    };
    const auto expectAll = [&](const Row* row, const auto& keys) {
        if constexpr (std::is_same_v<std::decay_t<decltype(keys)>, int64_t>)
            expect(row, keys);
        else
            for (const int64_t key : keys)
                expect(row, key);
    };
    for (const Row* row : table.GetTableVec())
        (expectAll(row, KeysIn(row->*columns)), ...);
}

TEST_F(ContentTest, RowsNameRowsThatExist)
{
    auto& models = ModelResTableMgr::Get();
    auto& voices = VoiceTableMgr::Get();
    auto& skills = SkillTableMgr::Get();
    ExpectRows(UnitTableMgr::Get(), skills, &UnitTable::iSkillList);
    ExpectRows(UnitTableMgr::Get(), models, &UnitTable::iModelFile, &UnitTable::iMissileModel,
               &UnitTable::iBeDamagedEffect);
    ExpectRows(UnitTableMgr::Get(), voices, &UnitTable::iStandSound, &UnitTable::iDeathSound,
               &UnitTable::iAttackSound, &UnitTable::iAttackedSound);
    for (const SkillTable* skill : skills.GetTableVec())
        for (const uint32_t id : skill->iBufferID) // a skill that offers shapes names units here
            EXPECT_TRUE(!id || BufferTableMgr::Get().GetTable(id) || UnitTableMgr::Get().GetTable(id)) << id;
    ExpectRows(skills, TargetSelectionTableMgr::Get(), &SkillTable::uiTargetSelectionID);
    ExpectRows(skills, models, &SkillTable::kMissileModel, &SkillTable::kSrcEffect,
               &SkillTable::kDstPosEffect, &SkillTable::kDstUnitEffect, &SkillTable::kSkillEffect);
    ExpectRows(BufferTableMgr::Get(), models, &BufferTable::iEffectID, &BufferTable::iSpellEffectID);
    ExpectRows(ItemTableMgr::Get(), skills, &ItemTable::iItemSkill);
    ExpectRows(ItemTableMgr::Get(), models, &ItemTable::iModelFile);
    ExpectRows(ManualTableMgr::Get(), models, &ManualTable::iModelFile);
    ExpectRows(ManualTableMgr::Get(), UnitTableMgr::Get(), &ManualTable::uiLinkHero);
    ExpectRows(HeroSkinConfigTableMgr::Get(), models, &HeroSkinConfigTable::iModelID,
               &HeroSkinConfigTable::iMissileModel);
    ExpectRows(HeroSkinConfigTableMgr::Get(), SkillSkinTableMgr::Get(), &HeroSkinConfigTable::iAddSkill);
    ExpectRows(MapInfoTableMgr::Get(), voices, &MapInfoTable::iDayBGM, &MapInfoTable::iNightBGM);
    ExpectRows(RaceShopDataTableMgr::Get(), UnitTableMgr::Get(), &RaceShopDataTable::uiShopTypeID);
}

TEST_F(ContentTest, TheTownKnowsItsPeopleItemsAndMaps)
{
    auto& maps = MapInfoTableMgr::Get();
    auto& items = TownItemTableMgr::Get();
    auto& people = TownNpcTableMgr::Get();
    ExpectRows(people, maps, &TownNpcTable::uiMapTypeID);
    ExpectRows(people, UnitTableMgr::Get(), &TownNpcTable::uiModelID);
    ExpectRows(MissionInfoTableMgr::Get(), maps, &MissionInfoTable::uiMapinfoID);
    ExpectRows(WorldBossTableMgr::Get(), maps, &WorldBossTable::uiMapID);
    ExpectRows(WorldBossTableMgr::Get(), UnitTableMgr::Get(), &WorldBossTable::uiUnitID);
    ExpectRows(RWXuanShangTableMgr::Get(), maps, &RWXuanShangTable::uiMapID);
    ExpectRows(TownTaskInfoTableMgr::Get(), maps, &TownTaskInfoTable::uiMapID);
    ExpectRows(TownTaskInfoTableMgr::Get(), people, &TownTaskInfoTable::uiAcceptNPCID,
               &TownTaskInfoTable::uiFinishNPCID);
    ExpectRows(TaskMainTableMgr::Get(), people, &TaskMainTable::uiAcceptNPCID, &TaskMainTable::uiFinishNPCID);
    ExpectRows(TaskMainTableMgr::Get(), TaskMainTableMgr::Get(), &TaskMainTable::uiNextTypeID);
    ExpectRows(HonorTitleTableMgr::Get(), HonorTitleTableMgr::Get(), &HonorTitleTable::uiNextLevelID);
    ExpectRows(TaskInfoTableMgr::Get(), items, &TaskInfoTable::iAwardItemID);
    ExpectRows(AchievementTableMgr::Get(), items, &AchievementTable::iAwardItemID);
    ExpectRows(VipTableMgr::Get(), items, &VipTable::iPrivilegedGiftPack);
    ExpectRows(RackTableMgr::Get(), items, &RackTable::uiTypeID);
    ExpectRows(ItemStrengthenTableMgr::Get(), items, &ItemStrengthenTable::uiStrStoneID);
    ExpectRows(TigerShapedTableMgr::Get(), items, &TigerShapedTable::uiSrcItemID,
               &TigerShapedTable::iChargeItem);
    ExpectRows(MaterialComposeTableMgr::Get(), items, &MaterialComposeTable::uiComposeItemType,
               &MaterialComposeTable::uiNeedItem1);
    ExpectRows(MaterialSplitTableMgr::Get(), items, &MaterialSplitTable::uiItemID,
               &MaterialSplitTable::uiItem1ID);
    ExpectRows(PetTableMgr::Get(), items, &PetTable::uiID);
    ExpectRows(PetHelpTableMgr::Get(), PetTableMgr::Get(), &PetHelpTable::iPetRecom);
    ExpectRows(PetWashTableMgr::Get(), items, &PetWashTable::uiWashItem, &PetWashTable::uiBasicItem);
}

/// Nearly every 64-bit column is the key of a text.
TEST_F(ContentTest, EveryTextKeyHasItsText)
{
    int keys = 0;
    for (TableManagerBase* table : AllTables()) {
        if (&table->Layout() == &LayoutOf<ItemComposeTable>()) continue; // items
        for (const Column& column : table->Layout().columns)
            for (const auto& [rowKey, row] : table->GetTableDict()) {
                if (column.kind != ColumnKind::UInt64 || !row) continue;
                const uint64_t key = ValueAt<uint64_t>(row, column);
                if (key == 0) continue;
                ++keys;
                EXPECT_NE(GetText(key), "") << column.name << " of " << table->ClassName() << " " << rowKey;
                EXPECT_FALSE(GetText(key).starts_with('?')) << GetText(key);
            }
    }
    EXPECT_GT(keys, 0);
}

/// Asking a table that isn't loaded throws.
TEST_F(ContentTest, EveryKindOfMapHasItsTables)
{
    for (uint32_t type = MAPINFO_TYPE_NONE; type <= MAPINFO_TYPE_BATTLE; ++type)
        for (uint32_t raceType = MAPINFO_RACEMAPTYPE_NONE; raceType <= MAPINFO_RACEMAPTYPE_ZHANCHANG;
             ++raceType) {
            TableServices::Instance().currentMap = [&] { return MapKind{type, raceType}; };
            EXPECT_EQ(GetSkillTable(1), nullptr);
            EXPECT_EQ(GetUnitTable(1), nullptr);
        }
}

} // namespace
} // namespace zolt
