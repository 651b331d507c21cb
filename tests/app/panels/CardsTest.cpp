#include "tests/app/panels/MatchWithPanels.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "devtools/tour/Sight.h"
#include "feed/link/NetMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/HostServices.h"
#include "script/CallLuaFunctions.h"
#include "tests/app/Seen.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

class CardsTest : public testing::Test
{
protected:
    /// The sample scripts answer, with a known deal whose fifth flip is the premium item. Requests are noted.
    void SetUp() override
    {
        ASSERT_TRUE(match.Begin({.match = "Practice"})) << match.Errors();
        match.RunScript(R"(
            function Cards.Deal() return { "I401", "I836", "I402", "I504", "I511", "I501", "I506", "I507" } end
            local send, sent = SendBuyRaceItem, ""
            function SendBuyRaceItem(item, value, index)
                sent = sent .. ("%s %d %d|"):format(string.pack(">I4", item), value, index)
                send(item, value, index)
            end
            function TakeSent()
                local all = sent
                sent = ""
                return all
            end)");
        CallLuaFunctions::SendBuyRaceItem.function.Bind(LuaManage::Instance().mkLuaEnv());
    }
    void TearDown() override { EXPECT_EQ(match.Errors(), errors); }

    static UIConfig& Config() { return UIConfig::Instance(); }
    static std::string Sent()
    {
        ScriptFnGroup group;
        ScriptFn<std::string()> take{"TakeSent", group};
        take.Bind(LuaManage::Instance().mkLuaEnv());
        return take();
    }

    /// And waits for the answer.
    void Tap(std::string_view path)
    {
        match.Tap(Seen(path));
        match.RunFrames(12);
    }
    void TapCard(int position) { Tap(Format("Sub2/pos{0}", position)); }
    void OpenBag()
    {
        match.RunScript(R"(Cards.Grant("IS03"))");
        Tap("EnterBtn");
        ASSERT_EQ(Sent(), "IS77 0 0|");
    }

    MatchWithPanels match;
    std::string errors;
};

TEST_F(CardsTest, APlayerChoosesABagFlipsAndClaims)
{
    EXPECT_FALSE(Sees("UI_jinnang1")) << "no bag flies yet";
    match.RunScript(R"(Cards.Grant("IS03") Cards.Grant("IS05") Cards.Grant("IS05"))");
    Tap("EnterBtn");
    EXPECT_EQ(sight::Texts(*sight::Find("Sub1")), "1|2|");
    Tap("Sub1/Card1"); // a kind that the player lacks
    Tap("Sub1/Card2");
    match.RunScript("assert(BackButton.TapTopmost())"); // the table stays open
    EXPECT_EQ(TextsAt("AutoSellBtn"), "出售|");
    EXPECT_EQ(TextsAt("Sub2/Text1") + TextsAt("Sub2/Text2"), "剩余3/3次\n（月卡可增加次数）|消耗粮草：15|");
    Tap("AutoSellBtn");
    TapCard(6);
    EXPECT_TRUE(Sees("AutoGetBtn/Mask")); // flips are left
    Tap("AutoGetBtn");
    TapCard(6);
    EXPECT_EQ(Sent(), "IS77 0 1|IS87 0 6|IS78 0 0|");
    EXPECT_EQ(GlobalData().GetPlayerForage(), 485);
    EXPECT_EQ(match.Race().GetItemTypeId(0, 0), String2ID("I401"));

    EXPECT_FALSE(Sees("Sub2"));
    EXPECT_EQ(sight::Texts(*sight::Find("Sub1")), "1|1|");
    Raise(events::UI_UISkillButtonOnDown);
    EXPECT_FALSE(Sees("Sub1"));
    Tap("EnterBtn");
    EXPECT_TRUE(Sees("Sub1"));
    match.RunScript("assert(BackButton.TapTopmost())");
    EXPECT_FALSE(Sees("Sub1"));
}

TEST_F(CardsTest, ATapClicksOnceUnlessItsButtonIsMasked)
{
    OpenBag();
    std::string played;
    auto& play = host::HostServices::Instance().playSound;
    const auto usual = std::exchange(play, [&](uint32_t sound) { played += Format("{0}|", sound); });
    Tap("AutoGetBtn");
    EXPECT_EQ(played, "");
    TapCard(0);
    TapCard(7);
    Tap("OneKeyDrawCardBtn");
    EXPECT_EQ(played, "9001|9001|9001|");
    play = usual;
}

TEST_F(CardsTest, TapsBeforeTheAnswerAreOneBagAndOneFlip)
{
    const auto tapBoth = [this](const char* first, const char* second) {
        for (const char* card : {first, second})
            match.TapAt(sight::MiddleOf(Seen(card)), 1, 0);
        match.RunFrames(12);
    };
    match.RunScript(R"(Cards.Grant("IS03") Cards.Grant("IS04"))");
    Tap("EnterBtn");
    tapBoth("Sub1/Card0", "Sub1/Card0");
    EXPECT_EQ(match.Race().GetPlayerCardData(0)->akJinNangID.Count(), 1);
    tapBoth("Sub2/pos1", "Sub2/pos2");
    EXPECT_EQ(GlobalData().GetPlayerForage(), 495);
}

TEST_F(CardsTest, CountdownsPlayItAllAndOnlyTheFirstChoiceCounts)
{
    Config().BeginAutoDrawCountDownTime = Config().BeginAutoGetCountDownTime = 2;
    OpenBag();
    ASSERT_TRUE(match.RunUntil([] { return Sees("Sub3"); }, 200));
    EXPECT_TRUE(Sent().ends_with("|IS78 0 1|"));
    EXPECT_EQ(GlobalData().GetPlayerForage(), 470);

    const host::Node& treasures = *sight::Find("Sub3");
    EXPECT_EQ(TextsAt("Sub3/Use1"), "魔法强度+25%|");
    const auto isPressed = [&](const char* card) { return treasures.Find(card)->LocalScale().x > 1; };
    ASSERT_TRUE(
        match.RunUntil([&] { return isPressed("Card0") || isPressed("Card1") || isPressed("Card2"); }, 100));
    const int other = isPressed("Card0") ? 1 : 0;
    Tap(Format("Sub3/Card{0}", other));
    EXPECT_EQ(Sent(), Format("I836 0 {0}|", other));
    EXPECT_FALSE(Sees("Sub2") || Sees("Sub3") || Sees("EnterBtn"));
}

TEST_F(CardsTest, ThePremiumItemEndsTheFlippingAndIsSold)
{
    match.RunScript(
        R"(function Cards.Deal() return { "I511", "I401", "I401", "I402", "I504", "I501", "I506", "I507" } end)");
    OpenBag();
    TapCard(3);
    EXPECT_FALSE(Sees("OneKeyDrawCardBtn"));
    TapCard(4); // has been turned by now, and can't be claimed
    const int gold = match.Race().GetPlayerMoney(0);
    Tap("AutoSellBtn");
    EXPECT_EQ(Sent(), "IS79 0 3|IS78 1 0|");
    EXPECT_NEAR(match.Race().GetPlayerMoney(0), gold + 900, 4);
    EXPECT_FALSE(Sees("Sub2"));
}

TEST_F(CardsTest, ADrawWithoutAFlipEndsAndLetsTheNextBagOpen)
{
    Config().BeginAutoDrawCountDownTime = 3;
    GlobalData().SetPlayerForage(0);
    match.Race().SetSingleGame(true); // no forage is offered
    match.RunScript(R"(Cards.Grant("IS03") Cards.Grant("IS03"))");
    Tap("EnterBtn");
    Tap("Sub1/Card0");
    match.RunFrames(30);
    TapCard(0);
    EXPECT_FALSE(Sees("Sub2"));
    Tap("Sub1/Card0");
    match.RunFrames(50);
    EXPECT_TRUE(Sees("Sub2")) << "its countdown begins anew";
}

TEST_F(CardsTest, AnItemClaimedWithoutALinkComesWithTheLink)
{
    OpenBag();
    TapCard(1);
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    TapCard(1);
    EXPECT_FALSE(Sees("Sub2"));
    match.RunScript("Match.SendSurely('Prize', Util.String2ID('I501'), 0)");
    ASSERT_TRUE(match.LoseLink());
    EXPECT_EQ(match.Race().GetItemTypeId(0, 0), String2ID("I401"));
    EXPECT_EQ(match.Race().GetItemTypeId(1, 0), String2ID("I501")) << "in the order of the choices";
}

TEST_F(CardsTest, AFlipThatIsPaidForIsStillClaimedWhenTheForageHasEnded)
{
    OpenBag();
    match.Race().SetSingleGame(true);
    match.RunScript(R"(
        function Player.Pay() return true end
        function SendRaceTownItem(...)
            local request = { ... }
            CoroutineMgr.Instance.Race:StartCoroutine(coroutine.create(function()
                coroutine.yield(Wait.Seconds(0.5))
                SendBuyRaceItem(table.unpack(request))
            end))
        end)");
    CallLuaFunctions::SendRaceTownItem.function.Bind(LuaManage::Instance().mkLuaEnv());
    match.Tap(Seen("Sub2/pos2"));
    GlobalData().SetPlayerForage(0);
    match.Tap(Seen("Sub2/pos5"));
    match.RunFrames(30);
    EXPECT_FALSE(Sees("OneKeyDrawCardBtn"));
    Tap("AutoGetBtn");
    match.RunFrames(30);
    EXPECT_EQ(Sent(), "IS79 0 2|IS78 0 0|");
    EXPECT_FALSE(Sees("Sub2"));
}

TEST_F(CardsTest, ARunStopsAtAFlipThatCantBeBought)
{
    Config().DrawCardCountMax = 8;
    OpenBag();
    Tap("OneKeyDrawCardBtn");
    match.RunFrames(15);
    EXPECT_FALSE(Sees("OneKeyDrawCardBtn"));
    Tap("AutoGetBtn");
    EXPECT_TRUE(Sees("Sub3"));
    errors = "[Error] 抽卡获取racerack的typeId错误\n";
}

TEST_F(CardsTest, ForageBoughtInTheMiddleLetsItGoOn)
{
    Config().BeginAutoDrawCountDownTime = 2;
    OpenBag();
    GlobalData().SetPlayerForage(0);
    TapCard(0);
    match.RunFrames(70); // the countdown stands still
    EXPECT_EQ(Sent(), "");
    Tap("Forage/Buy");
    EXPECT_TRUE(match.RunUntil([] { return !Sees("OneKeyDrawCardBtn"); }, 100));
    EXPECT_EQ(GlobalData().GetPlayerForage(), 70);
}

TEST_F(CardsTest, WithoutAnOfferOfForageTheFlippingEnds)
{
    OpenBag();
    TapCard(1);
    GlobalData().SetPlayerForage(0);
    match.RunScript("function OpenShopQuickBuyWindow() error('no shop') end");
    CallLuaFunctions::OpenShopQuickBuyWindow.function.Bind(LuaManage::Instance().mkLuaEnv());
    TapCard(0);
    EXPECT_PRED2(Has, match.Errors(), "no shop");
    host::EngineLog::Clear();
    Tap("AutoGetBtn");
    EXPECT_TRUE(Sent().ends_with("|IS78 0 0|"));
    EXPECT_FALSE(Sees("Sub2"));
}

} // namespace

} // namespace zolt
