#include "hud/HudComponents.h"

#include "hud/bars/HUDHp.h"
#include "hud/buttons/CooldownMasks.h"
#include "hud/minimap/FeFowPost.h"
#include "hud/skills/SkillCastBar.h"
#include "hud/skills/UISkillDamage.h"
#include "hud/skills/UISkillPanelView.h"
#include "hud/status/GradeText.h"
#include "hud/status/StatusLine.h"
#include "hud/status/UITipSelectTargetInfoPanel.h"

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
