#include "base/helpers/ScopedValue.h"
#include "base/text/Ids.h"
#include "core/pools/ObjectPoolingManager.h"
#include "devtools/inspect/ObjectPoolStatistic.h"
#include "host/store/Assets.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tests/app/devtools/DevMatch.h"

namespace zolt {
namespace {

/// The map's configuration is the test's own, and starts empty.
class PoolStatisticTest : public DevMatch
{
protected:
    static constexpr const char* kFile = "ObjectPoolConfig/M003.txt";

    PoolStatisticTest() { store.files[kFile] = ""; }

    /// Ends the match and takes what that wrote as the content's. Says whether it wrote.
    bool LeaveAndSave()
    {
        const ScopedValue data(host::Files::data, folder.path);
        ObjectPoolStatistic::Instance().OnGameOver();
        const std::string path = folder.path + "/Resources/" + kFile;
        if (!host::Files::Exists(path)) return false;
        store.files[kFile] = host::Files::Read(path);
        return std::filesystem::remove(path);
    }
    ObjectPoolConfig Stored()
    {
        host::Assets::UnloadUnused();
        return ObjectPoolConfig::Load("M003");
    }

    host::TestAssets store;
};

TEST_F(PoolStatisticTest, ARecordedMatchFindsItsPoolsTheNextTime)
{
    ASSERT_TRUE(Begin({.match = "Practice", .isAutomatic = true, .hasDevTools = true, .savesPools = true}));
    RunFrames(45);
    EXPECT_TRUE(WasLogged("Resource no cache!!!![Hero/U101]"));
    ASSERT_TRUE(LeaveAndSave());
    const ObjectPoolConfig config = Stored();
    EXPECT_EQ(config.ModelResPoolConfigs.At("1429286961").At("Hero/U101"), 2) << "two seats have it";
    EXPECT_TRUE(config.ModelResPoolConfigs.At("Scene/M003").Contains("Building/B001"));
    EXPECT_TRUE(config.CommonObjectPoolConfigs.At("Scene/M003").Contains("Ordinary"));
    EXPECT_FALSE(config.UnitKillIcons.empty());
    EXPECT_EQ(ID2String(config.uBigShopTblID), "B007");

    RunScript("Match.Leave()");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_TOWN; }));
    RunScript("Match.Enter('Practice', { seed = 1, isAutomatic = true })");
    host::EngineLog::Clear();
    ASSERT_TRUE(RunUntilPlaying());
    RunFrames(45);
    EXPECT_FALSE(WasLogged("Resource no cache"));
    EXPECT_FALSE(LeaveAndSave()) << "nothing is new, and no count grows by itself";
}

TEST_F(PoolStatisticTest, AMatchThatIsLeftWhileItLoadsTellsNothing)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true, .savesPools = true}));
    ASSERT_TRUE(LeaveAndSave());
    RunScript("Match.Leave()");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_TOWN; }));
    host::EngineLog::Clear();
    RunScript("Match.Enter('Race')");
    ASSERT_TRUE(RunUntil([] { return WasLogged("start init game ui"); }));
    EXPECT_FALSE(LeaveAndSave());
}

TEST_F(PoolStatisticTest, ADamagedConfigurationIsntReplaced)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true, .savesPools = true}));
    ASSERT_TRUE(LeaveAndSave());
    RunScript("Match.Leave()");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_TOWN; }));
    store.files[kFile] = R"({"ModelResPoolConfigs": {)";
    host::Assets::UnloadUnused();
    RunScript("Match.Enter('Practice')");
    ASSERT_TRUE(RunUntilPlaying());
    RunFrames(1);
    EXPECT_FALSE(LeaveAndSave());
}

TEST_F(PoolStatisticTest, CountsAreSharedAndMissingAssetsPruned)
{
    store.files[kFile] = R"({"ModelResPoolConfigs": {
        "Scene/M003": {"Effect/Gone": 3, "Building/B001": 1}},
        "CommonObjectPoolConfigs": {"Scene/Other": {"Ordinary": 40}}})";
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true, .savesPools = true}));
    RunFrames(1);
    EXPECT_TRUE(WasLogged("Resource pool not enough!![Building/B001]"));

    const host::Node& model = host::Node::Create("Model");
    for (const char* pool : {"SharedNew", "NobodysNew"})
        ObjectPoolingManager::Instance().CreatePool(model, pool, 5, 10);
    for (const int seat : {0, 1, 2}) // of two types
        ObjectPoolStatistic::Instance().AddModelRes("Shared", Hero(seat).GetID());
    GeFModAudioManager::Instance().BankLoadRecords().Clear("Race");
    for (const uint32_t sound : {10003, 10042}) // of one bank
        GeFModAudioManager::Instance().PlaySound(sound);
    ASSERT_TRUE(LeaveAndSave());

    const ObjectPoolConfig config = Stored();
    const ObjectPoolConfig::Counts& map = config.ModelResPoolConfigs.At("Scene/M003");
    EXPECT_EQ(config.ModelResPoolConfigs.At("1429286961").At("Shared"), 2);
    EXPECT_EQ(config.ModelResPoolConfigs.At("1429286962").At("Shared"), 2);
    EXPECT_EQ(map.At("NobodysNew"), 5);
    EXPECT_GT(map.At("Building/B001"), 1);
    EXPECT_FALSE(map.Contains("Effect/Gone"));
    EXPECT_EQ(config.CommonObjectPoolConfigs.At("Scene/Other").At("Ordinary"), 40);
    EXPECT_EQ(config.AudioConfigs.At("Scene/M003").Count(), 1);

    const ScopedValue<std::string> data(host::Files::data, "nowhere");
    ObjectPoolStatistic::Table table = config.ModelResPoolConfigs;
    ObjectPoolStatistic::DelNotExistResource(table);
    EXPECT_EQ(table.At("Scene/M003").Count(), map.Count()) << "without resources nothing is pruned";
}

} // namespace
} // namespace zolt
