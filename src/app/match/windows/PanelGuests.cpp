#include "app/match/windows/PanelGuests.h"

#include "hud/status/HubRules.h"
#include "panels/death/UIHeroDeathStat.h"
#include "panels/nearby/UITipPickMapItem.h"
#include "panels/nearby/UIUnitInterface.h"
#include "panels/stage/UITipLevelRespawn.h"
#include "panels/stage/UITipTaskList.h"

namespace zolt {

namespace {

class PanelGuests : public HubGuests
{
public:
    PanelGuests(host::Node& hub, const HubLayout& layout) : m_view(BindView<View>(hub))
    {
        // A guest stays away if the hub's template lacks its nodes.
        guarded("UITipPickMapItem", [&] { m_groundItems.emplace(hub); });
        if (m_view.interactions)
            guarded("UIUnitInterface", [&] { m_interactions.emplace(*m_view.interactions); });
        if (layout.hasHeroDeaths && m_view.heroDeaths) m_heroDeaths.emplace(*m_view.heroDeaths);
        if (m_view.respawn) m_view.respawn->Hide();
        if (layout.hasScores) return; // such maps have neither missions nor the respawn offer
        if (m_view.tasks) guarded("UITipTaskList", [&] { m_view.tasks->OnInit(); });
        if (m_view.respawn) guarded("UITipLevelRespawn", [&] { m_view.respawn->OnInit(); });
    }
    ~PanelGuests() override
    {
        if (m_view.tasks) m_view.tasks->OnFinialize();
        if (m_view.respawn) m_view.respawn->OnFinialize();
    }

    void OnUpdate(float milliseconds) override
    {
        if (m_groundItems) m_groundItems->OnUpdate(milliseconds);
        if (m_interactions) m_interactions->OnUpdate(milliseconds / 1000);
    }
    void OnFocus(bool isFocus) override
    {
        if (m_groundItems) m_groundItems->OnFocus(isFocus);
    }
    void OnBeginReLink() override
    {
        if (m_groundItems) m_groundItems->OnBeginReLink();
    }

    void HandleTask(int id, int status, int npc, int count, int removeTime, float pauseTime) override
    {
        if (m_view.tasks) m_view.tasks->HandleTask(id, status, npc, count, removeTime, pauseTime);
    }
    void RemoveTask(int id) override
    {
        if (m_view.tasks) m_view.tasks->RemoveTask(id);
    }
    void ShowRespawn(int seconds, int unit, uint32_t item, int mostRespawns) override
    {
        if (m_view.respawn) m_view.respawn->ShowPanel(seconds, unit, item, mostRespawns);
    }
    void HideRespawn() override
    {
        if (m_view.respawn) m_view.respawn->Hide();
    }
    void RecvShareData(const BeShareUIWindowData& message) override
    {
        if (m_interactions) m_interactions->RecvShareData(message);
    }

private:
    struct View : UIView
    {
        Ref<UITipTaskList> tasks = OptionalChild("TaskPanel");
        Ref<UITipLevelRespawn> respawn = OptionalChild("LevelRespawnPanel");
        Ref<host::Node> heroDeaths = OptionalChild("CanvasDynamic");
        Ref<host::Node> interactions = OptionalChild("UnitInterfacePanel");
    };

    View m_view;
    std::optional<UIHeroDeathStat> m_heroDeaths;
    std::optional<UITipPickMapItem> m_groundItems;
    std::optional<UIUnitInterface> m_interactions;
};

} // namespace

std::unique_ptr<HubGuests> MakePanelGuests(host::Node& hub, const HubLayout& layout)
{
    return std::make_unique<PanelGuests>(hub, layout);
}

} // namespace zolt
