#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_HeroGroupDialogTable(C)                                                                      \
    C(uint32_t, uiDialogTypeID)                                                                              \
    C(int32_t[5], iGroupHeroID)                                                                              \
    C(RowText, kGroupHeroName)                                                                               \
    C(uint64_t, iDialogAID)                                                                                  \
    C(RowText, kDialogA)                                                                                     \
    C(uint64_t, iDialogBID)                                                                                  \
    C(RowText, kDialogB)                                                                                     \
    C(uint64_t, iDialogCID)                                                                                  \
    C(RowText, kDialogC)                                                                                     \
    C(uint64_t, iDialogDID)                                                                                  \
    C(RowText, kDialogD)                                                                                     \
    C(uint32_t, uiVoiceSelf)                                                                                 \
    C(uint32_t, uiVoiceEnemy)                                                                                \
    C(uint32_t, uiClassType)
TABLE_ROW(HeroGroupDialogTable, 30)

#define E_HEROGROUPDIALOGTABLE_CLASSTYPE_VALUES(V)                                                           \
    V(HEROGROUPDIALOG_CLASSTYPE_SAMECAMP, 0)                                                                 \
    V(HEROGROUPDIALOG_CLASSTYPE_ENEMYCAMP, 1)                                                                \
    V(HEROGROUPDIALOG_CLASSTYPE_ALL, 2)
TABLE_ENUMERATION(E_HEROGROUPDIALOGTABLE_CLASSTYPE)

} // namespace zolt
