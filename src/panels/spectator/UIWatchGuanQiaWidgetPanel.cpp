#include "panels/spectator/UIWatchGuanQiaWidgetPanel.h"

#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/TimeText.h"

namespace zolt {

void UIWatchGuanQiaWidgetPanel::OnInit()
{
    Bind(m_view);
    m_view.notice->OnInit();
    m_events.Add(events::UI_MapMechinismInfo_Update, bind<&UITipMapMechanism::Take>(m_view.notice.Get()));

    // The template may lack nodes of the missions.
    const bool hasMissions = guarded("UITipTaskList", [this] { m_view.tasks->OnInit(); });
    m_view.tasks->HideOrShow(hasMissions);
    if (hasMissions)
        m_events.Add(events::UI_RaceMissinInfo_Update, bind<&UITipTaskList::Take>(m_view.tasks.Get()));
}

void UIWatchGuanQiaWidgetPanel::OnUpdate(float)
{
    if (host::Change(m_shownSecond, MatchTime() / 1000))
        ShowTime(*m_view.clock, static_cast<float>(m_shownSecond), m_clockText);
}

void UIWatchGuanQiaWidgetPanel::OnFinialize()
{
    if (m_view.notice) m_view.notice->OnFinialize();
    if (m_view.tasks) m_view.tasks->OnFinialize();
}

} // namespace zolt
