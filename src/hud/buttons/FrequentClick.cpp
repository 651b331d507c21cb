#include "hud/buttons/FrequentClick.h"

#include "core/events/Raise.h"

namespace zolt {

void FrequentClick::Init(LogicSlot index, AttackFromType attackFromType)
{
    Id = {attackFromType, index};
    BeginWindow(m_hasUnitInArea);
    m_timer = Timer::RunFrame(bind<&FrequentClick::Step>(this));
    m_events.Clear();
    m_events.Add(events::UI_Skill_Panel_Frequent_Click_Up, bind<&FrequentClick::AddClickNum>(this));
}

void FrequentClick::DeInit()
{
    m_timer.Cancel();
    m_events.Clear();
    BeginWindow(false);
    ClickTimeDuration = ClickRecordMaxNum = 0;
}

void FrequentClick::BeginWindow(bool hasUnitInArea)
{
    m_clicks = 0;
    m_time = 0;
    m_hasUnitInArea = hasUnitInArea;
}

void FrequentClick::OnHaveUnitInArea(bool isHave)
{
    if (isHave && !m_hasUnitInArea) BeginWindow(true);
}

void FrequentClick::Step(float milliseconds)
{
    m_time += milliseconds;
    if (m_time >= static_cast<float>(ClickTimeDuration)) return BeginWindow(false);
    if (m_hasUnitInArea || m_clicks < ClickRecordMaxNum) return;
    BeginWindow(false);
    Raise(events::UI_Skill_Panel_Frequent_Click_Enter_Cd, *this);
}

} // namespace zolt
