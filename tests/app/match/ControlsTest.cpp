#include "actors/table/FeActorManager.h"
#include "base/math/Angles.h"
#include "controls/ControlsServices.h"
#include "controls/operates/GeUtility.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/sticks/GameJoyUI.h"
#include "controls/sticks/UIDragPos.h"
#include "controls/targets/Directions.h"
#include "core/events/Raise.h"
#include "core/events/Subscriptions.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "host/system/Gamepad.h"
#include "hud/minimap/UIMinimap.h"
#include "match/camera/FeGamera.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "tables/rows/SkillTable.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using host::Input;

/// In "Practice" the player's hero stands in the middle of the map, with the enemy of seat 2 just east of it.
class Practice : public RunningMatch
{
public:
    explicit Practice(const char* hero, const char* setup = "Practice")
    {
        if (!Begin({.match = setup, .hero = hero})) throw std::runtime_error("no match: " + Errors());
        for (int slot = 0; slot < 4; ++slot)
            GeUtility::UISkillButton_OnClick_AddBtn(slot);
        RunFrames(40);
    }

    static Vector2 StickCenter()
    {
        return RaceUI<GameJoyUI>()->FindChild("BackStick")->GetRect()->ScreenBounds().Center();
    }

    Vector2 WayIn(int frames)
    {
        RunFrames(6); // until the command has come through
        const Vector2 from = Hero().GetPosition();
        RunFrames(frames);
        return Hero().GetPosition() - from;
    }

    RaceOperate& Press(int slot)
    {
        RaceOperateMgr& registry = RaceOperateMgr::Instance();
        RaceOperate& operate =
            *registry.GetOperate(static_cast<int>(Race().GetSkillTable(slot)->uiOperateType));
        registry.SetCurrentOperate(slot, &operate);
        operate.OnTouchBegin(slot, AttackFromType::Skill);
        RunFrames(1);
        return operate;
    }

    /// With the stick towards the enemy.
    void Cast(int slot, bool drags)
    {
        RaceOperate& operate = Press(slot);
        if (drags) {
            operate.SetStickControl(true);
            operate.SetPositionRatio(0.3f);
            operate.SetTargetDirection(ShownDirection(Hero(), Hero(2)));
            RunFrames(1);
        }
        operate.OnTouchEnd();
        operate.SetStickControl(false);
    }

    bool EnemyIsHurtSoon()
    {
        const float before = Hero(2).GetCurHp();
        const bool isHurt = RunUntil([before] { return Hero(2).GetCurHp() < before - 10; }, 45);
        RunFrames(12);
        return isHurt;
    }
};

TEST(Controls, AFingerWalksTheHero)
{
    Practice match("U101");
    const Vector2 center = match.StickCenter();
    Input::PressPointer(0, center + Vector2{3, 0});
    EXPECT_EQ(match.WayIn(5), Vector2());
    Input::MovePointer(0, center + Vector2{12, 0});
    EXPECT_GT(match.WayIn(5).x, 0);

    Input::MovePointer(0, center + Vector2{-300, 0});
    match.RunFrames(1);
    Input::PressPointer(1, center + Vector2{0, 50}); // a second one changes nothing
    match.RunFrames(1);
    Input::ReleasePointer(1, center);
    EXPECT_LT(Normalized(match.WayIn(10)).x, -0.99f);

    Input::ReleasePointer(0, center);
    Input::PressPointer(0, center + Vector2{60, 0}); // at once the other way
    match.RunFrames(2);
    EXPECT_TRUE(match.Race().IsInJoyStick());
    Input::ReleasePointer(0, center);
    match.RunFrames(4);
    EXPECT_EQ(match.WayIn(5), Vector2());

    ClientCommand::SendPlayerTuoGuan(0); // auto-play, which they end
    match.RunFrames(5);
    Input::PressPointer(0, center + Vector2{-60, 0});
    Input::PressPointer(1, center + Vector2{0, 50});
    EXPECT_LT(Normalized(match.WayIn(10)).x, -0.99f);
    Input::ReleasePointer(1, center);
    Input::ReleasePointer(0, center);
    match.RunFrames(4);

    GeDataMgr::Instance().Global.SetSettingSetJoyStic(1); // the base comes to the finger, as far as it can
    Input::PressPointer(0, {200, 5});
    EXPECT_LT(Normalized(match.WayIn(10)).y, -0.99f);
    UIManager::Instance().OnFocus(false);
    match.RunFrames(4);
    EXPECT_EQ(match.WayIn(5), Vector2());
    EXPECT_EQ(match.StickCenter(), center);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, TheHeroWalksAlongRockWithItsFaceAhead)
{
    Practice match("U101", "Race");
    const Vector2 stick = Heading(2.75f);
    Input::PressPointer(0, match.StickCenter() + stick * 60);
    int aside = 0, sideways = 0;
    for (int frame = 0; frame < 200; ++frame) {
        const Vector2 before = match.Hero().Mover.Shown();
        match.RunFrames(1);
        const Vector2 way = match.Hero().Mover.Shown() - before;
        if (Length(way) < 5 || Dot(way, stick) > 0.7f * Length(way)) continue;
        ++aside;
        sideways += Dot(Normalized(way), Heading(match.Hero().GetFace())) < 0.7f;
    }
    EXPECT_GT(aside, 20);
    EXPECT_LT(sideways, aside / 5);
}

TEST(Controls, BesideRockTheFaceDoesNotTurnToTheStickAndBack)
{
    Practice match("U101", "Race");
    Input::PressPointer(0, match.StickCenter() + Vector2{60, 3});
    match.RunFrames(15);
    float last = 0;
    for (int frame = 0; frame < 200; ++frame) {
        const float face = match.Hero().GetFace();
        match.RunFrames(1);
        const float turn = AntiClockWiseDelta(face, match.Hero().GetFace());
        if (std::abs(turn) < 0.1f) continue;
        EXPECT_GE(turn * last, 0) << frame;
        last = turn;
    }
    EXPECT_NE(last, 0);
}

TEST(Controls, OtherFingersReachTheWindowsUnderAHeldStick)
{
    Practice match("U101");
    Input::PressPointer(1, match.StickCenter() + Vector2{40, 0});
    match.TapAt(sight::MiddleOf(Seen("UIWidgetPanel/BtShop")), 1, 10);
    EXPECT_TRUE(sight::TouchPoint("UIShopPanel/I511"));
    EXPECT_NE(match.WayIn(5), Vector2());
}

TEST(Controls, AStickThatIsHiddenStopsTheHeroAndForgetsItsFinger)
{
    Practice match("U101", "Race");
    const Vector2 pushed = match.StickCenter() + Vector2{40, 40};
    Input::PressPointer(0, pushed);
    EXPECT_NE(match.WayIn(5), Vector2());
    RaceUI<GameJoyUI>()->SetVisible(false);
    EXPECT_EQ(match.WayIn(5), Vector2());

    Input::ReleasePointer(0, pushed);
    match.RunFrames(1);
    RaceUI<GameJoyUI>()->Show();
    EXPECT_EQ(match.WayIn(5), Vector2());

    Input::PressPointer(1, pushed);
    EXPECT_NE(match.WayIn(5), Vector2());
    EXPECT_TRUE(match.Surrender()); // with the finger still down
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, AThumbThatWaitsForTheHerosReturnWalksHim)
{
    const struct
    {
        Vector2 pressed, held; // from the middle of the stick
        bool walks, floats = false;
    } thumbs[] = {{{}, {40, 40}, true},
                  {{}, {40, 40}, true, true},
                  {{}, {250, 0}, true}, // as far as one pulls a stick
                  {{}, {400, 400}, false},
                  {{400, 0}, {40, 40}, false}};
    for (const auto& [pressed, held, walks, floats] : thumbs) { // those that don't walk look round
        Practice match("U104", "Race\nreturns 4\nat 5: kill @0 @5");
        GlobalData().SetSettingSetJoyStic(floats);
        ASSERT_TRUE(match.RunUntil([&] { return match.Hero().IsDead(); }));
        Input::PressPointer(3, match.StickCenter() + pressed);
        match.RunFrames(2);
        Input::MovePointer(3, match.StickCenter() + held);
        ASSERT_TRUE(match.RunUntil([&] { return !match.Hero().IsDead(); }));
        EXPECT_EQ(match.WayIn(10) != Vector2(), walks) << pressed.x;
        EXPECT_LT(Distance(FocusPoint(), match.Hero().GetPosition()), 100);
        Input::ReleasePointer(3, {});
        match.RunFrames(4);
        EXPECT_EQ(match.WayIn(5), Vector2());
    }
}

TEST(Controls, AutoPlayGoesOnUnderWhoLooksRoundAtTheHerosReturn)
{
    Practice match("U104", "Race\nreturns 4\nat 5: kill @0 @5");
    ClientCommand::SendPlayerTuoGuan(0);
    ASSERT_TRUE(match.RunUntil([&] { return match.Hero().IsDead(); }));
    Input::PressPointer(0, match.StickCenter());
    match.RunFrames(2);
    Input::MovePointer(0, match.StickCenter() + Vector2{40, 40});
    ASSERT_TRUE(match.RunUntil([&] { return !match.Hero().IsDead(); }));
    match.RunFrames(10);
    EXPECT_EQ(RaceData().GetControlType(-1), BACT_BOT);
}

TEST(Controls, AStickThatIsReleasedWithoutALinkStopsTheHeroAfterwards)
{
    host::Gamepad& gamepad = host::Gamepad::Instance();
    gamepad.hasKeyboard = true;
    Practice match("U101");
    const struct
    {
        std::function<void()> push, release;
    } kSticks[] = {{[&] { Input::PressPointer(0, match.StickCenter() + Vector2{-60, 0}); },
                    [] { Input::ReleasePointer(0, {}); }},
                   {[] { Input::PressKey(host::Key{'s'}); }, [] { Input::ReleaseKey(host::Key{'s'}); }},
                   {[&] { gamepad.deviceStick = Vector2{0, 1}; }, [&] { gamepad.deviceStick.reset(); }}};
    for (const auto& stick : kSticks) {
        stick.push();
        EXPECT_NE(match.WayIn(5), Vector2());
        ASSERT_TRUE(match.LoseLink());
        EXPECT_NE(match.WayIn(5), Vector2()) << "it is still held";
        stick.release();
        ASSERT_TRUE(match.LoseLink());
        EXPECT_EQ(match.WayIn(5), Vector2()) << &stick - kSticks;
    }
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, TheHeroStandsDuringAPhoneCall)
{
    Practice match("U101");
    Input::PressPointer(0, match.StickCenter() + Vector2{-60, 0});
    EXPECT_NE(match.WayIn(5), Vector2());
    const Vector2 place = match.Hero().GetPosition();
    match.Race().SetIsReLinkEnterRace(false);
    host::Host::SetFocus(false);
    host::Host::SetPaused(true);
    match.SkipSeconds(3);
    host::Host::SetPaused(false);
    host::Host::SetFocus(true);
    ASSERT_TRUE(match.RunUntil([] { return RunningMatch::Race().IsReLinkEnterRace(); }));
    EXPECT_EQ(match.WayIn(5), Vector2());
    EXPECT_LT(Distance(match.Hero().GetPosition(), place), 50);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, BothSticksTurnWithARolledCamera)
{
    Practice match("U101");
    FeGamera::Instance().SetCameraParamFormTable(true, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
    match.Race().SetSelfCamp(SRPC_CAMPB);
    Input::PressPointer(0, match.StickCenter() + Vector2{0, 60});
    EXPECT_LT(Normalized(match.WayIn(10)).y, -0.99f);
    Input::ReleasePointer(0, {});
    match.RunFrames(10);

    const Vector2 from = match.Hero().GetPosition();
    RaceOperate& dash = match.Press(2);
    dash.SetStickControl(true);
    dash.SetTargetDirection(0);
    dash.OnTouchEnd();
    match.RunFrames(30);
    EXPECT_LT(Normalized(match.Hero().GetPosition() - from).x, -0.99f);
}

TEST(Controls, KeysAndGamepadWalkTheHeroUntilTheyAreGone)
{
    host::Gamepad& gamepad = host::Gamepad::Instance();
    gamepad.hasKeyboard = true;
    Input::PressKey(host::Key{'s'});
    Practice match("U101");
    EXPECT_EQ(match.Race().GetControlType(-1), BACT_PLAYER) << "it was held while the match loaded";
    Input::ReleaseKey(host::Key{'s'});
    ClientCommand::SendPlayerTuoGuan(0); // auto-play, which they end
    match.RunFrames(5);
    Input::PressKey(host::Key{'s'});
    EXPECT_LT(Normalized(match.WayIn(10)).y, -0.99f);
    Input::PressPointer(0, match.StickCenter() + Vector2{60, 0});
    match.RunFrames(2);
    Input::ReleaseKey(host::Key{'s'});
    EXPECT_GT(Normalized(match.WayIn(10)).x, 0.99f) << "the way of the finger that still holds the stick";
    Input::ReleasePointer(0, {});

    gamepad.deviceStick = Vector2{0, 0.5f};
    EXPECT_GT(Normalized(match.WayIn(10)).y, 0.99f);
    RaceUI<GameJoyUI>()->SetVisible(false);
    EXPECT_EQ(match.WayIn(5), Vector2());
    RaceUI<GameJoyUI>()->Show();
    EXPECT_GT(Normalized(match.WayIn(10)).y, 0.99f);

    match.RunScript("assert(XiaoJiInput.Instance.bIsXiaoJiActive) XiaoJiInput.Instance:DeInit()");
    match.RunFrames(70);
    EXPECT_FALSE(gamepad.isOn);
    EXPECT_EQ(match.WayIn(5), Vector2());
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, TheLibraryObeysEveryAimedKind)
{
    const struct
    {
        const char* hero;
        std::vector<int> slots;
    } heroes[] = {{"U101", {0, 3, 2}}, {"U103", {0, 1, 3}}, {"U105", {2, 3, 13}}};
    for (const auto& [hero, slots] : heroes) {
        Practice match(hero);
        for (const int slot : slots) {
            match.Cast(slot, true);
            EXPECT_TRUE(match.EnemyIsHurtSoon()) << hero << " " << slot;
            EXPECT_EQ(match.Race().GetEffectScope(slot, -1),
                      match.Race().GetSkillTable(slot)->iEffectScope[0]);
        }
        EXPECT_EQ(match.Errors(), "");
    }
}

TEST(Controls, AChargeIsSeenWithoutALeap)
{
    Practice match("U101");
    match.Cast(2, true);
    float longest = 0;
    for (int frame = 0; frame < 60; ++frame) {
        const Vector2 before = match.Hero().Mover.Shown();
        host::Host::Step(1.0 / 60);
        longest = std::max(longest, Distance(before, match.Hero().Mover.Shown()));
    }
    EXPECT_NEAR(longest, 1500 / 60, 5);
}

TEST(Controls, AttacksAndCastsComeThroughWhileTheStickIsHeld)
{
    Practice match("U103");
    RaceOperate& attack = *RaceOperateMgr::Instance().GetOperate(kAttackOperateType);
    Input::PressPointer(0, match.StickCenter() + Vector2{50, 0});
    match.RunFrames(5);
    attack.OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
    attack.OnTouchEnd();
    EXPECT_TRUE(match.RunUntil([&] { return match.Hero(2).GetHPPercent() < 1; }, 45));

    match.Race().SetTargetUnitID(match.Hero(2).GetID(), true, true);
    for (const int slot : {2, 3}) { // at once, and after a time
        match.RunFrames(5);
        match.Cast(slot, false);
        EXPECT_TRUE(match.EnemyIsHurtSoon()) << slot;
    }
}

TEST(Controls, ASwitchGoesOnAndOffAndChargesComeBack)
{
    Practice match("U105");
    const float speed = match.Hero().GetMoveSpeed();
    const RaceOperate& toggle = *RaceOperateMgr::Instance().GetOperate(SKILL_OPERATETYPE_KAIGUAN);
    for (const bool isOn : {true, false}) {
        match.Cast(0, false);
        match.RunFrames(40);
        EXPECT_EQ(match.Race().IsSkillActive(0, -1), isOn);
        EXPECT_EQ(match.Hero().GetMoveSpeed() > speed, isOn);
        EXPECT_EQ(toggle.IsOperateNeedMana(0), !isOn);
    }

    ControlsServices::Instance().minimap = {[] { return false; }, [] { return true; }, [] {}};
    for (const int left : {1, 0}) {
        match.Cast(1, false);
        Raise(events::UI_Minimap_MapCastEvent, {.BoolParam = true});
        EXPECT_TRUE(match.EnemyIsHurtSoon());
        EXPECT_EQ(match.Race().GetSkillCountAt(1, -1), left);
    }
    match.SkipSeconds(14);
    EXPECT_EQ(match.Race().GetSkillCountAt(1, -1), 1);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Controls, ATouchOfTheMinimapCastsAtThatPlace)
{
    for (const int slot : {1, 2}) { // at a point, and at the unit nearest to it
        Practice match("U105");
        match.Cast(slot, false);
        match.RunFrames(3);
        UIMinimap& map = need(RaceUI<UIMinimap>(), "minimap");
        ASSERT_EQ(map.GetMapMode(), UIMM_Cast);

        const Rect& box = map.FindChild("MapBox")->GetRect()->ScreenBounds();
        const Vector2 share = match.Hero(3).GetPosition() / 16000;
        const Vector2 place{box.x + share.x * box.width, box.y + share.y * box.height};
        Input::PressPointer(0, place + Vector2{8, 0});
        match.RunFrames(3);
        Input::MovePointer(0, place); // the aim follows each pixel, which is 34 centimetres
        Input::ReleasePointer(0, place);
        EXPECT_TRUE(match.RunUntil([&] { return match.Hero(3).GetHPPercent() < 1; }, 60)) << slot;
        EXPECT_EQ(match.Hero(2).GetHPPercent(), 1) << slot;
        EXPECT_EQ(map.GetMapMode(), UIMM_Small);
        match.RunFrames(20);
        EXPECT_LT(Distance(FocusPoint(), match.Hero().GetPosition()), 50);
        EXPECT_EQ(match.Errors(), "");
    }
}

TEST(Controls, ASpellIntoTheFogShowsWhereItFalls)
{
    Practice match("U105");
    constexpr Vector2 kPlace{12000, 4000};
    GeUtility::SendUnitSpell(3, 0, false, kPlace, 0, TargetType::Range, AttackFromType::Skill);
    const auto isShown = [&] {
        return std::ranges::any_of(GeEffectMgr::Instance().GetAllEffect(), [&](const GeEffect* effect) {
            return Distance({effect->GetPosX(), effect->GetPosY()}, kPlace) < 10 &&
                   FeActorManager::IsVisible(effect->GetEngineID());
        });
    };
    EXPECT_FALSE(IsPointInSight(match.Race().GetSelfCamp(), kPlace));
    ASSERT_TRUE(match.RunUntil(isShown, 60));
    match.RunFrames(10);
    EXPECT_TRUE(isShown());
}

/// Above all windows of the match.
host::Node& PutOnTop(host::Node& node)
{
    host::Canvas& canvas = node.Add<host::Canvas>();
    canvas.overridesSorting = true;
    canvas.sortingOrder = 30000;
    node.Add<host::Raycaster>();
    return node;
}

TEST(Controls, AScriptHearsItsPad)
{
    Practice match("U101");
    const auto pad = host::Assets::Load<host::Template>("UI/Kit/StickPad");
    host::Node& node = PutOnTop(pad->Root().Clone(UIManager::Instance().GetUIRootObject()));
    node.SetName("Pad");
    host::RectTransform& arrow = *node.Find("BackStick/ArrowStick")->GetRect();
    arrow.SetAnchoredPosition({0, 80});
    match.RunScript(R"(
        local pad = Scenes.FindActive("Pad"):GetComponent("JoyStickPad")
        moves, stops = 0, 0
        pad.onJoyStickMove = JoyStickMoveEvent()
        pad.onJoyStickMove:Add(function(angle, seconds) moves, direction = moves + 1, angle end)
        pad.onJoyStickStop:Add(function() stops = stops + 1 end))");
    match.RunFrames(2);
    Input::PressPointer(0, match.StickCenter() + Vector2{0, 60});
    match.RunFrames(5);
    Input::ReleasePointer(0, {});
    match.RunFrames(3);
    match.RunScript("assert(moves == 5 and stops == 1 and math.abs(direction - math.pi / 2) < 0.001, moves)");

    Input::PressPointer(0, match.StickCenter() + Vector2{60, 0});
    match.RunFrames(5);
    EXPECT_LT(Distance(arrow.AnchoredPosition(), Vector2{80, 0}), 1) << "it goes round the base";
    node.SetActive(false);
    match.RunScript("assert(stops == 2, stops)");
    EXPECT_EQ(match.Errors(), "");
}

host::RectTransform& AddDragArea()
{
    host::RectTransform& area = host::RectTransform::Create("Area", UIManager::Instance().GetUIRootObject());
    PutOnTop(area.Owner()).Add<host::TouchArea>();
    area.Owner().Add<UIDragPos>().SetDragMovePos(4);
    return area;
}

TEST(Controls, DraggingTheScreenAsksForAnotherFocus)
{
    Practice match("U101");
    host::RectTransform& area = AddDragArea();
    Vector2 begin, asked;
    int ends = 0;
    Subscriptions listeners;
    listeners.Add(events::DragBeginMoveMap, [&](float x, float y) { begin = {x, y}; });
    listeners.Add(events::DragMoveMap, [&](float x, float y) { asked = {x, y}; });
    listeners.Add(events::DragEndMoveMap, [&] { ++ends; });
    match.RunFrames(2);

    const Vector2 center = area.ScreenBounds().Center();
    for (const int finger : {0, 1}) {
        Input::PressPointer(finger, center);
        match.RunFrames(1);
        Input::MovePointer(finger, center + Vector2{20, 0});
        match.RunFrames(1);
    }
    Input::ReleasePointer(1, center);
    Input::MovePointer(0, center + Vector2{120, 50});
    match.RunFrames(1);
    EXPECT_LT(Distance(asked - begin, Vector2{400, 200}), 0.1f);
    EXPECT_EQ(ends, 0);
    Input::ReleasePointer(0, center);
    match.RunFrames(1);
    EXPECT_EQ(ends, 1);

    Input::PressPointer(0, center);
    match.RunFrames(1);
    Input::MovePointer(0, center + Vector2{40, 0});
    match.RunFrames(1);
    area.Owner().SetActive(false);
    EXPECT_EQ(ends, 2);
}

TEST(Controls, WhileTheHeroIsDeadATapWatchesAFriend)
{
    Practice match("U103");
    host::RectTransform& area = AddDragArea();
    const auto tap = [&](float slip) {
        const Vector2 center = area.ScreenBounds().Center();
        Input::PressPointer(0, center);
        match.RunFrames(1);
        Input::ReleasePointer(0, center + Vector2{slip, 0});
        match.RunFrames(8);
        return match.Race().GetFocusPlayerID();
    };
    match.RunFrames(2);
    EXPECT_EQ(tap(0), -1);

    Input::PressPointer(1, match.StickCenter() + Vector2{50, 48}); // along the lane, into the enemy's towers
    for (int second = 0; second < 120 && !match.Hero().IsDead(); ++second)
        match.SkipSeconds(0.9);
    ASSERT_TRUE(match.Hero().IsDead());
    EXPECT_EQ(tap(15), -1);
    EXPECT_EQ(tap(0), match.Hero(1).GetID());
    EXPECT_LT(Distance(OnGround(FeGamera::Instance().GetFoucsPos2()), match.Hero(1).GetPosition()), 10);
    EXPECT_EQ(match.Errors(), "");
}

} // namespace
} // namespace zolt
