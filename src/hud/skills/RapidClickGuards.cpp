#include "hud/skills/RapidClickGuards.h"

#include "ui/windows/UIConfig.h"

namespace zolt {

void RapidClickGuards::InitFrequentClick()
{
    const UIConfig& config = UIConfig::Instance();
    int slot = 0;
    for (FrequentClick& guard : m_guards) {
        guard.ClickTimeDuration = config.UISkillPanelAreaUnitClickTimeDuration;
        guard.ClickRecordMaxNum = config.UISkillPanelAreaUnitClickRecordMaxNum;
        guard.ClickCdTime = config.UISkillPanelAreaUnitClickCD;
        guard.Init(LogicSlot{slot % kFirstItemSlot},
                   slot < kFirstItemSlot ? AttackFromType::Skill : AttackFromType::ItemSkill);
        ++slot;
    }
}

void RapidClickGuards::DeInit()
{
    for (FrequentClick& guard : m_guards)
        guard.DeInit();
}

void RapidClickGuards::OnClickCheckCondition(AttackFromType type, int logicIndex)
{
    for (FrequentClick& guard : m_guards)
        if (guard.Id == UISkillButtonId{type, LogicSlot{logicIndex}}) guard.ClearClickRecord();
}

void RapidClickGuards::OnHaveUnitInArea(bool isHave)
{
    for (FrequentClick& guard : m_guards)
        guard.OnHaveUnitInArea(isHave);
}

} // namespace zolt
