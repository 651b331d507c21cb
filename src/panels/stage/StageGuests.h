#pragma once

#include "hud/status/HubGuests.h"
#include "hud/status/HubRules.h"
#include "panels/stage/UITipLevelRespawn.h"
#include "panels/stage/UITipTaskList.h"

namespace zolt {

/// The missions and the respawn offer in the hub's template. They are used on maps without scores.
class StageGuests : public HubGuests
{
public:
    StageGuests(host::Node& hub, const HubLayout& layout) : m_view(BindView<View>(hub))
    {
        if (layout.hasScores) return;
        m_view.tasks->OnInit();
        m_view.respawn->OnInit();
    }
    ~StageGuests() override
    {
        if (m_view.tasks) m_view.tasks->OnFinialize();
        if (m_view.respawn) m_view.respawn->OnFinialize();
    }

    void HandleTask(int id, int status, int npc, int count, int removeTime, float pauseTime) override
    {
        m_view.tasks->HandleTask(id, status, npc, count, removeTime, pauseTime);
    }
    void RemoveTask(int id) override { m_view.tasks->RemoveTask(id); }
    void ShowRespawn(int seconds, int unit, uint32_t item, int mostRespawns) override
    {
        m_view.respawn->ShowPanel(seconds, unit, item, mostRespawns);
    }
    void HideRespawn() override { m_view.respawn->Hide(); }

private:
    struct View : UIView
    {
        Ref<UITipTaskList> tasks = ChildWithAdded("TaskPanel");
        Ref<UITipLevelRespawn> respawn = ChildWithAdded("LevelRespawnPanel");
    };

    View m_view;
};

} // namespace zolt
