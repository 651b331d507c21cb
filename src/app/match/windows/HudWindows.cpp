// The frame of a match: its status, the bars and numbers over the units, the minimap.

#include "app/match/windows/MatchWindows.h"
#include "base/math/Colors.h"
#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/pops/PopMessageManager.h"
#include "hud/pops/UIItemEffectPanel.h"
#include "hud/pops/UINpcBubble.h"
#include "hud/pops/UINpcName.h"
#include "hud/pops/UINpcTalk.h"
#include "hud/status/HUDPanel.h"
#include "hud/status/UIHeroGroupDialogPanel.h"
#include "hud/status/UITuoGuanPanel.h"
#include "hud/status/UIWidgetPanel.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

void SetOnline(WindowMessage& message)
{
    RaceData().SetOnlineByHeroID(message.iUnitID, message.iSkillID);
    Raise(events::PlayerLink, message);
}

void TakeBackRespawn(WindowMessage& message)
{
    Q7Debug::LogError(
        Format("是否不可以复活 : {0}座位号：{1}", message.bRemove ? "True" : "False", message.iUnitID));
    Raise(events::CannotRelive, message.iUnitID, message.bRemove);

    auto* hub = RaceUI<UIWidgetPanel>();
    if (!message.bRemove || !hub) return;
    if (message.iUnitID == RaceData().GetLocalPlayerIndex()) return hub->HideLevelRespawnUI();
    CallLuaFunctions::OnPlayerLiveStatusChange(message.iUnitID, true, 0);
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

void MarkBoss(WindowMessage& message)
{
    GeFModAudioManager::Instance().PlaySound(GeSoundID::EST_UIMINIMAP_SIGNAL);
    UIMinimap::AddMiniMapEffect(Vector2{message.fValue1, message.fValue2}, "UI_minimap", 2);
}

void SetSurrenderTime(WindowMessage& message) { CallLuaFunctions::SetSurrenderTime(message.iRemoveTime); }

void TellSurrender(WindowMessage& message)
{
    Raise(events::AddSurrenderMessage, message.iValue1, message.iRemoveTime);
}

void OfferRespawn(WindowMessage& message)
{
    const GeRaceData& race = RaceData();
    if (!race.ShowGuanQiaRelive() || !(race.IsGuanQiaMap() || race.IsYaBiaoMap() || race.IsPeachForrestMap()))
        return;
    auto* hub = RaceUI<UIWidgetPanel>();
    if (!hub) return Q7Debug::Log("BeUiWindowType.BWT_RELIVEBARwidgetPanel==null");

    const auto offer = [&] {
        hub->ShowLevelRespawnUI(message.iUnitID, message.iRemoveTime, message.iValue1,
                                toInt(message.fValue1));
    };
    const bool isSelf = race.GetSelfUnit() && race.GetSelfUnit()->GetID() == message.iUnitID;
    const bool hasRisen = message.iResID == 1;
    const int seat = race.GetPlayerSeatByID(message.iUnitID);
    if (message.iResID < 1) {
        if (message.iID != 1) return offer();
        if (isSelf) return;
        host::EngineLog::Write(host::LogType::Log, Format("队友已死亡，且免费次数已耗尽，座位ID:{0}", seat));
    } else if (seat < 0) {
        return Q7Debug::LogErrorFormat("被复活的玩家单位不存在！！！,单位ID:{0}", message.iUnitID);
    } else if (isSelf) {
        return hasRisen ? hub->HideLevelRespawnUI() : offer();
    }
    CallLuaFunctions::OnPlayerLiveStatusChange(seat, hasRisen, message.iValue1);
}

void ShowInteraction(UIWidgetPanel& hub, WindowMessage& message)
{
    hub.UnitInterface().RecvShareData(message);
}

void PopText(const WindowMessage& message, std::string_view style, std::string_view node)
{
    const GeUnit* unit = FindUnit(message.iUnitID);
    if (!unit || unit->Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) == kHiddenFromCamp) return;

    const std::string text = message.ullResID != 0 ? GetText(message.ullResID)
                             : message.iResID > 0  ? GetClientTableText(message.iResID)
                                                   : message.kDebugStr;
    const Vector3 place = unit->Body.GetAttachPosition(node) + Vector3{0, message.fHeight / 100, 0};
    PopMessageManager::Instance().ShowCustomMessage(
        style, FormatColorStr(message.fValue2, text), message.fValue1, place,
        static_cast<BeFontEffectSize>(toInt(message.fValue3)), message.iUnitID);
}

void PopAtChest(WindowMessage& message)
{
    PopText(message, PopMessageManager::HUDCustomMessage_Text, "Chest_Ref");
}
void PopOverHead(WindowMessage& message)
{
    PopText(message, PopMessageManager::HUDHpMessage_Static, "OverHead_Ref");
}

void ShowBubble(UINpcBubble& bubbles, WindowMessage& message)
{
    bubbles.ShowBubble(message.iUnitID, static_cast<float>(message.iRemoveTime) / 1000, message.kDebugStr,
                       static_cast<uint32_t>(message.iResID));
}

void Talk(UINpcTalk& talk, WindowMessage& message)
{
    talk.AddOneTalk(message.iUnitID, Remaining(message) / 1000, ResolveText(message, message.iResID));
}

} // namespace

void AddHudWindows(MatchWindows& windows)
{
    windows.Add<HUDPanel>();
    windows.Add<UIWidgetPanel>();
    windows.Add<UITuoGuanPanel>();
    windows.Add<UIHeroGroupDialogPanel>();
    windows.Add<UIMinimap>();
    windows.Add<UINpcBubble>();
    windows.Add<UINpcName>();
    windows.Add<UINpcTalk>();
    windows.Add<UIItemEffectPanel>();

    windows.Route(BWT_ONLINE_STATU, SetOnline);
    windows.Route(BWT_UNITCANNRELIVE, TakeBackRespawn);
    windows.Route(BWT_RACEPLAYER_SUSPEND, events::OnPlayerSuspend);
    windows.Route(BWT_SURRENDER_CD, SetSurrenderTime);
    windows.Route(BWT_RACESTARTCOUNTDOWN, CountDownToStart);
    windows.Route(BWT_RACECOUNTDOWN, events::UI_MapMechinismInfo_Update);
    windows.Route(BWT_SURRENDER_MESSAGE, TellSurrender);

    windows.Route(BWT_MAP_LINECAST, CastMapLine);
    windows.Route(BWT_BOSS_MESSAGE, MarkBoss);
    for (const BeUiWindowType cast : {BWT_SPELL_CAST, BWT_TPBAR, BWT_SPELL_EFFECT})
        windows.Route<HUDPanel>(cast, &HUDPanel::ProcessSkillBar);
    windows.Route(BWT_RELIVEBAR, OfferRespawn);
    windows.Route<UIWidgetPanel>(BWT_INTERACTIVE_UNIT, ShowInteraction);
    windows.Route(BWT_MEISHUZI, PopAtChest);
    windows.Route(BWT_XIAWANGSHANG, PopAtChest);
    windows.Route(BWT_BUDONG, PopOverHead);
    windows.Route<UINpcBubble>(BWT_NPCMSG, ShowBubble);
    windows.Route<UINpcTalk>(BWT_TALKUI, Talk);
}

} // namespace zolt
