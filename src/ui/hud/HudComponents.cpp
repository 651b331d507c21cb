#include "ui/hud/HudComponents.h"

#include "ui/hud/bars/HUDHp.h"
#include "ui/hud/buttons/CooldownMasks.h"
#include "ui/hud/minimap/FeFowPost.h"
#include "ui/hud/skills/SkillCastBar.h"
#include "ui/hud/skills/UISkillDamage.h"
#include "ui/hud/skills/UISkillPanelView.h"
#include "ui/hud/status/GradeText.h"
#include "ui/hud/status/StatusLine.h"
#include "ui/hud/status/UITipSelectTargetInfoPanel.h"

namespace zolt {

void RegisterHudComponents()
{
    using host::ComponentType;
    ComponentType::Register<UICDMask>("UICDMask");
    ComponentType::Register<UICDMaskNoText>("UICDMaskNoText");
    ComponentType::Register<UICDMaskPileSkill>("UICDMaskPileSkill");
    ComponentType::Register<UISkillButton>("UISkillButton");
    ComponentType::Register<UISkillButtonSwitch>("UISkillButtonSwitch");
    ComponentType::Register<UISkillButton_ItemSwap>("UISkillButton_ItemSwap");
    ComponentType::Register<UISkillBtnContainer>("UISkillBtnContainer");
    ComponentType::Register<UIItemButton>("UIItemButton");
    ComponentType::Register<UIItemButton_BackCity>("UIItemButton_BackCity");
    ComponentType::Register<UIItemSlot>("UIItemSlot");
    ComponentType::Register<UIAttackBaseButton>("UIAttackBaseButton");
    ComponentType::Register<UIAttackButton>("UIAttackButton");
    ComponentType::Register<UIAddSkillPointButton>("UIAddSkillPointButton");
    ComponentType::Register<UIAddAttributeButton>("UIAddAttributeButton");
    ComponentType::Register<UISkillSubPanel>("UISkillSubPanel");
    ComponentType::Register<SkillCastBar>("SkillCastBar");
    ComponentType::Register<UISkillDamage>("UISkillDamage");
    ComponentType::Register<HUDHp>("HUDHp");
    ComponentType::Register<HUDHeroHp>("HUDHeroHp");
    ComponentType::Register<FeFowPost>("FeFowPost");
    ComponentType::Register<GradeText>("GradeText");
    ComponentType::Register<UITipFpsStatus>("UITipFpsStatus");
    ComponentType::Register<UITipSelectTargetInfoPanel>("UITipSelectTargetInfoPanel");
}

} // namespace zolt
