#include "tables/TableMgr.h"

#include "base/Error.h"
#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "host/system/EngineLog.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/DamageBonusTable.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkinEffectTable.h"
#include "tables/rows/TargetSelectionTable.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// Counts what is read.
struct TableMgrTest : testing::Test
{
    TableMgrTest()
    {
        TableServices::Instance().readFile = [this](const std::string& path) {
            if (path.ends_with("bin")) read.push_back(path.substr(path.rfind('/') + 1));
            return std::optional<std::string>("");
        };
    }

    static void Frame(RoutineRunner& runner)
    {
        Clock::Advance(0.03);
        runner.Update();
        runner.EndFrame();
    }

    TestFiles store;
    std::vector<std::string> read;
    TableMgr& tables = TableMgr::Instance();
};

TEST_F(TableMgrTest, StartUpLoadsTwoTablesInThreeFrames)
{
    RoutineRunner runner(RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started);
    runner.StartCoroutine(tables.Init());
    EXPECT_EQ(tables.TableCount, 94);
    EXPECT_EQ(tables.LoadedTableCount, 1);
    EXPECT_TRUE(read.empty());
    int frames = 0;
    for (; !runner.IsEmpty(); ++frames)
        Frame(runner);
    EXPECT_EQ(frames, 141);
    ASSERT_EQ(read.size(), 94u);
    EXPECT_EQ(read[0], "Languagebin");
    EXPECT_EQ(read[41], "SevenLoginbin");
    EXPECT_EQ(read[53], "SevenLoginbin");
    EXPECT_EQ(read[93], "RandomSkillbin");

    read.clear();
    runner.StartCoroutine(tables.Init());
    EXPECT_TRUE(runner.IsEmpty());
    tables.Reset();
    EXPECT_EQ(read.size(), 94u);
}

TEST_F(TableMgrTest, LowPriorityTablesLoadOnce)
{
    tables.LoadStep2TableData();
    tables.LoadStep2TableData();
    tables.LoadTestDataTable();
    for (int i = 0; i < 20; ++i)
        Frame(CoroutineMgr::Instance().Global);
    EXPECT_EQ(read, (std::vector<std::string>{"chancebin", "SkillFunbin", "SkillEquipbin", "SkillGuanQiabin",
                                              "SkillImbabin", "SkillZhanChangbin"}));
}

TEST_F(TableMgrTest, AFailingStepDoesNotKeepTheIndexesFromBeingBuilt)
{
    std::string steps;
    tables.OnTablesReady("first", [&] {
        steps += '1';
        throw Error("no");
    });
    tables.OnTablesReady("second", [&] { steps += '2'; });
    TestFiles files;
    DamageBonusTable bonus;
    bonus.uiType = 1;
    bonus.uiTypeID = 7;
    bonus.fDamageBonusPer = 0.5f;
    files.Load(DamageBonusTableMgr::Get(), {bonus});

    RoutineRunner runner(RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started);
    runner.StartCoroutine(tables.InitAsyncStepLogin());
    EXPECT_FALSE(tables.IsTableDataInited);
    Frame(runner);
    EXPECT_TRUE(tables.IsTableDataInited);
    EXPECT_EQ(steps, "12");
    EXPECT_EQ(GetDamageBonusValue(7, 1), 0.5f);
}

/// Loads a table with one row for each of the cells.
template<class Row, class Value>
void LoadCells(TestFiles& store, TableManager<Row>& table, Value Row::* column, std::vector<Value> cells)
{
    std::vector<Row> rows(cells.size());
    for (uint32_t i = 0; i < rows.size(); ++i) {
        ValueAt<uint32_t>(&rows[i], table.Layout().columns[0]) = i;
        rows[i].*column = cells[i];
    }
    store.Load(table, rows);
}

TEST(TableIndexes, ColorCells)
{
    const std::tuple<const char*, uint32_t, uint32_t, int, float> cases[] = {
        {"1|9:FF0000:500", 514, 0xFF0000, 500, 1},
        {"2|40:ff8800:300:0.5", 260, 0xFF8800, 300, 0.5f},
        {"1:0xff8800:300:x", 2, 0xFF8800, 300, 1},
        {"25:ff8800:300", 0, 0, 0, 0}, // no such bit
        {"1:GG0000:300", 0, 0, 0, 0},
        {"1:ff8800:0", 0, 0, 0, 0},
        {"-", 0, 0, 0, 0},
    };
    std::vector<RowText> cells;
    for (const auto& each : cases)
        cells.push_back(std::get<0>(each));
    TestFiles store;
    LoadCells(store, ModelResTableMgr::Get(), &ModelResTable::kshowColor, cells);
    BuildTableIndexes();
    for (uint32_t i = 0; i < std::size(cases); ++i) {
        const auto& [cell, flags, color, time, brightness] = cases[i];
        const ColorEffectInfo* info = GetColorEffect(i);
        ASSERT_EQ(info != nullptr, flags != 0) << cell;
        if (!info) continue;
        EXPECT_EQ(info->iEffectFlag, flags) << cell;
        EXPECT_EQ(info->uiColor, color) << cell;
        EXPECT_EQ(info->iTime, time) << cell;
        EXPECT_EQ(info->fBrightness, brightness) << cell;
    }
}

TEST(TableIndexes, RepeatsKeepTheFirstAndFaultsDoNotStopTheRest)
{
    TestFiles store;
    LoadCells<TargetSelectionTable, RowText>(
        store, TargetSelectionTableMgr::Get(), &TargetSelectionTable::kExtrConfig,
        {"range:300|angle|wide:5", "high:7|range:9|deep:8", "low:x|deep:6"});
    LoadCells<HeroSkinConfigTable, int32_t>(store, HeroSkinConfigTableMgr::Get(),
                                            &HeroSkinConfigTable::iIndex, {4, 4, 5});
    SkinEffectTable effect;
    effect.uiSkinID = 3;
    effect.iOrgEffectID = 10;
    effect.iReplaceEffectID = 11;
    store.Load(SkinEffectTableMgr::Get(), {effect});

    for (int build = 0; build < 2; ++build) {
        BuildTableIndexes();
        for (const auto& [key, value] :
             {std::pair("range", 300), {"angle", -1}, {"wide", 5}, {"high", 7}, {"low", -1}, {"deep", -1}})
            EXPECT_EQ(GetTargetSelectExtraConfig(key, -1), value) << key;
        EXPECT_EQ(GetHeroSkinConfigTableByIndex(4)->uiTypeID, 0u);
        EXPECT_EQ(GetHeroSkinConfigTableByIndex(5)->uiTypeID, 2u);
        EXPECT_EQ(GetReplaceEffectIDBySkin(3, 10), 11);
        EXPECT_EQ(GetReplaceEffectIDBySkin(3, 12), 12);
    }
}

} // namespace
} // namespace zolt
