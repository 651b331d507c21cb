#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/events/Subscriptions.h"
#include "core/settings/QualityControllerMgr.h"
#include "host/draw/Camera.h"
#include "match/MatchServices.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/dispatch/HeroShowDpsManage.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/dispatch/ShowDispatch.h"
#include "match/dispatch/TeamSignal.h"
#include "match/map/GeMapItemMgr.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/SkillTable.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using Lines = std::vector<std::string>;

/// A match whose scene tells a list in place of the windows.
class DispatchTest : public testing::Test
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(match.Begin()) << match.Errors();
        MatchServices& above = MatchServices::Instance();
        above.windows.showMessage = [this](const BeShareUIWindowData& message) {
            if (message.bRemove) throw Error("a window fails");
            Tell("window {0} {1}", message.eWindowType, message.iID);
        };
        above.addPop = [this](GeUnit&, GeUnit&, int type, int, std::string_view text, int share) {
            Tell("pop {0} {1} {2}", type, text, share);
        };
        above.signals.addSignal = [this](const EventPararmsSignalMessage& signal) {
            Tell("signal {0} of {1}", static_cast<int>(signal.SignalMessageType), signal.HeroId);
        };
        above.minimap.markUnit = [this](int unit, std::string_view, float) { Tell("mark {0}", unit); };
        above.minimap.markPoint = [this](Vector2 point, std::string_view, float) {
            Tell("mark {0} {1}", point.x, point.y);
        };
        above.feed.addHeroText = [this](int hero, std::string_view text) {
            Tell("{0} says {1}", hero, text);
        };
        above.feed.addCoolDown = [this](std::string_view player, std::string_view, std::string_view skill,
                                        float seconds, bool) {
            Tell("{0} waits {1} for {2}", player, seconds, skill.empty() ? "nothing" : "a skill");
        };
    }

    template<class... Args>
    void Tell(std::string_view format, const Args&... args)
    {
        told.push_back(Format(format, args...));
    }
    Lines Told() { return std::exchange(told, {}); }

    Lines told;
    RunningMatch match;
    Subscriptions listeners;
};

template<class Values, class T>
void SetSlot(Values& values, int slot, T value)
{
    values.Resize(1);
    *values.begin() = {slot, value};
}

TEST_F(DispatchTest, WindowMessagesThatNeedTheUnitsWaitAtTheStart)
{
    WindowMessages& windows = GeMain::Instance().Dispatch().Windows();
    match.RunFrames(3);
    Told();
    windows.StartCaching();
    const BeShareUIWindowData messages[] = {
        {.eWindowType = 45, .iID = 1},
        {.eWindowType = 30, .iID = 2},
        {.eWindowType = 31, .bRemove = true},
        {.eWindowType = 30, .iID = 3},
        {.eWindowType = 45, .iID = 4},
        {.eWindowType = 67, .iID = 5},
        {.eWindowType = BWT_RACEPLAYER_SUSPEND, .iID = 0, .kDebugStr = "Suspender_Success"},
        {.eWindowType = BWT_RACEPLAYER_SUSPEND, .iID = 6, .kDebugStr = "Suspender_Success"}};
    for (const BeShareUIWindowData& message : messages)
        windows.Receive(message);
    EXPECT_EQ(Told(), (Lines{"window 67 5", "window 36 0"}));

    match.RunFrames(3);
    EXPECT_EQ(Told(), (Lines{"window 45 4", "window 30 2", "window 30 3", "window 36 6"}));
    EXPECT_NE(match.Errors().find("a window fails"), std::string::npos);
}

TEST_F(DispatchTest, AHeroRecordFillsItsSeat)
{
    GeRaceData& race = match.Race();
    const int skill = race.GetSkillIDAt(0, 1);
    BeShareHeroData hero{.iChangeFlag = BSDCF_SKILLLEVEL | BSDCF_SELFID | BSDCF_ARMOR | BSDCF_CAMERALOCK,
                         .iChangeFlag1 = BSDCF1_UPDATE_ITEM | BSDCF1_CARDGET,
                         .iSeat = 1,
                         .iUnitID = 77,
                         .bCameraLock = true,
                         .fArmor = 12};
    SetSlot(hero.iSkillLevel, 0, 2);
    SetSlot(hero.akUpdateItem, 3,
            SePureUnitItemInfo{.iChangeFlag = SPUICF_USECOUNT, .iPileCount = 9, .iUseCount = 4});
    LogicUpdateHeroInfo(hero);
    EXPECT_EQ(race.GetSkillManaSpend(0, 1), GetSkillTable(skill)->fManaSpend[1]);
    EXPECT_EQ(race.GetPlayerArmor(1), 12);
    EXPECT_EQ(race.GetItemInfo(1, 3).iUseCount, 4);
    EXPECT_EQ(race.GetItemInfo(1, 3).iPileCount, 0);
    EXPECT_TRUE(GeRaceCamera::Instance().HasCommand(CameraPriority::Hold));
    EXPECT_EQ(race.GetLocalPlayerLogicID(), match.Hero().GetID()) << "only the local seat's record says that";
    EXPECT_EQ(Told(), Lines());

    // No skill is a skill only in the slots that swap.
    hero = {.iChangeFlag = BSDCF_SKILLTYPEID, .iSeat = 1};
    race.SetSkillIDAt(1, skill, 12);
    for (const int slot : {0, 12}) {
        SetSlot(hero.iSkillTypeID, slot, 0);
        LogicUpdateHeroInfo(hero);
    }
    EXPECT_EQ(race.GetSkillIDAt(0, 1), skill);
    EXPECT_EQ(race.GetSkillIDAt(12, 1), 0);

    // What its unit's records said
    EXPECT_EQ(race.GetPlayerMaxHp(6), match.Hero(6).GetMaxHp());
    EXPECT_EQ(race.fMaxHp, match.Hero().GetMaxHp());
}

TEST_F(DispatchTest, OnlyTheLocalSeatsStatisticsEndTheMatchAndWhatFollowsThemIsDropped)
{
    listeners.Add(events::AddKillEffectSeat,
                  [this](int seat, int combo) { Tell("combo {0} {1}", seat, combo); });
    BeGloabalData global;
    global.iChangeFlag = BGDCF_PLAYERDATA | BGDCF_STATISTIC;
    global.akPlayerRaceData.Add(
        {.iChangeFlag = BRPDCF_COMBOKILL | BRPDCF_DLDGOLD, .iSeat = 1, .iComboKill = 6, .iDLDGold = 321});
    global.akPlayerRaceData.Add({.iChangeFlag = BRPDCF_COMBOKILL, .iSeat = 2, .iComboKill = 5});
    global.akPlayerRaceData.Add(
        {.iChangeFlag = BRPDCF_COMBOKILL | BRPDCF_CONTINUEKILL3, .iSeat = 3, .iComboKill = 8});
    BeSingleOverStatisticExtraData result;
    result.kSendInfo.iSeatIndex = 4;
    result.kSendInfo.iRank = 2;
    global.kSingleOverEndExtraInfo.Add(result);
    LogicUpdateGlobalInfo(global);
    EXPECT_EQ(Told(), Lines{"combo 1 6"});
    EXPECT_EQ(match.Race().GetPlayerAllGold(1), 321);
    EXPECT_EQ(GeDataMgr::Instance().Town.GetSingleOverEndInfo(4).iRank, 2);
    EXPECT_EQ(match.State(), GCS_RACE);

    // A peach forest of any type, with a result of zeros for seat 0, and then a hero for seat 3.
    ByteWriter message;
    message.U32(BGDCF_STATISTIC | BGDCF_HEROID, String2ID("MZ06")).U8(1).ShortText("").U8(1);
    const size_t zeros = [] {
        const std::vector<uint8_t> bytes(1000);
        ByteReader in(bytes);
        BeSingleOverStatisticExtraData blank;
        Read(in, blank);
        return bytes.size() - in.Left();
    }();
    match.RunScript("Page.Show = function() error('no page for this') end");
    match.Receive(SPRCT_GLOBALDATA, message.Add(std::string(zeros, '\0')).U8(1, 3).I16(44));
    match.RunFrames(1);
    EXPECT_EQ(match.State(), GCS_STATICTIC);
    EXPECT_EQ(match.Race().GetHeroIDBySeat(3), -1);
}

TEST_F(DispatchTest, NumbersHaveTheSignOfTheirKind)
{
    const int own = match.Hero().GetID(), ally = match.Hero(1).GetID(), enemy = match.Hero(5).GetID();
    const auto hit = [&](int type, int target) {
        LogicUpdateDamageInfo(
            {.eType = type, .iAttackerID = own, .iUnitID = target, .fValue = 12.9f, .iShareExp = 3});
    };
    for (const int type : {BSDT_DAMAGE, BSDT_CRITILE, BSDT_GOLDEN})
        hit(type, enemy);
    for (const int type : {BSDT_DAMAGE, BSDT_ADD_LIFE, BSDT_DENY})
        hit(type, ally);
    hit(BSDT_DAMAGE, 5000);
    EXPECT_EQ(Told(), (Lines{"pop 0 -12 3", "pop 2 12 3", "pop 3 +12 3", "pop 1 +12 0", "pop 6 -12 3"}));

    QualityControllerMgr::SetGameQuality(EGameQuality::VeryLow);
    hit(BSDT_DAMAGE, enemy);
    hit(BSDT_GOLDEN, enemy);
    EXPECT_EQ(Told(), Lines{"pop 3 +12 3"});
}

TEST_F(DispatchTest, TheDamageMeterBeginsAnewAfterAPause)
{
    listeners.Add(events::ShowHeroDamage,
                  [this](const HeroDpsData& meter) { Tell("{0}", meter.fTotalDamage); });
    auto& maps = MapInfoTableMgr::Get().GetTableDict();
    maps.Add(String2ID("MY98"), maps.At(String2ID("M003"))); // where heroes are tried
    match.Race().SetRaceMapID(String2ID("MY98"));
    GeUnit& dummy = match.Hero(5);
    dummy.Data.iUnitTypeID = String2ID("Z005");
    for (const double pause : {0, 9, 11}) {
        match.SkipSeconds(pause);
        LogicUpdateDamageInfo({.iAttackerID = match.Hero().GetID(), .iUnitID = dummy.GetID(), .fValue = 100});
    }
    std::erase_if(told, [](const std::string& line) { return line[0] > '9'; });
    EXPECT_EQ(Told(), (Lines{"100", "200", "100"}));
}

TEST_F(DispatchTest, SignalsOfTheOwnCampAreShown)
{
    listeners.Add(events::OpenShop,
                  [this](int, bool isOpen) { Tell("shop {0}", isOpen ? "opens" : "closes"); });
    const std::pair<const char*, Lines> ownSignals[] = {
        {"SendMapMessage(1001, 0, 1, 7, 0, 0)", {"signal 1 of 1", "mark 7"}},
        {"SendMapMessage(1001, 4, 1, 7, 0, 0)", {}}, // no way to show it
        {"SendMapMessage(1001, 1, 10, 1, 0, 0)", {"shop opens"}},
        {"SendMapMessage(1001, 1, 10, 2, 0, 0)", {}},
        {"Match.Send(SeRaceCmdType.SRC_PLAYER_MAP_MESSAGE, 'i4BBi2', 1001, 0, 6, 300)", {}}, // cut off
    };
    for (const auto& [script, lines] : ownSignals) {
        match.RunScript(script);
        EXPECT_EQ(Told(), lines) << script;
    }

    constexpr int kHead = 0, kFriend = 2, kEnemy = 6, kNobody = 99;
    const auto from = [](int player) { return ByteWriter().U32(kHead, player); };
    const std::pair<ByteWriter, Lines> othersSignals[] = {
        {from(kFriend).U8(2, 6).I16(300, -40), {"signal 6 of 2", "mark 300 -40"}},
        {from(kFriend).U8(3, 8).U32(String2ID("Q001")), {"2 says 进攻！", "mark 2"}},
        {from(kFriend).U8(3, 9).I16(3, 12), {"梧桐 waits 12 for a skill"}},
        {from(kFriend).U8(3, 9).I16(3, 0), {}},
        {from(kEnemy).U8(0, 1).U32(7), {}},
        {from(kNobody).U8(0, 1).U32(7), {}},
    };
    for (const auto& [message, lines] : othersSignals) {
        match.Receive(SRC_PLAYER_MAP_MESSAGE, message);
        EXPECT_EQ(Told(), lines);
    }
}

TEST_F(DispatchTest, ASpectatorsRelinkEndsByItselfAfterThreeSeconds)
{
    GeMain& main = GeMain::Instance();
    int end = 0;
    MatchServices::Instance().minimap.onEndReLink = [&] { end = main.GetGameTime(); };
    match.Race().SetWatch(true);
    const int begin = main.GetGameTime();
    main.OnGameLoad(0, {}, {});
    ASSERT_TRUE(match.RunUntil([&] { return end != 0; }, 120));
    EXPECT_NEAR(end - begin, 3100, 99);
    EXPECT_EQ(match.Race().GetRaceMapID(), String2ID("M003"));
}

TEST_F(DispatchTest, AFollowerStaysWhereItsUnitWent)
{
    match.RunScript(R"(
        follower = Node.Create("Follower")
        follower:AddComponent("FollowTarget"):SetTarget(2, 3)
    )");
    const float ground = match.Hero(1).GetZ();
    match.SkipSeconds(10);
    match.RunFrames(2);
    const host::Node& follower = need(host::Scenes::FindActive("Follower"), "follower");
    const Vector3 place = follower.Position();
    EXPECT_NEAR(place.x, match.Hero(1).GetDisplayX() / 100, 0.01f);
    EXPECT_NEAR(place.y, 3 + (match.Hero(1).GetZ() - ground) / 100, 0.01f);

    GeUnitMgr::Instance().DeleteUnit(match.Hero(1));
    match.SkipSeconds(30); // its view is another unit's by now
    EXPECT_EQ(follower.Position(), place);
}

TEST_F(DispatchTest, TheCameraHangsOnAnActorOnceThatHasItsModel)
{
    const OwnedActor actor(FeActorManager::AddActor("Monster/Z005", {}));
    ASSERT_FALSE(FeActorManager::GetActor(actor));
    const host::Node& camera = host::Camera::Main()->Owner();
    FeGamera::Instance().AttachToActor(actor);
    ASSERT_TRUE(match.RunUntil([&] { return FeActorManager::GetActor(actor); }));
    EXPECT_EQ(camera.Parent(), FeActorManager::GetActor(actor));
    FeGamera::Instance().DetachFromActor();
    EXPECT_FALSE(camera.Parent());
}

TEST_F(DispatchTest, TheHeroFindsTheItemsAroundItThatAreItsToTake)
{
    GeMapItemMgr& items = GeMapItemMgr::Instance();
    ItemTable cheap = *ItemTableMgr::Get().GetTable(String2ID("I501"));
    cheap.uiItemProperty = 0;
    cheap.iBuyGold = 100;
    ItemTable dear = cheap, shared = cheap, automatic = cheap;
    dear.iBuyGold = 300;
    shared.uiItemProperty = ITEM_ITEMPROPERTY_SHAREUSE;
    automatic.uiItemProperty = ITEM_ITEMPROPERTY_AUTOPICK;
    int id = 0;
    const auto lay = [&](const ItemTable& row, float away, int owner = -1, int camp = -1) {
        items.AddMapItem({.iLogicID = ++id,
                          .fPosX = match.Hero().GetX() + away,
                          .fPosY = match.Hero().GetY(),
                          .iOwnPlayer = owner,
                          .iShowGroup = camp,
                          .kItemTable = &row});
    };
    lay(dear, 0);
    lay(cheap, 200);
    lay(dear, 10, 0);
    lay(shared, 10, 3);
    lay(cheap, 201);
    lay(cheap, 10, 3);
    lay(cheap, 10, -1, SRPC_CAMPB);
    lay(automatic, 10);
    lay(dear, 10);
    items.DelMapItem(id);

    std::vector<int> found;
    for (const auto& [item, row] : items.GetMapPickItemsAround(200, true))
        found.push_back(item);
    EXPECT_EQ(found, (std::vector{1, 3, 2, 4}));
    match.RunScript("assert(GeMapItemMgr.Instance:GetMapPickItemsAround(5, false)[1].iBuyGold == 300)");
    items.ClearData();
}

TEST_F(DispatchTest, ScriptsReachTheMatchAndItsCamera)
{
    match.SkipSeconds(2);
    match.RunScript(R"(
        local main, camera = GeMain.Instance, QEngine.FeGamera.GetInstance()
        assert(main:GetGameTimeSecond() == 2 and main:GetGameTimeNow().Ticks == main:GetGameTime() * 10)
        main.AttackOperateType = AttackOperateType.E_AT_ATTACK
        assert(main.ForceSendAttackOperate)

        Match.Send(SeRaceCmdType.SRC_HERO_ATTACK_POS, "i2i2B", 0, 0, 0)
        assert(main:GetAttackStartTime() == main:GetGameTime(), "nobody is in range")

        local bytes, offer = main:GetByteList(), string.pack("<i4i4s2i4s2s2i4i8i4i2s2", 7, 1, "Ash", 5, "", "", 0, 0, 0, 1, "")
        for i = 1, #offer do bytes:Add(offer:byte(i)) end
        assert(main:OnGetAuctionPage(#offer, bytes)[0].acPlayerName == "Ash")
        assert(main:GetByteList().Count == 0)
        assert(not pcall(main.OnRecvGameShowData, main, 83, "", 5))
        assert(main:GetFileCreateTimeForLua("content/README.md"):match("^%d%d%d%d%-%d%d%-%d%d %d%d:%d%d:%d%d$"))

        local stream = SeNetStream()
        stream:Attach(string.pack("<Bi2i2B", 6, 30, 40, 99), 6)
        assert(main:GetEventPararmsSignalMessage(stream, 1).MapPositionY == 40 and stream:ReadByte() == 99)

        camera:SetFoucsPos(3000, 4000)
        local x, y = camera:GetFoucsPos()
        assert(x == 3000 and y == 4000)
        local isThere, _, height = camera:GetCameraParam()
        assert(isThere and height > 10 and camera:StartCameraPath("a", "b", nil, false))
        assert(GeMapMgr.Instance.iMapTypeID == Util.String2ID("M003") and RaceLoadMgr.Instance.IsPreloadFinished)
    )");
}

} // namespace
} // namespace zolt
