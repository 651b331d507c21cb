#include "core/pools/ObjectPoolConfig.h"
#include "core/settings/GameAppConfigs.h"

#include "host/store/Assets.h"
#include "host/system/Device.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(ConfigurationTest, TheVersionDependsOnTheDevice)
{
    const host::TestFolder folder;
    host::TestAssets assets;
    assets.files["GameAppRuntimeConfig.json"] =
        R"({"bundleVersion": null, "lbVersion": 45, "androidGameVersion": "1.2.3", "unknown": 1})";
    GameAppRuntimeConfigs::Init();
    EXPECT_EQ(GameAppRuntimeConfigs::Instance().fullVersion(), "0.0.0.0.45");
    host::thisDevice.platform = host::Platform::Android;
    EXPECT_EQ(GameAppRuntimeConfigs::Instance().fullVersion(), "1.2.3.45");
    host::thisDevice = {};

    assets.files.clear();
    GameAppRuntimeConfigs::Init();
    EXPECT_EQ(GameAppRuntimeConfigs::Instance().lbVersion, 0);
}

TEST(ConfigurationTest, ABrokenFileIsAnErrorThatNamesTheFileAndTheField)
{
    host::TestAssets assets;
    const std::pair<std::string, const char*> cases[] = {
        {R"({"Login_Region": "seven"})", "GameAppRegion, Login_Region:"},
        {R"({"Login_Region": 1.5})", "GameAppRegion, Login_Region:"},
        {R"({"Login_Region": true})", "GameAppRegion, Login_Region:"},
        {R"({"Login_Region":)", "GameAppRegion:"},
        {"[]", "GameAppRegion:"},
        {"{\"a\":" + std::string(50000, '[') + std::string(50000, ']') + ",\"b\":1}",
         "GameAppRegion: nested"}};
    for (const auto& [text, place] : cases) {
        assets.files["GameAppRegion.json"] = text;
        host::Assets::UnloadAll();
        try {
            GameAppRegion::Init();
            ADD_FAILURE() << text;
        } catch (const FormatError& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with(place)) << error.what();
        }
    }
}

TEST(ConfigurationTest, APreloadConfigurationIsWrittenAndReadBack)
{
    const host::TestFolder folder;
    ObjectPoolConfig config;
    config.ModelResPoolConfigs["Map/M003"]["Unit/b"] = 3;
    config.ModelResPoolConfigs["Map/M003"]["Unit/a"] = 0;
    config.UnitKillIcons = {"hero"};
    config.uBigShopTblID = 4'000'000'000;
    config.Save("M003");

    const ObjectPoolConfig read = ObjectPoolConfig::Load("M003");
    const auto& models = read.ModelResPoolConfigs.At("Map/M003");
    ASSERT_EQ(models.Count(), 2u);
    EXPECT_EQ(models.EntryAt(0), (std::pair<std::string, int>("Unit/b", 3)));
    EXPECT_EQ(read.UnitKillIcons, config.UnitKillIcons);
    EXPECT_EQ(read.uBigShopTblID, config.uBigShopTblID);
    EXPECT_TRUE(ObjectPoolConfig::Load("M004").ModelResPoolConfigs.IsEmpty());
    host::Assets::UnloadAll();
}

} // namespace
} // namespace zolt
