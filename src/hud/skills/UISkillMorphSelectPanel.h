#pragma once

#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/buttons/UISkillButtonId.h"
#include "ui/windows/UIBase.h"

#include <vector>

namespace zolt {

class UISkillButton;

/// One of the units that a skill can turn the hero into.
struct UISkillMorphSelectButton : UIView
{
    Ref<host::Button> button = Own();
    Ref<host::Image> imgIcon = Child("Img_Icon");
    Ref<host::RectTransform> rectTransLock = Child("Img_Lock");
    Ref<host::Text> labelName = Child("Label_Name");

    void InitData(uint32_t unitID) const;
    void SetVisible(bool isAvailable) const;
};

/// Lets the player pick the shape that a skill gives the hero.
class UISkillMorphSelectPanel : public UIBase
{
public:
    /// Hides it, or shows it for a skill.
    void Toggle(uint32_t skillTypeID, LogicSlot logicIdx);
    /// With the skill that it has already nothing changes, not even the slot.
    void SetParam(uint32_t skillTypeID, LogicSlot logicIdx);
    void OnMorphBtnClick(uint32_t unitID);

    void OnInit() override;
    void OnShow() override;
    void OnHide() override;

private:
    void InitMorphSelectBtns(std::span<const int32_t> unitIDs);
    void Offer(size_t position, uint32_t unitID);
    void HighlightParentSkillBtn(bool isOn) const;

    std::vector<UISkillMorphSelectButton> m_buttons; // the first is the template's own
    uint32_t m_skillTypeID = 0;
    LogicSlot m_logicIdx{};
};

} // namespace zolt
