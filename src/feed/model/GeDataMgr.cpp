#include "feed/model/GeDataMgr.h"

#include "base/math/Numbers.h"
#include "feed/MatchScene.h"
#include "feed/link/NetMgr.h"
#include "script/CallLuaFunctions.h"

#include <ClientDLL.h>

namespace zolt {

GeDataMgr::GeDataMgr() = default;
GeDataMgr::~GeDataMgr() = default;

void GeDataMgr::Initialize()
{
    Global.Initialize();
    Town.Initialize();
    Race.Initialize();
}

SeUserDataOperate GeDataMgr::GetUserData(int key) const
{
    SeUserDataOperate data{};
    switch (key) {
    case UDK_SINGLEGAME:
        data.iValue = Race.IsSingleGame();
        return data;
    case UDK_CLIENTSTATE:
        data.iValue = static_cast<int>(Global.GetClientState());
        return data;
    case UDK_LOADING:
        data.iValue = Race.IsLoading();
        return data;
    case UDK_WATCHING:
        data.bValue = Race.IsWatching();
        return data;
    case UDK_SELF_CAMP:
        data.iValue = Race.GetSelfCamp();
        return data;
    case UDK_SELF_DISPLAYX:
        if (const MatchUnit* unit = Race.GetSelfUnit()) data.fValue = unit->GetDisplayX();
        return data;
    case UDK_SELF_DISPLAYY:
        if (const MatchUnit* unit = Race.GetSelfUnit()) data.fValue = unit->GetDisplayY();
        return data;
    case UDK_PLAYID:
        data.ilValue = Global.GetPlayerID();
        return data;
    case UDK_PLAYINDEX:
        data.iValue = Race.GetLocalPlayerIndex();
        return data;
    case UDK_PING:
        data.iValue = Race.GetPingValue();
        return data;
    default:
        if (const SeUserDataOperate* stored = Race.GetMapUserDataDic().Find(key)) return *stored;
        return data;
    }
}

SeUserDataOperate GeDataMgr::GetUserData(int key, int unitId) const
{
    SeUserDataOperate data{};
    data.ilValue = -1;
    const MatchUnit* unit = MatchScene::Current().GetUnitByID(unitId);
    if (unit && key == UDK_UNIT_POSX) data.iValue = toInt(unit->GetX());
    if (unit && key == UDK_UNIT_POSY) data.iValue = toInt(unit->GetY());
    return data;
}

void GeDataMgr::SetUserData(int key, const SeUserDataOperate& data)
{
    switch (key) {
    case UDK_SINGLEGAME:
        return Race.SetSingleGame(data.iValue == 1);
    case UDK_CLIENTSTATE:
        return Global.SetClientState(static_cast<GE_CLIENT_STATE>(data.iValue));
    case UDK_LOADING:
        return Race.SetIsLoading(data.iValue == 1);
    case UDK_WATCHING:
        return Race.SetWatch(data.iValue == 1);
    case UDK_PLAYINDEX:
        return Race.SetLocalPlayerIndex(data.iValue);
    case UDK_PING:
        NetMgr::Instance().SetCurSockType(static_cast<int>(data.ilValue));
        return Race.SetPingValue(data.iValue);
    case UDK_TWOLINK_SWITCH_DATA:
        Race.SetMapUserDataDicValue(key, data);
        return CallLuaFunctions::SendPlayerOperateUI(data.iValue, BHWD_SWITCHLINK_Report,
                                                     static_cast<int>(data.ilValue));
    default:
        return Race.SetMapUserDataDicValue(key, data);
    }
}

void GeDataMgr::SetUserData(int key, const SeUserDataOperate& data, int seat)
{
    if (key != UDK_RACESEAT_PLAYID) return Race.SetMapUserDataDicValue(key, data);
    if (GeRaceData::CheckId(seat)) Race.SetRacePlayerDataOrgPlayerId(seat, data.ilValue);
}

void GeDataMgr::SetUserData(int key, const SeUserDataOperate& data, std::string_view bytes)
{
    if (key == UDK_RACESEAT_PLAYNAME) Race.SetPlayerName(data.iValue, bytes);
}

} // namespace zolt
