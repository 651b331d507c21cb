// The frame of a match: its status, the bars and numbers over the units, the minimap.

#include "app/match/windows/MatchWindows.h"
#include "engine/core/events/Raise.h"
#include "engine/core/log/Q7Debug.h"
#include "match/feed/model/GeDataMgr.h"
#include "script/LuaManage.h"

namespace zolt {

namespace {

void SetOnline(WindowMessage& message)
{
    GeDataMgr::Instance().Race.SetOnlineByHeroID(message.iUnitID, message.iSkillID);
    Raise(events::PlayerLink, message);
}

void TellCannotRelive(WindowMessage& message)
{
    Q7Debug::LogError(
        Format("是否不可以复活 : {0}座位号：{1}", message.bRemove ? "True" : "False", message.iUnitID));
    Raise(events::CannotRelive, message.iUnitID, message.bRemove);
}

void CountDownToStart(WindowMessage& message)
{
    if (Remaining(message) >= 0) Raise(events::RaceStartCountDown, Remaining(message));
}

void CastMapLine(WindowMessage& message)
{
    message.bRemove ? Raise(events::RemoveMiniMapFlyEffect, message.iResID)
                    : Raise(events::MapLineCast, message);
}

void SetSurrenderTime(WindowMessage& message) { LuaManage::Instance().SetSurrenderTime(message.iRemoveTime); }

void TellSurrender(WindowMessage& message)
{
    Raise(events::AddSurrenderMessage, message.iValue1, message.iRemoveTime);
}

} // namespace

void AddHudWindows(MatchWindows& windows)
{
    windows.Route(BWT_ONLINE_STATU, SetOnline);
    windows.Route(BWT_UNITCANNRELIVE, TellCannotRelive);
    windows.Route(BWT_RACEPLAYER_SUSPEND, events::OnPlayerSuspend);
    windows.Route(BWT_SURRENDER_CD, SetSurrenderTime);
    windows.Route(BWT_RACESTARTCOUNTDOWN, CountDownToStart);
    windows.Route(BWT_RACECOUNTDOWN, events::UI_MapMechinismInfo_Update);
    windows.Route(BWT_SURRENDER_MESSAGE, TellSurrender);

    windows.Route(BWT_MAP_LINECAST, CastMapLine);
}

} // namespace zolt
