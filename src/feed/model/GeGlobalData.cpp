#include "feed/model/GeGlobalData.h"

#include "base/probe/FPS.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameConfigMgr.h"
#include "feed/FeedServices.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/ui/RectTransform.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kStopAttack = "StopAttack";

} // namespace

void GeGlobalData::Reset()
{
    m_petTypeID = 0;
    m_playerID = 0;
    m_clientState = GCS_LOGIN;
    m_isSingleGame = false;
    m_zqAccountID = "0";
}

void GeGlobalData::Finialize()
{
    Reset();
    m_guideTargets.Clear();
    m_quickMsgs.clear();
}

void GeGlobalData::SetClientState(GE_CLIENT_STATE state)
{
    const GE_CLIENT_STATE previous = m_clientState;
    m_clientState = state;
    if (state == GCS_TOWN) GeDataMgr::Instance().Town.FinializeGuanQiaQuestInfo();
    Q7Debug::LogFormat("上一个状态：{0}， 当前状态:{1}", DLogType::Log, NameOf(previous), NameOf(state));
    Raise(events::SetClientState, previous, state);
}

void GeGlobalData::SetPlayerID(int64_t id)
{
    FeedServices::Instance().setCrashUser(std::to_string(id));
    m_playerID = id;
}

int GeGlobalData::GetRegionID() const { return CallLuaFunctions::GetLoginRegion(); }

int GeGlobalData::GetFPS() const { return FPS::Instance().mFps(); }

void GeGlobalData::SetISeatWithPlayerID(uint32_t playerId, int seat, bool reset)
{
    if (reset) m_seats.Clear();
    m_seats.Add(playerId, seat);
}

int GeGlobalData::GetISeatByPlayerID(uint32_t playerId) const
{
    if (const int* seat = m_seats.Find(playerId)) return *seat;
    Q7Debug::LogError(Format("GetISeatByPlayerID dwPlayerID : {0}", playerId));
    return -1;
}

void GeGlobalData::SetSettingSetJoyStic(int mode)
{
    m_gameSettingJoyStick = mode;
    Raise(events::SetSettingSetJoyStic);
}

void GeGlobalData::SetAttackLock(bool isLocked)
{
    m_attackLock = isLocked;
    if (!isLocked && m_clientState == GCS_RACE) RaceData().SetTargetUnitID(0, true, false);
}

void GeGlobalData::SetAttackOperateType(int type)
{
    if (m_attackOperateType == type) return;
    m_attackOperateType = type;
    Raise(events::SetAttackOperateType, type);
}

void GeGlobalData::SetSettingIsAutoAddSkillPoint(bool isAuto)
{
    m_addsSkillPoints = isAuto;
    if (isAuto) UpdateSkillPoints(false);
}

void GeGlobalData::SetSettingIsAutoAddSkillPoint_GuanQia(bool isAuto)
{
    m_addsSkillPointsOnStages = isAuto;
    if (isAuto) UpdateSkillPoints(true);
}

void GeGlobalData::UpdateSkillPoints(bool onStages)
{
    GeRaceData& race = RaceData();
    if (race.IsGuanQiaMap() == onStages && race.GetSelfUnit()) race.SetSkillPoint(race.GetLocalPlayerIndex());
}

void GeGlobalData::SetNearbyTargetAttributes_Setting_Switch(bool isOn)
{
    IsNearbyTargetAttributesSettingSwitch = isOn;
    const bool isShown = isOn && RaceData().CanShowUINearTargetAttributesPanel();
    Raise(events::SetNearbyTargetAttributes_Setting_Switch, isShown);
}

bool GeGlobalData::GetStopAttack() const
{
    std::string stored = GameConfigMgr::Instance().GameConfigGetItem(kStopAttack);
    std::transform(stored.begin(), stored.end(), stored.begin(),
                   [](unsigned char c) { return std::tolower(c); });
    return stored == "true";
}

void GeGlobalData::SetStopAttack(bool stopAttack, bool isStart)
{
    if (isStart) stopAttack = GetStopAttack();
    GameConfigMgr::Instance().GameConfigSetItem(kStopAttack, stopAttack ? "True" : "False");
    CallLuaFunctions::OnGuanQiaCheat(stopAttack, 0, "STOPATTACK");
}

void GeGlobalData::SetSingleMessageToList(const ChatMessageInfo& message)
{
    if (message.acMsg.empty()) return Q7Debug::LogError("服务器返回消息为 Empty ");
    Raise(events::Event_ReceiveNewMessage, message);
}

void GeGlobalData::AddQuickMsg(int id)
{
    if (const PrepareTable* row = PrepareTableMgr::Get().GetTable(static_cast<uint32_t>(id)))
        return m_quickMsgs.push_back(row);
    Q7Debug::LogError(Format("备战单局快捷聊天 添加的ID错误! ID ： {0}", id));
}

std::vector<const PrepareTable*> GeGlobalData::GetQuickMsgList() const
{
    if (!m_quickMsgs.empty()) return m_quickMsgs;
    std::vector<const PrepareTable*> usual;
    for (const std::string& id : FeedServices::Instance().quickMessages)
        if (const PrepareTable* row = PrepareTableMgr::Get().GetTable(String2ID(id))) usual.push_back(row);
    return usual;
}

void GeGlobalData::AddGuideTarget(const std::string& name, host::RectTransform* target)
{
    if (target) m_guideTargets[name] = target;
}

host::RectTransform* GeGlobalData::GetGuideTargetTransform(const std::string& name) const
{
    const Ref<host::RectTransform>* target = m_guideTargets.Find(name);
    return target ? target->Get() : nullptr;
}

void GeGlobalData::ShowRacePlayerInfoPanel(int seat) { FeedServices::Instance().showPlayerInfo(seat); }

} // namespace zolt
