#pragma once

namespace zolt {

/// The player's actions in a window of the match. SendPlayerOperateUI sends them to the server.
enum BeHeroOperateUIType : int32_t
{
    BHWD_UNIT_INTERACTIVE,
    BHWD_TOUCH,
    BHWD_PLAYER_SUSPEND_REPORT,
    BHWD_DLD_BUFF,
    BHWD_MissionTalk_Click,
    BHWD_ZhuJiuMap_SUI_Report,
    BHWD_PlayerDeathCanNotRelive,
    BHWD_QueryUnitAtrr,
    BHWD_SingleOver_Report,
    BHWD_SelectMapArea,
    BHWD_CommonPlayerSuspendUI_Report,
    BHWD_XinShouLead_Report,
    BHWD_SWITCHLINK_Report,
    BHWD_RandomSkillUI_Report
};

} // namespace zolt
