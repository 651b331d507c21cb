#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_AITable(C)                                                                                   \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kDesc)                                                                                        \
    C(float, fEPHero)                                                                                        \
    C(float, fEPSoldier)                                                                                     \
    C(float, fEPDemlisher)                                                                                   \
    C(float, fEPTower)                                                                                       \
    C(float, fEPBuilding)                                                                                    \
    C(float, fEPMonster)                                                                                     \
    C(float, fEPSumon)                                                                                       \
    C(float, fEPGuard)                                                                                       \
    C(float, fEPSumonSP)                                                                                     \
    C(float, fEPUnitSP)                                                                                      \
    C(float, fEPAttackHero)                                                                                  \
    C(float, fEPAttackMe)                                                                                    \
    C(float, fEPAttackAlly)                                                                                  \
    C(float, fEPAttackOther)                                                                                 \
    C(float, fEPOtherAction)                                                                                 \
    C(float, fEPLowHP)                                                                                       \
    C(float, fEPHighHP)                                                                                      \
    C(float, fEPDistance)                                                                                    \
    C(float, fEPDistReduce)
TABLE_ROW(AITable, 7)

} // namespace zolt
