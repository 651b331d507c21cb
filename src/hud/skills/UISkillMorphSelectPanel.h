#pragma once

#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/buttons/UISkillButtonId.h"
#include "ui/windows/UIBase.h"

#include <vector>

namespace zolt {

class UISkillButton;

/// A button for one of the units into which a skill can turn the hero.
struct UISkillMorphSelectButton : UIView
{
    Ref<host::Button> button = Own();
    Ref<host::Image> icon = Child("Img_Icon");
    Ref<host::RectTransform> lock = Child("Img_Lock");
    Ref<host::Text> name = Child("Label_Name");

    void InitData(uint32_t unitID) const;
    void SetValible(bool isAvailable) const;
};

/// Lets the player choose the unit into which a skill turns the hero.
class UISkillMorphSelectPanel : public UIBase
{
public:
    /// Hides the panel, or shows it for a skill.
    void Toggle(uint32_t skillTypeID, LogicSlot logicIdx);
    /// Sets the skill and its slot. Does nothing, even for another slot, if the panel already has this skill.
    void SetParam(uint32_t skillTypeID, LogicSlot logicIdx);
    void OnMorphBtnClick(uint32_t unitID);

    void OnInit() override;
    void OnShow() override;
    void OnHide() override;

private:
    void InitMorphSelectBtns(std::span<const int32_t> unitIDs);
    void Offer(size_t position, uint32_t unitID);
    void HighlightParentSkillBtn(bool isOn) const;

    std::vector<UISkillMorphSelectButton> m_buttons; // the first one belongs to the template
    uint32_t m_skillTypeID = 0;
    LogicSlot m_logicIdx{};
};

} // namespace zolt
