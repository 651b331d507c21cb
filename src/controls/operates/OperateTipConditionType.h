/*
 * Numbers the reasons for a refusal, which GeUtility hands to AddOperateTip to choose the tip.
 */
#pragma once

#include <cstdint>

namespace zolt {

/// The reasons why a skill, an item or a cast is refused.
enum class OperateTipConditionType : int32_t
{
    // Only this value is written out and the others count up from it, so the last is 19. A name
    // inserted in between renumbers those after it.
    Skill_Btn_Can_Usabele = 1,
    Skill_Btn_Base_Is_Cd_Run,
    Skill_Btn_Base_Mana_Not_Enough,
    Area_Use_Skill_Not_Exist_Target,
    Area_Use_Skill_Exist_Target,
    Area_Use_Skill_Exist_Building_But_Skill_Not_Use,
    Area_Use_Skill_Exist_Target_But_Skill_Not_Use_Mp,
    Area_Use_Skill_Exist_Target_But_Skill_Not_Use_WuDi,
    Skill_Btn_HP_Full,
    Skill_Btn_MP_Full,
    Operate_No_Target,
    Operate_Out_Range,
    Operate_Map_Cancel,
    Skill_Btn_Base_Money_Not_Enough,
    UnitUseSkillResultType_ERROR_S125,
    UnitUseSkillResultType_ERROR_S225,
    UnitUseSkillResultType_ERROR_S206,
    SelfUnitIsInMorphStateCantLearnSkill,
    MapCastRangeOperateHelpTip
};

} // namespace zolt
