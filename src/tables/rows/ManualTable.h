/*
 * Describes a large row of unit data, from names and tips through model, sound and equipment
 * settings to icons and sorting, and passes it to TABLE_ROW. Nine value lists follow, each named
 * after the uint32_t column whose numbers it explains. Eight of them begin with E_ and list
 * alternatives, of which a column holds one. The remaining one, M_MANUALTABLE_FREETYPE, holds
 * single-bit values that can be combined in one column. The column and its list are tied only by
 * name, so a change to one needs the same change in the other.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The i prefix does not tell the width: iName, iHonor, iTips and iSpe are uint64_t, while iPos,
// iSkin and the sound columns are int32_t. Copying one of the first four into a 32-bit variable
// drops its upper half. The name, honor and tips values each come as a 64-bit number followed by a
// RowText column ending in _China, so keep the two halves of a pair together when editing.
// Likewise fLocationName is a float, not text, and is separate from the enumerated uiLocation. The
// arrays have fixed extents: two for iSelPos, four for iDeafultEquip and five for iEquipRecom.
#define COLUMNS_ManualTable(C)                                                                               \
    C(uint32_t, uiUnitID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint32_t, uiType)                                                                                      \
    C(uint64_t, iHonor)                                                                                      \
    C(RowText, kHonor_China)                                                                                 \
    C(uint64_t, iTips)                                                                                       \
    C(RowText, kTips_China)                                                                                  \
    C(uint32_t, uiLinkHero)                                                                                  \
    C(uint32_t, uiLocation)                                                                                  \
    C(float, fLocationName)                                                                                  \
    C(RowText, kAbility)                                                                                     \
    C(int32_t, iPos)                                                                                         \
    C(int32_t[2], iSelPos)                                                                                   \
    C(uint32_t, uiMorphOPUnitID)                                                                             \
    C(int32_t, iMorphOPSkin)                                                                                 \
    C(int32_t, iMorphOPModelFile)                                                                            \
    C(int32_t, iSkin)                                                                                        \
    C(int32_t, iModelFile)                                                                                   \
    C(int32_t[4], iDeafultEquip)                                                                             \
    C(int32_t, iSelectSound)                                                                                 \
    C(int32_t, iStandSound)                                                                                  \
    C(int32_t, iDeathSound)                                                                                  \
    C(int32_t, iAttackSound)                                                                                 \
    C(int32_t, iAttackVoice)                                                                                 \
    C(int32_t, iAttackedSound)                                                                               \
    C(int32_t, iOpen)                                                                                        \
    C(int32_t, iHeroCardOpen)                                                                                \
    C(uint64_t, iSpe)                                                                                        \
    C(int32_t[5], iEquipRecom)                                                                               \
    C(uint32_t, uiUnlockScore)                                                                               \
    C(uint32_t, uiFreeType)                                                                                  \
    C(int32_t, iOpenWeight)                                                                                  \
    C(RowText, kguanqiaAddition)                                                                             \
    C(RowText, kSkinTrait)                                                                                   \
    C(float, fDifficult)                                                                                     \
    C(uint32_t, uiSepcailType)                                                                               \
    C(uint32_t, uiWeaponType)                                                                                \
    C(uint32_t, uiWeaponSide)                                                                                \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kIcon2)                                                                                       \
    C(RowText, kIcon3)                                                                                       \
    C(RowText, kIcon4)                                                                                       \
    C(int32_t, iNameSort)                                                                                    \
    C(uint32_t, uiLimitSign)                                                                                 \
    C(uint32_t, uiQualitySign)                                                                               \
    C(int32_t, iImbaYuLeOpen)                                                                                \
    C(int32_t, iAttackVoicePer)                                                                              \
    C(int32_t, iAISelCharacter)                                                                              \
    C(uint32_t, uiGetWay)                                                                                    \
    C(int32_t, iImbaRenJiOpen)
// Zero differs between the lists below. In TYPE, LOCATION and SEPCAILTYPE it is a real choice
// (HERO, TANK, RIDER), so a zeroed column cannot be told from a deliberate one; in WEAPONTYPE and
// WEAPONSIDE it has no name. FREETYPE is tested by bit: 3 means both CANSETFREE and
// NOTFREEWHENALL. WEAPONSIDE is an E_ list, yet BOTHHANDS is 3, which equals RIGHTHAND 1 combined
// with LEFTHAND 2, so an equality test against RIGHTHAND misses two-handed rows. LIMITSIGN and
// QUALITYSIGN agree on 0 to 3, but only QUALITYSIGN defines 4, PURPLE.
TABLE_ROW(ManualTable, 45)

#define E_MANUALTABLE_TYPE_VALUES(V)                                                                         \
    V(MANUAL_TYPE_HERO, 0)                                                                                   \
    V(MANUAL_TYPE_SKIN, 1)                                                                                   \
    V(MANUAL_TYPE_PET, 2)                                                                                    \
    V(MANUAL_TYPE_MOUNT, 3)
TABLE_ENUMERATION(E_MANUALTABLE_TYPE)

#define E_MANUALTABLE_LOCATION_VALUES(V)                                                                     \
    V(MANUAL_LOCATION_TANK, 0)                                                                               \
    V(MANUAL_LOCATION_WARRIAR, 1)                                                                            \
    V(MANUAL_LOCATION_MAGE, 2)                                                                               \
    V(MANUAL_LOCATION_SUPPORT, 3)
TABLE_ENUMERATION(E_MANUALTABLE_LOCATION)

#define M_MANUALTABLE_FREETYPE_VALUES(V)                                                                     \
    V(MANUAL_FREETYPE_CANSETFREE, 1)                                                                         \
    V(MANUAL_FREETYPE_NOTFREEWHENALL, 2)
TABLE_ENUMERATION(M_MANUALTABLE_FREETYPE)

#define E_MANUALTABLE_SEPCAILTYPE_VALUES(V)                                                                  \
    V(MANUAL_SEPCAILTYPE_RIDER, 0)                                                                           \
    V(MANUAL_SEPCAILTYPE_WING, 1)
TABLE_ENUMERATION(E_MANUALTABLE_SEPCAILTYPE)

#define E_MANUALTABLE_WEAPONTYPE_VALUES(V)                                                                   \
    V(MANUAL_WEAPONTYPE_ONEHAND, 1)                                                                          \
    V(MANUAL_WEAPONTYPE_TWOHAND, 2)                                                                          \
    V(MANUAL_WEAPONTYPE_LONGHAND, 3)                                                                         \
    V(MANUAL_WEAPONTYPE_ARCHER, 4)                                                                           \
    V(MANUAL_WEAPONTYPE_BOXCLAW, 5)
TABLE_ENUMERATION(E_MANUALTABLE_WEAPONTYPE)

#define E_MANUALTABLE_WEAPONSIDE_VALUES(V)                                                                   \
    V(MANUAL_WEAPONSIDE_RIGHTHAND, 1)                                                                        \
    V(MANUAL_WEAPONSIDE_LEFTHAND, 2)                                                                         \
    V(MANUAL_WEAPONSIDE_BOTHHANDS, 3)
TABLE_ENUMERATION(E_MANUALTABLE_WEAPONSIDE)

#define E_MANUALTABLE_LIMITSIGN_VALUES(V)                                                                    \
    V(MANUAL_LIMITSIGN_DONT, 0)                                                                              \
    V(MANUAL_LIMITSIGN_BLACKGOLD, 1)                                                                         \
    V(MANUAL_LIMITSIGN_GOLD, 2)                                                                              \
    V(MANUAL_LIMITSIGN_ORANGE, 3)
TABLE_ENUMERATION(E_MANUALTABLE_LIMITSIGN)

#define E_MANUALTABLE_QUALITYSIGN_VALUES(V)                                                                  \
    V(MANUAL_QUALITYSIGN_DONT, 0)                                                                            \
    V(MANUAL_QUALITYSIGN_BLACKGOLD, 1)                                                                       \
    V(MANUAL_QUALITYSIGN_GOLD, 2)                                                                            \
    V(MANUAL_QUALITYSIGN_ORANGE, 3)                                                                          \
    V(MANUAL_QUALITYSIGN_PURPLE, 4)
TABLE_ENUMERATION(E_MANUALTABLE_QUALITYSIGN)

#define E_MANUALTABLE_GETWAY_VALUES(V)                                                                       \
    V(MANUAL_GETWAY_DEFAULT, 0)                                                                              \
    V(MANUAL_GETWAY_LEVY, 1)                                                                                 \
    V(MANUAL_GETWAY_LIMIT, 2)                                                                                \
    V(MANUAL_GETWAY_HOLIDAY, 3)
TABLE_ENUMERATION(E_MANUALTABLE_GETWAY)

} // namespace zolt
