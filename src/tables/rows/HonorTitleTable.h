#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_HonorTitleTable(C)                                                                           \
    C(uint32_t, uiTitleID)                                                                                   \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiTaskType1)                                                                                 \
    C(uint32_t, uiTaskValue1)                                                                                \
    C(uint32_t, uiTaskValue2)                                                                                \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiTitleColor)                                                                                \
    C(uint32_t, uiPropertyData1)                                                                             \
    C(RowText, kPropertyValue1)                                                                              \
    C(uint32_t, uiPropertyData2)                                                                             \
    C(RowText, kPropertyValue2)                                                                              \
    C(uint32_t, uiPropertyData3)                                                                             \
    C(RowText, kPropertyValue3)                                                                              \
    C(RowText, kIcon)                                                                                        \
    C(uint32_t, uiEquipValue)                                                                                \
    C(uint32_t, uiReputationData)                                                                            \
    C(RowText, kReputationValue)                                                                             \
    C(uint32_t, uiRepuEquipScore)                                                                            \
    C(uint32_t, uiTitleProperty)                                                                             \
    C(uint32_t, uiNextLevelID)                                                                               \
    C(uint32_t, uiTimeLimit)
TABLE_ROW(HonorTitleTable, 33)

#define E_HONORTITLETABLE_TYPE_VALUES(V)                                                                     \
    V(HONORTITLE_TYPE_RACE, 0)                                                                               \
    V(HONORTITLE_TYPE_GUANKA, 1)                                                                             \
    V(HONORTITLE_TYPE_CONSUME, 2)                                                                            \
    V(HONORTITLE_TYPE_RANK, 3)                                                                               \
    V(HONORTITLE_TYPE_SEALDEVIL, 4)
TABLE_ENUMERATION(E_HONORTITLETABLE_TYPE)

#define E_HONORTITLETABLE_TASKTYPE1_VALUES(V)                                                                \
    V(HONORTITLE_TASKTYPE1_NULL, 0)                                                                          \
    V(HONORTITLE_TASKTYPE1_CONSUMEMONEY, 1)                                                                  \
    V(HONORTITLE_TASKTYPE1_RECHARGEMONEY, 2)                                                                 \
    V(HONORTITLE_TASKTYPE1_ACFINISH, 3)                                                                      \
    V(HONORTITLE_TASKTYPE1_USEITEM, 4)                                                                       \
    V(HONORTITLE_TASKTYPE1_SCORELEVEL, 5)                                                                    \
    V(HONORTITLE_TASKTYPE1_MAXEQUIPSCORE, 6)                                                                 \
    V(HONORTITLE_TASKTYPE1_MAXFIGHTSCORE, 7)                                                                 \
    V(HONORTITLE_TASKTYPE1_GUANDUPLAYCOUNT, 8)                                                               \
    V(HONORTITLE_TASKTYPE1_HEROMASTER, 9)
TABLE_ENUMERATION(E_HONORTITLETABLE_TASKTYPE1)

#define E_HONORTITLETABLE_TITLECOLOR_VALUES(V)                                                               \
    V(HONORTITLE_TITLECOLOR_GRAY, 0)                                                                         \
    V(HONORTITLE_TITLECOLOR_WHITE, 1)                                                                        \
    V(HONORTITLE_TITLECOLOR_GREEN, 2)                                                                        \
    V(HONORTITLE_TITLECOLOR_BLUE, 3)                                                                         \
    V(HONORTITLE_TITLECOLOR_PURPLE, 4)                                                                       \
    V(HONORTITLE_TITLECOLOR_ORANGE, 5)                                                                       \
    V(HONORTITLE_TITLECOLOR_GOLD, 6)                                                                         \
    V(HONORTITLE_TITLECOLOR_DARK_GOLD, 7)                                                                    \
    V(HONORTITLE_TITLECOLOR_RED, 8)
TABLE_ENUMERATION(E_HONORTITLETABLE_TITLECOLOR)

#define E_HONORTITLETABLE_PROPERTYDATA1_VALUES(V)                                                            \
    V(HONORTITLE_PROPERTYDATA1_NULL, 0)                                                                      \
    V(HONORTITLE_PROPERTYDATA1_ATTRBEGIN, 1000)                                                              \
    ATTRIBUTE_KINDS(V, HONORTITLE_PROPERTYDATA1, 1000)
TABLE_ENUMERATION(E_HONORTITLETABLE_PROPERTYDATA1)

#define E_HONORTITLETABLE_REPUTATIONDATA_VALUES(V)                                                           \
    V(HONORTITLE_REPUTATIONDATA_NULL, 0)                                                                     \
    V(HONORTITLE_REPUTATIONDATA_PRIMARY, 1)                                                                  \
    V(HONORTITLE_REPUTATIONDATA_ALLPRI, 2)                                                                   \
    V(HONORTITLE_REPUTATIONDATA_ATTACK, 3)                                                                   \
    V(HONORTITLE_REPUTATIONDATA_FASHANGPER, 4)                                                               \
    V(HONORTITLE_REPUTATIONDATA_WUSHIMAGICAMORPER, 5)                                                        \
    V(HONORTITLE_REPUTATIONDATA_WUSHIAMOR, 6)                                                                \
    V(HONORTITLE_REPUTATIONDATA_MAXHP, 7)                                                                    \
    V(HONORTITLE_REPUTATIONDATA_MAXVALUE, 8)
TABLE_ENUMERATION(E_HONORTITLETABLE_REPUTATIONDATA)

#define M_HONORTITLETABLE_TITLEPROPERTY_VALUES(V)                                                            \
    V(HONORTITLE_TITLEPROPERTY_TIMELIMIT, 2)                                                                 \
    V(HONORTITLE_TITLEPROPERTY_LEVELUP, 4)                                                                   \
    V(HONORTITLE_TITLEPROPERTY_DEFAULTVIEW, 8)
TABLE_ENUMERATION(M_HONORTITLETABLE_TITLEPROPERTY)

} // namespace zolt
