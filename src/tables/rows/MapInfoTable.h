/*
 * Describes a map row: its kind and opening rules, player and camp limits, resource paths, camera
 * setup, score caps, and the factors that scale combat. All columns go to TABLE_ROW as one list,
 * and the value lists after it name the numbers stored in the uint32_t columns. Lists starting
 * with E_ give exclusive choices, while those starting with M_ give single bits that are combined
 * in one column and tested with a bitwise and. The longest, M_MAPINFOTABLE_PROPERTY, gathers the
 * on or off traits of a map in uiProperty.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Twelve columns, from fHPByFightScore to fMoveSpeedByDifficulty, are float[] with no extent. That
// is an incomplete type, so sizeof cannot be applied to it and C must treat these entries
// differently from fixed arrays such as int32_t[20]. They are not last in the list either:
// fHeroHpLineValue and others follow, so a later column cannot be found by adding up fixed sizes.
// Read the length of each such array from the data instead of assuming one, and do not assume that
// two of them match in length. kModPath is an array of six RowText values, not one text.
#define COLUMNS_MapInfoTable(C)                                                                              \
    C(uint32_t, uiMapTypeID)                                                                                 \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(RowText, kNameMore)                                                                                    \
    C(RowText, kNameMore_China)                                                                              \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiRaceMapType)                                                                               \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiOpen1)                                                                                     \
    C(uint32_t, uiOpenType1)                                                                                 \
    C(uint32_t, uiOpen2)                                                                                     \
    C(uint32_t, uiOpenType2)                                                                                 \
    C(uint32_t, uiOpen3)                                                                                     \
    C(uint32_t, uiOpenType3)                                                                                 \
    C(int32_t, iMaxPlayer)                                                                                   \
    C(int32_t, iMinPlayer)                                                                                   \
    C(int32_t, iCampNum)                                                                                     \
    C(float, fBaseScore)                                                                                     \
    C(int32_t, iMinHeroLevel)                                                                                \
    C(int32_t, iTimeLimit)                                                                                   \
    C(int32_t[20], iCampPos)                                                                                 \
    C(int32_t, iStartGold)                                                                                   \
    C(RowText, kWin)                                                                                         \
    C(uint64_t, iWinID)                                                                                      \
    C(uint32_t, uiFail)                                                                                      \
    C(RowText, kMapDesc)                                                                                     \
    C(int32_t, iOpen)                                                                                        \
    C(int32_t[2], iReliveSet)                                                                                \
    C(RowText, kPreLoadXml)                                                                                  \
    C(RowText, kConfigName)                                                                                  \
    C(RowText, kPath)                                                                                        \
    C(RowText, kMapConfigPath)                                                                               \
    C(RowText, kMapInfoPath)                                                                                 \
    C(uint32_t, uiCameraRoll)                                                                                \
    C(float, fCameraFov)                                                                                     \
    C(float, fCameraOffsetDis)                                                                               \
    C(float, fCameraOffsetDX)                                                                                \
    C(float, fCameraOffsetDZ)                                                                                \
    C(float, fCameraOffsetDisB)                                                                              \
    C(float, fCameraOffsetDXB)                                                                               \
    C(float, fCameraOffsetDZB)                                                                               \
    C(float, fCameraZ)                                                                                       \
    C(float, fCameraPitch)                                                                                   \
    C(float, fCameraYaw)                                                                                     \
    C(int32_t, iCameraLimitTop)                                                                              \
    C(int32_t, iCameraLimitBottom)                                                                           \
    C(int32_t, iCameraLimitLeft)                                                                             \
    C(int32_t, iCameraLimitRight)                                                                            \
    C(RowText, kAudio)                                                                                       \
    C(int32_t[10], iBanHeroID)                                                                               \
    C(int32_t, iManualValue)                                                                                 \
    C(int32_t, iOverMoney)                                                                                   \
    C(int32_t, iovermissile)                                                                                 \
    C(int32_t, iWaitTime)                                                                                    \
    C(int32_t[8], iMapSkill)                                                                                 \
    C(int32_t, iMinMapBattleLevel)                                                                           \
    C(RowText, kMapIcon)                                                                                     \
    C(RowText, kMiniMapIcon)                                                                                 \
    C(RowText, kMapBossLiHui)                                                                                \
    C(RowText, kMapHelpTips)                                                                                 \
    C(RowText[6], kModPath)                                                                                  \
    C(int32_t, iMaxSameHero)                                                                                 \
    C(int32_t[14], iMainSkillPos)                                                                            \
    C(int32_t[14], iMapSkillPos1)                                                                            \
    C(int32_t[2], iMaxScore)                                                                                 \
    C(float[5], fDifficultLmt)                                                                               \
    C(float, fMapMod)                                                                                        \
    C(float, fCardExp)                                                                                       \
    C(float, fSupply)                                                                                        \
    C(float, fSoldiers)                                                                                      \
    C(float, fBaseScoreMod)                                                                                  \
    C(float, fHeroScoreMod)                                                                                  \
    C(float, fBuildScoreMod)                                                                                 \
    C(float, fOverScoreMod)                                                                                  \
    C(int32_t, iMaxTotalScore)                                                                               \
    C(int32_t, iMaxBaseScore)                                                                                \
    C(int32_t, iMaxHeroScore)                                                                                \
    C(int32_t, iMaxBuildScore)                                                                               \
    C(int32_t, iMaxOverScore)                                                                                \
    C(float, fBuildingHPPer)                                                                                 \
    C(float, fHeroHPPer)                                                                                     \
    C(float, fSoliderHPPer)                                                                                  \
    C(float, fExpPer)                                                                                        \
    C(float, fGoldPer)                                                                                       \
    C(float, fSkillCDPer)                                                                                    \
    C(float, fSkillCostPer)                                                                                  \
    C(float, fSkillDamagePer)                                                                                \
    C(float, fAttackDamagePer)                                                                               \
    C(int32_t[2], iiCenterPos)                                                                               \
    C(RowText, kMap_Belong)                                                                                  \
    C(uint32_t, uiHeroChoiceType)                                                                            \
    C(uint32_t, uiMatchingType)                                                                              \
    C(uint32_t, uiDifficultChoose)                                                                           \
    C(int32_t, iMinFightscore)                                                                               \
    C(int32_t[10], iSpecialAward)                                                                            \
    C(int32_t, iMapIndexInChapter)                                                                           \
    C(uint32_t, uiACID)                                                                                      \
    C(uint32_t, uiIsShowRecommondUI)                                                                         \
    C(int32_t, iDayBGM)                                                                                      \
    C(int32_t, iNightBGM)                                                                                    \
    C(float, fLightRatio)                                                                                    \
    C(RowText, kUseableItemStr)                                                                              \
    C(RowText, kActivityIcon)                                                                                \
    C(float[2], fHpOffSet)                                                                                   \
    C(float, fWageExp)                                                                                       \
    C(float[4], fMapSize)                                                                                    \
    C(float[], fHPByFightScore)                                                                              \
    C(float[], fAttackByFightScore)                                                                          \
    C(float[], fSkillDamageByFightScore)                                                                     \
    C(float[], fArmorByFightScore)                                                                           \
    C(float[], fMinArmorByFightScore)                                                                        \
    C(float[], fHPByHeroCount)                                                                               \
    C(float[], fAttackByHeroCount)                                                                           \
    C(float[], fSkillDamageByHeroCount)                                                                      \
    C(float[], fHPByDiffculty)                                                                               \
    C(float[], fAttackByDifficulty)                                                                          \
    C(float[], fSkillDamageByDifficulty)                                                                     \
    C(float[], fMoveSpeedByDifficulty)                                                                       \
    C(float, fHeroHpLineValue)                                                                               \
    C(RowText, kName_Sample)                                                                                 \
    C(int32_t[10], iSuggestTeam)                                                                             \
    C(uint32_t, uiBossID)                                                                                    \
    C(uint32_t, uiMaxManualMultiple)                                                                         \
    C(int32_t[2], iSealExp)                                                                                  \
    C(int32_t, iAutoBattle)
// M_MAPINFOTABLE_PROPERTY uses all 32 bits of uiProperty, so a new flag needs another column or a
// wider one; RANDOMSKILL, 2147483648, does not fit in int32_t. A value of 36 means USEAI (4) plus
// SINGLE (32). HEROCHOICETYPE starts at bit 1; its first three families lie six bits apart, so
// NORMALHEROTYPE 4 becomes ARDERHEROTYPE 256 and FIGHTHEROTYPE 16384, but the SPECIALALLRANDOM and
// CLONETYPE entries sit one bit apart. DIFFICULTCHOOSE shifts by five: NORMALLEGEND 4,
// MATCHINGLEGEND 128. OPENTYPE1 skips 1, and ISSHOWRECOMMONDUI uses 0 for SHOW, so a zeroed column
// means shown.
TABLE_ROW(MapInfoTable, 48)

#define E_MAPINFOTABLE_TYPE_VALUES(V)                                                                        \
    V(MAPINFO_TYPE_NONE, 0)                                                                                  \
    V(MAPINFO_TYPE_RACE, 1)                                                                                  \
    V(MAPINFO_TYPE_GUANQIA, 2)                                                                               \
    V(MAPINFO_TYPE_GUIDE, 3)                                                                                 \
    V(MAPINFO_TYPE_BATTLE, 4)
TABLE_ENUMERATION(E_MAPINFOTABLE_TYPE)

#define E_MAPINFOTABLE_RACEMAPTYPE_VALUES(V)                                                                 \
    V(MAPINFO_RACEMAPTYPE_NONE, 0)                                                                           \
    V(MAPINFO_RACEMAPTYPE_GUANKA, 1)                                                                         \
    V(MAPINFO_RACEMAPTYPE_YULE, 2)                                                                           \
    V(MAPINFO_RACEMAPTYPE_GUANDU, 3)                                                                         \
    V(MAPINFO_RACEMAPTYPE_INBA, 4)                                                                           \
    V(MAPINFO_RACEMAPTYPE_CLASSIC, 5)                                                                        \
    V(MAPINFO_RACEMAPTYPE_ZHANCHANG, 6)
TABLE_ENUMERATION(E_MAPINFOTABLE_RACEMAPTYPE)

#define M_MAPINFOTABLE_PROPERTY_VALUES(V)                                                                    \
    V(MAPINFO_PROPERTY_RENJIMAP, 1)                                                                          \
    V(MAPINFO_PROPERTY_TEAMDIRECTENTER, 2)                                                                   \
    V(MAPINFO_PROPERTY_USEAI, 4)                                                                             \
    V(MAPINFO_PROPERTY_SUDDENCHANGE, 8)                                                                      \
    V(MAPINFO_PROPERTY_RECOMMENDMAP, 16)                                                                     \
    V(MAPINFO_PROPERTY_SINGLE, 32)                                                                           \
    V(MAPINFO_PROPERTY_HASEQUIP, 64)                                                                         \
    V(MAPINFO_PROPERTY_WORLDBOSS, 128)                                                                       \
    V(MAPINFO_PROPERTY_ALLWIN, 256)                                                                          \
    V(MAPINFO_PROPERTY_JISUANMVP, 512)                                                                       \
    V(MAPINFO_PROPERTY_RESELECTMODE, 1024)                                                                   \
    V(MAPINFO_PROPERTY_NOFOG, 2048)                                                                          \
    V(MAPINFO_PROPERTY_NOENDANIMATION, 4096)                                                                 \
    V(MAPINFO_PROPERTY_NOHEROSELECTION, 8192)                                                                \
    V(MAPINFO_PROPERTY_SPECIALGUANQIA, 16384)                                                                \
    V(MAPINFO_PROPERTY_PRELOAD, 32768)                                                                       \
    V(MAPINFO_PROPERTY_HASDRAW, 65536)                                                                       \
    V(MAPINFO_PROPERTY_MAXLEVEL, 131072)                                                                     \
    V(MAPINFO_PROPERTY_ALLLOAD, 262144)                                                                      \
    V(MAPINFO_PROPERTY_GUIDE, 524288)                                                                        \
    V(MAPINFO_PROPERTY_MULTIMANUALCOST, 1048576)                                                             \
    V(MAPINFO_PROPERTY_5V5MAP, 2097152)                                                                      \
    V(MAPINFO_PROPERTY_NORMALOPEN, 4194304)                                                                  \
    V(MAPINFO_PROPERTY_AUTOMATCHING, 8388608)                                                                \
    V(MAPINFO_PROPERTY_CONTINUEFIGHT, 16777216)                                                              \
    V(MAPINFO_PROPERTY_RACENEEDEQUAL, 33554432)                                                              \
    V(MAPINFO_PROPERTY_NOTSHOWINROOMLIST, 67108864)                                                          \
    V(MAPINFO_PROPERTY_SAMEHERO, 134217728)                                                                  \
    V(MAPINFO_PROPERTY_FIGHTBOSS, 268435456)                                                                 \
    V(MAPINFO_PROPERTY_ACFIGHT, 536870912)                                                                   \
    V(MAPINFO_PROPERTY_NOSCORE, 1073741824)                                                                  \
    V(MAPINFO_PROPERTY_RANDOMSKILL, 2147483648)
TABLE_ENUMERATION(M_MAPINFOTABLE_PROPERTY)

#define E_MAPINFOTABLE_OPENTYPE1_VALUES(V)                                                                   \
    V(MAPINFO_OPENTYPE1_NONE, 0)                                                                             \
    V(MAPINFO_OPENTYPE1_DAY, 2)                                                                              \
    V(MAPINFO_OPENTYPE1_LEVEL, 3)                                                                            \
    V(MAPINFO_OPENTYPE1_ITEM, 4)
TABLE_ENUMERATION(E_MAPINFOTABLE_OPENTYPE1)

#define M_MAPINFOTABLE_FAIL_VALUES(V)                                                                        \
    V(MAPINFO_FAIL_EXIT, 1)                                                                                  \
    V(MAPINFO_FAIL_BEDAMEGE, 2)                                                                              \
    V(MAPINFO_FAIL_LOST, 4)
TABLE_ENUMERATION(M_MAPINFOTABLE_FAIL)

#define E_MAPINFOTABLE_CAMERAROLL_VALUES(V)                                                                  \
    V(MAPINFO_CAMERAROLL_CLOSE, 0)                                                                           \
    V(MAPINFO_CAMERAROLL_OPEN, 1)
TABLE_ENUMERATION(E_MAPINFOTABLE_CAMERAROLL)

#define M_MAPINFOTABLE_HEROCHOICETYPE_VALUES(V)                                                              \
    V(MAPINFO_HEROCHOICETYPE_NORMALNORMALTYPE, 2)                                                            \
    V(MAPINFO_HEROCHOICETYPE_NORMALHEROTYPE, 4)                                                              \
    V(MAPINFO_HEROCHOICETYPE_NORMALMATCHTYPE, 8)                                                             \
    V(MAPINFO_HEROCHOICETYPE_NORMALTHREEHEROTYPE, 16)                                                        \
    V(MAPINFO_HEROCHOICETYPE_NORMALALLRANDOM, 32)                                                            \
    V(MAPINFO_HEROCHOICETYPE_NORMALSCORE, 64)                                                                \
    V(MAPINFO_HEROCHOICETYPE_ARDERGNORMALTYPE, 128)                                                          \
    V(MAPINFO_HEROCHOICETYPE_ARDERHEROTYPE, 256)                                                             \
    V(MAPINFO_HEROCHOICETYPE_ARDERMATCHTYPE, 512)                                                            \
    V(MAPINFO_HEROCHOICETYPE_ARDERTHREEHEROTYPE, 1024)                                                       \
    V(MAPINFO_HEROCHOICETYPE_ARDERALLRANDOM, 2048)                                                           \
    V(MAPINFO_HEROCHOICETYPE_ARDERSCORE, 4096)                                                               \
    V(MAPINFO_HEROCHOICETYPE_FIGHTNORMALTYPE, 8192)                                                          \
    V(MAPINFO_HEROCHOICETYPE_FIGHTHEROTYPE, 16384)                                                           \
    V(MAPINFO_HEROCHOICETYPE_FIGHTMATCHTYPE, 32768)                                                          \
    V(MAPINFO_HEROCHOICETYPE_FIGHTTHREEHEROTYPE, 65536)                                                      \
    V(MAPINFO_HEROCHOICETYPE_FIGHTALLRANDOM, 131072)                                                         \
    V(MAPINFO_HEROCHOICETYPE_FIGHTSCORE, 262144)                                                             \
    V(MAPINFO_HEROCHOICETYPE_NORMALSPECIALALLRANDOM, 524288)                                                 \
    V(MAPINFO_HEROCHOICETYPE_ARDERSPECIALALLRANDOM, 1048576)                                                 \
    V(MAPINFO_HEROCHOICETYPE_FIGHTSPECIALALLRANDOM, 2097152)                                                 \
    V(MAPINFO_HEROCHOICETYPE_NORMALCLONETYPE, 4194304)                                                       \
    V(MAPINFO_HEROCHOICETYPE_ARDERCLONETYPE, 8388608)                                                        \
    V(MAPINFO_HEROCHOICETYPE_FIGHTCLONETYPE, 16777216)
TABLE_ENUMERATION(M_MAPINFOTABLE_HEROCHOICETYPE)

#define M_MAPINFOTABLE_MATCHINGTYPE_VALUES(V)                                                                \
    V(MAPINFO_MATCHINGTYPE_ARDERMATCHING, 2)                                                                 \
    V(MAPINFO_MATCHINGTYPE_FIGHTMATCHING, 4)
TABLE_ENUMERATION(M_MAPINFOTABLE_MATCHINGTYPE)

#define M_MAPINFOTABLE_DIFFICULTCHOOSE_VALUES(V)                                                             \
    V(MAPINFO_DIFFICULTCHOOSE_NORMALNORMAL, 1)                                                               \
    V(MAPINFO_DIFFICULTCHOOSE_NORMALHARD, 2)                                                                 \
    V(MAPINFO_DIFFICULTCHOOSE_NORMALLEGEND, 4)                                                               \
    V(MAPINFO_DIFFICULTCHOOSE_NORMALNIGHTMARE, 8)                                                            \
    V(MAPINFO_DIFFICULTCHOOSE_NORMALHELL, 16)                                                                \
    V(MAPINFO_DIFFICULTCHOOSE_MATCHINGNORMAL, 32)                                                            \
    V(MAPINFO_DIFFICULTCHOOSE_MATCHINGHARD, 64)                                                              \
    V(MAPINFO_DIFFICULTCHOOSE_MATCHINGLEGEND, 128)                                                           \
    V(MAPINFO_DIFFICULTCHOOSE_MATCHINGNIGHTMARE, 256)                                                        \
    V(MAPINFO_DIFFICULTCHOOSE_MATCHINGHELL, 512)
TABLE_ENUMERATION(M_MAPINFOTABLE_DIFFICULTCHOOSE)

#define E_MAPINFOTABLE_ISSHOWRECOMMONDUI_VALUES(V)                                                           \
    V(MAPINFO_ISSHOWRECOMMONDUI_SHOW, 0)                                                                     \
    V(MAPINFO_ISSHOWRECOMMONDUI_HIDE, 1)
TABLE_ENUMERATION(E_MAPINFOTABLE_ISSHOWRECOMMONDUI)

} // namespace zolt
