#include "tests/feed/PlayedMatch.h"

#include "feed/FeedBinding.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/records/LoadSeats.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tables/NamedTables.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

constexpr const char* kScripts = R"(
    heard = ""
    function OnRaceNetConnected(route) heard = heard .. "connected " .. route end
    function OnRaceNetDisConnected(route)
        heard = heard .. " lost " .. route
        NetMgr.Instance:Connect(E_NETTYPE.NET_RACESERVER, "Race", 1, true)
    end
    function GetRaceContinueState() return false end
    function RaceSockMgr_SetPingValue(ping) end

    -- What the scripts send when the match is loaded.
    function ReportLoaded()
        local stream = SeNetStream()
        stream:InitData()
        stream:WriteDword(SeRaceCmdType.SRC_LOAD << 25)
        stream:WriteByte(100)
        return NetMgr.Instance:SendDataFromLua(E_NETTYPE.NET_RACESERVER, 3633, stream, 0)
    end
)";

GeRaceData& Race() { return GeDataMgr::Instance().Race; }
GeGlobalData& Global() { return GeDataMgr::Instance().Global; }

} // namespace

PlayedMatch::PlayedMatch()
{
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    BindFeed(lua);
    lua.Run(kScripts);
    CallLuaFunctions::Init();
    GeDataMgr::Instance().Initialize();
    DllInterfaceMgr::Init();
    RunFrames(1); // a library that was never told the time goes by the machine's clock
    GeDataMgr::Instance().SetUserData(UDK_FRAME_TIME, {});
}

PlayedMatch::~PlayedMatch() { DllInterfaceMgr::UnInit(); }

void PlayedMatch::Load(int seed)
{
    NetMgr::Instance().ConnectToRS("Race", seed, true, GNET_SOCK_FIRST);
    DllInterfaceMgr::Update(0);
}

void PlayedMatch::Start()
{
    LuaManage::Instance().CallLuaAction("ReportLoaded");
    DllInterfaceMgr::Update(0);
}

void PlayedMatch::RunFrames(int count)
{
    GeDataMgr::Instance().SetUserData(UDK_FRAME_TIME, {0, 1e9f, 0, 0});
    DllInterfaceMgr::GeServerModle_SetMaxFrameCountForUpdate(count);
    DllInterfaceMgr::Update(0);
    if (IsRunning()) GeDataMgr::Instance().SetUserData(UDK_FRAME_TIME, {}); // the end forgets it
}

bool PlayedMatch::IsRunning() const { return Global().GetClientState() == GCS_RACE; }

void PlayedMatch::RunToTheEnd()
{
    constexpr int kLongest = 40 * 60 * 30, kStep = 300;
    for (int run = 0; run < kLongest && IsRunning(); run += kStep)
        RunFrames(kStep);
}

void PlayedMatch::OnGameLoad(int map, std::span<const uint8_t> digest, std::span<const uint8_t> seats)
{
    GeRaceData& race = Race();
    race.SetRaceID(digest);
    for (const SeLoadSeat& seat : ReadLoadSeats(seats)) {
        race.SetRacePlayerCount(seat.iSeatIndex);
        race.SetRacePlayerHeroTypeID(seat.iSeatIndex, seat.dwHeroTypeID);
        race.SetPlayerCamp(seat.iSeatIndex, seat.eCamp);
        if (seat.iSeatIndex == race.GetLocalPlayerIndex()) race.SetSelfCamp(seat.eCamp);
    }
    race.SetRaceMapID(map);
    const std::string ground(need(race.GetMapInfoRes(), "row of the map").kMapInfoPath);
    DllInterfaceMgr::SetGeMapData_CurMap(ground.c_str());
    DllInterfaceMgr::SetGeMapData_NoWarFog(race.IsNoFogMap());
    DllInterfaceMgr::GeVisionMgr_Initialize(ground.c_str());
    Global().SetClientState(GCS_LOAD);
}

void PlayedMatch::OnGameStart(int) { Global().SetClientState(GCS_RACE); }

void PlayedMatch::OnRecvGameShowData(int kind, std::span<const uint8_t> message)
{
    showDataBytes += message.size();
    time = Race().GetFrameCount() * 33;
    if (onMessage) onMessage(kind, message);
    m_reader.Read(kind, message, *this);
}

void PlayedMatch::OnUnit(const BeShareUnitData& record)
{
    if (!GetUnitByID(record.iUnitLogicID)) Add(record.iUnitLogicID);
    TestUnit& unit = *units[record.iUnitLogicID];
    if (record.iChangeFlag & BSUDCF_TYPEID) unit.type = record.iUnitTypeID;
    if (record.iChangeFlag & BSUDCF_POSX) unit.place = {record.fPosX, record.fPosY};
    if (record.iChangeFlag & BSUDCF_TARGET_FACE) unit.face = record.fTarFace;
    if (record.iChangeFlag & BSUDCF_UNITLEVEL) unit.level = record.iUnitLevel;
    if (record.iChangeFlag & BSUDCF_FLAG) unit.isDead = record.iFlag & BUF_DEAD;
    if (record.iChangeFlag1 & BSUDCF_CAMP) unit.camp = record.iCamp;

    int seat = 0;
    if (!Race().TryGetUnitSeat(record.iUnitLogicID, seat)) return;
    if (record.iChangeFlag & BSUDCF_UNITLEVEL) Race().SetControlHeroLevel(seat, unit.level);
    if (record.iChangeFlag & BSUDCF_MAXHP) Race().SetPlayerMaxHp(seat, static_cast<int>(record.fMaxHp));
    if (record.iChangeFlag & BSUDCF_CURHP) Race().SetPlayerCurrentHp(seat, static_cast<int>(record.fCurHp));
}

void PlayedMatch::OnHero(const BeShareHeroData& record)
{
    const int seat = record.iSeat;
    const bool isLocal = seat == Race().GetLocalPlayerIndex();
    if (isLocal && record.iChangeFlag & BSDCF_SELFID) Race().SetLocalPlayerLogicID(record.iUnitID);
    if (isLocal && record.iChangeFlag & BSDCF_CONTROLUNITID)
        Race().SetCurrentControlID(record.iControlHeroID);
    for (const auto& [slot, skill] : record.iSkillTypeID)
        Race().SetSkillIDAt(seat, skill, slot);
    for (const auto& [slot, level] : record.iSkillLevel)
        Race().SetSkillLevelAt(seat, level, slot);
    for (const auto& [slot, item] : record.aiItemTypeID)
        Race().SetItemTypeId(seat, item, slot);
    if (record.iChangeFlag & BSDCF_MONEY) {
        Race().SetPlayerMoney(seat, record.iSelfMoney);
        Race().SetPlayerAllMoney(seat, record.iAllMoney);
    }
}

void PlayedMatch::OnGlobal(const BeGloabalData& global)
{
    if (global.iChangeFlag & BGDCF_CAMPAKILL) Race().SetCampAKill(global.aiCampKill[0]);
    if (global.iChangeFlag & BGDCF_CAMPBKILL) Race().SetCampBKill(global.aiCampKill[1]);
    for (const BeHeroIDStruct& hero : global.kHeroID)
        Race().SetPlayerLogicID(hero.iSeat, hero.iHeroID);
    for (const BeRacePlayerData& player : global.akPlayerRaceData) {
        if (player.iChangeFlag & BRPDCF_KILL) Race().SetPlayerKillNum(player.iSeat, player.iKill);
        if (player.iChangeFlag & BRPDCF_DEATH) Race().SetPlayerDeathNum(player.iSeat, player.iDeath);
    }
    if (global.iChangeFlag & BGDCF_STATISTIC) EndMatch(global);
}

void PlayedMatch::OnReLinkBegin()
{
    Race().ClearReconData();
    units.Clear();
}

/// From inside the library's own call, as the client does it.
void PlayedMatch::EndMatch(const BeGloabalData& global)
{
    GeTownData& town = GeDataMgr::Instance().Town;
    town.Finialize();
    DllInterfaceMgr::GeServerModle_GameStatistic();
    for (const BeRaceStatisticExtraData& seat : global.kRaceEndExtraInfo) {
        town.SetRaceEndInfo(seat.kSendInfo, seat.kSendInfo.iSeatIndex);
        town.SetRaceEndExtraInfo(seat, seat.kSendInfo.iSeatIndex);
    }
    Leave();
}

void PlayedMatch::Leave()
{
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    NetMgr::Instance().StopQuickReconRace();
    Global().SetClientState(GCS_STATICTIC);
    for (const auto& [id, unit] : units)
        DllInterfaceMgr::GeVisionMgr_ReleaseUnitVision(id, unit->camp, unit->vision);
    units.Clear();
    DllInterfaceMgr::FinilizeRace();
    Race().Finialize();
    DllInterfaceMgr::GeVisionMgr_Finalize();
}

} // namespace zolt
