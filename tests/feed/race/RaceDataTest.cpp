#include "base/text/Ids.h"
#include "feed/FeedServices.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/HeroLabel.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tests/feed/TestScene.h"
#include "tests/feed/ToldEvents.h"
#include "tests/support/RecordingLogger.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

#include <numbers>

namespace zolt {
namespace {

int Id(const char* text) { return static_cast<int>(String2ID(text)); }
SeUserDataOperate Value(int number, int64_t big = 0) { return {number, 0, false, big}; }

TEST(HeroLabel, NamesThePlayerIfThereIsOne)
{
    EXPECT_EQ(HeroLabel("一二三四五六七八", "Gale"), "一二三四五六(Gale)");
    EXPECT_EQ(HeroLabel("", "Gale"), "Gale");
}

class RaceData : public RunTest
{
protected:
    void SetUp() override
    {
        for (TableManagerBase* table : AllTables())
            table->ReLoad();
    }

    RaceData() { data.Initialize(); }

    TestScene scene;
    GeDataMgr& data = GeDataMgr::Instance();
    GeRaceData& race = data.Race;
};

TEST_F(RaceData, KnowsItsMap)
{
    race.SetRaceMapID(Id("M003"));
    EXPECT_TRUE(race.IsRaceMap());
    EXPECT_TRUE(race.IsTalentMap());
    EXPECT_TRUE(race.IsWushuangOrGuanMap());
    EXPECT_TRUE(race.ShowGuanQiaRelive());
    EXPECT_FALSE(race.IsPKMap());
    EXPECT_FALSE(race.IsPeachForrestMap());
    EXPECT_EQ(race.GetUnitBagCapacity(), 6);
    EXPECT_EQ(race.FormulaInfo.GetMonsterPointConfigs().size(), 10u);

    Vector2 home;
    race.SetSelfCamp(2);
    EXPECT_TRUE(race.GetSelfHomePos(home));
    EXPECT_EQ(home, (Vector2{15104, 15104}));
    EXPECT_FLOAT_EQ(scene.roll, std::numbers::pi_v<float>);
    race.SetSelfCamp(0);
    EXPECT_FALSE(race.GetSelfHomePos(home));

    race.SetRaceMapID(Id("XXXX"));
    EXPECT_EQ(race.GetRaceMapID(), Id("M003"));
    EXPECT_EQ(race.GetMapInfoRes(), nullptr);
    EXPECT_FALSE(race.Is5V5Map());
}

TEST_F(RaceData, AMatchHandsItsResultsToTheTownAndLeavesNothing)
{
    race.SetRaceMapID(Id("M003"));
    race.SetLocalPlayerIndex(7);
    race.SetRacePlayerCount(9);
    race.SetPlayerLogicID(7, 107);
    race.SetCurrentControlID(107);
    race.SetPlayerName(7, std::string("Li\0 Na", 6));
    race.SetPlayerCamp(7, 2);
    race.SetPlayerMoney(7, 500);
    race.SetDeathInfo(7, {{.iAttackerID = 1, .fDamage = 10}});
    race.SetItemTypeId(7, Id("I501"), 8);
    race.SetCampShiQi(1, 3);
    race.SetMapUserDataDicValue(4, Value(1));
    race.SetUIAngleOffset(2);
    race.SetWatch(true);
    race.Finialize();

    EXPECT_EQ(data.Town.GetPlayerName(-1), "Li Na");
    EXPECT_EQ(data.Town.GetItemTypeId(8, 7), Id("I501"));
    EXPECT_EQ(data.Town.GetRacePlayerCount(), 10);
    EXPECT_EQ(data.Town.GetLocalPlayerLogicID(), 107);
    EXPECT_EQ(data.Town.GetSelfCamp(), 2);
    EXPECT_TRUE(data.Town.GetIsWatching());

    EXPECT_EQ(race.GetRaceMapID(), -1);
    EXPECT_NE(race.GetMapInfoRes(), nullptr);
    EXPECT_EQ(race.GetHeroIDBySeat(7), -1);
    EXPECT_EQ(race.GetPlayerSeatByID(107), -1);
    EXPECT_EQ(race.GetCurrentControlID(), 0);
    EXPECT_EQ(race.GetPlayerMoney(7), 0);
    EXPECT_TRUE(race.GetDeathInfo(7).empty());
    EXPECT_EQ(race.GetCampAShiQi(), 20);
    EXPECT_TRUE(race.GetMapUserDataDic().IsEmpty());
    EXPECT_EQ(race.GetUIAngleOffset(), 2) << "a choice of the player";
}

TEST_F(RaceData, WhatOnlyTheLoadTellsOutlastsALostLink)
{
    race.SetVipLevel(7, 2);
    race.SetPlayerMoney(7, 500);
    race.ClearReconData();
    EXPECT_EQ(race.GetVipLevel(7), 2);
    EXPECT_EQ(race.GetPlayerMoney(7), 0);
}

TEST_F(RaceData, SeatNumbersReachWhomTheyShould)
{
    race.SetLocalPlayerIndex(3);
    race.SetVipLevel(3, 5);
    race.SetVipLevel(20, 6);
    EXPECT_EQ(race.GetVipLevel(-1), 5);
    EXPECT_EQ(race.GetVipLevel(20), 0);
    EXPECT_EQ(race.GetAreaID(20), -1);
    EXPECT_THROW(race.SetPlayerArmor(20, 1), OutOfRange);
    EXPECT_THROW(race.SetSkillLevelAt(0, 1, 24), std::exception);

    race.SetRacePlayerDataOrgPlayerId(4, 1000);
    race.SetRaceHalfWaryJoinPlayerId(4, 1001);
    race.SetRaceHalfWaryJoinPlayerId(5, 1002);
    EXPECT_TRUE(race.IsHalfWayJoinPlayer(4));
    EXPECT_FALSE(race.IsHalfWayJoinPlayer(5)) << "nobody sat there before";
    int seat = 9;
    EXPECT_FALSE(race.TryGetPlayerSeatByPlayerId(1000, seat));
    EXPECT_EQ(seat, 9);
    EXPECT_TRUE(race.TryGetSeatByPlayerId(1001, seat));
    EXPECT_EQ(seat, 4);
}

TEST_F(RaceData, Targets)
{
    TestUnit& self = scene.Add(1);
    TestUnit& near = scene.Add(2);
    TestUnit& far = scene.Add(3);
    near.place = {1199.9f, 0};
    far.place = {1200, 0};
    race.SetCurrentControlID(1);
    EXPECT_EQ(scene.followed, 1);
    EXPECT_EQ(race.GetSelfUnit(), &self);

    race.SetTargetUnitID(3, false, false);
    race.SetTargetUnitID(2, false, false);
    EXPECT_EQ(near.marks, 1);
    EXPECT_EQ(far.marks, 0);
    race.SetTargetUnitID(2, true, true);
    EXPECT_EQ(near.marks, 4);
    EXPECT_EQ(race.GetTargetUnitID(false), 2);
    race.SetTargetUnitID(3, true, true);
    EXPECT_EQ(near.marks + far.marks, 0) << "too far for a mark";
    EXPECT_EQ(race.GetTargetUnitID(true), 3);
    race.SetTargetUnitID(2, false, false);
    EXPECT_EQ(far.marks, 1) << "the forced target stays the target";

    // The unit is looked up each time: another one may have taken its place.
    scene.units.Remove(1);
    EXPECT_EQ(race.GetSelfUnit(), nullptr);
}

TEST_F(RaceData, ArmorAndAttackSpeed)
{
    race.SetPlayerArmor(0, 50);
    race.SetPlayerMagicArmor(0, 0.3f);
    EXPECT_FLOAT_EQ(race.GetPlayerAttackedMagicArmor(0), 0.305f);
    EXPECT_FLOAT_EQ(race.GetPlayerAttackedMagicArmor(1), -0.005f);
    race.SetRaceMapID(Id("M003"));
    EXPECT_FLOAT_EQ(race.GetPlayerAttackedPhysicArmor(0), 0.75f);
    race.SetPlayerArmor(0, -10);
    EXPECT_NEAR(race.GetPlayerAttackedPhysicArmor(0), -0.461f, 0.001f);
    race.SetAttackCd(0, 800);
    race.SetAttackSpeed(0);
    EXPECT_EQ(race.GetAttackSpeed(0), 1.25f);
    EXPECT_EQ(GeShareFunc::GetAttackArmorScale(3, 2), 2);
    EXPECT_EQ(GeShareFunc::GetAttackArmorScale(1, -1), 0);
    EXPECT_EQ(GeShareFunc::GetActionName(59), "-");
    EXPECT_EQ(GeShareFunc::GetAttachName(17), "Special01_Ref");
}

TEST_F(RaceData, ItemsBringSkillsAndSkillPoints)
{
    race.SetRaceMapID(Id("M003"));
    const int levels[] = {1, 1, 1, 2, 0};
    for (int slot = 0; slot < 5; ++slot)
        race.SetSkillLevelAt(0, levels[slot], slot);
    race.SetControlHeroLevel(0, 6);
    race.SetItemTypeId(0, Id("I101"), 2);
    EXPECT_EQ(race.GetSkillPoint(0), 1);
    EXPECT_EQ(race.GetSkillInfo(18, 0).m_iItemId, Id("I101"));
    EXPECT_GT(race.GetSkillIDAt(18, 0), 0);
    race.SetItemInfoProperty(0, ITEM_ITEMPROPERTY_EXCLUSIVEITEM, 2);
    EXPECT_EQ(race.GetSkillPoint(0), 2);

    race.SetItemTypeId(0, 0, 2);
    EXPECT_EQ(race.GetSkillIDAt(18, 0), 0);
    EXPECT_EQ(race.GetItemInfo(0, 2).iItemProperty, 0);
}

TEST_F(RaceData, FlagsOfTheHeroForbidSkills)
{
    race.SetLocalPlayerLogicID(101);
    race.SetCarryFlag(102, BUCF_ISFORBIDSKILL);
    EXPECT_TRUE(race.IsSkillUsable(0)) << "another unit";
    race.SetCarryFlag(101, BUCF_ISFORBIDSKILL_SELF);
    EXPECT_FALSE(race.IsSkillUsable(0));
    EXPECT_TRUE(race.IsSkillForbid(23, 0));
    race.SetCarryFlag(101, BUCF_ISFORBIDITEM);
    EXPECT_TRUE(race.IsSkillUsable(0));

    scene.Add(104).carryFlags = BUCF_ISFORBIDSKILL;
    race.SetPlayerLogicID(4, 104);
    race.SetPlayerLogicID(6, 106);
    race.SetLocalPlayerIndex(4);
    EXPECT_TRUE(race.IsSkillForbid(0, 4));
    race.SetLocalPlayerIndex(6);
    EXPECT_TRUE(race.IsSkillUsable(0)) << "another seat";
    EXPECT_FALSE(race.IsSkillForbid(0, 4)) << "no record for this seat would end it";

    race.SetSkillForbid(6, true, 2);
    race.SetCarryFlag(106, BUCF_ISFORBIDSKILL);
    race.SetCarryFlag(106, BUCF_DIZZY);
    EXPECT_TRUE(race.IsSkillUsable(1));
    EXPECT_FALSE(race.IsSkillUsable(2)) << "it was forbidden alone";
}

TEST_F(RaceData, TheRecapOfADeathNamesTheKillerFirst)
{
    for (const int id : {1, 2, 3})
        scene.Add(id).level = id;
    race.SetPlayerLogicID(4, 2);
    race.SetPlayerName(4, "Bo");
    std::vector<SeHeroBeDamagedData> hits = {{.iAttackerID = 1, .fDamage = 300.9f},
                                             {.iAttackerID = 9, .fDamage = 20}};
    for (uint32_t skill = 1; skill <= 7; ++skill)
        hits.push_back({.iAttackerID = 2, .fDamage = 14.9f, .iSkillID = skill});
    hits.push_back({.iAttackerID = 3, .fDamage = 50});
    race.SetDeathInfo(0, hits);

    const std::vector<std::pair<int, int>> expected = {{3, 50}, {9, 20}, {2, 98}, {1, 300}};
    EXPECT_EQ(race.GetDeathInfo(0), expected);
    const GeDeathRecordData& recap = race.GetRacePlayerData(0)->kDeathRecordData;
    EXPECT_EQ(recap.aiUnitID, (std::array{3, 2, 1})) << "9 is gone";
    EXPECT_EQ(recap.akName[1], "Bo");
    EXPECT_EQ(recap.aiSkillTypeID[5], 7) << "the last hit first";
    EXPECT_EQ(recap.aiSkillTypeID[9], 3);
    EXPECT_EQ(recap.aiDamage[10], 300);

    race.SetDeathInfo(0, {{.iAttackerID = 1, .fDamage = 5}});
    race.GetDeathInfo(0);
    EXPECT_EQ(recap.aiUnitID, (std::array{1, 0, 0})) << "nobody of the death before";
}

TEST_F(RaceData, ThePriceOfARespawn)
{
    TestUnit& dead = scene.Add(1);
    const auto price = [&](int time, int level, int millisecondsLeft) {
        scene.time = time;
        dead.level = level;
        dead.deathEnd = time + millisecondsLeft;
        return race.GetReliveHeroMoney(dead);
    };
    race.FormulaInfo.Read("14,a\n14,b\n14,0,0,0,0,0,0,0,0,1");
    EXPECT_EQ(price(0, 10, 12500), 562);

    MapInfoTable row;
    row.uiRaceMapType = MAPINFO_RACEMAPTYPE_YULE;
    auto& maps = MapInfoTableMgr::Get().GetTableDict();
    maps.Add(String2ID("YULE"), &row);
    race.SetRaceMapID(Id("YULE"));
    maps.Remove(String2ID("YULE"));
    EXPECT_EQ(price(600000, 10, 10000), 1100);
    EXPECT_EQ(price(1500000, 18, 20000), 1990);
    EXPECT_EQ(price(1500000, 40, 100000), 4000);
}

TEST_F(RaceData, LinksInUse)
{
    scene.time = 60000;
    race.AddLinkUseTime(GNET_SOCK_NULL);
    race.AddLinkUseTime(GNET_SOCK_SECOND);
    EXPECT_EQ(race.GetLinkUseTime(GNET_SOCK_FIRST), 60000);
    EXPECT_EQ(race.GetLinkUseTime(GNET_SOCK_SECOND), 60000);
    scene.time = 90000;
    race.AddLinkUseTime(GNET_SOCK_FIRST);
    EXPECT_EQ(race.GetLinkUseTime(GNET_SOCK_FIRST), 90000);
    EXPECT_TRUE(race.AddSwicthTimes(GNET_SOCK_SECOND));
    EXPECT_EQ(race.GetSwitchTimes(GNET_SOCK_SECOND), 1);
    EXPECT_EQ(race.GetSwitchTimes(GNET_SOCK_NULL), -1);
}

TEST_F(RaceData, TheMapsOwnNumbers)
{
    GeFormulaInfo formula;
    EXPECT_EQ(formula.GetLevelUpExp(1, 0), 0);
    EXPECT_EQ(formula.GetLevelUpExp(2, 0), 200);
    EXPECT_EQ(formula.GetLevelUpExp(60, 0), 127400);

    RecordingLogger logger;
    formula.Read("Experience\n32,first header\n32,second\n32,,150,x,400\n35,head\n35,head\n35,1.5,2\n"
                 "10,1,1\n10,1,1\n10,100,0,200,0\n2,a\n2,b\n2,too short\n35,9,9");
    EXPECT_EQ(formula.GetLevelUpExp(2, 0), 150);
    EXPECT_EQ(formula.GetLevelUpExp(3, 0), 500);
    EXPECT_EQ(formula.GetLevelUpExp(4, 0), 400);
    EXPECT_EQ(formula.GetCameraFixedPosX(), 1.5f);
    EXPECT_TRUE(formula.IsInRuneArea({300, 0}, 100));
    EXPECT_FALSE(formula.IsInRuneArea({300.5f, 0}, 100));
    EXPECT_EQ(logger.lines.size(), 1u);
}

TEST_F(RaceData, TheLibraryAsksAndTellsByKey)
{
    data.SetUserData(UDK_SINGLEGAME, Value(7));
    EXPECT_EQ(data.GetUserData(UDK_SINGLEGAME).iValue, 0);
    data.SetUserData(UDK_SINGLEGAME, Value(1));
    EXPECT_TRUE(data.Global.IsSingleGame());
    data.SetUserData(UDK_WATCHING, Value(1));
    EXPECT_TRUE(data.GetUserData(UDK_WATCHING).bValue);

    EXPECT_EQ(data.GetUserData(UDK_RECONNETFROM).ilValue, 0);
    data.SetUserData(UDK_RECONNETFROM, Value(7, 1ll << 40));
    EXPECT_EQ(data.GetUserData(UDK_RECONNETFROM).ilValue, 1ll << 40);

    data.SetUserData(UDK_RACESEAT_PLAYID, Value(0, 55), 19);
    data.SetUserData(UDK_RACESEAT_PLAYID, Value(0, 66), 20);
    EXPECT_EQ(race.GetPlayerIDBySeat(19), 55);
    data.SetUserData(UDK_RACESEAT_PLAYNAME, Value(2), std::string_view("李娜"));
    EXPECT_EQ(race.GetPlayerName(2), "李娜");

    scene.Add(5).place = {12.9f, -3.9f};
    EXPECT_EQ(data.GetUserData(UDK_UNIT_POSX, 5).iValue, 12);
    EXPECT_EQ(data.GetUserData(UDK_UNIT_POSY, 5).iValue, -3);
    EXPECT_EQ(data.GetUserData(UDK_UNIT_POSX, 6).ilValue, -1);
    EXPECT_EQ(data.GetUserData(UDK_SELF_DISPLAYX).fValue, 0);
    race.SetCurrentControlID(5);
    EXPECT_EQ(data.GetUserData(UDK_SELF_DISPLAYX).fValue, 12.9f);
}

TEST_F(RaceData, TellsWhatChanges)
{
    scene.Add(101);
    race.SetRaceMapID(Id("M003"));
    for (const int seat : {0, 1, 2})
        race.SetPlayerCamp(seat, seat == 2 ? 2 : 1);
    race.SetSelfCamp(1);

    struct Case
    {
        const char* expected;
        std::function<void()> change;
    };
    const Case cases[] = {
        {"SetAScore 3; UI_WatchSetAScoreEvent 3", [&] { race.SetCampAKill(3); }},
        {"", [&] { race.SetCampAKill(3); }},
        {"UI_Self_HP_Change 50; UpdateHpEvent 50 0", [&] { race.SetPlayerCurrentHp(0, 50); }},
        {"UpdateHpEvent 50 0", [&] { race.SetPlayerCurrentHp(0, 50); }},
        {"", [&] { race.SetPlayerCurrentHp(1, 50); }},
        {"SetHeroKillNum 2; UI_UpdateAssistNumEvent 0", [&] { race.SetPlayerKillNum(0, 2); }},
        {"UI_UpdateAssistNumEvent 1", [&] { race.SetPlayerKillNum(1, 2); }},
        {"UI_Skill_Panel_Skill_Id 12", [&] { race.SetSkillIDAt(0, 0, 12); }},
        {"", [&] { race.SetSkillIDAt(0, 0, 5); }},
        {"HeroBigSkillAllTimeEnter 1", [&] { race.SetSkillEnterCDTime(1, 900, 3); }},
        {"", [&] { race.SetSkillEnterCDTime(2, 900, 3); }},
        {"OnSetItemTypeId 0 1228222513 7", [&] { race.SetItemTypeId(0, Id("I501"), 7); }},
        {"OnSetItemTypeId 0 1228222513 2; UI_Update_Item_Add_Del 0 2 yes; UI_Skill_Panel_Skill_Point",
         [&] { race.SetItemTypeId(-1, Id("I501"), 2); }},
        {"OnSetItemTypeId 0 1227960369 2; UI_Update_Item_Add_Del 0 2; UI_Update_Item_Add_Del 0 2 yes; "
         "UI_Skill_Panel_Skill_Point",
         [&] { race.SetItemTypeId(0, Id("I101"), 2); }},
        {"SetRaceUnitID 101; OpenUIRecommendPanel; SelfHeroRelive; UI_UpdateUnitInfoEvent 0",
         [&] { race.SetCurrentControlID(101); }},
        {"SetRaceUnitID 102", [&] { race.SetCurrentControlID(102); }},
        {"OnChangeName 101 一二三四五六(unit 101)",
         [&] {
             race.SetPlayerLogicID(0, 101);
             race.SetPlayerName(0, "一二三四五六七八");
         }},
        {"SetClientState 0 5", [&] { data.Global.SetClientState(GCS_RACE); }},
        {"", [&] { data.Global.SetAttackOperateType(1); }},
        {"SetAttackOperateType 2", [&] { data.Global.SetAttackOperateType(2); }},
    };
    using namespace events;
    ToldEvents told(SetAScore, UI_WatchSetAScoreEvent, UI_Self_HP_Change, UpdateHpEvent, SetHeroKillNum,
                    UI_UpdateAssistNumEvent, UI_Skill_Panel_Skill_Id, HeroBigSkillAllTimeEnter,
                    OnSetItemTypeId, UI_Update_Item_Add_Del, UI_Skill_Panel_Skill_Point, SetRaceUnitID,
                    OpenUIRecommendPanel, SelfHeroRelive, UI_UpdateUnitInfoEvent, OnChangeName,
                    SetClientState, SetAttackOperateType);
    for (const Case& c : cases) {
        c.change();
        EXPECT_EQ(told.Take(), c.expected);
    }
}

TEST_F(RaceData, SeatsByPlayer)
{
    data.Global.SetISeatWithPlayerID(7, 3, false);
    data.Global.SetISeatWithPlayerID(7, 5, false);
    EXPECT_EQ(data.Global.GetISeatByPlayerID(7), 3);
    data.Global.SetISeatWithPlayerID(7, 5, true);
    EXPECT_EQ(data.Global.GetISeatByPlayerID(7), 5);
    EXPECT_EQ(data.Global.GetISeatByPlayerID(8), -1);
}

} // namespace
} // namespace zolt
