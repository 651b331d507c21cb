/*
 * Describes the row of the unit table: its columns with their types, and the named values that its
 * coded columns can hold. The column list is a macro that hands each type and name to another
 * macro, so one list can serve several expansions. The value lists work in the same way, pairing a
 * constant with its number for TABLE_ENUMERATION. Lists with the prefix E_ hold alternatives, of
 * which a column has one at a time, while M_UNITTABLE_PROPERTY holds bits that can be combined.
 * The numbers are written out, so moving a line in a value list doesn't change what a stored
 * number means.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// C is expanded once for each entry, in the order written, so an expansion that works by position
// depends on this order. Entries such as int32_t[15] pass an array type as one argument; C++ can't
// declare a member by putting that before a name, so C has to handle the type as a whole. A type
// with a bare comma would be split into two arguments. Each line but the last needs its backslash,
// and a // comment on a continued line would swallow the entries after it. Related columns aren't
// always neighbours: fOrgDayRegenHP and fOrgNightRegenHP stand far apart.
#define COLUMNS_UnitTable(C)                                                                                 \
    C(uint32_t, uiUnitTypeID)                                                                                \
    C(uint64_t, iUnitName)                                                                                   \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iUnitDesc)                                                                                   \
    C(RowText, kkUnitDesc)                                                                                   \
    C(uint32_t, uiClassType)                                                                                 \
    C(uint32_t, uiAIType)                                                                                    \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiWeaponType)                                                                                \
    C(uint32_t, uiAttackType)                                                                                \
    C(uint32_t, uiPrimary)                                                                                   \
    C(float, fOrgSTR)                                                                                        \
    C(float, fPlusSTR)                                                                                       \
    C(float, fOrgAGI)                                                                                        \
    C(float, fPlusAGI)                                                                                       \
    C(float, fOrgINT)                                                                                        \
    C(float, fPlusINT)                                                                                       \
    C(float, fOrgMaxHP)                                                                                      \
    C(float, fPlusMaxHP)                                                                                     \
    C(float, fOrgDayRegenHP)                                                                                 \
    C(float, fOrgMaxMP)                                                                                      \
    C(float, fOrgRegenMP)                                                                                    \
    C(int32_t, iDayVision)                                                                                   \
    C(int32_t, iNightVision)                                                                                 \
    C(uint32_t, uiAtkType)                                                                                   \
    C(float, fOrgMinDamage)                                                                                  \
    C(float, fOrgMaxDamage)                                                                                  \
    C(float, fAttackRange)                                                                                   \
    C(float, fAttackExtraRange)                                                                              \
    C(float, fMoveAttackExtraRange)                                                                          \
    C(float, fThirdAttackExtraRange)                                                                         \
    C(float, fAlertRange)                                                                                    \
    C(int32_t, iOrgAttackCD)                                                                                 \
    C(uint32_t, uiDefenseType)                                                                               \
    C(float, fOrgArmor)                                                                                      \
    C(float, fMinArmorLimit)                                                                                 \
    C(float, fOrgMoveSpeed)                                                                                  \
    C(float, fTurnSpeed)                                                                                     \
    C(int32_t, iMissileModel)                                                                                \
    C(float, fMissileSpeed)                                                                                  \
    C(float, fMissileArc)                                                                                    \
    C(int32_t, iBeDamagedEffect)                                                                             \
    C(float, fAttackDamagePt)                                                                                \
    C(float, fAttackBackPt)                                                                                  \
    C(float, fSpellDamagePt)                                                                                 \
    C(float, fSpellBackPt)                                                                                   \
    C(int32_t, iPlusSkillPoints)                                                                             \
    C(int32_t[15], iSkillList)                                                                               \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iFlyHeight)                                                                                   \
    C(float, fCollision)                                                                                     \
    C(int32_t, iModelFile)                                                                                   \
    C(int32_t[4], iDeafultEquip)                                                                             \
    C(float, fModelScale)                                                                                    \
    C(float, fSelectScale)                                                                                   \
    C(int32_t, iSelectSound)                                                                                 \
    C(int32_t, iStandSound)                                                                                  \
    C(int32_t, iDeathSound)                                                                                  \
    C(int32_t, iAttackSound)                                                                                 \
    C(int32_t, iAttackVoice)                                                                                 \
    C(int32_t, iAttackedSound)                                                                               \
    C(int32_t, iDeathMoney)                                                                                  \
    C(int32_t, iDeathExp)                                                                                    \
    C(RowText, kMapIcon)                                                                                     \
    C(RowText, kKillIcon)                                                                                    \
    C(float, fWalkActionSpeed)                                                                               \
    C(int32_t, iMLevel)                                                                                      \
    C(uint32_t, uiDeathType)                                                                                 \
    C(int32_t, iDeathTime)                                                                                   \
    C(uint32_t, uiNationType)                                                                                \
    C(float, fOrgNightRegenHP)                                                                               \
    C(float, fBarHeight)                                                                                     \
    C(int32_t, iExclusiveItemTypeID)                                                                         \
    C(uint32_t, uiGuanQiaHeroType)                                                                           \
    C(float, fBubbleHeight)                                                                                  \
    C(float, fAutoAttackExtraRange)                                                                          \
    C(int32_t, iAttackVoicePer)                                                                              \
    C(int32_t[3], iKnifeLight)
// The column list has to be defined before this line, and its suffix has to match the row name
// given here. uiProperty is tested with a bit mask: 132 is 4 + 128, so it holds both
// UNIT_PROPERTY_TOWER and UNIT_PROPERTY_HIDEBAR. UNIT_PROPERTY_NONE is bit 1, not 0, so a row with
// no bits set doesn't equal it. The highest bit in use is 16777216, or 1 << 24, which leaves seven
// free in the uint32_t column. uiAttackType and uiAtkType are separate columns with separate
// lists: 1 is UNIT_ATTACKTYPE_EJECT in the first and UNIT_ATKTYPE_NORMAL in the second.
TABLE_ROW(UnitTable, 100)

#define E_UNITTABLE_CLASSTYPE_VALUES(V)                                                                      \
    V(UNIT_CLASSTYPE_HERO, 0)                                                                                \
    V(UNIT_CLASSTYPE_SOLIDER, 1)                                                                             \
    V(UNIT_CLASSTYPE_MACHINE, 2)                                                                             \
    V(UNIT_CLASSTYPE_BUILDING, 3)                                                                            \
    V(UNIT_CLASSTYPE_MONST, 4)                                                                               \
    V(UNIT_CLASSTYPE_BOSS, 5)                                                                                \
    V(UNIT_CLASSTYPE_SHOP, 6)                                                                                \
    V(UNIT_CLASSTYPE_NOAI, 7)
TABLE_ENUMERATION(E_UNITTABLE_CLASSTYPE)

#define E_UNITTABLE_AITYPE_VALUES(V)                                                                         \
    V(UNIT_AITYPE_HERO, 0)                                                                                   \
    V(UNIT_AITYPE_SOLDIER, 1)                                                                                \
    V(UNIT_AITYPE_DEMOLISHER, 2)                                                                             \
    V(UNIT_AITYPE_TOWER, 3)                                                                                  \
    V(UNIT_AITYPE_MONSTER, 4)                                                                                \
    V(UNIT_AITYPE_BOSS, 5)                                                                                   \
    V(UNIT_AITYPE_GUARD, 6)                                                                                  \
    V(UNIT_AITYPE_NOAI, 7)
TABLE_ENUMERATION(E_UNITTABLE_AITYPE)

#define M_UNITTABLE_PROPERTY_VALUES(V)                                                                       \
    V(UNIT_PROPERTY_NONE, 1)                                                                                 \
    V(UNIT_PROPERTY_BINGYING, 2)                                                                             \
    V(UNIT_PROPERTY_TOWER, 4)                                                                                \
    V(UNIT_PROPERTY_YUANGU, 8)                                                                               \
    V(UNIT_PROPERTY_YINCANG, 16)                                                                             \
    V(UNIT_PROPERTY_POSUN, 32)                                                                               \
    V(UNIT_PROPERTY_TURNBUILD, 64)                                                                           \
    V(UNIT_PROPERTY_HIDEBAR, 128)                                                                            \
    V(UNIT_PROPERTY_MUSTCREATE, 256)                                                                         \
    V(UNIT_PROPERTY_ATTACKEFFECT, 512)                                                                       \
    V(UNIT_PROPERTY_GUANQIABOSS, 1024)                                                                       \
    V(UNIT_PROPERTY_BASEBUILDING, 2048)                                                                      \
    V(UNIT_PROPERTY_ENERGY, 4096)                                                                            \
    V(UNIT_PROPERTY_PROTECTMONSTERBAR, 8192)                                                                 \
    V(UNIT_PROPERTY_SUPERUNIT, 16384)                                                                        \
    V(UNIT_PROPERTY_TWOACTION, 32768)                                                                        \
    V(UNIT_PROPERTY_DEATHOSS, 65536)                                                                         \
    V(UNIT_PROPERTY_TENACITY, 131072)                                                                        \
    V(UNIT_PROPERTY_SUPERFAST, 262144)                                                                       \
    V(UNIT_PROPERTY_ISBOSS, 524288)                                                                          \
    V(UNIT_PROPERTY_GUARD, 1048576)                                                                          \
    V(UNIT_PROPERTY_FINALBOSS, 2097152)                                                                      \
    V(UNIT_PROPERTY_INORGANIC, 4194304)                                                                      \
    V(UNIT_PROPERTY_REBORN, 8388608)                                                                         \
    V(UNIT_PROPERTY_CANNOTFANBU, 16777216)
TABLE_ENUMERATION(M_UNITTABLE_PROPERTY)

#define E_UNITTABLE_WEAPONTYPE_VALUES(V)                                                                     \
    V(UNIT_WEAPONTYPE_ONEHAND, 1)                                                                            \
    V(UNIT_WEAPONTYPE_TWOHAND, 2)                                                                            \
    V(UNIT_WEAPONTYPE_LONGHAND, 3)                                                                           \
    V(UNIT_WEAPONTYPE_ARCHER, 4)                                                                             \
    V(UNIT_WEAPONTYPE_BOXCLAW, 5)
TABLE_ENUMERATION(E_UNITTABLE_WEAPONTYPE)

#define E_UNITTABLE_ATTACKTYPE_VALUES(V)                                                                     \
    V(UNIT_ATTACKTYPE_SHORTRANGE, 0)                                                                         \
    V(UNIT_ATTACKTYPE_EJECT, 1)
TABLE_ENUMERATION(E_UNITTABLE_ATTACKTYPE)

#define E_UNITTABLE_PRIMARY_VALUES(V)                                                                        \
    V(UNIT_PRIMARY_UNKOWN, 0)                                                                                \
    V(UNIT_PRIMARY_STR, 1)                                                                                   \
    V(UNIT_PRIMARY_AGI, 2)                                                                                   \
    V(UNIT_PRIMARY_INT, 3)
TABLE_ENUMERATION(E_UNITTABLE_PRIMARY)

#define E_UNITTABLE_ATKTYPE_VALUES(V)                                                                        \
    V(UNIT_ATKTYPE_NOATTACK, 0)                                                                              \
    V(UNIT_ATKTYPE_NORMAL, 1)                                                                                \
    V(UNIT_ATKTYPE_PIERCE, 2)                                                                                \
    V(UNIT_ATKTYPE_MAGIC, 3)                                                                                 \
    V(UNIT_ATKTYPE_HERO, 4)                                                                                  \
    V(UNIT_ATKTYPE_BUILDING, 5)                                                                              \
    V(UNIT_ATKTYPE_CHAOS, 6)                                                                                 \
    V(UNIT_ATKTYPE_SKILL, 7)                                                                                 \
    V(UNIT_ATKTYPE_ABSOLUTE, 8)
TABLE_ENUMERATION(E_UNITTABLE_ATKTYPE)

#define E_UNITTABLE_DEFENSETYPE_VALUES(V)                                                                    \
    V(UNIT_DEFENSETYPE_QINGJIA, 0)                                                                           \
    V(UNIT_DEFENSETYPE_ZHONGJIA, 1)                                                                          \
    V(UNIT_DEFENSETYPE_MAXJIA, 2)                                                                            \
    V(UNIT_DEFENSETYPE_HERO, 3)                                                                              \
    V(UNIT_DEFENSETYPE_ADDJIA, 4)                                                                            \
    V(UNIT_DEFENSETYPE_SHENSHENG, 5)                                                                         \
    V(UNIT_DEFENSETYPE_NUM, 6)
TABLE_ENUMERATION(E_UNITTABLE_DEFENSETYPE)

#define E_UNITTABLE_DEATHTYPE_VALUES(V)                                                                      \
    V(UNIT_DEATHTYPE_NORMAL, 0)                                                                              \
    V(UNIT_DEATHTYPE_CANROT, 1)                                                                              \
    V(UNIT_DEATHTYPE_CANSUMMON, 2)
TABLE_ENUMERATION(E_UNITTABLE_DEATHTYPE)

#define E_UNITTABLE_NATIONTYPE_VALUES(V)                                                                     \
    V(UNIT_NATIONTYPE_NONATION, 0)                                                                           \
    V(UNIT_NATIONTYPE_NEUTRALITY, 1)                                                                         \
    V(UNIT_NATIONTYPE_NATIONWEI, 2)                                                                          \
    V(UNIT_NATIONTYPE_NATIONSHU, 3)                                                                          \
    V(UNIT_NATIONTYPE_NATIONWU, 4)
TABLE_ENUMERATION(E_UNITTABLE_NATIONTYPE)

#define E_UNITTABLE_GUANQIAHEROTYPE_VALUES(V)                                                                \
    V(UNIT_GUANQIAHEROTYPE_NULL, 0)                                                                          \
    V(UNIT_GUANQIAHEROTYPE_SHORTPHYSICS, 1)                                                                  \
    V(UNIT_GUANQIAHEROTYPE_FARPHYSICS, 2)                                                                    \
    V(UNIT_GUANQIAHEROTYPE_SPECIALSHORT, 3)                                                                  \
    V(UNIT_GUANQIAHEROTYPE_SPECIALFAR, 4)                                                                    \
    V(UNIT_GUANQIAHEROTYPE_MAGIC, 5)                                                                         \
    V(UNIT_GUANQIAHEROTYPE_CURE, 6)                                                                          \
    V(UNIT_GUANQIAHEROTYPE_CONTRL, 7)
TABLE_ENUMERATION(E_UNITTABLE_GUANQIAHEROTYPE)

} // namespace zolt
