#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_TigerShapedTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiSrcItemID)                                                                                 \
    C(uint32_t, uiStepNum)                                                                                   \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiPropertyData1)                                                                             \
    C(RowText, kPropertyValue1)                                                                              \
    C(uint32_t, uiPropertyData2)                                                                             \
    C(RowText, kPropertyValue2)                                                                              \
    C(uint32_t, uiPropertyData3)                                                                             \
    C(RowText, kPropertyValue3)                                                                              \
    C(uint32_t, uiPropertyData4)                                                                             \
    C(RowText, kPropertyValue4)                                                                              \
    C(uint32_t, uiPropertyData5)                                                                             \
    C(RowText, kPropertyValue5)                                                                              \
    C(uint32_t, uiSkillID)                                                                                   \
    C(uint32_t, uiSkillLevel)                                                                                \
    C(uint32_t, uiLevelConsumeType)                                                                          \
    C(uint32_t, uiStageExp)                                                                                  \
    C(uint32_t, uiLevelNum)                                                                                  \
    C(int32_t[6], iChargeItem)                                                                               \
    C(uint32_t, uiNeedItem)                                                                                  \
    C(uint32_t, uiAdvanceItemNum)
TABLE_ROW(TigerShapedTable, 91)

#define E_TIGERSHAPEDTABLE_PROPERTYDATA1_VALUES(V)                                                           \
    V(TIGERSHAPED_PROPERTYDATA1_NULL, 0)                                                                     \
    V(TIGERSHAPED_PROPERTYDATA1_ATTRBEGIN, 1000)                                                             \
    ATTRIBUTE_KINDS(V, TIGERSHAPED_PROPERTYDATA1, 1000)
TABLE_ENUMERATION(E_TIGERSHAPEDTABLE_PROPERTYDATA1)

#define E_TIGERSHAPEDTABLE_LEVELCONSUMETYPE_VALUES(V)                                                        \
    V(TIGERSHAPED_LEVELCONSUMETYPE_CHARGE, 0)                                                                \
    V(TIGERSHAPED_LEVELCONSUMETYPE_ADVANCED, 1)
TABLE_ENUMERATION(E_TIGERSHAPEDTABLE_LEVELCONSUMETYPE)

} // namespace zolt
