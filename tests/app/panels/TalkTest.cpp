#include "core/events/Raise.h"
#include "core/settings/QualityControllerMgr.h"
#include "devtools/tour/Sight.h"
#include "host/sound/Studio.h"
#include "hud/skills/UISkillPanel.h"
#include "match/camera/FeGamera.h"
#include "match/dispatch/TeamSignal.h"
#include "panels/nearby/UINearbyTargetAttributesPanel.h"
#include "panels/talk/UISignalPanel.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "tests/app/Seen.h"
#include "tests/app/panels/MatchWithPanels.h"
#include "ui/text/RichText.h"

#include <numbers>

namespace zolt {

namespace {

using host::Input;
using sight::MiddleOf;
using testing::AssertionResult;

constexpr std::string_view kChat = "UIQuickMessagePanel", kSignals = "UISignalPanel";

AssertionResult Shows(const host::Node& node, std::string_view text)
{
    const std::string texts = MatchWithPanels::Texts(node);
    return AssertionResult(texts.find(text) != std::string::npos) << texts;
}

/// In "Practice" seat 1 is the friend Ash, and seat 2 the enemy Fir, just east of the hero.
class Talk : public MatchWithPanels
{
public:
    explicit Talk(const char* setup = "Practice")
    {
        if (!Begin({.match = setup})) throw std::runtime_error("no match: " + Errors());
        RunFrames(5);
    }

    /// The finger stays down.
    void Pull(Vector2 from, Vector2 way)
    {
        Input::PressPointer(0, from);
        for (const float share : {0.0f, 0.5f, 0.75f, 1.0f}) {
            Input::MovePointer(0, m_finger = from + way * share);
            RunFrames(2);
        }
    }
    void Lift()
    {
        Input::ReleasePointer(0, m_finger);
        RunFrames(4);
    }
    void Drag(const host::Node& node, Vector2 way) { Pull(MiddleOf(node), way), Lift(); }

    void TapInSettings(std::string_view path)
    {
        Tap(Part("UIMinimap", "BtnSet"));
        Tap(need(sight::Find(Format("Settings/{0}", path)), "setting"));
        RunScript("Menu.Hide()");
        RunFrames(1);
    }
    /// The signal button appears once the skill points are spent.
    host::Node& SignalButton()
    {
        host::Node& button = Part(kSignals, "signalButton/Button");
        if (IsSeen(button)) return button;
        TapInSettings("AutoLearn");
        SkipSeconds(14); // nothing is learned by itself in the first ten
        return button;
    }
    void OpenChat()
    {
        Tap(SignalButton());
        RunFrames(8);
    }

    static bool IsOpen(std::string_view window)
    {
        return UIManager::Instance().GetRaceUI(window)->IsVisible();
    }
    static void Hear(int seat, std::string text)
    {
        GeDataMgr::Instance().Global.SetSingleMessageToList(
            {.dwSrcID = static_cast<int>(Race().GetPlayerIDBySeat(seat)), .acMsg = std::move(text)});
    }

private:
    Vector2 m_finger;
};

TEST(SignalRules, ABorderBelongsToTheSectorThatBeginsThere)
{
    using enum SignalJoyStickState;
    constexpr float kEighth = std::numbers::pi_v<float> / 4;
    const std::pair<float, SignalJoyStickState> kCases[] = {{-4, Left}, {-3, Down}, {-1, Right},
                                                            {1, Up},    {3, Left},  {4, Left}};
    for (const auto& [eighths, sector] : kCases)
        EXPECT_EQ(GetJoyStickState(32, 33, eighths * kEighth), sector) << eighths;
    EXPECT_EQ(GetJoyStickState(32, 32, 0), Middle);
}

TEST(SignalRules, OnlyTwoSignalsWithinTenSecondsCallForAPause)
{
    SignalBudget budget;
    budget.Count();
    EXPECT_FALSE(budget.Update(10000));
    budget.Count();
    EXPECT_FALSE(budget.Update(9000));
    budget.Count();
    EXPECT_TRUE(budget.Update(60));
    EXPECT_FALSE(budget.Update(60));
}

TEST(Signals, TheWheelAndQuickMessagesReachTheTeamAndShareACooldown)
{
    Talk match;
    const host::Node &button = match.SignalButton(), &tip = match.Part(kSignals, "signalTip");
    match.Drag(button, {0, 28});
    EXPECT_FALSE(match.IsSeen(tip) || match.IsOpen(kChat));
    match.Drag(button, {-80, 0});
    EXPECT_TRUE(Shows(tip, GetText("T0004")));

    match.OpenChat();
    match.Tap(*sight::Find("QuickSignalScrollRect/Item#2"));
    match.RunFrames(8);
    EXPECT_TRUE(Shows(tip, "撤退！"));
    match.Tap(button);
    EXPECT_FALSE(match.IsOpen(kChat));
    match.SkipSeconds(3.3);
    EXPECT_FALSE(match.IsSeen(tip));
    match.Tap(button);
    EXPECT_TRUE(match.IsOpen(kChat));
    match.RunFrames(8);
    match.Tap(button);
    match.RunFrames(8);
    EXPECT_FALSE(match.IsOpen(kChat)) << "the open chat leaves the button free";

    const int self = match.Hero().GetID();
    UISignalPanel::AddTip({self, SignalMessageType::AttackTarget, 9999});
    EXPECT_FALSE(match.IsSeen(tip));
    UISignalPanel::AddTip({self, SignalMessageType::AttackTarget, match.Hero(2).GetID()});
    EXPECT_TRUE(match.IsSeen(match.Part(kSignals, "iconBgTarget")));
    UISignalPanel::AddTip({self, SignalMessageType::Muster});
    EXPECT_FALSE(match.IsSeen(match.Part(kSignals, "iconBgTarget")));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Chat, WhatIsTypedComesBackFilteredAndHarmless)
{
    Talk match;
    match.OpenChat();
    const host::Node& history = match.Part(kChat, "ChatPanelScrollRect");
    match.Drag(match.Part(kChat, "SwitchChatBtn"), {0, -100});
    EXPECT_FALSE(match.IsSeen(history));
    match.Tap(match.Part(kChat, "SwitchChatBtn"));

    const auto typeAndSwitch = [&](const char* line, host::Key end) {
        match.Tap(match.Part(kChat, "InputField"));
        Input::Paste(line);
        match.RunFrames(1);
        match.Tap(match.Part(kChat, "SwitchChatTargetBtn"));
        Input::PressKey(end);
        match.RunFrames(10);
        Input::ReleaseKey(end);
    };
    const_cast<UnitTable&>(match.Hero().Row()).kIcon = "鹿"; // the readers take off four characters
    typeAndSwitch("<size=900>Noob", host::Key::Return);
    const std::string text = "<color=#FFFFFFFF>" + MakeHarmless("<size=900>****") + "</color>|";
    EXPECT_TRUE(Shows(history, GetText("LR760") + "<color=#FFEB04FF>You["));
    EXPECT_TRUE(Shows(history, text));
    EXPECT_TRUE(Shows(match.Part("UIRaceInfoPanel", "Info"), text));
    EXPECT_FALSE(Shows(match.Part(kChat, "InputField"), "Noob"));
    typeAndSwitch("never sent", host::Key::Escape);

    match.Tap(match.Part(kChat, "InputField"));
    Input::Paste("never sent");
    match.RunFrames(1);
    Input::PressPointer(1, sight::MiddleOf(match.Part(kChat, "SwitchChatTargetBtn")));
    match.RunFrames(2);
    match.Tap(match.Part(kChat, "InputField")); // with a second finger
    Input::ReleasePointer(1, {});
    match.RunFrames(2);
    Input::PressKey(host::Key::Escape);
    match.RunFrames(10);
    Input::ReleaseKey(host::Key::Escape);

    match.Race().AddMuteRemoteTextChat(1);
    match.Hear(1, "U102muted");
    match.Hear(2, "U101");
    match.Hear(2, "U101hello");
    Raise(events::UI_RaceInfoStringOutputRaceChat, "recorded");
    match.RunFrames(3);
    EXPECT_EQ(std::ranges::count(match.Texts(history), '|'), 2);
    EXPECT_TRUE(Shows(history, "<color=#FD0D0DFF>冷杉["));
    match.Tap(match.Part(kChat, "SwitchSystemInfoBtn"));
    EXPECT_EQ(match.Texts(match.Part(kChat, "SystemInoPanelScrollRect")), "recorded|");
    EXPECT_EQ(match.Errors(), "");
}

TEST(Chat, TheHistoryFollowsNewLinesUnlessOlderOnesAreRead)
{
    Talk match;
    match.OpenChat();
    match.Tap(match.Part(kChat, "SwitchChatBtn"));
    const host::Node& history = match.Part(kChat, "ChatPanelScrollRect");
    match.RunScript(R"(
        list = UIManager.Instance:GetRaceUI("UIQuickMessagePanel"):FindChild("ChatPanelScrollRect")
            :GetComponent("DynamicLoopVerticalScrollRect")
        list.OnNewMessageTip = function(count) unread = count end)");
    for (int line = 0; line < 30; ++line)
        match.Hear(1, Format("U102line{0}", line));
    match.RunFrames(2);
    match.Hear(1, "U102followed");
    match.RunFrames(10);
    EXPECT_TRUE(Shows(history, "followed"));

    match.Pull(MiddleOf(history), {0, -150});
    match.RunFrames(10);
    match.Lift();
    const std::string read = match.Texts(history);
    match.Hear(1, "U102missed");
    match.RunFrames(10);
    EXPECT_EQ(match.Texts(history), read);
    match.RunScript("assert(unread == 1 and not list.IsInBottom)");

    match.Drag(history, {0, 250});
    match.RunFrames(15);
    EXPECT_TRUE(Shows(history, "missed"));
    match.RunScript("assert(unread == 0 and list.IsInBottom)");

    match.Pull(MiddleOf(history), {0, 15});
    Raise(events::UI_SwithQuickMessagePanel); // closes the chat during the drag
    match.RunFrames(8);
    match.Lift();
    Raise(events::UI_SwithQuickMessagePanel);
    match.Hear(1, "U102later");
    match.RunFrames(15);
    EXPECT_TRUE(Shows(history, "later"));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Vote, EachVoteIsSentOnceByATapOrByTheTime)
{
    constexpr std::string_view kVote = "GuaJiPanel";
    Talk match;
    match.RunScript(R"(votes = ""
        function Match.Send(_, _, seat, kind, answer)
            if answer then votes = votes .. seat .. kind .. answer .. " " end
        end)");
    const auto send = [&](std::string kind, int seat, std::vector<int> seats = {}) {
        BeShareUIWindowData message{.eWindowType = BWT_RACEPLAYER_SUSPEND, .iID = seat, .fValue1 = 3};
        message.iRemoveTime = GeMain::Instance().GetGameTime() + 900;
        message.kDebugStr = std::move(kind);
        message.aiDatas = std::move(seats);
        Raise(events::OnPlayerSuspend, message);
    };

    send("Suspender", 0);
    send("Suspender", 9); // nobody's seat
    EXPECT_FALSE(match.IsOpen(kVote));
    match.SkipSeconds(1.3);

    send("Suspender", 1);
    EXPECT_EQ(match.Texts(match.Part(kVote, "AgreeNum")), "3|");
    match.Tap(match.Part(kVote, "BtnRefuse"));
    match.Tap(match.Part(kVote, "BtnAgree"));
    match.SkipSeconds(1.3);
    send("Suspender_Faild", 1);
    match.RunFrames(4);
    EXPECT_TRUE(Shows(match.Part("UIRaceInfoPanel", "Info"), Format(GetText("GJ003"), "梧桐")));

    send("Suspender", 2);
    match.SkipSeconds(1.3);
    EXPECT_FALSE(match.IsOpen(kVote));
    match.RunScript(R"(assert(votes == "120 221 ", votes))");
    ASSERT_TRUE(match.LoseLink()); // and with it the result
    send("Suspender", 1);
    EXPECT_TRUE(match.IsOpen(kVote));

    send("SuspenderList", 0, {0});
    send("Suspender", 1);
    EXPECT_FALSE(match.IsOpen(kVote));
    send("SuspenderList", 0);
    send("Suspender_Success", 0);
    send("Suspender", 1); // it still runs when the player is sent away
    EXPECT_TRUE(match.RunUntil([&] { return match.State() != GCS_RACE; }, 10));
    match.RunFrames(3);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Vote, EachOfTwoWithTheSameEndIsAnnounced)
{
    Talk match;
    BeShareUIWindowData vote{.eWindowType = BWT_RACEPLAYER_SUSPEND, .iRemoveTime = 20000};
    for (const auto& [kind, seat] : {std::pair("Suspender", 1), {"Suspender_Faild", 1}, {"Suspender", 2}}) {
        vote.kDebugStr = kind;
        vote.iID = seat;
        Raise(events::OnPlayerSuspend, vote);
    }
    match.RunFrames(10);
    EXPECT_TRUE(Shows(match.Part("UIRaceInfoPanel", "Info"), Format(GetText("GJ001"), "冷杉")));
}

TEST(Vote, OneThatOutlastsALostLinkIsAnnouncedOnce)
{
    Talk match("Talk");
    const auto isOpen = [&] { return match.IsOpen("GuaJiPanel"); };
    ASSERT_TRUE(match.RunUntil(isOpen, 400));
    ASSERT_TRUE(match.LoseLink());
    ASSERT_TRUE(match.RunUntil(isOpen, 100));
    match.RunFrames(10);
    const std::string feed = match.Texts(match.Part("UIRaceInfoPanel", "Info"));
    const size_t place = feed.find(Format(GetText("GJ001"), "梧桐"));
    ASSERT_NE(place, std::string::npos) << feed;
    EXPECT_EQ(feed.find(Format(GetText("GJ001"), "梧桐"), place + 1), std::string::npos) << feed;
}

TEST(NearbyTargets, TheCardGoesRoundThemAndAsksForTheirArmour)
{
    constexpr std::string_view kNearby = "UINearbyTargetAttributesPanel";
    Talk match("Talk");
    const host::Node& card = match.Part(kNearby, "Info");
    match.TapInSettings("Switch");
    match.TapInSettings("Building");
    match.SkipSeconds(2);
    match.Tap(match.Part("UIWidgetPanel", "SwitchUIBtn"));
    EXPECT_TRUE(Shows(card, "<color=#00FF00FF>梧桐</color>"));

    auto& panel = *RaceUI<UINearbyTargetAttributesPanel>();
    panel.RefreshUnitInAreaArgs->CanRefresh = false; // or each second takes it back to the nearest
    match.Tap(card);
    EXPECT_TRUE(Shows(card, "<color=#FF0000FF>冷杉</color>"));
    match.Tap(card);
    match.SkipSeconds(4);
    EXPECT_TRUE(Shows(card, Format(GetText("LR743"), "FFFFFFFF", "12.5")));
    EXPECT_EQ(match.Texts(match.Part(kNearby, "MP")), "|"); // not that of the hero before
    match.RunScript(R"(
        local panel = UIManager.Instance:GetRaceUI("UINearbyTargetAttributesPanel")
        assert(panel:GetTargetInAreaCount() == 3 and not panel:CheckCondition(NearbyTargetData()))
        panel:RemoveEvent()
        panel:AddEvent()
        panel:OnNextTarget()
        assert(panel.CurrentIndex == 0)
        panel:OnNextTarget(9999)
        assert(panel.CurrentUnitLogicId == -1)
        local far = NearbyTargetData()
        far.Distance = 4
        assert(NearbyTargetDataComparer.Comparer:Compare(far, NearbyTargetData()) == 1))");
    EXPECT_FALSE(match.IsSeen(card));

    panel.RefreshInfo();
    EXPECT_TRUE(match.IsSeen(card));
    match.Tap(match.Part(kNearby, "CloseUIBtn"));
    panel.RefreshInfo();
    EXPECT_FALSE(match.IsSeen(card));

    panel.RefreshUnitInAreaArgs->CanRefresh = true;
    panel.gameObject->Destroy();
    match.RunFrames(1);
    match.SkipSeconds(2); // the search goes on without the panel
    EXPECT_EQ(match.Errors(), "");
}

TEST(DragScreen, ADragMovesTheCameraAndTheDeadHaveAllTheScreenForIt)
{
    Talk match;
    const host::Node& area = match.Part("UIDragScreen", "EventTriggerListener");
    const auto focus = [] { return FeGamera::Instance().GetFoucsPos().x; };
    const float home = focus(), width = area.GetRect()->Size().x;
    match.Pull(MiddleOf(area), {200, 0}); // its second half counts, three times
    match.RunFrames(10);
    EXPECT_NEAR(focus(), home + 300, 30);
    match.Lift();
    match.RunFrames(10);
    EXPECT_NEAR(focus(), home, 30);

    Raise(events::SelfHeroDeadTime);
    EXPECT_EQ(area.GetRect()->Size().x, 1280);
    Raise(events::SelfHeroRelive);
    EXPECT_EQ(area.GetRect()->Size().x, width);
}

TEST(TouchMode, TheHeroWalksAttacksAndCastsWhatNeedsNoAim)
{
    Talk match;
    match.SignalButton(); // all is learned
    const auto setTouchMode = [&](bool isOn) {
        match.RunScript(Format("GeDataMgr.Instance.Race:SetOperateModeJoyStick({0}) "
                               "UIManager.Instance:GetRaceUI('UISkillPanel'):InitRaceOperateMgr()",
                               isOn ? "false" : "true"));
    };
    setTouchMode(true);
    const auto casts = [&](int slot) {
        const UISkillButton& skill = *RaceUI<UISkillPanel>()->SubPanel().GetSkillButtonAt(slot);
        match.Tap(skill.Owner());
        return match.RunUntil([&] { return skill.IsCDMaskRun(); }, 25);
    };
    constexpr int kAimed = 0, kAtOnce = 1;
    EXPECT_TRUE(casts(kAtOnce));
    EXPECT_FALSE(casts(kAimed));

    const float life = match.Hero(2).GetCurHp(), x = match.Hero().GetX();
    match.Tap(match.Part("UISkillPanel", "attackButton"));
    EXPECT_TRUE(match.RunUntil([&] { return match.Hero(2).GetCurHp() < life; }, 60));
    match.Pull(MiddleOf(match.Part("GameJoyUI", "BackStick")), {-80, 0});
    EXPECT_TRUE(match.RunUntil([&] { return match.Hero().GetX() < x - 30; }, 30));
    match.Lift();

    setTouchMode(false);
    EXPECT_TRUE(casts(kAimed));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Settings, WhoeverGivesUpOrLeavesIsAskedFirst)
{
    Talk match;
    const auto tap = [&](const char* way, const char* answer) {
        match.Tap(match.Part("UIMinimap", "BtnSet"));
        match.Tap(Seen(Format("Settings/{0}", way)));
        match.Tap(Seen(answer));
        match.RunFrames(30);
    };
    tap("Surrender", "Surrender/Return");
    tap("Leave", "KeptMatch/Return");
    EXPECT_EQ(match.State(), GCS_RACE);
    EXPECT_FALSE(Sees("UIWidgetPanel/Surrender"));
    tap("Surrender", "Surrender/Abandon");
    EXPECT_TRUE(Has(TextsAt("UIWidgetPanel/Surrender"), "我方投降"));
    match.SkipSeconds(18);
    EXPECT_TRUE(match.RunUntil([&] { return match.State() == GCS_STATICTIC; }, 20));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Settings, VolumesAndQualityHoldAtOnceAndAfterTheNextStart)
{
    Talk match;
    match.Tap(match.Part("UIMinimap", "BtnSet"));
    match.Tap(Seen("Settings/Quality/Low"));
    match.Drag(Seen("Settings/Music/Value"), {-50, 0});
    match.Drag(Seen("Settings/Sounds/Value"), {-150, 0});
    const auto check = [] {
        host::Studio& studio = host::Studio::Instance();
        EXPECT_NEAR(studio.FindBus("bus:/music")->Gain(), 0.25f, 0.02f);
        EXPECT_EQ(studio.FindBus("bus:/sound")->Gain(), 0);
        EXPECT_EQ(QualityControllerMgr::GetGameQuality(), EGameQuality::Low);
    };
    check();
    host::Host::End();
    host::Host::Start();
    ASSERT_TRUE(match.Start());
    check();
}

TEST(Settings, ShortMatchesHaveTheirOwnSwitchForLearning)
{
    Talk match("Stage");
    const auto learnsIn = [&](const char* setup) {
        host::Host::End();
        host::Host::Start();
        EXPECT_TRUE(match.Begin({.match = setup})) << match.Errors();
        return GeDataMgr::Instance().Global.GetSettingIsAutoAddSkillPoint();
    };
    EXPECT_TRUE(GeDataMgr::Instance().Global.GetSettingIsAutoAddSkillPoint());
    match.TapInSettings("AutoLearn");
    EXPECT_FALSE(learnsIn("Race"));
    match.TapInSettings("AutoLearn");
    EXPECT_FALSE(learnsIn("Stage"));
    EXPECT_TRUE(learnsIn("Race"));
}

} // namespace

} // namespace zolt
