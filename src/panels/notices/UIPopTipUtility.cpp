#include "panels/notices/UIPopTipUtility.h"

#include "feed/records/ShowRecords.h"
#include "panels/notices/UIPopUpPanel.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

void UIPopTipUtility::AddTip(std::string_view text, float duration) { UIPopUpPanel::AddTip(text, duration); }

void UIPopTipUtility::AddTip(const BeShareUIWindowData& data)
{
    AddTip(data.ullResID ? GetText(data.ullResID) : data.kDebugStr, data.fValue1 / 1000);
}

void UIPopTipUtility::AddShopTip(std::string_view content, float duration)
{
    UIPopUpPanel::AddTip(content, duration, UIOprateTip::BgColor::Yellow);
}

void UIPopTipUtility::AddOperateTip(OperateTipConditionType condition, float duration)
{
    AddTip(GetTipString(condition), duration);
}

std::string UIPopTipUtility::GetTipString(OperateTipConditionType condition)
{
    using enum OperateTipConditionType;
    constexpr std::pair<OperateTipConditionType, std::string_view> kTexts[] = {
        {Skill_Btn_Can_Usabele, "T0029"},
        {Skill_Btn_Base_Is_Cd_Run, "T0030"},
        {Skill_Btn_Base_Mana_Not_Enough, "T0031"},
        {Area_Use_Skill_Not_Exist_Target, "T0032"},
        {Area_Use_Skill_Exist_Building_But_Skill_Not_Use, "T0033"},
        {Area_Use_Skill_Exist_Target_But_Skill_Not_Use_Mp, "T0034"},
        {Area_Use_Skill_Exist_Target_But_Skill_Not_Use_WuDi, "T0035"},
        {Skill_Btn_HP_Full, "T0036"},
        {Skill_Btn_MP_Full, "T0037"},
        {Operate_No_Target, "T0038"},
        {Operate_Out_Range, "T0039"},
        {Operate_Map_Cancel, "T0040"},
        {Skill_Btn_Base_Money_Not_Enough, "T0070"},
        {UnitUseSkillResultType_ERROR_S125, "T0048"},
        {UnitUseSkillResultType_ERROR_S225, "T0091"},
        {UnitUseSkillResultType_ERROR_S206, "T0048"},
        {SelfUnitIsInMorphStateCantLearnSkill, "T0073"},
        {MapCastRangeOperateHelpTip, "SY048"},
    };
    for (const auto& [each, key] : kTexts)
        if (each == condition) return GetText(key);
    return {};
}

} // namespace zolt
