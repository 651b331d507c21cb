#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_SkillTable(C)                                                                                \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(uint64_t, iSimple)                                                                                     \
    C(uint64_t, iDesc)                                                                                       \
    C(uint32_t, uiOperateType)                                                                               \
    C(int32_t, iUIShowPos)                                                                                   \
    C(uint32_t, uiSkillType)                                                                                 \
    C(uint32_t, uiTargetType)                                                                                \
    C(uint32_t, uiAttackedType)                                                                              \
    C(uint32_t, uiAttackType)                                                                                \
    C(uint32_t, uiSkillProperty)                                                                             \
    C(uint32_t, uiSkillPropertyEx)                                                                           \
    C(RowText, kSkillNotice)                                                                                 \
    C(int32_t[4], iBufferID)                                                                                 \
    C(int32_t, iSkillMaxLevel)                                                                               \
    C(uint32_t, uiSpellAction)                                                                               \
    C(int32_t[], iLearnLevel)                                                                                \
    C(int32_t[], iCastTime)                                                                                  \
    C(int32_t[], iEffectTime)                                                                                \
    C(int32_t[], iCoolDown)                                                                                  \
    C(int32_t[], iEffectScope)                                                                               \
    C(int32_t[], iEffectAngle)                                                                               \
    C(int32_t[], iSkillDistance)                                                                             \
    C(int32_t[], iSkillExtendDistance)                                                                       \
    C(int32_t[], iSkillAlertDistance)                                                                        \
    C(uint32_t, uiTargetSelectionID)                                                                         \
    C(uint32_t, uiTalentTips)                                                                                \
    C(int32_t[], iNums)                                                                                      \
    C(float[], fManaSpend)                                                                                   \
    C(float, fManaAdj)                                                                                       \
    C(float, fBlast)                                                                                         \
    C(uint32_t, uiDataContentA)                                                                              \
    C(float[], fValueA)                                                                                      \
    C(float, fAAdj)                                                                                          \
    C(uint32_t, uiDataContentB)                                                                              \
    C(float[], fValueB)                                                                                      \
    C(float, fBAdj)                                                                                          \
    C(uint32_t, uiDataContentC)                                                                              \
    C(float[], fValueC)                                                                                      \
    C(float, fCAdj)                                                                                          \
    C(uint32_t, uiDataContentD)                                                                              \
    C(float[], fValueD)                                                                                      \
    C(float, fDAdj)                                                                                          \
    C(uint32_t, uiDataContentE)                                                                              \
    C(float[], fValueE)                                                                                      \
    C(float, fEAdj)                                                                                          \
    C(uint32_t, uiDataContentF)                                                                              \
    C(float[], fValueF)                                                                                      \
    C(float, fFAdj)                                                                                          \
    C(uint32_t, uiDataContentG)                                                                              \
    C(float[], fValueG)                                                                                      \
    C(float, fGAdj)                                                                                          \
    C(RowText, kMissileModel)                                                                                \
    C(float, fMissileSpeed)                                                                                  \
    C(float, fMissileArc)                                                                                    \
    C(RowText, kSrcEffect)                                                                                   \
    C(RowText, kDstPosEffect)                                                                                \
    C(RowText, kDstUnitEffect)                                                                               \
    C(RowText, kSkillEffect)                                                                                 \
    C(int32_t, iPrepareSound)                                                                                \
    C(int32_t, iEffectSound)                                                                                 \
    C(int32_t, iSpecialSound)                                                                                \
    C(int32_t, iDstSound)                                                                                    \
    C(float, fFightScore)                                                                                    \
    C(RowText, kSimpleDesc)                                                                                  \
    C(int32_t, iAdditional)                                                                                  \
    C(RowText, kGrowthType)                                                                                  \
    C(RowText, kGrowthName)                                                                                  \
    C(int32_t, iHitTime)                                                                                     \
    C(int32_t, iActionTime)                                                                                  \
    C(RowText, kAtlas)                                                                                       \
    C(RowText, kManualIcon)                                                                                  \
    C(RowText, kLearnIcon)                                                                                   \
    C(int32_t[5], iPileCD)                                                                                   \
    C(uint32_t, uiOriginTypeID)                                                                              \
    C(int32_t[], iEquipScore)                                                                                \
    C(int32_t, iShopPos)                                                                                     \
    C(uint32_t, uiOldID)                                                                                     \
    C(int32_t[], iSkillDamage)                                                                               \
    C(uint32_t, uiShareCDSkill)                                                                              \
    C(int32_t[3], iCameraShake)                                                                              \
    C(int32_t, iFrequentClickCD)                                                                             \
    C(int32_t[4], iImbaMulti)                                                                                \
    C(uint64_t, iSimpleImba)                                                                                 \
    C(int32_t, iSkillVoice)                                                                                  \
    C(int32_t, iSkillVoicePer)
TABLE_ROW(SkillTable, 78)

#define E_SKILLTABLE_OPERATETYPE_VALUES(V)                                                                   \
    V(SKILL_OPERATETYPE_BEIDONG, 0)                                                                          \
    V(SKILL_OPERATETYPE_BEIDONGSHIFA, 1)                                                                     \
    V(SKILL_OPERATETYPE_LIJISHIFA, 2)                                                                        \
    V(SKILL_OPERATETYPE_XIANXING, 3)                                                                         \
    V(SKILL_OPERATETYPE_ANZHU, 4)                                                                            \
    V(SKILL_OPERATETYPE_HUADONG, 5)                                                                          \
    V(SKILL_OPERATETYPE_DANTI, 6)                                                                            \
    V(SKILL_OPERATETYPE_QUYU, 7)                                                                             \
    V(SKILL_OPERATETYPE_SHANXING, 8)                                                                         \
    V(SKILL_OPERATETYPE_CHONGCI, 9)                                                                          \
    V(SKILL_OPERATETYPE_KAIGUAN, 10)                                                                         \
    V(SKILL_OPERATETYPE_MAPSKILL, 11)                                                                        \
    V(SKILL_OPERATETYPE_MAPDANTISKILL, 12)                                                                   \
    V(SKILL_OPERATETYPE_MAPQUYUSKILL, 13)
TABLE_ENUMERATION(E_SKILLTABLE_OPERATETYPE)

#define E_SKILLTABLE_SKILLTYPE_VALUES(V)                                                                     \
    V(SKILL_SKILLTYPE_UNITSKILL, 0)                                                                          \
    V(SKILL_SKILLTYPE_ITEMSKILL, 1)                                                                          \
    V(SKILL_SKILLTYPE_HEROSKILL, 2)                                                                          \
    V(SKILL_SKILLTYPE_WISHSKILL, 3)
TABLE_ENUMERATION(E_SKILLTABLE_SKILLTYPE)

#define M_SKILLTABLE_TARGETTYPE_VALUES(V) TARGET_KINDS(V, SKILL_TARGETTYPE)
TABLE_ENUMERATION(M_SKILLTABLE_TARGETTYPE)

#define M_SKILLTABLE_ATTACKEDTYPE_VALUES(V) TARGET_KINDS(V, SKILL_ATTACKEDTYPE)
TABLE_ENUMERATION(M_SKILLTABLE_ATTACKEDTYPE)

#define E_SKILLTABLE_ATTACKTYPE_VALUES(V)                                                                    \
    V(SKILL_ATTACKTYPE_NOATTACK, 0)                                                                          \
    V(SKILL_ATTACKTYPE_NORMAL, 1)                                                                            \
    V(SKILL_ATTACKTYPE_PIERCE, 2)                                                                            \
    V(SKILL_ATTACKTYPE_MAGIC, 3)                                                                             \
    V(SKILL_ATTACKTYPE_HERO, 4)                                                                              \
    V(SKILL_ATTACKTYPE_BUILDING, 5)                                                                          \
    V(SKILL_ATTACKTYPE_CHAOS, 6)                                                                             \
    V(SKILL_ATTACKTYPE_SKILL, 7)                                                                             \
    V(SKILL_ATTACKTYPE_ABSOLUTE, 8)
TABLE_ENUMERATION(E_SKILLTABLE_ATTACKTYPE)

#define M_SKILLTABLE_SKILLPROPERTY_VALUES(V)                                                                 \
    V(SKILL_SKILLPROPERTY_NOTIMMEDIATELY, 1)                                                                 \
    V(SKILL_SKILLPROPERTY_NOMOMIAN, 2)                                                                       \
    V(SKILL_SKILLPROPERTY_GUANGHUAN, 4)                                                                      \
    V(SKILL_SKILLPROPERTY_ZIDONGCHIXU, 8)                                                                    \
    V(SKILL_SKILLPROPERTY_WEIYI, 16)                                                                         \
    V(SKILL_SKILLPROPERTY_KEDADUAN, 32)                                                                      \
    V(SKILL_SKILLPROPERTY_CHIXUSHIFA, 64)                                                                    \
    V(SKILL_SKILLPROPERTY_BEIJICHUFA, 128)                                                                   \
    V(SKILL_SKILLPROPERTY_GONGJICHUFA, 256)                                                                  \
    V(SKILL_SKILLPROPERTY_SHANGHAICHUFA, 512)                                                                \
    V(SKILL_SKILLPROPERTY_KILLCHUFA, 1024)                                                                   \
    V(SKILL_SKILLPROPERTY_DEADCHUFA, 2048)                                                                   \
    V(SKILL_SKILLPROPERTY_CDCHUFA, 4096)                                                                     \
    V(SKILL_SKILLPROPERTY_DOUBLECAST, 8192)                                                                  \
    V(SKILL_SKILLPROPERTY_ONSPELLFIRE, 16384)                                                                \
    V(SKILL_SKILLPROPERTY_BIANJIQI, 32768)                                                                   \
    V(SKILL_SKILLPROPERTY_KAIGUAN, 65536)                                                                    \
    V(SKILL_SKILLPROPERTY_NOBREAK, 131072)                                                                   \
    V(SKILL_SKILLPROPERTY_CURESKILL, 262144)                                                                 \
    V(SKILL_SKILLPROPERTY_SHOWNOTICE, 524288)                                                                \
    V(SKILL_SKILLPROPERTY_CANNTFORBID, 1048576)                                                              \
    V(SKILL_SKILLPROPERTY_AFTERBEDAMAGED, 2097152)                                                           \
    V(SKILL_SKILLPROPERTY_AFTERDAMAGE, 4194304)                                                              \
    V(SKILL_SKILLPROPERTY_NEWSKILL, 8388608)                                                                 \
    V(SKILL_SKILLPROPERTY_ACTIONLOOP, 16777216)                                                              \
    V(SKILL_SKILLPROPERTY_INVNOHALO, 33554432)                                                               \
    V(SKILL_SKILLPROPERTY_SKIPDEATH, 67108864)                                                               \
    V(SKILL_SKILLPROPERTY_CALANTIMAGIC, 134217728)                                                           \
    V(SKILL_SKILLPROPERTY_CALARMOR, 268435456)                                                               \
    V(SKILL_SKILLPROPERTY_DIVIDMANINHERIT, 536870912)                                                        \
    V(SKILL_SKILLPROPERTY_ENTERCDBYCASTBREAK, 1073741824)
TABLE_ENUMERATION(M_SKILLTABLE_SKILLPROPERTY)

#define M_SKILLTABLE_SKILLPROPERTYEX_VALUES(V)                                                               \
    V(SKILL_SKILLPROPERTYEX_USEBATI, 1)                                                                      \
    V(SKILL_SKILLPROPERTYEX_BEIDONGSHUXINGSKILL, 2)
TABLE_ENUMERATION(M_SKILLTABLE_SKILLPROPERTYEX)

#define E_SKILLTABLE_SPELLACTION_VALUES(V) SPELL_ACTIONS(V, SKILL_SPELLACTION)
TABLE_ENUMERATION(E_SKILLTABLE_SPELLACTION)

#define M_SKILLTABLE_TALENTTIPS_VALUES(V)                                                                    \
    V(SKILL_TALENTTIPS_DAMAGE, 2)                                                                            \
    V(SKILL_TALENTTIPS_SUPPORT, 4)                                                                           \
    V(SKILL_TALENTTIPS_CONTROL, 8)                                                                           \
    V(SKILL_TALENTTIPS_MOBILITY, 16)                                                                         \
    V(SKILL_TALENTTIPS_POKE, 32)                                                                             \
    V(SKILL_TALENTTIPS_SPECIAL, 64)                                                                          \
    V(SKILL_TALENTTIPS_CURE, 128)                                                                            \
    V(SKILL_TALENTTIPS_TOWER, 256)                                                                           \
    V(SKILL_TALENTTIPS_AOE, 512)                                                                             \
    V(SKILL_TALENTTIPS_POSITIVE, 1024)                                                                       \
    V(SKILL_TALENTTIPS_SURVIVE, 2048)
TABLE_ENUMERATION(M_SKILLTABLE_TALENTTIPS)

#define E_SKILLTABLE_DATACONTENTA_VALUES(V)                                                                  \
    ATTRIBUTE_KINDS(V, SKILL_DATACONTENTA, 0)                                                                \
    V(SKILL_DATACONTENTA_SKILLCURE, 69)                                                                      \
    V(SKILL_DATACONTENTA_SHUZHI, 1000)                                                                       \
    V(SKILL_DATACONTENTA_BAIFENBI, 1001)                                                                     \
    V(SKILL_DATACONTENTA_SHIJIAN, 1002)                                                                      \
    V(SKILL_DATACONTENTA_JULI, 1003)                                                                         \
    V(SKILL_DATACONTENTA_FANWEI, 1004)
TABLE_ENUMERATION(E_SKILLTABLE_DATACONTENTA)

} // namespace zolt
