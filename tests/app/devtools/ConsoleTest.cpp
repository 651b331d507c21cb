#include "core/log/LowFpsCapture.h"
#include "devtools/console/UIDebugConsolePanel.h"
#include "devtools/tour/Sight.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/draw/MeshRenderer.h"
#include "host/system/Input.h"
#include "hud/minimap/FeMapFow.h"
#include "match/MatchServices.h"
#include "tests/app/Seen.h"
#include "tests/support/RunTest.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using host::Input;
using host::Key;

class ConsoleTest : public RunTest
{
protected:
    void Press(Key key)
    {
        Input::PressKey(key);
        client.RunFrames(1);
        Input::ReleaseKey(key);
        client.RunFrames(1);
    }
    void Type(std::string_view text, Key last)
    {
        Input::Paste(text);
        client.RunFrames(1);
        Press(last);
    }
    /// Taps a node, or drags it along a way.
    void Touch(std::string_view path, Vector2 way = {})
    {
        const Vector2 start = sight::TouchPoint(Seen(path)).value();
        Input::PressPointer(0, start);
        client.RunFrames(1);
        Input::MovePointer(0, start + way);
        client.RunFrames(1);
        Input::ReleasePointer(0, start + way);
        client.RunFrames(2);
    }
    void Run(std::string_view command)
    {
        Q7Console::Instance().EnqueueCommand(command);
        client.RunFrames(1);
    }

    static bool IsOpen() { return Sees("UIDebugConsole/Panel"); }
    static std::string Line()
    {
        return host::Scenes::FindActive("InputField")->Get<host::InputField>()->GetText();
    }

    /// The frame of the atlas that the tile at a place of the match shows.
    static int FrameAt(std::string_view layer, float cellSize, Vector2 place)
    {
        const host::Mesh& mesh = *host::Scenes::FindActive(layer)->Get<host::MeshRenderer>()->mesh;
        const auto across = static_cast<size_t>(std::sqrt(mesh.vertices.size()));
        const auto corner = [&](float along) { return 2 * static_cast<size_t>(along / cellSize); };
        const host::MeshVertex& vertex = mesh.vertices.at(corner(place.y) * across + corner(place.x));
        EXPECT_NEAR(vertex.position.x, place.x / 100, cellSize / 100);
        EXPECT_NEAR(vertex.position.y, DllInterfaceMgr::GetMapPointHeight(place.x, place.y) / 100 + 0.5, 0.1);
        return static_cast<int>(vertex.uv.x * 8);
    }

    RunningMatch client;
};

TEST_F(ConsoleTest, NoToolIsThereWithoutTheSwitch)
{
    ASSERT_TRUE(client.Begin({.match = "Practice"}));
    Input::PressKey(Key::RightControl);
    Press(Key::F12);
    Input::ReleaseKey(Key::RightControl);
    for (const char* tool : {"DevMenu", "UIDebugConsole", "UICheat"})
        EXPECT_FALSE(sight::Find(tool)) << tool;
    EXPECT_FALSE(host::Scenes::FindActive("VantorDebugLog"));
}

TEST_F(ConsoleTest, ItOpensCompletesAndRemembers)
{
    Launch::Instance().wishes.hasDevTools = true;
    ASSERT_TRUE(client.Start());
    EXPECT_TRUE(host::Scenes::FindActive("VantorDebugLog"));
    Press(Key::F12);
    Touch("UIDebugConsole/Button", {-500, -600});
    EXPECT_FALSE(IsOpen());
    EXPECT_LT(sight::TouchPoint(Seen("UIDebugConsole/Button")).value().y, 200);
    Input::PressKey(Key::RightControl);
    Press(Key::F12);
    Input::ReleaseKey(Key::RightControl);
    ASSERT_TRUE(IsOpen());

    Touch("UIDebugConsole/InputFieldBg");
    Type("CHA", Key::Tab);
    EXPECT_EQ(Line(), "CHAngeshow");
    EXPECT_PRED2(Has, TextsAt("UIDebugConsole/Content"), "changeshowunitobdata");
    Type("visiono", Key::Tab);
    EXPECT_EQ(Line(), "CHAngeshowvisionobdata ");
    Press(Key::Up);
    Type("sh", Key::Left);
    Press(Key::Tab);
    EXPECT_EQ(Line(), "sh");
    Press(Key::End);
    Press(Key::Tab);
    Press(Key::Return);
    EXPECT_PRED2(Has, TextsAt("UIDebugConsole/Content"),
                 ">showselfunitinfo \nShowSelfUnitInfo_OnUpdate pkSelfUnit is null.|");
    Type("edited", Key::Up);
    EXPECT_EQ(Line(), "showselfunitinfo ");
    Press(Key::Down);
    EXPECT_EQ(Line(), "edited");

    Run("clear");
    for (int entry = 0; entry <= 100; ++entry)
        Q7Console::Instance().OutputString(Format("entry {0}.", entry));
    client.RunFrames(2);
    EXPECT_TRUE(TextsAt("UIDebugConsole/Content").starts_with("entry 1."));
    const auto bottom = [](const char* path) { return sight::Find(path)->GetRect()->ScreenBounds().y; };
    EXPECT_NEAR(bottom("UIDebugConsole/Content"), bottom("UIDebugConsole/Viewport"), 1);

    Touch("UIDebugConsole/Viewport");
    EXPECT_FALSE(sight::Find("UIDebugConsole/InputField"));
    EXPECT_FALSE(Has(TextsAt("UIDebugConsole/Content"), "edited"));
    Touch("UIDebugConsole/Button");
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(client.Errors(), "");
}

TEST_F(ConsoleTest, OverlaysShowWhatTheLibraryKnows)
{
    ASSERT_TRUE(client.Begin({.match = "Practice", .hasDevTools = true}));
    client.RunFrames(10);
    const Vector2 hero{client.Hero().GetX(), client.Hero().GetY()}, rim{16, 16}, enemyHome{14'800, 14'800};
    Run("ChangeShowVision");
    EXPECT_EQ(FrameAt("ShowUnitVision", 64, hero), 1);
    EXPECT_EQ(FrameAt("ShowUnitVision", 64, enemyHome), 0);
    Run("ChangeShowVision");
    EXPECT_FALSE(host::Scenes::FindActive("ShowUnitVision"));

    Run("ChangeShowUnitOBData");
    EXPECT_EQ(FrameAt("ShowUnitOBData", 32, rim), 2);
    Run("ShowSelfUnitInfo");
    EXPECT_EQ(FrameAt("ShowUnitOBData", 32, rim), 3);
    EXPECT_EQ(FrameAt("ShowUnitOBData", 32, hero), 0);
    EXPECT_PRED2(Has, host::EngineLog::Entries().back().text, "GAME_CAMERA_DIS_CAMERA:");
    EXPECT_EQ(client.Errors(), "");
}

TEST_F(ConsoleTest, ScriptsCheat)
{
    ASSERT_TRUE(client.Begin({.match = "Practice", .hasDevTools = true}));
    client.RunScript(R"(
        local cheat = GameCheat.OnCheat
        assert(GameCheat() and not GameCheat.OnInit())
        for word, switch in pairs({ CloseEffect = "CloseEffect", CloseSound = "CloseSound", CloseFog = "CloseFog",
                CloseFogLogic = "CloseFogLogic", PostFow = "ClosePostFog", testlog = "OpenTestLog",
                OpenEffectLevel = "OpenEffectLevel" }) do
            local before = GameCheat[switch]
            assert(cheat(word) and GameCheat[switch] == not before, word)
            assert(cheat(word) and GameCheat[switch] == before, word)
        end
        for _, line in ipairs({ "gc", "gcres", "testfow", "testfow", "TreeReal", "RealShadow", "mfc", "mfc 300 x",
                "xEffectLevelCount 20", "EffectLevelCount 1 2", "EFFECTFPS 9", "RACESTOP 7", "warnfps25",
                "ProfilerCaptureScreen" }) do
            assert(cheat(line), line)
        end
        Clock.timeScale = 2
        for _, line in ipairs({ "closefog", "CloseFog ", "", "ShowHp", "RACESTART" }) do
            assert(cheat(line) == false, line)
        end
        for _, line in ipairs({ "exception", "EffectLevelCount x", "mfc  3", "warnfps" }) do
            assert(not pcall(cheat, line), line)
        end
        assert(not pcall(cheat, nil))
        assert(GameCheat.EffectLevelCount == 20 and GameCheat.RaceStopFrame == 7 and Clock.timeScale == 1)
        GameCheat.CloseEffect = true
    )");
    EXPECT_TRUE(MatchServices::Instance().cheats.CloseEffect);
    EXPECT_EQ(MatchServices::Instance().cheats.EffectLevelFPS, 9);
    EXPECT_EQ(LowFpsCapture::Instance().WarningFPS, 25);
    client.RunFrames(30);
    EXPECT_PRED2(Has, TextsAt("UIRaceInfoPanel"), "CaptureScreen: True");

    Touch("UICheat/Open");
    Touch("UICheat/CloseFog");
    EXPECT_FALSE(FeMapFow::Instance().FowModel()->IsActive());
    client.Race().SetNoFogMap(); // doesn't bring it back
    EXPECT_FALSE(FeMapFow::Instance().FowModel()->IsActive());
    MatchServices::Instance().cheats.reset();
    client.RunScript("assert(not GameCheat.CloseFog)");
    EXPECT_EQ(client.Errors(), "");
}

} // namespace
} // namespace zolt
