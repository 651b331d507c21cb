#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_AreaconfigTable(C)                                                                           \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiRegion)                                                                                    \
    C(uint32_t, uiSystemType)                                                                                \
    C(RowText[8], kLoginIP)                                                                                  \
    C(RowText[8], kLoginPort)                                                                                \
    C(uint32_t, uiAreaID)                                                                                    \
    C(uint32_t, uiAreaGroup)                                                                                 \
    C(RowText, kServerName)                                                                                  \
    C(int32_t, iNewArea)                                                                                     \
    C(int32_t, iItemBind)                                                                                    \
    C(uint32_t, uiCountry)
TABLE_ROW(AreaconfigTable, 9)

#define E_AREACONFIGTABLE_REGION_VALUES(V)                                                                   \
    V(AREACONFIG_REGION_CN_OFFICAL1, 1)                                                                      \
    V(AREACONFIG_REGION_CN_REVIEW, 2)                                                                        \
    V(AREACONFIG_REGION_CN_PTR, 3)                                                                           \
    V(AREACONFIG_REGION_QUORVEL_BUY1, 4)                                                                     \
    V(AREACONFIG_REGION_CN_OFFICAL2, 5)                                                                      \
    V(AREACONFIG_REGION_JP_OFFICAL1, 6)                                                                      \
    V(AREACONFIG_REGION_TW_PTR, 7)                                                                           \
    V(AREACONFIG_REGION_TW_OFFICAL1, 8)
TABLE_ENUMERATION(E_AREACONFIGTABLE_REGION)

#define E_AREACONFIGTABLE_SYSTEMTYPE_VALUES(V)                                                               \
    V(AREACONFIG_SYSTEMTYPE_ANDROID, 0)                                                                      \
    V(AREACONFIG_SYSTEMTYPE_IOS, 1)                                                                          \
    V(AREACONFIG_SYSTEMTYPE_BOTH, 2)                                                                         \
    V(AREACONFIG_SYSTEMTYPE_PC, 3)
TABLE_ENUMERATION(E_AREACONFIGTABLE_SYSTEMTYPE)

#define E_AREACONFIGTABLE_COUNTRY_VALUES(V)                                                                  \
    V(AREACONFIG_COUNTRY_CN, 1)                                                                              \
    V(AREACONFIG_COUNTRY_JP, 2)                                                                              \
    V(AREACONFIG_COUNTRY_TW, 3)
TABLE_ENUMERATION(E_AREACONFIGTABLE_COUNTRY)

} // namespace zolt
