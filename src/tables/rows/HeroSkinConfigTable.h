#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

/// The columns for a skill that looks and sounds different with the skin.
#define RESTYLED_SKILL(C, N)                                                                                 \
    C(uint32_t, uiSkillID##N)                                                                                \
    C(uint32_t, uiSpellAction##N)                                                                            \
    C(RowText[5], kSkillEffect##N)                                                                           \
    C(int32_t[6], iSkillVoice##N)                                                                            \
    C(RowText, kSkillIcon##N)

/// The columns for a buff that looks and sounds different with the skin.
#define RESTYLED_BUFF(C, N)                                                                                  \
    C(uint32_t, uiBuffID##N)                                                                                 \
    C(int32_t[7], iBuffConf##N)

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
    RESTYLED_SKILL(C, 1)                                                                                     \
    RESTYLED_SKILL(C, 2)                                                                                     \
    RESTYLED_SKILL(C, 3)                                                                                     \
    RESTYLED_SKILL(C, 4)                                                                                     \
    RESTYLED_SKILL(C, 5)                                                                                     \
    RESTYLED_SKILL(C, 6)                                                                                     \
    RESTYLED_SKILL(C, 7)                                                                                     \
    RESTYLED_SKILL(C, 8)                                                                                     \
    RESTYLED_BUFF(C, 1)                                                                                      \
    RESTYLED_BUFF(C, 2)                                                                                      \
    RESTYLED_BUFF(C, 3)                                                                                      \
    RESTYLED_BUFF(C, 4)                                                                                      \
    RESTYLED_BUFF(C, 5)                                                                                      \
    RESTYLED_BUFF(C, 6)                                                                                      \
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
