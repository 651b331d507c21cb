#include "panels/stage/UITipTaskList.h"

#include "base/flow/Clock.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/records/ShowRecords.h"
#include "panels/kit/Items.h"
#include "tables/rows/MissionInfoTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

constexpr int kErrorNum = 9999;
constexpr float kUpdateStep = 0.2f; // seconds

const MissionInfoTable* GetMissionTable(int id)
{
    const auto key = static_cast<uint32_t>(id);
    const MissionInfoTable* mission = MissionInfoTableMgr::Get().GetTable(key);
    if (!mission)
        Q7Debug::LogErrorFormat("Cannot get text in missonInfo table,this is no id:{0}", IdText(id));
    return mission;
}

std::string TextOf(uint64_t key) { return std::string(TryGetText(key).value_or("")); }

void ReadMission(int id, BeQuestInfo& quest)
{
    const MissionInfoTable* mission = GetMissionTable(id);
    quest.kMissionName = mission ? TextOf(mission->iNameKey) : "";
    quest.kTipDesc = (mission ? TextOf(mission->iTipKey) : "") + "  ";
    quest.iNeedNum = mission ? mission->iNeedNum : kErrorNum;
    quest.iType = mission ? mission->uiType : 0;
    quest.uiProperty = mission ? mission->uiMissionProperty : 0;
}

/// Sets the flag on the minimap. Returns false when the mission has no place.
bool FlagTarget(const MissionInfoTable& mission)
{
    const std::string_view place = mission.kPosA;
    if (place.empty()) return false;
    const std::vector<std::string_view> parts = Split(place, ',');
    const std::optional<int> x = ParseNumber<int>(parts.front()), y = ParseNumber<int>(parts.back());
    if (parts.size() != 2 || !x || !y) {
        Q7Debug::LogErrorFormat("the place of the mission {0} is not two numbers: {1}",
                                ID2String(mission.uiTypeID), place);
        return false;
    }
    Raise(events::ShowTaskFindFlag, true, *x, *y);
    return true;
}

} // namespace

void UITipTaskList::OnInit()
{
    m_view = BindView<View>(Owner());
    need(m_view.list->content.Get(), "content of the ScrollView \"TaskList\"");
    m_isExtended = m_view.list->Owner().IsActive();
    m_view.extend->onClick.Add(bind<&UITipTaskList::OnExtendBtnClick>(this));
    PointClickListener::Get(*m_view.taskDetail.root).onClick = {
        this, [this](host::Node&) { HideTaskDetailedPanel(); }};
    HideTaskDetailedPanel();
}

void UITipTaskList::OnFinialize()
{
    m_taskList.clear();
    m_curID = m_curFindID = 0;
}

void UITipTaskList::Take(const BeShareUIWindowData& data)
{
    if (data.bRemove) return RemoveTask(data.iSkillID);
    HandleTask(data.iSkillID, data.iUnitID, data.iID, data.iResID, data.iRemoveTime, data.fValue1);
}

void UITipTaskList::HandleTask(int id, int status, int npc, int curNum, int removeTime, float pauseTime)
{
    BeQuestInfo& quest = FindOrAdd(id).record;
    quest.iStatus = static_cast<BeQuestStatus>(status);
    quest.iNPC = npc;
    quest.iNum = curNum;
    quest.iTime = static_cast<float>(removeTime);
    quest.iPauseTime = pauseTime;
    ReadMission(id, quest);
    RefreshTaskUI(id);
}

void UITipTaskList::RemoveTask(int taskId)
{
    if (!m_taskList.contains(taskId)) return;
    if (taskId == m_curFindID) RemoveFlag();
    if (taskId == m_curID) CloseDetail();
    m_taskList.erase(taskId);
}

UITipTaskList::Task& UITipTaskList::FindOrAdd(int id)
{
    const auto known = m_taskList.find(id);
    if (known != m_taskList.end()) return known->second;
    host::Node& node = m_view.taskTemplate.root->Clone(&m_view.list->content->Owner());
    const Handler<> onFinished(this, [this, id] { RemoveTask(id); });
    Task& task = m_taskList.try_emplace(id, node, onFinished).first->second;
    task.row.Parts().details->onClick.Add({this, [this, id] { OnTaskItemClick(id); }});
    task.row.Parts().find.button->onClick.Add({this, [this, id] { OnClickFindTask(id); }});
    return task;
}

void UITipTaskList::RefreshTaskUI(int taskId)
{
    const BeQuestInfo& quest = m_taskList.at(taskId).record;
    const bool isFinished = quest.iStatus == BQS_FINISH;
    if (taskId == m_curFindID && !UITipTaskItem::CanBeFound(quest)) RemoveFlag();
    if (isFinished) Raise(events::TaskFinish);

    // Listeners may have removed the task, or left the match.
    if (!Life().IsAlive() || !m_taskList.contains(taskId)) return;
    Task& task = m_taskList.at(taskId);
    task.row.Show(task.record);
}

void UITipTaskList::OnFrame()
{
    if (m_curID == 0 || (m_remainTime -= Clock::realDeltaSeconds) > 0) return;
    m_remainTime = kUpdateStep;
    if (m_view.taskDetail.root->IsActive()) RefreshGoalLine();
}

void UITipTaskList::RefreshGoalLine()
{
    const auto shown = m_taskList.find(m_curID);
    if (shown == m_taskList.end()) return;
    const Task& task = shown->second;
    m_goalLine.Reset(task.record.kTipDesc).Append(task.row.Parts().goal->GetText());
    m_view.taskDetail.target->SetText(m_goalLine.ToString());
}

void UITipTaskList::OnTaskItemClick(int taskId)
{
    const TaskDetail& detail = m_view.taskDetail;
    if (taskId == m_curID) return detail.root->SetActive(!detail.root->IsActive());

    Q7Debug::Log(Format("任务id:{0}", taskId));
    m_curID = taskId;
    detail.root->SetActive(true);
    RefreshGoalLine();
    const MissionInfoTable* mission = GetMissionTable(taskId);
    detail.ShowDescription(mission ? TextOf(mission->iDiscribeKey) : "");
    mission ? detail.ShowRewards(*mission) : Q7Debug::LogErrorFormat("任务id不存在{0}", taskId);
}

void UITipTaskList::OnClickFindTask(int taskID)
{
    const bool wasFlagged = taskID == m_curFindID;
    if (m_curFindID != 0) RemoveFlag();
    if (wasFlagged) return;

    const MissionInfoTable* mission = GetMissionTable(taskID);
    if (mission && !FlagTarget(*mission)) return;
    m_curFindID = taskID;
    m_taskList.at(taskID).row.ShowFlagged(true);
}

void UITipTaskList::RemoveFlag()
{
    m_taskList.at(std::exchange(m_curFindID, 0)).row.ShowFlagged(false);
    Raise(events::ShowTaskFindFlag, false, 0, 0);
}

void UITipTaskList::OnExtendBtnClick()
{
    m_isExtended = !m_isExtended;
    m_view.arrow->SetLocalScale(m_isExtended ? Vector3{1, 1, 1} : Vector3{-1, -1, -1});
    m_view.list->Owner().SetActive(m_isExtended);
    if (!m_isExtended) CloseDetail();
}

void UITipTaskList::CloseDetail()
{
    m_curID = 0;
    HideTaskDetailedPanel();
}

} // namespace zolt
