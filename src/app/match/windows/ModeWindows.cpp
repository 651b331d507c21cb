// The windows of the other modes: stages, bosses, duels, brawls, the peach forest, guides and spectators.

#include "app/match/windows/MatchWindows.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "hud/pops/PopMessageManager.h"
#include "match/registry/MatchUnits.h"
#include "panels/modes/ScriptedWindows.h"
#include "panels/modes/UIBigFightingScorePanel.h"
#include "panels/modes/UISelectRelivePoint.h"
#include "panels/modes/UIShiQiPanel.h"
#include "panels/modes/UITaoLinRecord.h"
#include "panels/modes/UITaoLinTips.h"
#include "panels/modes/UITaoLinWatch.h"
#include "panels/modes/UIZhuJiuPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/MissionInfoTable.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

void PopMissionPoints(const WindowMessage& message)
{
    constexpr int kFulfilled = 5;
    constexpr float kMilliseconds = 2000;
    const MissionInfoTable* mission =
        MissionInfoTableMgr::Get().GetTable(static_cast<uint32_t>(message.iSkillID));
    const GeUnit* self = ControlledUnit();
    if (!mission || !self || message.iUnitID != kFulfilled || mission->iMissionPoint <= 0) return;
    PopMessageManager::Instance().ShowCustomMessage(
        PopMessageManager::HUDCustomMessage_Text, FormatText("LCI12", mission->iMissionPoint), kMilliseconds,
        self->Body.GetAttachPosition("Chest_Ref"), BFES_SMALL, self->GetID());
}

void UpdateMission(WindowMessage& message)
{
    PopMissionPoints(message);
    const auto id = static_cast<uint32_t>(message.iSkillID);
    BeQuestInfo quest;
    quest.iStatus = static_cast<BeQuestStatus>(message.iUnitID);
    quest.iNPC = message.iID;
    quest.iNum = message.iResID;
    quest.iTime = static_cast<float>(message.iRemoveTime);
    quest.iPauseTime = message.fValue1;
    if (const MissionInfoTable* mission = MissionInfoTableMgr::Get().GetTable(id)) {
        quest.iType = mission->uiType;
        quest.uiProperty = mission->uiMissionProperty;
        quest.iNeedNum = mission->iNeedNum;
        quest.iMissionPoint = mission->iMissionPoint;
        quest.kMissionName = quest.kTipDesc = TryGetText(mission->iNameKey).value_or("");
    } else {
        Q7Debug::LogErrorFormat("Cannot get text in missonInfo table,this is no id:{0}", ID2String(id));
        quest.iNeedNum = 9999;
    }
    GeDataMgr::Instance().Town.UpdateGuanQiaGuanQiaInfo(id, quest);
    Raise(events::UI_RaceMissinInfo_Update, message);
}

void ShowStageTitle(WindowMessage& message)
{
    if (message.fValue1 == 0) return Raise(events::GuanQiaShowNoticTitle, false, "");
    Raise(events::GuanQiaShowNoticTitle, true, ResolveText(message, message.iResID));
}

void PlayLineAnimation(WindowMessage& message)
{
    if (Remaining(message) >= 1) Raise(events::PlayLineAni, message);
}

void ShowBossAnger(WindowMessage& message) { Raise(events::BossAnger, message.iUnitID, message.fValue1); }

void UpdateWorldBoss(WindowMessage& message)
{
    if (message.iID > 0) Raise(events::UpDataBossHpValue, message.iID);
    Raise(events::UpdataWorldBoss, message);
}

void UpdateDuel(WindowMessage& message)
{
    const bool isShown = message.fHeight > 0;
    if (message.bRemove) {
        Raise(message.iSkillID < 1 ? events::ZhuJiuUIInit : events::ZhuJiuYuanZhu, message);
        return Raise(events::OnShowDuiZhan, isShown);
    }
    Raise(events::OnShowHelpPanel, isShown && !RaceData().IsWatching());
    Raise(events::UpdateYuanZhuInit, message);
}

void UpdateBrawl(UIBigFightingScorePanel& scores, const WindowMessage& message)
{
    if (message.bRemove) {
        scores.SetMaxTime(message.iRemoveTime);
        return scores.SetMaxScore(static_cast<int>(message.iValue1));
    }
    int camp = 0;
    for (const int score : {message.iID, message.iUnitID, message.iSkillID, message.iResID})
        scores.SetCampScore(score, ++camp);
}

void SelectPoint(WindowMessage& message) { Raise(events::UpdateSelectPoint, message.iUnitID, message.iID); }

void ReselectHero(WindowMessage& message)
{
    CallLuaFunctions::UIRaceSelectHero_UpdateValid(message.iRemoveTime, message.fValue1);
}

void LeadNewPlayer(WindowMessage& message)
{
    const GeRaceData& race = RaceData();
    if (race.IsWatching() && !race.IsNewRaceGuide5v5Map() && !race.IsNewPlayerMap()) return;
    CallLuaFunctions::OnNewPlayerGuide5v5Map(message.iID, message.iUnitID, message.iRemoveTime,
                                             message.iValue1, message.iResID);
}

void ReportGuideStep(WindowMessage& message)
{
    const std::string step = std::to_string(message.iSkillID);
    CallLuaFunctions::SendNewPlayerMapData(step);
    Q7Debug::LogFormat("Map:NewPlayerID StageID:{0}", DLogType::Log, step);
}

} // namespace

void AddModeWindows(MatchWindows& windows)
{
    windows.Route(BWT_RACEMISSIONUI, UpdateMission);
    windows.Route(BWT_GUANQIASBARUI, events::UpdateGuanQiaProgress);
    windows.Route(BWT_NOTICE_SPECIAL, ShowStageTitle);
    windows.Route(BWT_UIANIMATION, PlayLineAnimation);

    windows.Route(BWT_RACEFBOSS_NUQIUI, ShowBossAnger);
    windows.Route(BWT_WORLDBOSSMAP_UI, UpdateWorldBoss);

    windows.Add<UIZhuJiuPanel>();
    windows.Add<UIWatchZhuJiuPanel>();
    windows.Route(BWT_ZHUJIU_S_UI, UpdateDuel);

    windows.Add<UIBigFightingScorePanel>();
    windows.Route<UIBigFightingScorePanel>(BWT_DALUANDOU_CAMPSCORE, UpdateBrawl);

    windows.Add<UITaoLinRecord>();
    windows.Add<UITaoLinTips>();
    windows.Add<UITaoLinWatch>();
    windows.Add<UISelectRelivePoint>();
    windows.Route(BWT_DEBUGSTR_SPECIAL2, events::ShowTaoLinTips);
    windows.Route(BWT_SELECTMAPAREA, SelectPoint);

    windows.Add<UIShiQiPanel>();
    windows.Add<UIRaceSelectHero>();
    windows.Add<UIRaceHeroShow>();
    windows.Add<UINewPlayerGuide5v5MapPanel>();
    windows.Route(BWT_RACE_SELECT_HERO, ReselectHero);
    windows.Route(BWT_XINSHOU_LEAD, LeadNewPlayer);
    windows.Route(BWT_GUID_STEP, ReportGuideStep);
}

} // namespace zolt
