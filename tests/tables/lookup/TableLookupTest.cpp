#include "tables/lookup/TableLookup.h"

#include "base/text/Ids.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableCells.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(TableLookup, EveryKindOfMapConsultsItsSkillTablesInOrder)
{
    TableManager<SkillTable>* const tables[] = {&SkillTableMgr::Get(),         &SkillSkinTableMgr::Get(),
                                                &SkillFunTableMgr::Get(),      &SkillEquipTableMgr::Get(),
                                                &SkillGuanQiaTableMgr::Get(),  &SkillImbaTableMgr::Get(),
                                                &SkillZhanChangTableMgr::Get()};
    const std::string names = "bseEgiz"; // of the tables above
    const auto name = [&](size_t table) { return names[table]; };

    // Skill n stands in the tables whose bits are set in n, and says in which it was found.
    TestFiles store;
    for (size_t table = 0; table < std::size(tables); ++table) {
        std::vector<SkillTable> rows;
        for (uint32_t id = 1; id < 128; ++id) {
            if (!(id >> table & 1)) continue;
            SkillTable& row = rows.emplace_back();
            row.uiTypeID = id;
            row.iUIShowPos = static_cast<int32_t>(table);
        }
        store.Load(*tables[table], rows);
    }
    const std::tuple<E_MAPINFOTABLE_TYPE, E_MAPINFOTABLE_RACEMAPTYPE, const char*> maps[] = {
        {MAPINFO_TYPE_RACE, MAPINFO_RACEMAPTYPE_INBA, "ibs"},
        {MAPINFO_TYPE_RACE, MAPINFO_RACEMAPTYPE_YULE, "ebs"},
        {MAPINFO_TYPE_RACE, MAPINFO_RACEMAPTYPE_CLASSIC, "bs"},
        {MAPINFO_TYPE_GUANQIA, MAPINFO_RACEMAPTYPE_NONE, "gEbs"},
        {MAPINFO_TYPE_BATTLE, MAPINFO_RACEMAPTYPE_NONE, "zEbs"},
        {MAPINFO_TYPE_NONE, MAPINFO_RACEMAPTYPE_NONE, "Ebs"}};
    for (const auto& [type, raceType, expected] : maps) {
        TableServices::Instance().currentMap = [&] { return MapKind{type, raceType}; };
        std::string order;
        uint32_t id = 127;
        while (const SkillTable* row = GetSkillTable(id)) {
            order += name(static_cast<size_t>(row->iUIShowPos));
            id &= ~(1u << row->iUIShowPos);
        }
        EXPECT_EQ(order, expected);
    }
}

TEST(TableLookup, StageUnitsReplaceTheOthersOutsideRaceMaps)
{
    TestFiles store;
    const auto unit = [](uint32_t id, const char* name, int sound) {
        UnitTable row;
        row.uiUnitTypeID = id;
        row.kName_China = name;
        row.iDeathSound = sound;
        return row;
    };
    store.Load(UnitTableMgr::Get(), {unit(1, "wolf", 11), unit(2, "bear", 12)});
    store.Load(UnitGuanQiaTableMgr::Get(), {unit(1, "wolf", 21), unit(3, "bear", 23)});
    store.Load(SkillTableMgr::Get(), {});
    uint32_t type = MAPINFO_TYPE_GUANQIA;
    TableServices::Instance().currentMap = [&] { return MapKind{type, 0}; };

    EXPECT_EQ(GetUnitTable(1)->iDeathSound, 21);
    EXPECT_EQ(GetUnitTable(2)->iDeathSound, 12);
    EXPECT_EQ(GetUnitIDByName("bear"), 3u);
    std::set<int32_t> voices;
    GetVoicesUnitTable(1, false, voices);
    EXPECT_EQ(voices, (std::set<int32_t>{0, 21}));
    type = MAPINFO_TYPE_RACE;
    EXPECT_EQ(GetUnitTable(1)->iDeathSound, 11);
    EXPECT_EQ(GetUnitTable(3), nullptr);
    EXPECT_EQ(GetUnitIDByName("bear"), 2u);
    EXPECT_EQ(GetUnitIDByName("fox"), 0u);
}

TEST(TableLookup, RaceHelpIsForOneOfSeveralMaps)
{
    RacehelpTable other, both;
    other.uiID = 1;
    both.uiID = 2;
    other.uiTypeID = both.uiTypeID = 5;
    other.kMapTypeIDs = "A001";
    both.kMapTypeIDs = "A002|x|A003";
    TestFiles store;
    store.Load(RacehelpTableMgr::Get(), {other, both});
    EXPECT_EQ(GetRacehelpTableByMap(5, String2ID("A003"))->uiID, 2u);
    EXPECT_EQ(GetRacehelpTableByMap(5, String2ID("A004")), nullptr);
    EXPECT_EQ(GetRacehelpTableByMap(6, String2ID("A003")), nullptr);
}

TEST(TableCells, IDsWithALevel)
{
    const std::tuple<const char*, uint32_t, int> cases[] = {
        {"IA01#3", String2ID("IA01"), 3}, {"IA01#0", String2ID("IA01"), 1}, {"IA01", 0, 0}, {"", 0, 0}};
    for (const auto& [text, id, level] : cases) {
        const IDLevel found = SplitIDLevel(text);
        EXPECT_EQ(found.id, id) << text;
        EXPECT_EQ(found.level, level) << text;
    }
    EXPECT_THROW(SplitIDLevel("IA01#x"), FormatError);
}

TEST(TableExtension, SkillsForFriendsOnly)
{
    const std::pair<uint32_t, bool> cases[] = {
        {256, true}, {512, true}, {768, true}, {0, false}, {513, false}};
    for (const auto& [target, expected] : cases) {
        SkillTable skill;
        skill.uiTargetType = target;
        EXPECT_EQ(IsTargetOnlyToSelf(&skill), expected) << target;
    }
}

} // namespace
} // namespace zolt
