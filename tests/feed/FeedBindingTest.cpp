#include "feed/FeedBinding.h"

#include "feed/model/GeDataMgr.h"
#include "script/CallLuaFunctions.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(FeedScripts, ScriptsReachTheDataModelAndItsRecords)
{
    LuaMachine lua;
    BindFeed(lua);
    lua.Run(R"(
        local data = GeDataMgr.Instance
        data.Race:SetPlayerCamp(3, 2)
        data.Race.fMaxHp = 1234.5
        data.Race:GetRacePlayerData(3).kName = "Li"
        data.Global.strZQAccountID = "77"
        data:SetUserData(CSharpUserDataKey.UDK_RECONNETFROM, SeUserDataOperate())
        data:SetUserData(CSharpUserDataKey.UDK_RACESEAT_PLAYNAME, SeUserDataOperate(), "Bo")

        data.Global.IsNearbyTargetAttributesSettingEnemy = true
        local sword = SePtlEquipItem()
        sword.dwItemTypeID = 55
        data.Town:SetPlayerEquipItem(3, {sword})
        worn, others = data.Town:GetPlayerEquipItem(3)[0], #data.Town:GetPlayerEquipItem(4)

        local result = SeCorpWarPlyEndInfo()
        result.iRank = 2
        result.aiTaskIDs[1] = 9
        local copy = SeCorpWarPlyEndInfo()
        result:DeepCopy(copy)
        result:Clear()
        assert(result.iRank == 0 and result.iPrize == -1)
        data.Town:SetSingleOverEndInfo(copy, 3)
        assert(SeZhanchangSendInfo().iTaskIDNums == 0)
        local item = SePureUnitItemInfo()
        item.iTypeID, item.iOwnerPlay = 5, 3
        item:Clear()
        assert(item.iTypeID == 0 and item.iOwnerPlay == -1)

        local stream = SeNetStream()
        stream:InitData()
        stream:WriteShort(-2)
        stream:WriteString("ab")
        bytes = stream:GetData()
        stream:Attach(bytes, 3)
        number, isAtEnd = stream:ReadShort(), stream:IsEnd(2)

        found, seat = data.Race:TryGetSeatByPlayerId(12345)
        hp = data.Race:GetSelfMaxHP()
        command = SeRaceCmdType.SRC_UNIT_SPELL
        state = GE_CLIENT_STATE.GCS_RACE
    )");
    GeDataMgr& data = GeDataMgr::Instance();
    EXPECT_EQ(data.Race.GetPlayerCamp(3), 2);
    EXPECT_EQ(data.Race.GetPlayerName(3), "Li");
    EXPECT_EQ(data.Race.GetPlayerName(0), "Bo");
    EXPECT_EQ(data.Global.GetZQAccountID(), "77");
    EXPECT_TRUE(data.Global.IsNearbyTargetAttributesSettingEnemy);
    EXPECT_EQ(lua.Get<int>("worn"), 55);
    EXPECT_EQ(lua.Get<int>("others"), 0) << "nothing was told";
    EXPECT_EQ(data.Town.GetSingleOverEndInfo(3).iRank, 2);
    EXPECT_EQ(data.Town.GetSingleOverEndInfo(3).aiTaskIDs[1], 9u);
    EXPECT_EQ(lua.Get<std::string>("bytes"), std::string("\xFE\xFF\x02\0ab", 6));
    EXPECT_EQ(lua.Get<int>("number"), -2);
    EXPECT_TRUE(lua.Get<bool>("isAtEnd"));
    EXPECT_FALSE(lua.Get<bool>("found"));
    EXPECT_EQ(lua.Get<int>("seat"), -1);
    EXPECT_EQ(lua.Get<int>("hp"), 1234);
    EXPECT_EQ(lua.Get<int>("command"), 33);
    EXPECT_EQ(lua.Get<int>("state"), GCS_RACE);
}

TEST(FeedScripts, ScriptsChangeRecordsThemselvesAndKeepWhatTheyGot)
{
    LuaMachine lua;
    BindFeed(lua);
    lua.Run(R"(
        local race, town = GeDataMgr.Instance.Race, GeDataMgr.Instance.Town
        local seat = race:GetRacePlayerData(2)
        race:GetSkillInfo(0, 2).m_iSkillLevel = 3
        seat.SkillInfos[1].m_iSkillLevel = 4
        assert(select(2, race:TryGetAllSkillLevelSum(2, 10)) == 17)
        race:GetRacePlayerData(race:GetLocalPlayerIndex()).m_iSkillPoint = 6
        assert(race:GetSkillPoint() == 6 and race:GetSkillPoint(2) == 0)
        seat.kDeathRecordData.aiLevel[0] = 5
        assert(seat.kDeathRecordData.aiLevel[0] == 5)

        local hit = SeHeroBeDamagedData()
        hit.iAttackerID, hit.fDamage = 7, 30
        seat.m_akHeroBeDamageData[7] = {hit}
        local dealer = race:GetDeathInfo(2)[0]
        assert(dealer.Key == 7 and dealer.Value == 30)

        local sword = SePtlEquipItem()
        sword.dwItemTypeID = 55
        town:SetPlayerEquipItem(0, {sword})
        local worn = town:GetPlayerEquipItem(0)
        town:Finialize()
        assert(worn[0] == 55)

        assert(race:CheckId(19) and race:IsRacSwapSkill(12) and #seat:GetHornList() == 0)
        assert(GeDataMgr.Instance:GetUserData(CSharpUserDataKey.UDK_WATCHING).bValue == false)
        race:SetPlayerName(2, nil)
        race:SetRaceID(nil)
        assert(race:GetPlayerPrefsKey(nil, 'key', 2) == 'key--2')

        GeDataMgr.Instance.Global:SetRaceIP(nil)
    )");
}

TEST(FeedScripts, AStreamTakesAndGivesBytesByCount)
{
    LuaMachine lua;
    BindFeed(lua);
    lua.Run(R"(
        local stream = SeNetStream()
        stream:InitData()
        assert(stream:Write('abc', 2) and stream:Write({3, 4}) and not stream:Write('abc', 0))
        assert(stream:GetData() == 'ab\3\4' and not pcall(stream.Write, stream, 'a', 2))

        assert(stream:Attach(('x'):rep(65536), 65536) and #stream:GetData() == 65536)
        local array = {}
        assert(stream:Read(array, 2) and array[2] == 120 and stream:Read(1) == 'x')

        function OnNetTownMsg(message, received) heard = message .. received:GetData() end
    )");
    CallLuaFunctions::OnNetTownMsg.function.Bind(lua);
    lua.Run("NetMgr.Instance:ProcessTownMsg(5, 'abc', 2)");
    EXPECT_EQ(lua.Get<std::string>("heard"), "5ab");
}

} // namespace
} // namespace zolt
