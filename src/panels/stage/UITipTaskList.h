#pragma once

#include "feed/records/TownRecords.h"
#include "host/controls/ScrollView.h"
#include "panels/stage/TaskDetail.h"
#include "panels/stage/UITipTaskItem.h"

#include <map>

namespace zolt {

struct BeShareUIWindowData;

/// The missions of a stage: a row for each, a page about the one that was tapped, and a flag on the minimap
/// for the one that the player searches. Its template is UI/UIRace/TaskPanel.
class UITipTaskList : public host::Component
{
public:
    void OnInit();
    void OnFinialize();
    void HideOrShow(bool isVisible) { Owner().SetActive(isVisible); }

    /// Handles a window message that updates or removes a mission.
    void Take(const BeShareUIWindowData& data);
    /// `removeTime` is the match time at which a timed mission ends.
    void HandleTask(int id, int status, int npc, int curNum, int removeTime, float pauseTime);
    void RemoveTask(int taskId);

    void OnFrame() override;

private:
    struct View : UIView
    {
        Ref<host::Button> extend = Child("extend_btn");
        Ref<host::Node> arrow = Child("extend_btn/arrow");
        Ref<host::ScrollView> list = Child("TaskList");
        UITipTaskItem::View taskTemplate = Child("task_template").Hidden();
        TaskDetail taskDetail = Child("taskDetail");
    };

    struct Task
    {
        Task(host::Node& node, Handler<> onFinished) : row(node, std::move(onFinished)) {}

        BeQuestInfo record;
        UITipTaskItem row;
    };

    Task& FindOrAdd(int id);
    void RefreshTaskUI(int taskId);
    void RefreshGoalLine();
    void OnTaskItemClick(int taskId);
    void OnClickFindTask(int taskID);
    void OnExtendBtnClick();
    void RemoveFlag();
    void HideTaskDetailedPanel() const { m_view.taskDetail.root->SetActive(false); }
    void CloseDetail();

    View m_view;
    std::map<int, Task> m_taskList;
    ZString m_goalLine;
    int m_curID = 0;     // the mission on the page
    int m_curFindID = 0; // the mission with the flag
    float m_remainTime = 0;
    bool m_isExtended = false;
};

} // namespace zolt
