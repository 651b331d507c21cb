#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_QuestionTable(C)                                                                             \
    C(uint32_t, uiTypeID)                                                                                    \
    C(int32_t, iDifficulty)                                                                                  \
    C(RowText, kContent)                                                                                     \
    C(uint64_t, iContentDes)                                                                                 \
    C(RowText, kOptionA)                                                                                     \
    C(uint64_t, iOptionADes)                                                                                 \
    C(RowText, kOptionB)                                                                                     \
    C(uint64_t, iOptionBDes)                                                                                 \
    C(RowText, kOptionC)                                                                                     \
    C(uint64_t, iOptionCDes)                                                                                 \
    C(RowText, kOptionD)                                                                                     \
    C(uint64_t, iOptionDDes)                                                                                 \
    C(uint32_t, uiAnswer)                                                                                    \
    C(uint32_t, uiIsOpen)                                                                                    \
    C(uint32_t, uiQuestionType)                                                                              \
    C(uint32_t, uiSelectionType1)                                                                            \
    C(RowText, kSelectionData1)                                                                              \
    C(uint32_t, uiSelectionType2)                                                                            \
    C(RowText, kSelectionData2)                                                                              \
    C(uint32_t, uiSelectionType3)                                                                            \
    C(RowText, kSelectionData3)                                                                              \
    C(uint32_t, uiSelectionType4)                                                                            \
    C(RowText, kSelectionData4)
TABLE_ROW(QuestionTable, 62)

#define E_QUESTIONTABLE_ANSWER_VALUES(V)                                                                     \
    V(QUESTION_ANSWER_A, 1)                                                                                  \
    V(QUESTION_ANSWER_B, 2)                                                                                  \
    V(QUESTION_ANSWER_C, 3)                                                                                  \
    V(QUESTION_ANSWER_D, 4)
TABLE_ENUMERATION(E_QUESTIONTABLE_ANSWER)

#define E_QUESTIONTABLE_ISOPEN_VALUES(V)                                                                     \
    V(QUESTION_ISOPEN_CLOSE, 0)                                                                              \
    V(QUESTION_ISOPEN_OPEN, 1)
TABLE_ENUMERATION(E_QUESTIONTABLE_ISOPEN)

#define E_QUESTIONTABLE_QUESTIONTYPE_VALUES(V) V(QUESTION_QUESTIONTYPE_TOWNTASK, 0)
TABLE_ENUMERATION(E_QUESTIONTABLE_QUESTIONTYPE)

#define E_QUESTIONTABLE_SELECTIONTYPE1_VALUES(V)                                                             \
    V(QUESTION_SELECTIONTYPE1_NONE, 0)                                                                       \
    V(QUESTION_SELECTIONTYPE1_NEXT, 1)                                                                       \
    V(QUESTION_SELECTIONTYPE1_TASKFAIL, 2)                                                                   \
    V(QUESTION_SELECTIONTYPE1_TASKFINISH, 3)                                                                 \
    V(QUESTION_SELECTIONTYPE1_TASKACCEPT, 4)
TABLE_ENUMERATION(E_QUESTIONTABLE_SELECTIONTYPE1)

} // namespace zolt
