#pragma once

#include "tables/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_HeroSkinConfigTable(C)                                                                       \
    C(uint32_t, uiTypeID)                                                                                    \
    C(int32_t, iIndex)                                                                                       \
    C(uint32_t, uiHeroCardID)                                                                                \
    C(int32_t, iModelID)                                                                                     \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t[], iAddSkin)                                                                                   \
    C(int32_t[5], iAddSkill)                                                                                 \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kHeroPic)                                                                                     \
    C(int32_t[2], iHeroWeapon)                                                                               \
    C(uint32_t, uiHeroRideOrWingID)                                                                          \
    C(int32_t[7], iHeroVoice)                                                                                \
    C(int32_t, iMissileModel)                                                                                \
    C(uint32_t, uiSkillID1)                                                                                  \
    C(uint32_t, uiSpellAction1)                                                                              \
    C(RowText[5], kSkillEffect1)                                                                             \
    C(int32_t[6], iSkillVoice1)                                                                              \
    C(RowText, kSkillIcon1)                                                                                  \
    C(uint32_t, uiSkillID2)                                                                                  \
    C(uint32_t, uiSpellAction2)                                                                              \
    C(RowText[5], kSkillEffect2)                                                                             \
    C(int32_t[6], iSkillVoice2)                                                                              \
    C(RowText, kSkillIcon2)                                                                                  \
    C(uint32_t, uiSkillID3)                                                                                  \
    C(uint32_t, uiSpellAction3)                                                                              \
    C(RowText[5], kSkillEffect3)                                                                             \
    C(int32_t[6], iSkillVoice3)                                                                              \
    C(RowText, kSkillIcon3)                                                                                  \
    C(uint32_t, uiSkillID4)                                                                                  \
    C(uint32_t, uiSpellAction4)                                                                              \
    C(RowText[5], kSkillEffect4)                                                                             \
    C(int32_t[6], iSkillVoice4)                                                                              \
    C(RowText, kSkillIcon4)                                                                                  \
    C(uint32_t, uiSkillID5)                                                                                  \
    C(uint32_t, uiSpellAction5)                                                                              \
    C(RowText[5], kSkillEffect5)                                                                             \
    C(int32_t[6], iSkillVoice5)                                                                              \
    C(RowText, kSkillIcon5)                                                                                  \
    C(uint32_t, uiSkillID6)                                                                                  \
    C(uint32_t, uiSpellAction6)                                                                              \
    C(RowText[5], kSkillEffect6)                                                                             \
    C(int32_t[6], iSkillVoice6)                                                                              \
    C(RowText, kSkillIcon6)                                                                                  \
    C(uint32_t, uiSkillID7)                                                                                  \
    C(uint32_t, uiSpellAction7)                                                                              \
    C(RowText[5], kSkillEffect7)                                                                             \
    C(int32_t[6], iSkillVoice7)                                                                              \
    C(RowText, kSkillIcon7)                                                                                  \
    C(uint32_t, uiSkillID8)                                                                                  \
    C(uint32_t, uiSpellAction8)                                                                              \
    C(RowText[5], kSkillEffect8)                                                                             \
    C(int32_t[6], iSkillVoice8)                                                                              \
    C(RowText, kSkillIcon8)                                                                                  \
    C(uint32_t, uiBuffID1)                                                                                   \
    C(int32_t[7], iBuffConf1)                                                                                \
    C(uint32_t, uiBuffID2)                                                                                   \
    C(int32_t[7], iBuffConf2)                                                                                \
    C(uint32_t, uiBuffID3)                                                                                   \
    C(int32_t[7], iBuffConf3)                                                                                \
    C(uint32_t, uiBuffID4)                                                                                   \
    C(int32_t[7], iBuffConf4)                                                                                \
    C(uint32_t, uiBuffID5)                                                                                   \
    C(int32_t[7], iBuffConf5)                                                                                \
    C(uint32_t, uiBuffID6)                                                                                   \
    C(int32_t[7], iBuffConf6)                                                                                \
    C(int32_t[3], iKnifeLight)                                                                               \
    C(RowText, kRemark1)
TABLE_ROW(HeroSkinConfigTable, 32)

#define M_HEROSKINCONFIGTABLE_PROPERTY_VALUES(V)                                                             \
    V(HEROSKINCONFIG_PROPERTY_RACENOTSHOW, 1)                                                                \
    V(HEROSKINCONFIG_PROPERTY_WEAPONDISABLE, 2)                                                              \
    V(HEROSKINCONFIG_PROPERTY_RIDERDISABLE, 4)                                                               \
    V(HEROSKINCONFIG_PROPERTY_CLOSEEXCHANGE, 8)                                                              \
    V(HEROSKINCONFIG_PROPERTY_CHATSKIN, 16)                                                                  \
    V(HEROSKINCONFIG_PROPERTY_NEEDGM, 32)                                                                    \
    V(HEROSKINCONFIG_PROPERTY_ISLIMIT, 64)                                                                   \
    V(HEROSKINCONFIG_PROPERTY_RACEMEDAL, 128)                                                                \
    V(HEROSKINCONFIG_PROPERTY_SKILLEFFECT, 32768)                                                            \
    V(HEROSKINCONFIG_PROPERTY_SKIN, 65536)                                                                   \
    V(HEROSKINCONFIG_PROPERTY_PREPAREEFFECT, 131072)
TABLE_ENUMERATION(M_HEROSKINCONFIGTABLE_PROPERTY)

#define E_HEROSKINCONFIGTABLE_SPELLACTION1_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION1)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION1)

#define E_HEROSKINCONFIGTABLE_SPELLACTION2_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION2)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION2)

#define E_HEROSKINCONFIGTABLE_SPELLACTION3_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION3)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION3)

#define E_HEROSKINCONFIGTABLE_SPELLACTION4_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION4)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION4)

#define E_HEROSKINCONFIGTABLE_SPELLACTION5_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION5)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION5)

#define E_HEROSKINCONFIGTABLE_SPELLACTION6_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION6)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION6)

#define E_HEROSKINCONFIGTABLE_SPELLACTION7_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION7)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION7)

#define E_HEROSKINCONFIGTABLE_SPELLACTION8_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION8)
TABLE_ENUMERATION(E_HEROSKINCONFIGTABLE_SPELLACTION8)

} // namespace zolt
