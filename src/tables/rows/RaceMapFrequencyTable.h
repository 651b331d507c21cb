#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RaceMapFrequencyTable(C)                                                                     \
    C(uint32_t, uiMapTypeID)                                                                                 \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(int32_t, iFreeCount)                                                                                   \
    C(int32_t, iMaxCount)                                                                                    \
    C(uint32_t, uiOpenCycle)                                                                                 \
    C(RowText, kVisibleDateTime)                                                                             \
    C(RowText, kOpenTime1)                                                                                   \
    C(RowText, kOpenTime2)                                                                                   \
    C(RowText, kOpenTime3)                                                                                   \
    C(uint64_t, iActivityDescribe)                                                                           \
    C(RowText, kActivityDescribe_China)                                                                      \
    C(int32_t, iLimitFightScore)                                                                             \
    C(int32_t, iRecommendFightScore)                                                                         \
    C(int32_t, iIsOpen)                                                                                      \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iIsTownShow)                                                                                  \
    C(RowText, kTownIcon)                                                                                    \
    C(int32_t, iIsPush)
TABLE_ROW(RaceMapFrequencyTable, 64)

#define M_RACEMAPFREQUENCYTABLE_OPENCYCLE_VALUES(V)                                                          \
    V(RACEMAPFREQUENCY_OPENCYCLE_SUNDAY, 1)                                                                  \
    V(RACEMAPFREQUENCY_OPENCYCLE_MONDAY, 2)                                                                  \
    V(RACEMAPFREQUENCY_OPENCYCLE_TUESDAY, 4)                                                                 \
    V(RACEMAPFREQUENCY_OPENCYCLE_WEDNESDAY, 8)                                                               \
    V(RACEMAPFREQUENCY_OPENCYCLE_THURSDAY, 16)                                                               \
    V(RACEMAPFREQUENCY_OPENCYCLE_FRIDAY, 32)                                                                 \
    V(RACEMAPFREQUENCY_OPENCYCLE_SATURDAY, 64)
TABLE_ENUMERATION(M_RACEMAPFREQUENCYTABLE_OPENCYCLE)

} // namespace zolt
