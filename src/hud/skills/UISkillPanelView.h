#pragma once

#include "hud/buttons/AddPointButtons.h"
#include "hud/skills/AttackButtons.h"
#include "hud/skills/DropAreas.h"
#include "hud/skills/UISkillSubPanel.h"

namespace zolt {

/// Creates and connects the parts of the skill panel. The handlers that they add to the buttons end with
/// them.
class UISkillPanelView : public Living
{
public:
    explicit UISkillPanelView(host::Node& panel);

    Ref<UIJoyStick> SkillJoyStick;
    Ref<UISkillSubPanel> SubPanel;
    Ref<host::RectTransform> BackCityCachePosRectTransform; // for the items that take the hero home
    Ref<UIAddAttributeButton> UiAddAttributeButton;
    Ref<UIAddSkillPointButton> UiAddSkillPointButton;
    Vector2 UiAddSkillPointButtonPos; // its position while it is closed
    AttackButtons Attacks;
    DropAreas Areas;

    void UpdateSort(int sort);
    void SetAttributeBtn(bool isShown) { UiAddAttributeButton->SetActive(isShown); }
    void SetAttributeBtnPointCount(int count) { UiAddAttributeButton->SetCount(count); }
};

} // namespace zolt
