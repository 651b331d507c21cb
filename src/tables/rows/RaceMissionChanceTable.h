/*
 * Describes one table row of 25 columns and the named values for four of them: uiDifficulty,
 * uiPrize, uiPrizeCond and uiProperty. The columns are held as a macro list that takes another
 * macro, C, and applies it to each type and name pair; TABLE_ROW is then given the row name that
 * the list's name ends in. The value lists work the same way through V, and TABLE_ENUMERATION is
 * given the list's name without its _VALUES ending. Macros ignore namespace zolt, so the table
 * name inside each list name is what keeps the lists of different rows apart.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// C is expanded once per column in the order written, so moving an entry moves that column in
// whatever is built from the list by position. A type must reach C as one macro argument, so it
// cannot contain a comma outside parentheses. kItemDrop and iProbability pass whole array types of
// ten elements; an expansion that merely wrote the type before the name would give "RowText[10]
// kItemDrop", which is not a valid member declaration. With 23 single columns and two arrays of
// ten, a row carries 43 values. Change both array lengths together if entries are paired by index.
#define COLUMNS_RaceMissionChanceTable(C)                                                                    \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiMapID)                                                                                     \
    C(RowText, kCommend)                                                                                     \
    C(uint32_t, uiDifficulty)                                                                                \
    C(RowText, kDesc)                                                                                        \
    C(uint32_t, uiPrize)                                                                                     \
    C(uint32_t, uiPrizeCond)                                                                                 \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iRefValueA)                                                                                   \
    C(int32_t, iRefValueB)                                                                                   \
    C(uint32_t, uiRefID)                                                                                     \
    C(RowText, kMissionTitle)                                                                                \
    C(int32_t, iOpen)                                                                                        \
    C(RowText[10], kItemDrop)                                                                                \
    C(RowText, kItemDesc)                                                                                    \
    C(int32_t, iItemNums)                                                                                    \
    C(int32_t[10], iProbability)                                                                             \
    C(int32_t, iExtraScore)                                                                                  \
    C(uint32_t, uiACID)                                                                                      \
    C(RowText, kLevelModify)                                                                                 \
    C(RowText, kConsumeModify)                                                                               \
    C(RowText, kPayPlayerModify)                                                                             \
    C(RowText, kMapModify)                                                                                   \
    C(int32_t, iRealScoreLimit)                                                                              \
    C(int32_t, iRealScoreUpperLimit)
// The column list must be defined before this line, because macros expand where they are used. Of
// the value lists below, difficulty and property use separate bits, so values can be joined:
// ORDINARY with LEGEND is 1 | 4 = 5, and PICKUP, MATCHDROP and CHALLENGE give 1 + 4 + 256 = 261.
// NONE is a bit of its own in both, 16 and 1024, and differs from a stored 0, which matches no
// name. Prize and prize condition count upwards from 0 and must be compared whole: D | C is 1 | 2
// = 3, which is already B.
TABLE_ROW(RaceMissionChanceTable, 65)

#define M_RACEMISSIONCHANCETABLE_DIFFICULTY_VALUES(V)                                                        \
    V(RACEMISSIONCHANCE_DIFFICULTY_ORDINARY, 1)                                                              \
    V(RACEMISSIONCHANCE_DIFFICULTY_DIFFICULTY, 2)                                                            \
    V(RACEMISSIONCHANCE_DIFFICULTY_LEGEND, 4)                                                                \
    V(RACEMISSIONCHANCE_DIFFICULTY_NIGHTMARE, 8)                                                             \
    V(RACEMISSIONCHANCE_DIFFICULTY_NONE, 16)                                                                 \
    V(RACEMISSIONCHANCE_DIFFICULTY_PURGATORY, 32)
TABLE_ENUMERATION(M_RACEMISSIONCHANCETABLE_DIFFICULTY)

#define E_RACEMISSIONCHANCETABLE_PRIZE_VALUES(V)                                                             \
    V(RACEMISSIONCHANCE_PRIZE_NONE, 0)                                                                       \
    V(RACEMISSIONCHANCE_PRIZE_D, 1)                                                                          \
    V(RACEMISSIONCHANCE_PRIZE_C, 2)                                                                          \
    V(RACEMISSIONCHANCE_PRIZE_B, 3)                                                                          \
    V(RACEMISSIONCHANCE_PRIZE_A, 4)                                                                          \
    V(RACEMISSIONCHANCE_PRIZE_S, 5)                                                                          \
    V(RACEMISSIONCHANCE_PRIZE_SS, 6)
TABLE_ENUMERATION(E_RACEMISSIONCHANCETABLE_PRIZE)

#define E_RACEMISSIONCHANCETABLE_PRIZECOND_VALUES(V)                                                         \
    V(RACEMISSIONCHANCE_PRIZECOND_NONE, 0)                                                                   \
    V(RACEMISSIONCHANCE_PRIZECOND_BOSSKILL, 1)                                                               \
    V(RACEMISSIONCHANCE_PRIZECOND_KILLING, 2)                                                                \
    V(RACEMISSIONCHANCE_PRIZECOND_ARCHITECTURE, 3)                                                           \
    V(RACEMISSIONCHANCE_PRIZECOND_MONEY, 4)                                                                  \
    V(RACEMISSIONCHANCE_PRIZECOND_STIME, 5)                                                                  \
    V(RACEMISSIONCHANCE_PRIZECOND_ONTIME, 6)                                                                 \
    V(RACEMISSIONCHANCE_PRIZECOND_ONMONEY, 7)                                                                \
    V(RACEMISSIONCHANCE_PRIZECOND_DIFFICULTY, 8)                                                             \
    V(RACEMISSIONCHANCE_PRIZECOND_TANK, 9)                                                                   \
    V(RACEMISSIONCHANCE_PRIZECOND_OUTPUT, 10)                                                                \
    V(RACEMISSIONCHANCE_PRIZECOND_TREATMENT, 11)                                                             \
    V(RACEMISSIONCHANCE_PRIZECOND_TASK, 12)                                                                  \
    V(RACEMISSIONCHANCE_PRIZECOND_BOSSHEAD, 13)                                                              \
    V(RACEMISSIONCHANCE_PRIZECOND_FINISHTASK, 14)                                                            \
    V(RACEMISSIONCHANCE_PRIZECOND_TEAMKILLS, 15)                                                             \
    V(RACEMISSIONCHANCE_PRIZECOND_USEDFOOD, 16)                                                              \
    V(RACEMISSIONCHANCE_PRIZECOND_PERSONALKILLING, 17)                                                       \
    V(RACEMISSIONCHANCE_PRIZECOND_PERSONALBOSS, 18)                                                          \
    V(RACEMISSIONCHANCE_PRIZECOND_VICTORY, 19)                                                               \
    V(RACEMISSIONCHANCE_PRIZECOND_ASSISTNUMS, 20)                                                            \
    V(RACEMISSIONCHANCE_PRIZECOND_ACHELPER, 21)                                                              \
    V(RACEMISSIONCHANCE_PRIZECOND_ACFINISHNUMS, 22)                                                          \
    V(RACEMISSIONCHANCE_PRIZECOND_TEAMLEADERDROP, 23)
TABLE_ENUMERATION(E_RACEMISSIONCHANCETABLE_PRIZECOND)

#define M_RACEMISSIONCHANCETABLE_PROPERTY_VALUES(V)                                                          \
    V(RACEMISSIONCHANCE_PROPERTY_PICKUP, 1)                                                                  \
    V(RACEMISSIONCHANCE_PROPERTY_IMMEDIATE, 2)                                                               \
    V(RACEMISSIONCHANCE_PROPERTY_MATCHDROP, 4)                                                               \
    V(RACEMISSIONCHANCE_PROPERTY_ACHIEVEMENT1, 8)                                                            \
    V(RACEMISSIONCHANCE_PROPERTY_ACHIEVEMENT2, 16)                                                           \
    V(RACEMISSIONCHANCE_PROPERTY_ACHIEVEMENT3, 32)                                                           \
    V(RACEMISSIONCHANCE_PROPERTY_ACHIEVEMENT4, 64)                                                           \
    V(RACEMISSIONCHANCE_PROPERTY_ACHIEVEMENT5, 128)                                                          \
    V(RACEMISSIONCHANCE_PROPERTY_CHALLENGE, 256)                                                             \
    V(RACEMISSIONCHANCE_PROPERTY_VIPDROP, 512)                                                               \
    V(RACEMISSIONCHANCE_PROPERTY_NONE, 1024)
TABLE_ENUMERATION(M_RACEMISSIONCHANCETABLE_PROPERTY)

} // namespace zolt
