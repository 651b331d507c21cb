#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_QuestionnaireTable(C)                                                                        \
    C(uint32_t, uiQuestionID)                                                                                \
    C(uint32_t, uiGroupID)                                                                                   \
    C(uint32_t, uiTriggerTask)                                                                               \
    C(uint32_t, uiTriggerLimit)                                                                              \
    C(uint32_t, uiTriggerValue)                                                                              \
    C(uint32_t, uiTriggerLimit2)                                                                             \
    C(uint32_t, uiTriggerValue2)                                                                             \
    C(uint32_t, uiTriggerLimit3)                                                                             \
    C(uint32_t, uiTriggerValue3)                                                                             \
    C(uint32_t, uiIndexInGroup)                                                                              \
    C(RowText, kContent)                                                                                     \
    C(RowText, kOptionA)                                                                                     \
    C(RowText, kOptionB)                                                                                     \
    C(RowText, kOptionC)                                                                                     \
    C(RowText, kOptionD)                                                                                     \
    C(RowText, kOptionE)                                                                                     \
    C(RowText, kOptionF)                                                                                     \
    C(RowText, kOptionG)                                                                                     \
    C(RowText, kOptionH)                                                                                     \
    C(uint32_t, uiIsAdvice)                                                                                  \
    C(uint32_t, uiIsMoreSelect)                                                                              \
    C(int32_t, iIsOpen)                                                                                      \
    C(uint32_t, uiRewardID)
TABLE_ROW(QuestionnaireTable, 61)

#define E_QUESTIONNAIRETABLE_TRIGGERTASK_VALUES(V)                                                           \
    V(QUESTIONNAIRE_TRIGGERTASK_RACE5V5, 1)                                                                  \
    V(QUESTIONNAIRE_TRIGGERTASK_GUANDU10V10, 2)                                                              \
    V(QUESTIONNAIRE_TRIGGERTASK_GUANQIA, 3)                                                                  \
    V(QUESTIONNAIRE_TRIGGERTASK_EQUIPSCORE, 4)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_NEWPLAYERTASK, 5)                                                            \
    V(QUESTIONNAIRE_TRIGGERTASK_MATCHRACE, 6)                                                                \
    V(QUESTIONNAIRE_TRIGGERTASK_MATCHZHANCHANG, 7)                                                           \
    V(QUESTIONNAIRE_TRIGGERTASK_MATCHGUANKA, 8)                                                              \
    V(QUESTIONNAIRE_TRIGGERTASK_RACETASK, 9)                                                                 \
    V(QUESTIONNAIRE_TRIGGERTASK_ZHENGZHANLEVEL, 10)                                                          \
    V(QUESTIONNAIRE_TRIGGERTASK_ACVALUE, 11)                                                                 \
    V(QUESTIONNAIRE_TRIGGERTASK_STRENGTHEN, 12)                                                              \
    V(QUESTIONNAIRE_TRIGGERTASK_BLESSLEVEL, 13)                                                              \
    V(QUESTIONNAIRE_TRIGGERTASK_EQUIPITEM, 14)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_SKINTEST, 15)                                                                \
    V(QUESTIONNAIRE_TRIGGERTASK_MANORWARSCORE, 16)                                                           \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE12, 17)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE13, 18)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE14, 19)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE15, 20)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE16, 21)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE17, 22)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE18, 23)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE19, 24)                                                               \
    V(QUESTIONNAIRE_TRIGGERTASK_PREPARE20, 25)
TABLE_ENUMERATION(E_QUESTIONNAIRETABLE_TRIGGERTASK)

#define E_QUESTIONNAIRETABLE_TRIGGERLIMIT_VALUES(V)                                                          \
    V(QUESTIONNAIRE_TRIGGERLIMIT_LIMITMAP, 1)                                                                \
    V(QUESTIONNAIRE_TRIGGERLIMIT_MAPINDEX, 2)                                                                \
    V(QUESTIONNAIRE_TRIGGERLIMIT_EQUIPSCORE, 3)                                                              \
    V(QUESTIONNAIRE_TRIGGERLIMIT_TASKID, 4)                                                                  \
    V(QUESTIONNAIRE_TRIGGERLIMIT_ZHENGZHANLEVEL, 5)                                                          \
    V(QUESTIONNAIRE_TRIGGERLIMIT_ACID, 5)                                                                    \
    V(QUESTIONNAIRE_TRIGGERLIMIT_EQUIPITEMID, 6)                                                             \
    V(QUESTIONNAIRE_TRIGGERLIMIT_SKINID, 7)                                                                  \
    V(QUESTIONNAIRE_TRIGGERLIMIT_SCORE, 8)                                                                   \
    V(QUESTIONNAIRE_TRIGGERLIMIT_BLESSINGLEVEL, 9)
TABLE_ENUMERATION(E_QUESTIONNAIRETABLE_TRIGGERLIMIT)

#define E_QUESTIONNAIRETABLE_TRIGGERLIMIT2_VALUES(V)                                                         \
    V(QUESTIONNAIRE_TRIGGERLIMIT2_USEHERO, 1)                                                                \
    V(QUESTIONNAIRE_TRIGGERLIMIT2_ACVALUE, 2)                                                                \
    V(QUESTIONNAIRE_TRIGGERLIMIT2_STRENGTHLEVEL, 3)                                                          \
    V(QUESTIONNAIRE_TRIGGERLIMIT2_RACETYPE, 4)
TABLE_ENUMERATION(E_QUESTIONNAIRETABLE_TRIGGERLIMIT2)

#define E_QUESTIONNAIRETABLE_TRIGGERLIMIT3_VALUES(V) V(QUESTIONNAIRE_TRIGGERLIMIT3_FIGHTNUM, 1)
TABLE_ENUMERATION(E_QUESTIONNAIRETABLE_TRIGGERLIMIT3)

} // namespace zolt
