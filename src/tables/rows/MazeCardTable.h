#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_MazeCardTable(C)                                                                             \
    C(uint32_t, uiMazeCardID)                                                                                \
    C(uint32_t, uiFloor)                                                                                     \
    C(uint32_t, uiConditon)                                                                                  \
    C(uint32_t, uiAppearLow)                                                                                 \
    C(uint32_t, uiAppearHigh)                                                                                \
    C(uint32_t, uiWeight)                                                                                    \
    C(RowText, kRoomReward)
TABLE_ROW(MazeCardTable, 51)

#define E_MAZECARDTABLE_CONDITON_VALUES(V)                                                                   \
    V(MAZECARD_CONDITON_NORMALROOM, 0)                                                                       \
    V(MAZECARD_CONDITON_REWARDDOUBLE, 1)                                                                     \
    V(MAZECARD_CONDITON_SIGNNOENTRANCE, 2)                                                                   \
    V(MAZECARD_CONDITON_ADDCARDITEM, 3)                                                                      \
    V(MAZECARD_CONDITON_GOLDENKEY, 4)                                                                        \
    V(MAZECARD_CONDITON_NEXTENTRANCE, 5)
TABLE_ENUMERATION(E_MAZECARDTABLE_CONDITON)

} // namespace zolt
