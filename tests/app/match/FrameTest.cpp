// The frame of a running match: fog, bars, minimap, hub and pops.

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "host/system/Input.h"
#include "host/text/Text.h"
#include "host/ui/LayoutGroups.h"
#include "hud/bars/WorldHUDPanel.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/pops/PopMessageManager.h"
#include "hud/pops/UIItemEffectPanel.h"
#include "hud/pops/UINpcBubble.h"
#include "hud/pops/UINpcTalk.h"
#include "hud/status/UITuoGuanPanel.h"
#include "hud/status/UIWidgetPanel.h"
#include "match/camera/FeGamera.h"
#include "tables/texts/TableTexts.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>

namespace zolt {

namespace {

class FrameTest : public testing::Test
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(match.Begin({.match = "Practice"})) << match.Errors();
        match.RunFrames(10);
    }
    void TearDown() override { EXPECT_EQ(match.Errors(), ""); }

    void Tap(Vector2 point) { match.TapAt(point, 2); }

    static Rect BoundsOf(const UIBase& window, const char* child)
    {
        return window.FindChild(child)->GetRect()->ScreenBounds();
    }
    static const std::string& TextOf(const UIBase& window, const char* child)
    {
        return window.FindChild<host::Text>(child)->GetText();
    }

    static size_t PlayingPops()
    {
        const auto pops = PopMessageManager::Instance().Owner().GetAllInChildren<HUDPopTween>();
        return static_cast<size_t>(std::ranges::count_if(pops, &HUDPopTween::IsPlaying));
    }

    RunningMatch match;
};

TEST_F(FrameTest, FogLiesOverWhatTheCampDoesNotSee)
{
    const auto fogAt = [](Vector2 point) {
        const auto texture = FeMapFow::Instance().GetFowMapTexture();
        const int row = texture->Height() - 1 - static_cast<int>(point.y) / 64;
        return texture
            ->Pixels()[static_cast<size_t>(row * texture->Width() + static_cast<int>(point.x) / 64) * 3];
    };
    constexpr Vector2 kEnemyBase{14500, 14500};
    ASSERT_TRUE(match.RunUntil([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(10)); // the worker keeps real time
        return fogAt(kEnemyBase) == kFogged;
    }));
    EXPECT_EQ(fogAt(match.Hero().GetPosition()), 0);
    EXPECT_FALSE(IsInOwnSight(kEnemyBase));
    EXPECT_TRUE(IsInOwnSight(match.Hero(2)));
}

TEST_F(FrameTest, AUnitThatReturnsBeforeItsBarIsRemovedHasOneBar)
{
    WorldHUDPanel& bars = WorldHUDPanel::Instance();
    GeUnit& enemy = match.Hero(2);
    const host::Node& root = *bars.GetHudHp(enemy.GetID())->Root().Parent();
    const size_t count = root.ChildCount();

    Raise(events::OnDeleteUnit, enemy.GetID());
    bars.AddHudItem(enemy);
    EXPECT_EQ(root.ChildCount(), count);
    enemy.SetCurHp(enemy.GetMaxHp() / 4);
    const UI_HPBase* bar = bars.GetHudHp(enemy.GetID());
    EXPECT_NEAR(bar->Fill().FillAmount(), 0.25f, 0.01f);

    match.RunFrames(2);
    ASSERT_EQ(bars.GetHudHp(enemy.GetID()), bar);
    EXPECT_TRUE(bar->IsVisible());
    EXPECT_GT(bar->Root().Position().x,
              bars.GetHudHp(match.Hero().GetID())->Root().Position().x); // it stands east
}

TEST_F(FrameTest, AStunIsNamedOverItsHeroWhileItLasts)
{
    GeUnit& enemy = match.Hero(2);
    const host::Node& bar = WorldHUDPanel::Instance().GetHudHp(enemy.GetID())->Root();
    const auto nameOver = [&] { return bar.Find("n5")->Get<host::Text>()->GetText(); };
    const std::string player = nameOver();
    enemy.Buffs.AddShowBuffer({.iBufferID = 1,
                               .iTypeID = String2ID("BU01"),
                               .iRemoveTime = GeMain::Instance().GetGameTime() + 900});
    EXPECT_EQ(nameOver(), GetText("ZT002"));
    enemy.Buffs.DelShowBuffer(1);
    EXPECT_EQ(nameOver(), player);
}

TEST_F(FrameTest, TheMinimapMarksThePlayerAndWhatComesBack)
{
    const MinimapIcons& icons = RaceUI<UIMinimap>()->Icons;
    const auto markOf = [&](int seat) {
        return icons.FindIcon(match.Hero(seat).GetID())->Get<host::Image>()->SpriteName();
    };
    EXPECT_EQ(markOf(0), "tx_own");
    EXPECT_EQ(markOf(1), "tx_bg_01");
    EXPECT_EQ(markOf(2), "tx_bg_02");

    const Vector2 place = match.Hero().GetPosition(); // a boss falls there, and returns
    BeShareMapPointData boss{0, 900, static_cast<int>(String2ID("M201")), 13, place.x, place.y};
    for (const uint32_t change : {BSMPCF_TYPEID, BSMPCF_DELETE, BSMPCF_TYPEID}) {
        boss.iChangeFlag = change;
        Raise(events::UpdateMapUnit, boss);
    }
    EXPECT_TRUE(host::IsVisible(*icons.FindIcon(900)));
}

TEST_F(FrameTest, TheSmallMapMovesTheCameraAndTheBigOneSignals)
{
    UIMinimap& map = *RaceUI<UIMinimap>();
    const Rect small = BoundsOf(map, "MapBox");
    const Vector2 quarter = Vector2{small.x, small.y} + small.Size() / 4;
    host::Input::PressPointer(0, quarter);
    match.RunFrames(4);
    EXPECT_NEAR(FeGamera::Instance().GetFoucsPos2().x, 16384 / 4, 100);
    host::Input::ReleasePointer(0, quarter);
    match.RunFrames(10);
    EXPECT_NEAR(FeGamera::Instance().GetFoucsPos2().x, match.Hero().GetX(), 100);

    match.RunScript(R"(modes = {}
        local map = UIManager.Instance:GetRaceUI("UIMinimap")
        map.Lua_Guide_OnSetMapModeCallback = function() modes[#modes + 1] = map:GetMapMode() end)");
    const host::Node& effects = *map.FindChild("DynamicNode");
    const size_t before = effects.ChildCount();
    for (int tap = 0; tap < 2; ++tap) { // the second falls into the wait
        Tap(BoundsOf(map, "Zoom").Center());
        ASSERT_EQ(map.GetMapMode(), UIMM_Big);
        const Rect big = BoundsOf(map, "MapBox");
        Tap(Vector2{big.x, big.y} + big.Size() * Vector2{0.7f, 0.3f});
        EXPECT_EQ(map.GetMapMode(), UIMM_Small);
    }
    match.RunFrames(6);
    EXPECT_EQ(effects.ChildCount(), before + 1);
    const UIBase& signals = *UIManager::Instance().GetRaceUI("UISignalPanel");
    EXPECT_TRUE(signals.FindChild("signalTip")->IsActive());
    EXPECT_EQ(TextOf(signals, "signalTip/text"), GetText("T0006"));
    match.RunScript("assert(#modes == 4 and modes[1] == UIMinimap.UIMapMode.UIMM_Big)");
}

TEST_F(FrameTest, TheHubShowsScoresClockAndNotices)
{
    UIWidgetPanel& hub = *RaceUI<UIWidgetPanel>();
    match.Race().SetCampBKill(7);
    EXPECT_EQ(TextOf(hub, "Text_EnemyScore"), "7");
    EXPECT_EQ(TextOf(hub, "Text_SelftMoney"), std::to_string(match.Race().GetPlayerMoney(-1)));

    Raise(events::UI_MapMechinismInfo_Update,
          {.iRemoveTime = GeMain::Instance().GetGameTime() + 1900, .kDebugStr = "storm"});
    EXPECT_EQ(TextOf(hub, "mapMechanismInfo"), "storm");
    EXPECT_EQ(TextOf(hub, "remainTime"), "00 : 02");
    match.RunScript(R"(local hub = UIManager.Instance:GetRaceUI("UIWidgetPanel")
        assert(select(2, hub:SetHeroIconInDeathStatus(0, 5)) == 5 and hub.BtnShop)
        hub:Lua_NewPlayerGuide5V5GameStart())");
    match.SkipSeconds(3.3);
    EXPECT_FALSE(hub.FindChild("MapMechanismInfo")->IsActive());
    EXPECT_GE(TextOf(hub, "Text_GameTime"), "00 : 02");

    match.RunScript(R"(local hub = UIManager.Instance:GetRaceUI("UIWidgetPanel")
        hub:SetMapMechanismTimeCount(1)
        hub:ShowMapMechinismInfoUI())");
    match.SkipSeconds(1.3);
    EXPECT_FALSE(hub.FindChild("MapMechanismInfo")->IsActive()) << "it was over when it was shown";
}

TEST_F(FrameTest, TheSwitchStartsAutoPlayAndItsHitsShowNumbers)
{
    Tap(BoundsOf(*RaceUI<UITuoGuanPanel>(), "BtnTuoGuan").Center());
    EXPECT_TRUE(match.RunUntil([] { return PlayingPops() > 0; }, 300));
}

TEST_F(FrameTest, PopsBubblesAndTalkEndByThemselves)
{
    GeUnit &self = match.Hero(), &enemy = match.Hero(2);
    PopMessageManager& pops = PopMessageManager::Instance();
    const size_t before = PlayingPops();
    for (int type = BSDT_DAMAGE; type <= BSDT_AVOID; ++type)
        pops.AddPop(self, enemy, type, 1, "25", 3);
    pops.AddPop(enemy, self, BSDT_GOLDEN, 1, "+9", 0); // not the player's
    pops.ShowCustomMessage("Static", "held", 500, self.Body.GetAttachPosition("Chest_Ref"), BFES_BIG,
                           self.GetID());
    EXPECT_EQ(PlayingPops(), before + 9);

    UINpcBubble& bubbles = *RaceUI<UINpcBubble>();
    bubbles.Show();
    host::RectTransform& text = *bubbles.FindChild("template/Text")->GetRect(); // as in others' templates
    text.SetAnchorMin({0, 0});
    text.SetAnchorMax({1, 1});
    text.Owner().Add<host::SizeFitter>().SetFit(host::Axis::Horizontal, host::SizeFitter::Fit::Preferred);
    text.Owner().Get<host::Text>()->SetWraps(false);
    bubbles.ShowBubble(self.GetID(), 9, "first", 0);
    bubbles.ShowBubble(self.GetID(), 0.2f, "a second text, and one that is too long for a line", 0);
    const auto shown = bubbles.gameObject->GetAllInChildren<BubbleItem>();
    ASSERT_EQ(shown.size(), 1u);
    match.RunFrames(1);
    EXPECT_EQ(shown[0]->GetRect().Size().x, 173);
    EXPECT_EQ(shown[0]->Owner().Child(0).GetRect()->Size().x, 150);
    RaceUI<UINpcTalk>()->AddOneTalk(enemy.GetID(), 1, "halt");
    RaceUI<UIItemEffectPanel>()->AddItem(0, String2ID("I101"), 5);
    EXPECT_TRUE(RaceUI<UIItemEffectPanel>()->gameObject->GetInChildren<host::Image>());

    match.SkipSeconds(2.5);
    EXPECT_EQ(PlayingPops(), 0u);
    EXPECT_FALSE(shown[0]->Owner().IsActive());
    EXPECT_FALSE(RaceUI<UINpcTalk>()->FindChild("Body")->IsActive());
    EXPECT_FALSE(RaceUI<UIItemEffectPanel>()->gameObject->GetInChildren<host::Image>());
}

} // namespace

} // namespace zolt
