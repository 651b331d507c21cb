#include "actors/table/ActorTable.h"
#include "actors/table/FeActorManager.h"
#include "base/flow/Timer.h"
#include "base/text/Ids.h"
#include "controls/operates/GeUtility.h"
#include "core/events/EventManager.h"
#include "core/settings/GameConfigMgr.h"
#include "devtools/tour/Sight.h"
#include "feed/link/NetMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/sound/Studio.h"
#include "host/ui/Image.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/pops/UIItemEffectPanel.h"
#include "hud/skills/UISkillPanel.h"
#include "match/camera/FeGamera.h"
#include "match/effects/GeEffectMgr.h"
#include "tests/app/Seen.h"
#include "tests/feed/records/SampleMessages.h"
#include "tests/support/RunningMatch.h"
#include "ui/text/RichText.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

#include <random>

namespace zolt {
namespace {

class WholeMatch : public testing::Test, public RunningMatch
{
protected:
    static bool Shows(std::string_view path) { return host::Scenes::FindActive(path) != nullptr; }

    /// The result as the town knows it, a line a seat.
    static std::string Result()
    {
        const GeTownData& town = GeDataMgr::Instance().Town;
        std::string lines;
        for (int seat = 0; seat < town.GetRacePlayerCount(); ++seat) {
            const SeRaceSendInfo& info = town.GetRaceEndInfo(seat);
            lines += Format("{0}: {1} s, {2} kills, {3} gold, {4} damage\n", town.GetPlayerName(seat),
                            info.dwRaceTime, info.iKillHeroNums, info.iMoney,
                            town.GetRaceEndExtraInfo(seat).iDamageValue);
        }
        return lines;
    }

    /// Every unit that the scene has, with its life.
    static std::map<int, float> Units()
    {
        std::map<int, float> units;
        for (const GeUnit* unit : GeUnitMgr::Instance().AllUnits())
            units[unit->GetID()] = unit->GetCurHp();
        return units;
    }

    static size_t OwnBuildingsOnTheMinimap()
    {
        const auto isOne = [](const host::Image* image) {
            const std::string_view name = image->GetSprite() ? image->GetSprite()->name : std::string_view();
            return name.starts_with("own_") && name != "own_xiaobing";
        };
        return std::ranges::count_if(sight::Find("UIMinimap")->GetAllInChildren<host::Image>(false), isOne);
    }

    static std::string Inventory()
    {
        size_t nodes = 0, actors = 0, timers = 0;
        const std::function<void(const host::Node&)> count = [&](const host::Node& node) {
            ++nodes;
            for (const auto& child : node.Children())
                count(*child);
        };
        for (const auto& scene : host::Scenes::All())
            for (const auto& root : scene->Roots())
                count(*root);
        for (int actor = 0; actor < ActorTable::Instance().Size(); ++actor)
            actors += ActorTable::Find(actor) != nullptr;
        const TimerID newest = Timer::Wait(1, {});
        Timer::Cancel(newest);
        for (TimerID timer = 1; timer < newest; ++timer)
            timers += Timer::Exists(timer);
        return Format("{0} nodes, {1} actors, {2} timers, listeners:\n{3}", nodes, actors, timers,
                      EventManager::ToString());
    }

    void TapWhenSeen(std::string_view path)
    {
        ASSERT_TRUE(RunUntil([=] { return Sees(path); }, 200)) << path;
        RunFrames(16); // until a tap counts
        TapAt(sight::MiddleOf(Seen(path)));
    }

    /// Ends the client in the match, starts it again and returns.
    void ComeBack()
    {
        host::Host::End();
        host::Host::Start();
        ASSERT_TRUE(Start());
        RunScript("Login.As('Rowan')");
        TapWhenSeen("KeptMatch/Return");
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        RunFrames(6);
        const host::Node* clock = sight::Find("UIWidgetPanel/Text_GameTime");
        clockOnReturn = clock ? sight::Texts(*clock) : "";
        RunFrames(54);
    }
    std::string clockOnReturn;

    static auto LiveSounds()
    {
        return std::ranges::count_if(host::Studio::Instance().Instances(), &host::EventInstance::IsLive);
    }
};

TEST_F(WholeMatch, GoesFromTheLoginToTheResultWithoutAnError)
{
    Launch::Instance().wishes = {.match = "Race", .isAutomatic = true, .seed = 2};
    ASSERT_TRUE(Start()) << Errors();
    ASSERT_TRUE(RunUntil([] { return Shows("Loading"); })) << Errors();
    for (int frame = 0; frame < 2000 && Shows("Loading"); ++frame)
        host::Host::Step(1.0 / 144); // so that the heroes come some frames after the start
    ASSERT_FALSE(Shows("Loading")) << Errors();
    EXPECT_TRUE(Race().GetSelfUnit()) << "the map is still empty";

    SkipSeconds(20);
    RunFrames(5);
    const Vector3 focus = FeGamera::Instance().GetFoucsPos();
    EXPECT_GT(Hero().GetDisplayX() + Hero().GetDisplayY(), 5000) << "the hero has left its home";
    EXPECT_NEAR(focus.x, Hero().GetDisplayX(), 2);
    EXPECT_NEAR(focus.y, Hero().GetDisplayY(), 2);

    Race().SetPlayerName(9, "<size=90>Maple");
    SkipSeconds(40 * 60);
    ASSERT_EQ(State(), GCS_STATICTIC);
    RunFrames(10);
    EXPECT_NE(Shows("Result/Victory"), Shows("Result/Defeat"));
    EXPECT_EQ(sight::Texts(need(sight::Find("Result/Enemy/Seat_5/Name"), "name in the result")),
              MakeHarmless("<size=90>Maple") + "|");
    EXPECT_EQ(GeDataMgr::Instance().Town.GetRacePlayerCount(), 10);
    EXPECT_EQ(Race().GetHeroIDBySeat(0), -1);
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, IsTheSameInItsReplayAtAnySpeed)
{
    ASSERT_TRUE(Begin({.isAutomatic = true})) << Errors();
    SkipSeconds(70);
    ASSERT_TRUE(Surrender());
    const std::string result = Result();
    GeDataMgr::Instance().Town.Finialize();

    RunScript("Lobby.Enter(); Lobby.Leave(function() GeMain.Instance:PlayRaceRecord(Replay.LAST) end)");
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_TRUE(Race().IsWatching());
    EXPECT_GT(GeMain::Instance().GetViewReplayLastGameTime(), 80000);
    RunScript("GeMain.Instance:SpeedPlayRaceRecord(10); GeMain.Instance:SwitchPlayRaceRecordPlayer(7)");
    RunScript("GeMain.Instance:SwitchPlayRaceRecordPlayer(7)");
    EXPECT_EQ(Race().GetLocalPlayerIndex(), 7);
    EXPECT_EQ(Race().GetSelfCamp(), SRPC_CAMPB);

    RunFrames(60);
    EXPECT_NEAR(GeMain::Instance().GetGameTime(), 16000, 500);
    ASSERT_TRUE(RunUntil([] { return State() == GCS_STATICTIC; }));
    EXPECT_EQ(Result(), result);
    EXPECT_EQ(Clock::timeScale, 1);
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, TranslatesTheNamesOfTheComputersPlayersOnly)
{
    const auto names = [] { return Race().GetPlayerName(0) + " " + Race().GetPlayerName(1); };
    GameConfigMgr::Instance().GameConfigSetItem("PlayerName", "Ash"); // as a computer's player is called too
    ASSERT_TRUE(Begin({.match = "Practice\nat 1: win 1"})) << Errors();
    EXPECT_EQ(names(), "Ash 梧桐");
    SkipSeconds(20);
    RunScript("Lobby.Enter(); Replay.Watch(Replay.LAST)");
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_EQ(names(), "Ash 梧桐");
    SkipSeconds(20);
    RunScript("Lobby.Enter(); Match.Enter('Watch')");
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_EQ(names(), "赤杨 梧桐") << "nobody plays here";
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, GoesOnInItsReplayWithoutALink)
{
    ASSERT_TRUE(Begin({.isAutomatic = true})) << Errors();
    SkipSeconds(40);
    ASSERT_TRUE(Surrender());
    RunScript("Lobby.Enter(); Replay.Watch(Replay.LAST)");
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    NetMgr::Instance().OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    RunFrames(25 * 30); // longer than the client tries to connect again
    EXPECT_EQ(State(), GCS_RACE);
    TapWhenSeen("SetPanel/BtnSet");
    TapWhenSeen("Settings/Leave");
    EXPECT_TRUE(RunUntil([] { return Sees("Town/Play"); })) << "who only watches isn't asked";
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, IsOfferedUntilThePlayerDecidesWhenTheClientEndedInIt)
{
    ASSERT_TRUE(Begin({.match = "Practice"})) << Errors();
    host::Host::End();

    host::Host::Start();
    ASSERT_TRUE(Start());
    RunScript("Login.As('Rowan')");
    TapWhenSeen("KeptMatch/Close");
    TapWhenSeen("Town/Hud/Play");
    RunFrames(30); // two taps in a row start nothing
    for (const char* answer : {"KeptMatch/Close", "KeptMatch/Abandon"}) {
        EXPECT_EQ(State(), GCS_TOWN);
        TapWhenSeen("Town/Menu/Start");
        TapWhenSeen(answer);
    }
    ASSERT_TRUE(RunUntilPlaying()) << Errors();
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, OffersWhoReturnsTheWishAndEachBagUntilItsPrizeIsTaken)
{
    keepsWishOffer = true;
    ASSERT_TRUE(Begin({.match = "Race\nlocal 2"})) << Errors();
    Race().AddMuteRemoteTextChat(6);
    const std::string file = host::Files::persistent + "/Replay/Last.kept", kept = host::Files::Read(file);
    host::Host::End();
    host::Files::Write(file, kept); // as a client leaves it that is killed at once
    host::Host::Start();
    ASSERT_TRUE(Begin({.match = "Duel"})) << Errors(); // while the race waits
    RunScript("Match.Leave()");
    ASSERT_TRUE(RunUntil([] { return Sees("Town/Hud/Play"); })) << Errors();
    ComeBack();
    EXPECT_TRUE(Sees("UIRecommendPanel"));
    EXPECT_TRUE(Race().IsMuteRemoteTextChat(6)) << "the player has muted this seat";

    SkipSeconds(125);
    EXPECT_GT(Race().GetPlayerTalentSkillTypeID(2), 0) << "the marked wish, as the player makes none";
    TapWhenSeen("UIDrawCardPanel/EnterBtn");
    EXPECT_TRUE(RunUntil([] { return Sees("UIDrawCardPanel/Sub2"); }));
    ComeBack();
    EXPECT_GT(clockOnReturn, "01 : 50");
    RunScript(
        R"(function Cards.Deal() return { "I511", "I401", "I401", "I402", "I504", "I501", "I506", "I507" } end)");
    TapWhenSeen("UIDrawCardPanel/EnterBtn");
    TapWhenSeen("UIDrawCardPanel/Sub2/OneKeyDrawCardBtn");
    EXPECT_TRUE(RunUntil([] { return !Sees("UIDrawCardPanel/Sub2"); }));
    ComeBack();
    EXPECT_FALSE(Sees("UIDrawCardPanel/EnterBtn"));
    SkipSeconds(120);
    EXPECT_TRUE(RunUntil([] { return Sees("UIDrawCardPanel/EnterBtn"); }, 100)) << "the next one";
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, MakesTheMarkedWishForWhoReturnsTooLateToChoose)
{
    keepsWishOffer = true;
    ASSERT_TRUE(Begin()) << Errors();
    for (const int leftAt : {59900, 65000}) { // the offer closes at once, or doesn't open
        SkipSeconds(50);
        NetMgr::Instance().Disconnect(NET_RACESERVER);
        ASSERT_TRUE(RunUntil([=] { return MatchTime() >= leftAt; }, 600));
        RunScript("Match.Leave(Match.OfferKept)");
        TapWhenSeen("KeptMatch/Return");
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        RunFrames(30);
        EXPECT_EQ(Race().GetPlayerTalentSkillTypeID(0), String2ID("WS03")) << leftAt;
        RunScript("Match.Leave(function() Match.Enter('Race') end)");
        ASSERT_TRUE(RunUntil([] { return State() != GCS_RACE; }) && RunUntilPlaying()) << Errors();
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, HidesTheGuideWhileWhoHasReturnedReadsTheScores)
{
    ASSERT_TRUE(Begin({.match = "Guide"})) << Errors();
    ComeBack();
    ASSERT_TRUE(RunUntil([] { return Sees("Mask/Welcome"); }, 200)) << Errors();
    RunScript("UIManager.Instance:GetRaceUI('UIRaceHeroPropertyPanel'):Show()");
    EXPECT_TRUE(RunUntil([] { return !Sees("Mask/Welcome"); }, 10));
}

TEST_F(WholeMatch, ShowsWhoReturnsWhileDeadWhereHeFell)
{
    ASSERT_TRUE(Begin({.match = "Panels"})) << Errors();
    const auto isIconGrey = [] {
        const UISkillButton& button = *RaceUI<UISkillPanel>()->SubPanel().GetSkillButtonAt(0);
        return button.View.icon->GetMaterial() == UIManager::Instance().UISpriteGrayMaterial();
    };
    GeUtility::UISkillButton_OnClick_AddBtn(0);
    RunFrames(10);
    ASSERT_FALSE(isIconGrey());
    SkipSeconds(10);
    ASSERT_TRUE(Hero().IsDead());
    const auto toHero = [] {
        const Vector3 focus = FeGamera::Instance().GetFoucsPos();
        return Distance({focus.x, focus.y}, Hero().GetPosition());
    };
    EXPECT_TRUE(isIconGrey());

    ComeBack();
    EXPECT_FALSE(Sees("UIRecommendPanel")) << "only a race offers a wish";
    ASSERT_TRUE(Hero().IsDead());
    EXPECT_TRUE(isIconGrey());
    EXPECT_FALSE(Sees("UIRacePopPanel/Score")) << "nobody fell just now";
    EXPECT_LT(toHero(), 10);
    ASSERT_TRUE(LoseLink());
    EXPECT_TRUE(isIconGrey());
    EXPECT_LT(toHero(), 10);
    EXPECT_TRUE(Seen("DeadInfo/BtnBuy").Get<host::Image>()->touchable) << "the gold suffices";
    EXPECT_NE(Race().GetRaceDeathInfo(0)->front().iTypeID, 0) << "the death's details name the killer";
    const auto comesFromHero = [](const host::EventInstance& sound) {
        const Vector2 place{sound.position.x * 100, sound.position.z * 100};
        return sound.IsLive() && Distance(place, Hero().GetPosition()) < 100;
    };
    EXPECT_EQ(std::ranges::count_if(host::Studio::Instance().Instances(), comesFromHero), 0)
        << "he has died once";
    EXPECT_FALSE(FeActorManager::IsVisible(Hero().Body.GetActor())) << "the body has gone long ago";

    host::Input::PressPointer(0, {640, 240});
    for (const float x : {740.0f, 840.0f}) {
        host::Input::MovePointer(0, {x, 240});
        RunFrames(2);
    }
    host::Input::ReleasePointer(0, {840, 240});
    RunFrames(2);
    const float way = toHero();
    EXPECT_GT(way, 100);
    ASSERT_TRUE(LoseLink());
    EXPECT_NEAR(toHero(), way, 10) << "the player looks elsewhere";

    SkipSeconds(30);
    RunFrames(10);
    EXPECT_FALSE(Hero().IsDead() || isIconGrey());
    EXPECT_LT(toHero(), 10);
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, LeadsBackToTheTownWhenItsResultCantBeShown)
{
    ASSERT_TRUE(Begin({.match = "Watch\nat 2: win 1"})) << Errors();
    for (int seat = 0; seat < 5; ++seat)
        Race().SetPlayerCamp(seat, 7);
    SkipSeconds(20);
    TapWhenSeen("Result/Continue");
    EXPECT_TRUE(RunUntil([] { return Sees("Town/Play"); }));
    EXPECT_PRED2(Has, Errors(), "Result");
}

TEST_F(WholeMatch, TellsTheCampsApartInItsResult)
{
    ASSERT_TRUE(Begin({.match = "Brawl\nlocal 2\nat 1: win 2"})) << Errors();
    SkipSeconds(20);
    std::string rings;
    for (int place = 1; place <= 8; ++place) {
        const host::Node& face = Seen(Format("BattleResult/All/Seat_{0}/Portrait", place));
        for (const auto& ring : face.Children())
            if (ring->Name().starts_with("Camp_") && ring->IsActive()) rings += ring->Name().back();
        rings += ' ';
    }
    EXPECT_EQ(rings, "  2 2 3 3 4 4 ") << "the player's camp is blue, and red that of seat 0";
}

TEST_F(WholeMatch, BeginsOnceMoreForWhoHadReturnedToIt)
{
    ASSERT_TRUE(Begin({.match = "Boss"})) << Errors();
    ComeBack();
    ASSERT_TRUE(Surrender());
    TapWhenSeen("StageResult/Again");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_RACE; })) << Errors();
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, ComesBackIntactAfterALostLink)
{
    ASSERT_TRUE(Begin({.isAutomatic = true})) << Errors();
    SkipSeconds(60);
    const auto before = Units();
    const size_t buildings = OwnBuildingsOnTheMinimap();
    ASSERT_GT(buildings, 0u);

    // Away for so long that units come and go.
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    SkipSeconds(30);
    ASSERT_EQ(Units(), before);
    NetMgr::Instance().OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    ASSERT_TRUE(RunUntil([] { return Race().IsReLinkEnterRace(); })) << Errors();

    const auto after = Units();
    EXPECT_TRUE(std::ranges::any_of(before, [&](const auto& unit) { return !after.contains(unit.first); }));
    EXPECT_GT(after.rbegin()->first, before.rbegin()->first);
    EXPECT_EQ(GeUnitMgr::Instance().GetUnitCamp(SRPC_CAMPA).GetCampHerosSize(), 5);
    EXPECT_EQ(Race().GetSelfUnit(), &Hero());
    EXPECT_EQ(OwnBuildingsOnTheMinimap(), buildings);
    EXPECT_GT(Race().GetSkillIDAt(0, 0), 0);
    EXPECT_GT(Race().GetItemTypeId(0, 0), 0);
    EXPECT_FALSE(RaceUI<UIItemEffectPanel>()->gameObject->GetInChildren<host::Image>())
        << "its items aren't new";
    SkipSeconds(10);
    RunFrames(5);
    EXPECT_NEAR(FeGamera::Instance().GetFoucsPos().x, Hero().GetDisplayX(), 2) << "the camera follows again";
    EXPECT_TRUE(Surrender());
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, TwentyOfThemLeaveNothingBehind)
{
    ASSERT_TRUE(Begin({.isAutomatic = true})) << Errors();
    std::string first;
    for (int match = 1; match <= 20; ++match) {
        SkipSeconds(match % 5 == 1 ? 50 : 2); // some end in the middle of a fight
        if (match % 2)
            ASSERT_TRUE(Surrender());
        else
            RunScript("Match.Leave()");
        RunScript("Lobby.Enter()");
        RunFrames(150); // for what fades
        if (match == 1) first = Inventory();
        ASSERT_EQ(Inventory(), first) << "after match " << match;
        ASSERT_LE(LiveSounds(), 1) << "but the town's music, after match " << match;

        RunScript(Format("Match.Enter('Race', {{ isAutomatic = true, seed = {0} }})", match));
        ASSERT_TRUE(RunUntilPlaying()) << Errors();
        ASSERT_TRUE(FeMapFow::Instance().FowModel()) << "no fog in the next match";
    }
    EXPECT_NE(first.find(" 6 actors"), std::string::npos) << "those of the town, but " << first;
    EXPECT_EQ(Errors(), "");
}

TEST_F(WholeMatch, GoesOnAfterRecordsWithWildValues)
{
    ASSERT_TRUE(Begin({.isAutomatic = true})) << Errors();
    SkipSeconds(45);
    host::EngineLog::SetStackTrace(host::LogType::Error, host::StackTraceMode::None); // they take long
    host::EngineLog::SetStackTrace(host::LogType::Exception, host::StackTraceMode::None);

    // Messages with every field in them, of which a few bytes are at their extremes or name a living unit.
    auto messages = sample::Messages();
    std::erase_if(messages, [](const auto& message) { return message.first == SPRCT_GLOBALDATA; });
    messages.emplace_back(SPRCT_GLOBALDATA, ByteWriter().U32(BGDCF_PLAYERDATA).U8(1).Add(sample::Player(3)));
    for (int hero = 1; hero <= 3; ++hero) {
        messages.emplace_back(SPRCT_UNITSHOWDATA, ByteWriter().U8(1).Add(sample::Unit(hero)));
        messages.emplace_back(SPRCT_HERODATA, ByteWriter().U8(1).Add(sample::Hero(hero - 1)));
    }
    std::minstd_rand random(1);
    for (int round = 0; round < 150; ++round) {
        for (const auto& [kind, message] : messages) {
            std::vector<uint8_t> bytes = message.Bytes();
            constexpr uint8_t kWild[] = {0, 0, 1, 2, 6, 20, 60, 127, 128, 254, 255, 255};
            for (int changes = round % 8; changes > 0 && bytes.size() > 1; --changes)
                bytes[1 + random() % (bytes.size() - 1)] = kWild[random() % std::size(kWild)];
            guarded("a wild record", [&] { GeMain::Instance().OnRecvGameShowData(kind, bytes); });
        }
        RunFrames(1);
    }

    const int time = GeMain::Instance().GetGameTime();
    RunFrames(30);
    EXPECT_GT(GeMain::Instance().GetGameTime(), time);
    EXPECT_TRUE(Surrender());
    EXPECT_TRUE(GeUnitMgr::Instance().AllUnits().empty());
    EXPECT_TRUE(GeEffectMgr::Instance().GetAllEffect().empty());
}

} // namespace
} // namespace zolt
