#include "app/match/windows/MatchWindows.h"

#include "app/match/windows/WindowSets.h"
#include "app/wiring/UIWiring.h"
#include "core/events/Raise.h"
#include "devtools/tour/Sight.h"
#include "feed/FeedServices.h"
#include "feed/model/GeDataMgr.h"
#include "host/controls/Button.h"
#include "host/system/Input.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/status/HubRules.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/motion/Ground.h"
#include "script/CallLuaFunctions.h"
#include "tests/support/RunTest.h"
#include "tests/support/RunningMatch.h"
#include "town/movement/Steps.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIConfig.h"

#include <chrono>
#include <thread>

namespace zolt {
namespace {

void Send(WindowMessage message) { UIManager::Instance().AddNewWindowData(message); }

class MatchWindowsTest : public RunTest
{
protected:
    void SetUp() override { ASSERT_TRUE(client.Start()); }

    static UIManager& Ui() { return UIManager::Instance(); }
    static void Prepare(UISystem& system)
    {
        system.Init(*Ui().GetUIRootObject(), "UI/UIRace");
        system.goLayerRootTemplate = Ui().kUICanvas()->Owner().Find("LayerRootTemplate");
    }
    /// The names in drawing order, with each layer's in front of its windows.
    static std::string SetOf(const MatchKind& kind)
    {
        UISystem system;
        Prepare(system);
        DeclareWindowSet(system, kind, [](std::string_view name) { return WindowType{std::string(name)}; });
        std::string names;
        PanelLayer layer = PanelLayer::End;
        for (const PanelInfo& panel : system.Panels()) {
            if (std::exchange(layer, panel.ePanelLayer) != panel.ePanelLayer)
                names += std::string(NamesOf(layer)[static_cast<size_t>(layer)]) + ": ";
            names += panel.PanelClass.name + " ";
        }
        system.Finialize();
        return names;
    }

    RunningClient client;
};

TEST_F(MatchWindowsTest, EachKindOfMatchHasItsOwnOrder)
{
    EXPECT_EQ(
        SetOf({.isRace = true}),
        "Hud: HUDPanel UINpcName UINpcBubble UIItemEffectPanel Back: UIDragScreen UIHeroGroupDialogPanel "
        "UIBuffPanel UIRaceInfoPanel UIWidgetPanel GameJoyUI UIQuickBuyShopItemPanel UISkillPanel UINpcTalk "
        "UIDrawCardPanel UIRacePopPanel GuaJiPanel UIHeroDeadPanel UIMinimap UISignalPanel "
        "First: UIRaceHeroPropertyPanel UIRacePlayerInfoPanel UIQuickMessagePanel UIShopPanel "
        "UIRandSkillPanel UISkillMorphSelectPanel "
        "Tips: UITouchTipsPanel UIPopUpPanel UIPopUpChatPanel UIGameEndPanel ");
    EXPECT_EQ(
        SetOf({.isSpectated = true, .isDuel = true, .isStage = true}),
        "Hud: HUDPanel Back: UIDragScreen UIWatchZhuJiuPanel UIRaceInfoPanel UIMinimap UIWatchRacePanel "
        "First: UIGuanQiaFightPanel UIRacePlayerInfoPanel "
        "Tips: UITouchTipsPanel UIGameEndPanel UIGuanQiaEditPanel ");
    EXPECT_EQ(
        SetOf({.isBrawl = true, .isRace = true}),
        "Hud: HUDPanel UINpcName UINpcBubble UIItemEffectPanel Back: UIDragScreen UIBigFightingScorePanel "
        "UIBuffPanel UIRaceInfoPanel UISignalPanel UIWidgetPanel GameJoyUI UIMinimap UISkillPanel UINpcTalk "
        "UIDrawCardPanel GuaJiPanel UIHeroDeadPanel UIRacePopPanel "
        "First: UIRaceHeroPropertyPanel UIRacePlayerInfoPanel UIQuickMessagePanel UIShopPanel "
        "Tips: UIRecommendPanel UITouchTipsPanel UIPopUpPanel UIGameEndPanel ");
    EXPECT_EQ(
        SetOf({.isDuel = true, .isRace = true}),
        "Back: UIDragScreen HUDPanel UINpcBubble UIItemEffectPanel UIRaceInfoPanel UIBuffPanel UISignalPanel "
        "UIWidgetPanel GameJoyUI UIMinimap UISkillPanel UINpcTalk GuaJiPanel UIHeroDeadPanel "
        "First: UIQuickMessagePanel UIShopPanel UIRaceHeroPropertyPanel UIRacePlayerInfoPanel "
        "Tips: UIZhuJiuPanel UIRecommendPanel UITouchTipsPanel UIGameEndPanel ");
}

TEST_F(MatchWindowsTest, EscortArenaAndLegionMapsHaveWhatSuitsThem)
{
    const struct
    {
        MatchKind kind;
        HubMap map;
        bool hasShop, showsDeath, hasScores;
    } cases[] = {
        {{.isEscort = true}, {.isBattle = true, .isEscort = true}, false, true, false},
        {{.isArena = true}, {.isBattle = true, .isArena = true}, false, false, false},
        {{}, {.isBattle = true, .isLegion = true}, true, true, true},
    };
    for (const auto& [kind, map, hasShop, showsDeath, hasScores] : cases) {
        const std::string windows = SetOf(kind);
        const HubLayout hub = HubLayout::Of(map);
        EXPECT_EQ(windows.find("UIShopPanel") != std::string::npos, hasShop) << windows;
        EXPECT_EQ(windows.find("UIHeroDeadPanel") != std::string::npos, showsDeath) << windows;
        EXPECT_EQ(std::pair(hub.hasShop, hub.hasScores), std::pair(hasShop, hasScores)) << windows;
    }
}

TEST_F(MatchWindowsTest, EveryWindowBindsToItsTemplate)
{
    host::EngineLog::SetFilter(host::LogType::Warning);
    GeDataMgr::Instance().Race.SetRaceMapID(0x4D303033); // M003
    UISystem system;
    Prepare(system);
    system.AddPanels(PanelLayer::Back, MatchWindows::Instance().Classes());
    system.InitAllUI();
    for (const PanelInfo& panel : system.Panels())
        EXPECT_TRUE(panel.PanelObject) << panel.PanelClass.name;
    system.Finialize();
    EXPECT_EQ(client.Errors(), "");
    for (const host::LogEntry& entry : host::EngineLog::Entries())
        EXPECT_EQ(entry.text.find("lacks the component"), std::string::npos) << entry.text;
}

TEST_F(MatchWindowsTest, AButtonThatScriptsKeepDoesNothingAfterItsWindow)
{
    GeDataMgr::Instance().Race.SetRaceMapID(0x4D303033);
    UISystem system;
    Prepare(system);
    system.AddPanels(PanelLayer::Back, MatchWindows::Instance().Classes());
    system.InitAllUI();
    host::Node& kept = host::Node::Create("Kept");
    std::vector<Handler<host::PointerEvent&>> releases;
    for (auto* control : Ui().GetUIRootObject()->GetAllInChildren<host::Component>(true)) {
        if (auto* listener = dynamic_cast<EventTriggerListener*>(control)) releases.push_back(listener->onUp);
        // Scripts make windows with Buttons, whose handlers log what they miss.
        if (dynamic_cast<host::PointerClickHandler*>(control) && !dynamic_cast<host::Button*>(control))
            control->Owner().SetParent(&kept);
    }
    system.Finialize();
    client.RunFrames(1); // frees the windows
    host::PointerEvent touch;
    for (host::Node* button : kept.Children()) {
        button->SetActive(true);
        host::Send<host::PointerDownHandler>(*button, touch);
        host::Send<host::PointerUpHandler>(*button, touch);
        host::Send<host::PointerClickHandler>(*button, touch);
    }
    kept.Destroy();
    client.RunFrames(1);
    for (const auto& release : releases)
        release(touch);
    EXPECT_EQ(client.Errors(), "");
}

TEST_F(MatchWindowsTest, AMatchsWindowsAreBuiltOverFramesUpdatedAndGone)
{
    GeDataMgr::Instance().Race.SetRaceMapID(0x4D303033);
    std::vector<float> progress;
    const RoutineHandle load = Ui().kUICanvas()->StartCoroutine(
        Ui().InitGameUIAsync([&](float share) { progress.push_back(share); }));
    ASSERT_TRUE(client.RunUntil([&] { return load->HasEnded(); }));
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_EQ(std::pair(progress.front(), progress.back()), std::pair(0.25f, 1.0f));
    EXPECT_TRUE(Ui().GetUIRootObject()->Find("Guide"));

    const Ref<UITouchTipsPanel> tips = RaceUI<UITouchTipsPanel>();
    client.RunScript(
        R"(UIManager.Instance:GetRaceUI("UITouchTipsPanel"):Show("a tip", Vector3(100, 100, 0)))");
    client.RunFrames(4);
    EXPECT_NEAR(tips->GetRect()->ScreenBounds().x, 150, 0.01);
    GameManage::Instance().GameFocus(false);
    EXPECT_FALSE(tips->IsVisible());

    Ui().OnGameOver(0);
    Ui().OnGameOver(0);
    EXPECT_FALSE(tips || Ui().kRaceUI());
    EXPECT_EQ(Ui().GetUIRootObject()->ChildCount(), 0u);
    EXPECT_EQ(client.Errors(), "");
}

TEST_F(MatchWindowsTest, MessagesReachOnlyTheirSeatAndCamp)
{
    client.RunScript("function HideAllWindow() end");
    CallLuaFunctions::Init();
    GeDataMgr::Instance().Race.SetSelfCamp(3);
    std::string heard;
    Subscriptions events;
    events.Add(events::GameWin, [&](int, uint32_t) { heard += "W"; });
    events.Add(events::GameLose, [&](int, uint32_t) { heard += "L"; });
    for (const int winners : {16, 8, 2})
        Send({.eWindowType = BWT_RACEOVERUI, .iSkillID = winners, .iShowGroup = 3, .iShowPlayer = 0});
    Send({.eWindowType = BWT_RACEOVERUI, .iShowGroup = 1});
    Send({.eWindowType = BWT_RACEOVERUI, .iShowPlayer = 1});
    Send({.eWindowType = -1});
    Send({.eWindowType = 91});
    EXPECT_EQ(heard, "WLW");
}

TEST_F(MatchWindowsTest, CameraMessagesBecomeCommands)
{
    GeRaceCamera& camera = GeRaceCamera::Instance();
    Send({.eWindowType = BWT_CAMARA_SET, .iUnitID = 4, .fValue1 = 100, .fValue2 = 200}); // another seat's
    Send({.eWindowType = BWT_CAMARA_SHAKE, .iID = 5, .iResID = 10, .fValue1 = 9000});    // too far away
    EXPECT_FALSE(camera.HasCommand(CameraPriority::BindPosition) || camera.HasCommand(CameraPriority::Shake));

    FeGamera::Instance().DefaultDistance = 30;
    Send({.eWindowType = BWT_CAMARA_SET, .fValue1 = 100, .fValue2 = 200});
    Send({.eWindowType = BWT_CAMARA_DIS, .iRemoveTime = 100, .fValue1 = 2, .fValue2 = 4});
    for (int i = 0; i < 3; ++i)
        camera.UpdateRaceCamara(60);
    EXPECT_EQ((Vector2{camera.GetCurrentX(), camera.GetCurrentY()}), (Vector2{100, 200}));
    EXPECT_FLOAT_EQ(FeGamera::Instance().CurDistance, 36);

    Send({.eWindowType = BWT_CAMARA_MOVE_POS, .fValue1 = 500, .fValue2 = 600});
    EXPECT_TRUE(camera.HasCommand(CameraPriority::Move) && !camera.HasCommand(CameraPriority::BindPosition));
}

TEST(MatchMessages, AnOrbitTakesAHeroRoundAnother)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin({.match = "Practice"})) << match.Errors();
    const GeUnit &center = match.Hero(), &other = match.Hero(1);
    Send({.eWindowType = BWT_ATTACTHTOEDDY,
          .iID = 5,
          .iRemoveTime = GeMain::Instance().GetGameTime() + 60000,
          .iResID = 300,
          .ullResID = 300,
          .iUnitID = 250,
          .fValue1 = 250,
          .aiDatas = {center.GetID(), 1, other.GetID()}});
    float turned = 0;
    for (int frame = 0; frame < 60; ++frame) {
        const Vector2 before = other.GetPosition() - center.GetPosition();
        match.RunFrames(1);
        const Vector2 now = other.GetPosition() - center.GetPosition();
        ASSERT_NEAR(Length(now), 250, 5);
        if (frame > 0) turned += AngleBetween(AngleOf(before), AngleOf(now));
    }
    EXPECT_NEAR(turned, 300 * 59 / 30.0 / 250, 0.2);
    EXPECT_NEAR(AngleBetween(other.GetFace(), AngleOf(center.GetPosition() - other.GetPosition())), 0, 0.1f);
}

TEST(MatchMessages, OneThatNamesNoCampCostsNoOther)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunFrames(10);
    const auto message = [](BeUiWindowType type, int value, std::string_view text) {
        constexpr int kForAll = 255, kForLong = 9000000;
        ByteWriter record;
        record.U8(type).U32(0).U24(kForLong, 0).I16(0).U8(0).U32(value).F32(5000, 0, 0, 0);
        return record.U8(kForAll, kForAll).I16(80, 0).U64(0).U8(0).LongText(text);
    };
    match.Receive(SPRCT_UIWINDOWDATA, ByteWriter()
                                          .U8(2)
                                          .Add(message(BWT_TOWER_DEFENSE, 16, ""))
                                          .Add(message(BWT_DEBUGSTR, 0, "the next one")));
    match.RunFrames(6);
    EXPECT_NE(
        sight::Texts(*UIManager::Instance().GetRaceUI("UIRaceInfoPanel")->gameObject).find("the next one"),
        std::string::npos);
    EXPECT_EQ(match.Errors(), "");
}

TEST(MatchMessages, ALockOnPartOfTheMapShowsThatPartAlone)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunFrames(10);
    const UIMinimap& minimap = *RaceUI<UIMinimap>();
    const GeUnit* tower = nullptr;
    for (const GeUnit* unit : GeUnitMgr::Instance().AllUnits())
        if (unit->IsBuilding() && unit->GetCamp() == match.Hero().GetCamp()) tower = unit;
    const host::Node& icon = need(minimap.Icons.FindIcon(need(tower, "tower").GetID()), "icon");
    const host::Node& hero = need(minimap.Icons.FindIcon(match.Hero().GetID()), "icon");
    const Rect map = minimap.FindChild("JumpImage")->GetRect()->ScreenBounds();
    const Vector2 place = tower->GetPosition();
    const auto lock = [](BeShareUIWindowData area) {
        area.eWindowType = BWT_CAMARA_LOCK;
        Send(area);
    };
    const auto shareOf = [&](const host::Node& node) {
        const Vector2 away = node.GetRect()->ScreenBounds().Center() - Vector2{map.x, map.y};
        return Vector2{away.x / map.width, away.y / map.height};
    };
    const Vector2 before = shareOf(icon);
    const auto lockAround = [&](Vector2 middle) {
        lock({.iID = 1,
              .fValue1 = middle.x - 500,
              .fValue2 = middle.x + 500,
              .fValue3 = middle.y + 500,
              .fValue4 = middle.y - 500});
        match.RunFrames(6);
    };

    lockAround(match.Hero().GetPosition());
    EXPECT_LT(Distance(shareOf(*minimap.FindChild("SelectImage")), {0.5f, 0.5f}), 0.01f)
        << "the mark of what is seen";

    lockAround(place);
    EXPECT_LT(Distance(shareOf(icon), {0.5f, 0.5f}), 0.01f);
    const Vector2 away = match.Hero().GetPosition() - place;
    ASSERT_GT(std::max(std::abs(away.x), std::abs(away.y)), 500);
    EXPECT_FALSE(host::IsVisible(hero));

    lock({});
    match.RunFrames(6);
    EXPECT_LT(Distance(shareOf(icon), before), 0.01f);
    EXPECT_TRUE(host::IsVisible(hero));

    FeGamera::Instance().SetCameraParamFormTable(true, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
    match.Race().SetSelfCamp(SRPC_CAMPB);
    match.Race().SetSelfCamp(SRPC_CAMPA);
    EXPECT_LT(Distance(shareOf(icon), before), 0.01f);
    EXPECT_EQ(minimap.FindChild("JumpImage")->LocalDegrees().z, 0) << "the picture is turned back";
}

TEST_F(MatchWindowsTest, ASecondFadeEndsTheFirstAndGivesTheUiBack)
{
    const host::LayerMask usual = Ui().kUICamera()->sees;
    const host::Node& fade = *Ui().kUICanvas()->Owner().Find("ScreenFade(Clone)");
    client.RunScript(R"(local message = BeShareUIWindowData()
        message.eWindowType, message.iRemoveTime, message.iID = 61, 500, 1
        UIManager.Instance:AddNewWindowData(message))");
    EXPECT_EQ(Ui().kUICamera()->sees, host::LayerMask::Of({"UI_Fade"}));
    Ui().DoFade({0, 0, 0, 0}, 2000, 100, 100, false);
    EXPECT_EQ(Ui().kUICamera()->sees, usual);
    Clock::timeScale = 0;
    client.RunFrames(30);
    EXPECT_TRUE(host::IsVisible(fade));
    client.RunFrames(32);
    EXPECT_FALSE(fade.IsActive());

    Ui().DoFade({0, 0, 0, 1}, 100000, 100, 100, true);
    Ui().OnGameOver(0);
    EXPECT_FALSE(fade.IsActive()) << "a fade ends with its match";
    EXPECT_EQ(Ui().kUICamera()->sees, usual);
}

TEST_F(MatchWindowsTest, TheTuningValuesAreReadUpToTheFirstMissingNumber)
{
    EXPECT_EQ(client.Errors(), "");
    client.RunScript("UI_RaceStartCountDownTime, UI_DrawCardCountMax, AttackVoiceCDMaxTime = 77, nil, 77");
    UIConfig& config = UIConfig::Instance();
    EXPECT_THROW(config.Init(), InvalidArgument);
    EXPECT_EQ(config.RaceStartCountDownTime, 77);
    EXPECT_NE(config.AttackVoiceCDMaxTime, 77);

    client.RunScript("UI_DrawCardCountMax, New_Player_Map_ID, AttackVoiceCDMaxTime = 3, 77, nil");
    ReadUIConfig();
    EXPECT_EQ(FeedServices::Instance().newPlayerMapId, 77);

    client.RunScript("AttackVoiceCDMaxTime, QUICK_MSG_DEFAULT, IsGamePauseDisconnectRS = 3, nil, 2");
    config.Init();
    EXPECT_TRUE(config.UIQuickMsgDefaultConfigList.empty());
    EXPECT_FALSE(config.IsGamePauseDisconnectRS);
}

TEST_F(MatchWindowsTest, AVideoClosesOnceAtItsEndAndABrokenOneShowsItsNotice)
{
    client.RunScript(R"(told = ""
        function ForceCloseAllSound() told = told .. "mute " end
        function RecoverAllSound() told = told .. "recover " end)");
    CallLuaFunctions::Init();
    host::Node& node = *Common::CloneTemplate("UI/UICommon/MoviePlayer", Ui().GetUIRootObject());
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua.Set("node", &node);
    const auto waitUntil = [&](const std::function<bool()>& isReached) {
        return client.RunUntil(
            [&] { return std::this_thread::sleep_for(std::chrono::milliseconds(2)), isReached(); }, 20000);
    };

    client.RunScript(R"(player = node:GetComponent("MoviePlayer")
        player:Init()
        player.onVideoPrepared = function() told = told .. "prepared " end
        player.onVideoClose = function() told = told .. "close " end
        player:PlayRemote("content/Resources/Video/Sunrise.mp4"))");
    ASSERT_TRUE(waitUntil([&] { return node.Get<host::RawImage>()->GetTexture() != nullptr; }));
    const double start = Clock::realtime;
    ASSERT_TRUE(waitUntil([&] { return !node.IsActive(); }));
    EXPECT_GT(Clock::realtime - start, 1.9);
    EXPECT_EQ(lua.Get<std::string>("told"), "mute prepared close recover ");
    EXPECT_EQ(client.Errors(), "");

    client.RunScript(R"(player:PlayCurrent()
        player.onVideoPrepared = function() error("on purpose") end)");
    ASSERT_TRUE(waitUntil([&] { return node.Get<host::RawImage>()->GetTexture() != nullptr; }));
    client.RunScript(R"(player:PlayLocal("Video/Sunrise")
        player:StopPlay()
        told = ""
        player:PlayCurrent() -- a clip is forgotten with its closing
        assert(told == "" and not player.IsPlaying)
        player:PlayRemote("content/README.md"))");
    ASSERT_TRUE(waitUntil([&] { return node.Find("Image")->IsActive(); }));
    EXPECT_NE(client.Errors().find("can't play the video"), std::string::npos);
    client.RunScript("assert(not player.IsPlaying)");
}

TEST_F(MatchWindowsTest, AScriptDrivesThePageOfWidgets)
{
    const host::Node& page = *Common::CloneTemplate("UI/Showcase/Widgets", &Ui().kUICanvas()->Owner());
    const auto press = [&](const char* path, int frames) {
        client.RunFrames(2);
        const Vector2 point = page.Find(path)->GetRect()->ScreenBounds().Center();
        host::Input::PressPointer(0, point);
        client.RunFrames(frames);
        const bool showsTip = host::IsVisible(*page.Find("Overlay/Tips"));
        host::Input::ReleasePointer(0, point);
        client.RunFrames(1);
        return showsTip;
    };
    const auto text = [&](const char* path) { return page.Find(path)->Get<host::Text>()->GetText(); };

    EXPECT_TRUE(press("Controls/Hold", 30));
    EXPECT_FALSE(press("Sliders/Points_2/Plus", 1));
    EXPECT_EQ(text("Sliders/Sum"), "7 / 10");
    EXPECT_EQ(page.Find("Texts/Sprites")->Get<host::Graphic>()->DrawnMesh().vertices.size(), 8u);
    press("Controls/Guide", 1);
    press("Sliders/Points_2/Plus", 1); // behind the mask
    press("Controls/Sound", 1);
    EXPECT_EQ(text("Sliders/Sum") + " " + text("Texts/Answer"), "7 / 10 toggle");
    EXPECT_FALSE(page.Find("Overlay/Mask")->IsActive());
    EXPECT_EQ(client.Errors(), "");
}

} // namespace
} // namespace zolt
