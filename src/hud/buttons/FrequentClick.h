#pragma once

#include "base/flow/Timer.h"
#include "core/events/Subscriptions.h"
#include "hud/buttons/UISkillButtonId.h"

namespace zolt {

/// Counts how often a button is released, and raises an event when that is too often in a period without an
/// enemy hero nearby.
struct FrequentClick : Living
{
    UISkillButtonId Id;
    // Set before Init
    int ClickTimeDuration = 0; // milliseconds
    int ClickRecordMaxNum = 0;
    int ClickCdTime = 0; // used by the owner

    void Init(LogicSlot index, AttackFromType attackFromType);
    void DeInit();
    void OnHaveUnitInArea(bool isHave);
    void ClearClickRecord() { m_clicks = 0; }
    void AddClickNum(AttackFromType, int dataArrayIndex)
    {
        m_clicks += dataArrayIndex == Id.DataArrayIndex();
    }

private:
    void Step(float milliseconds);
    void BeginWindow(bool hasUnitInArea);

    int m_clicks = 0;
    float m_time = 0;
    bool m_hasUnitInArea = false;
    TimerSlot m_timer;
    Subscriptions m_events;
};

} // namespace zolt
