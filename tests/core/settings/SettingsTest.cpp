#include "core/settings/FeGameConfig.h"
#include "core/settings/GameConfigMgr.h"
#include "core/settings/NotchinScreenInfo.h"
#include "core/settings/QualityControllerMgr.h"
#include "core/settings/proFile.h"

#include "base/text/Format.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/store/Assets.h"
#include "host/system/Device.h"
#include "host/ui/RectTransform.h"
#include "tests/support/RunTest.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class SettingsTest : public RunTest
{
protected:
    ~SettingsTest() override
    {
        host::Assets::secondsPerFrame = std::numeric_limits<double>::infinity();
        host::Host::targetFrameRate = 30;
    }

    host::TestFolder folder;
};

TEST_F(SettingsTest, StoredEngineSettingsAreAppliedAtTheStart)
{
    host::Camera& camera = host::Node::Create("camera").Add<host::Camera>();
    camera.isMain = true;
    FeGameConfig::SetResolution({0.5f, 0.75f});
    FeGameConfig::LockFrame(false);
    FeGameConfig::Init();
    EXPECT_EQ(camera.resolution, (Vector2{0.5f, 0.75f}));
    EXPECT_EQ(host::Host::targetFrameRate, -1);

    FeGameConfig::SetString("Resolution", "broken");
    FeGameConfig::DeleteValue("LockFrame");
    FeGameConfig::Init();
    EXPECT_EQ(camera.resolution, (Vector2{1, 1}));
    EXPECT_EQ(host::Host::targetFrameRate, 30);
    EXPECT_EQ(FeGameConfig::GetShadowConfig(), 2);
}

TEST_F(SettingsTest, ConsoleCommandsRefuseWhatTheyDontKnow)
{
    struct Case
    {
        size_t command;
        const char *argument, *answer;
    };
    for (const Case& entered :
         {Case{1, "2", "ConfigWater ok"}, Case{1, "3", ""}, Case{2, "3", "ConfigShadow  ok"},
          Case{3, "0.5", ""}, Case{3, "0.5 0.25", "DynamicResolutionRendering is Ok"},
          Case{5, "3", "SetThreadPriority ok"}, Case{5, "4", ""}, Case{5, "-1", ""}}) {
        const auto& command = proFile::Commands()[entered.command];
        EXPECT_EQ(command.method(entered.argument), entered.answer)
            << command.name << " " << entered.argument;
    }
}

TEST_F(SettingsTest, WhoFollowsASettingHearsOfItsChange)
{
    std::string seen;
    EventManager::AddListener(events::SetHeroHpLine, [&] { seen += "line "; });
    EventManager::AddListener(events::UpdateQualityLevel, [&] { seen += "quality "; });
    EventManager::AddListener(events::ModiefShaodw, [&](int level) { seen += Format("shadow{0} ", level); });
    EventManager::AddListener(events::UpdateQualityLight,
                              [&](bool real) { seen += Format("light{0} ", real); });

    GameConfigMgr& settings = GameConfigMgr::Instance();
    settings.SetHeroHpLine(true);
    settings.SetHeroHpLine(true);
    EXPECT_FALSE(settings.GameQualitySetItem(4));
    EXPECT_FALSE(settings.GameQualitySetItem(-1));
    settings.SetGameRealShadow(true);
    EXPECT_TRUE(settings.GameQualitySetItem(3));
    settings.SetGameRealShadow(true);
    EXPECT_EQ(seen, "line shadow3 lightTrue quality shadow0 lightTrue ");
    EXPECT_EQ(FeGameConfig::GetShadowConfig(), 0);
    QualityControllerMgr::SetGameQuality(EGameQuality::Medium);
}

TEST_F(SettingsTest, WideScreensKeepTheirEdgesClear)
{
    struct Case
    {
        int width, height;
        bool isWide;
        int side, bottom;
    };
    for (const Case& screen :
         {Case{1920, 1080, false, 0, 0}, Case{2436, 1125, true, 73, 63}, Case{2160, 1080, true, 64, 0}}) {
        SCOPED_TRACE(screen.width);
        host::thisDevice.screenWidth = screen.width;
        host::thisDevice.screenHeight = screen.height;
        NotchinScreenInfo& info = NotchinScreenInfo::Instance();
        info.Init();
        EXPECT_EQ(info.bIsWideScreen, screen.isWide);
        EXPECT_EQ(info.iWidthBorderInPx, screen.side);
        EXPECT_EQ(info.iHeightBorderInPx, screen.bottom);
    }

    auto& rectangle = host::RectTransform::Create("panel", nullptr);
    const Vector2 corner = rectangle.OffsetMin();
    const float right = rectangle.OffsetMax().x;
    auto& adapter = rectangle.Owner().Add<NotchinScreenAdapter>();
    adapter.adaptWidthBorder = true;
    adapter.Refresh();
    EXPECT_EQ(rectangle.OffsetMin(), (corner + Vector2{64, 0}));
    EXPECT_EQ(rectangle.OffsetMax().x, right - 64);
    adapter.forceFullScreenWidth = true;
    adapter.Refresh();
    EXPECT_EQ(rectangle.OffsetMin(), corner);
    host::thisDevice = {};
}

} // namespace
} // namespace zolt
