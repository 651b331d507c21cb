#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_LeagueRankTable(C)                                                                           \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiTitleType)                                                                                 \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(int32_t, iMinScore)                                                                                    \
    C(int32_t, iMaxScore)                                                                                    \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kIconSelect)                                                                                  \
    C(RowText, kChildLevel)                                                                                  \
    C(RowText, kNameColor)                                                                                   \
    C(int32_t, iRankLevel)
TABLE_ROW(LeagueRankTable, 41)

#define E_LEAGUERANKTABLE_TITLETYPE_VALUES(V)                                                                \
    V(LEAGUERANK_TITLETYPE_CHIBI, 0)                                                                         \
    V(LEAGUERANK_TITLETYPE_INBAGUANDU, 1)                                                                    \
    V(LEAGUERANK_TITLETYPE_GUANDU, 2)                                                                        \
    V(LEAGUERANK_TITLETYPE_CORPGUANDU, 3)
TABLE_ENUMERATION(E_LEAGUERANKTABLE_TITLETYPE)

} // namespace zolt
