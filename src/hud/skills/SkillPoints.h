#pragma once

#include "base/flow/Timer.h"
#include "host/ui/PointerEvent.h"
#include "hud/skills/LearningPlan.h"

namespace zolt {

class UISkillPanelView;

/// Spends the hero's points: by the plan if the settings say so, else when the player touches the buttons.
class SkillPoints : public Living
{
public:
    LearningPlan Plan;

    void Init(UISkillPanelView& view);
    void DeInit();

    /// Called when the number of points or the skills that can be learned have changed.
    void UpdateSkillPointFunc();
    /// The skill that the plan learns next, or -1.
    int GetWillAddSkillPointSkillLogicIndex() const;
    void AutoAddSkillPoint(int willAddLogicIndex);
    void ManualAddSkillPoint(int skillPoint);

    bool CanAttributePointLevelUp() const;
    int GetAddAttributeBtnCount() const;
    void SetAddAttributeBtn(bool isShow);
    /// Presses the button as a player does.
    void AutoAddAttributePoint();

    void AddSkillPointButton_OnShowSkillBtnAddPointBtn(bool isShow);
    void AddSkillPointButton_SetPostitionScale(bool isShow);
    void AddSkillPointButton_OnUpCallback(host::PointerEvent&);
    void AddSkillPointButton_OnEnterCallback(host::Node&) { m_isOverPointButton = true; }
    void AddSkillPointButton_OnExitCallback(host::Node&) { m_isOverPointButton = false; }
    void AddHeroAttribute_OnDownCallback(host::PointerEvent&) { PressAttribute(); }
    void AddHeroAttribute_OnUpCallback(host::PointerEvent&) { ReleaseAttribute(); }
    void AddHeroAttribute_OnEnterCallback(host::Node&) { m_isOverAttributeButton = true; }
    void AddHeroAttribute_OnExitCallback(host::Node&) { m_isOverAttributeButton = false; }

private:
    /// Whether the match is in its first seconds, in which the player can spend points whatever the setting
    /// is.
    bool IsInOpening() const;
    void WaitForOpening(float);
    bool LearnsByItself();
    void Close();
    void PressAttribute();
    void ReleaseAttribute();

    Ref<UISkillPanelView> m_view;
    int m_openingSeconds = 30;
    TimerSlot m_openingTimer, m_pressTimer, m_releaseTimer;
    bool m_isOverPointButton = false, m_isOverAttributeButton = false;
};

} // namespace zolt
