#include "base/helpers/BeUtility.h"

namespace zolt {

TargetProperties TranslateSkillTargetType(uint32_t skillTargetFlag)
{
    // One row for each flag, from the lowest bit on.
    static constexpr TargetProperties kTargets[] = {
        {BUSP_CLASS_HERO, 0},
        {BUSP_CLASS_NORMAL, 0},
        {BUSP_PROP_MACHINE, 0},
        {BUSP_CLASS_BUILDING, 0},
        {BUSP_CLASS_YEGUAI | BUSP_CLASS_ZDYEGUAI, 0},
        {BUSP_CLASS_BOSS, 0},
        {BUSP_PROP_ANCIENT, 0},
        {0, BUDP_CAMP_ENEMY},
        {0, BUDP_CAMP_ALLY},
        {0, BUDP_CAMP_SELF},
        {0, BUDP_MAGIC_IMMUNITY},
        {0, BUDP_INVINCIBLE},
        {0, BUDP_CAMP_NATURE},
        {0, BUDP_INVISIBLE},
        {BUSP_CLASS_ZDYEGUAI, 0},
        {BUSP_WEAPON_MELEE, 0},
        {BUSP_WEAPON_MISSILE, 0},
        {0, BUDP_PHYSIC_IMMUNITY},
        {0, BUDP_VISION_OUTSIGHT},
        {BUSP_PROP_GUARD, 0},
        {0, BUDP_CASTER},
        {0, BUDP_NOTCASTER},
        {0, BUDP_DEAD},
        {0, BUDP_ALIVE},
    };
    TargetProperties allowed{0, BUDP_SUMMON | BUDP_NOTSUMMON};
    for (const TargetProperties& target : kTargets) {
        if (skillTargetFlag & 1) {
            allowed.iStaticProcFlag |= target.iStaticProcFlag;
            allowed.iDynaPropFlag |= target.iDynaPropFlag;
        }
        skillTargetFlag >>= 1;
    }
    return allowed;
}

std::string_view GetQualitySprite(uint32_t qualityLevel)
{
    static constexpr std::string_view kFrames[] = {"pinjikuang_hui",  "pinjikuang_lv",    "pinjikuang_lan",
                                                   "pinjikuang_zi",   "pinjikuang_cheng", "pinjikuang_jin",
                                                   "pinjikuang_anjin"};
    return qualityLevel < std::size(kFrames) ? kFrames[qualityLevel] : std::string_view();
}

} // namespace zolt
