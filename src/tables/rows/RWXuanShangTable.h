#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RWXuanShangTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiTaskType)                                                                                  \
    C(uint32_t, uiSubType)                                                                                   \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint64_t, iNameID)                                                                                     \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiOpenDay)                                                                                   \
    C(int32_t, iScoreLimit)                                                                                  \
    C(int32_t, iMaxScoreLimit)                                                                               \
    C(int32_t, iEquipScoreLimit)                                                                             \
    C(int32_t, iMaxEquipScoreLimit)                                                                          \
    C(int32_t, iFightScoreLimit)                                                                             \
    C(int32_t, iMaxFightScoreLimit)                                                                          \
    C(int32_t, iRaceCountLimit)                                                                              \
    C(int32_t, iMaxRaceCountLimit)                                                                           \
    C(int32_t, iTaskNum)                                                                                     \
    C(uint32_t, uiCondition1)                                                                                \
    C(int32_t, iFinshedCondition1)                                                                           \
    C(uint32_t, uiCompare1)                                                                                  \
    C(uint32_t, uiCondition2)                                                                                \
    C(int32_t, iFinshedCondition2)                                                                           \
    C(uint32_t, uiCompare2)                                                                                  \
    C(uint32_t, uiCondition3)                                                                                \
    C(int32_t, iFinshedCondition3)                                                                           \
    C(uint32_t, uiCompare3)                                                                                  \
    C(uint64_t, iDescribeID)                                                                                 \
    C(RowText, kDescribe)                                                                                    \
    C(RowText, kAwardItem)                                                                                   \
    C(int32_t, iAwardFood)                                                                                   \
    C(int32_t, iReleteID)                                                                                    \
    C(uint32_t, uiDifficult)                                                                                 \
    C(uint32_t, uiTaskIndex)
TABLE_ROW(RWXuanShangTable, 76)

#define E_RWXUANSHANGTABLE_TASKTYPE_VALUES(V)                                                                \
    V(RWXUANSHANG_TASKTYPE_MATCHTASK, 0)                                                                     \
    V(RWXUANSHANG_TASKTYPE_ACHIEVEMENT, 1)                                                                   \
    V(RWXUANSHANG_TASKTYPE_MATCHACTICITY, 2)                                                                 \
    V(RWXUANSHANG_TASKTYPE_FULLACHIEVEMENT, 3)                                                               \
    V(RWXUANSHANG_TASKTYPE_MATCHSECOND, 4)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTERSECOND, 5)                                                                 \
    V(RWXUANSHANG_TASKTYPE_FLOWERDAILY, 6)                                                                   \
    V(RWXUANSHANG_TASKTYPE_DUEL, 7)                                                                          \
    V(RWXUANSHANG_TASKTYPE_DUELOTHER, 8)                                                                     \
    V(RWXUANSHANG_TASKTYPE_LOOPTASK, 9)                                                                      \
    V(RWXUANSHANG_TASKTYPE_MICROFIXED, 10)                                                                   \
    V(RWXUANSHANG_TASKTYPE_MICRONORMAL, 11)                                                                  \
    V(RWXUANSHANG_TASKTYPE_MICROEXTRA, 12)                                                                   \
    V(RWXUANSHANG_TASKTYPE_DAILYACTIVITY, 13)                                                                \
    V(RWXUANSHANG_TASKTYPE_WEEKLYZHENGZHAN, 14)                                                              \
    V(RWXUANSHANG_TASKTYPE_WEEKLYACTIVITY, 15)                                                               \
    V(RWXUANSHANG_TASKTYPE_RACEGUANQIATASKREWARD, 16)                                                        \
    V(RWXUANSHANG_TASKTYPE_INVITETASK, 17)                                                                   \
    V(RWXUANSHANG_TASKTYPE_BEINVITEDTASK, 18)                                                                \
    V(RWXUANSHANG_TASKTYPE_SUDDENCHANGE, 19)                                                                 \
    V(RWXUANSHANG_TASKTYPE_LOOPSTART, 1000)                                                                  \
    V(RWXUANSHANG_TASKTYPE_CHAPTER1, 1001)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTER2, 1002)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTER3, 1003)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTER4, 1004)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTER5, 1005)                                                                   \
    V(RWXUANSHANG_TASKTYPE_CHAPTERN, 2000)                                                                   \
    V(RWXUANSHANG_TASKTYPE_BOOS1, 2001)                                                                      \
    V(RWXUANSHANG_TASKTYPE_BOOS2, 2002)                                                                      \
    V(RWXUANSHANG_TASKTYPE_BOOS3, 2003)                                                                      \
    V(RWXUANSHANG_TASKTYPE_BOOS4, 2004)                                                                      \
    V(RWXUANSHANG_TASKTYPE_BOOS5, 2005)                                                                      \
    V(RWXUANSHANG_TASKTYPE_BOOSN, 3000)                                                                      \
    V(RWXUANSHANG_TASKTYPE_STORY1, 3001)                                                                     \
    V(RWXUANSHANG_TASKTYPE_STORY2, 3002)                                                                     \
    V(RWXUANSHANG_TASKTYPE_STORY3, 3003)                                                                     \
    V(RWXUANSHANG_TASKTYPE_STORY4, 3004)                                                                     \
    V(RWXUANSHANG_TASKTYPE_STORY5, 3005)                                                                     \
    V(RWXUANSHANG_TASKTYPE_STORYN, 4000)                                                                     \
    V(RWXUANSHANG_TASKTYPE_TOWNTASK1, 4001)                                                                  \
    V(RWXUANSHANG_TASKTYPE_TOWNTASK2, 4002)                                                                  \
    V(RWXUANSHANG_TASKTYPE_TOWNTASK3, 4003)                                                                  \
    V(RWXUANSHANG_TASKTYPE_TOWNTASK4, 4004)                                                                  \
    V(RWXUANSHANG_TASKTYPE_TOWNTASK5, 4005)                                                                  \
    V(RWXUANSHANG_TASKTYPE_TOWNTASKN, 5000)                                                                  \
    V(RWXUANSHANG_TASKTYPE_LOOPEND, 10000)                                                                   \
    V(RWXUANSHANG_TASKTYPE_BACKREWARD, 10001)                                                                \
    V(RWXUANSHANG_TASKTYPE_BACKLOGINTASK, 10002)                                                             \
    V(RWXUANSHANG_TASKTYPE_BACKDAYLOGIN, 10003)                                                              \
    V(RWXUANSHANG_TASKTYPE_BACKDAYACTIVE, 10004)                                                             \
    V(RWXUANSHANG_TASKTYPE_BACKACTIVENUM, 10005)
TABLE_ENUMERATION(E_RWXUANSHANGTABLE_TASKTYPE)

#define E_RWXUANSHANGTABLE_SUBTYPE_VALUES(V)                                                                 \
    V(RWXUANSHANG_SUBTYPE_CHECK, 1)                                                                          \
    V(RWXUANSHANG_SUBTYPE_GUANQIAREWARD, 2)                                                                  \
    V(RWXUANSHANG_SUBTYPE_MATCHREWARD, 3)                                                                    \
    V(RWXUANSHANG_SUBTYPE_MAPACTIVITY, 4)                                                                    \
    V(RWXUANSHANG_SUBTYPE_QIANKUN, 5)                                                                        \
    V(RWXUANSHANG_SUBTYPE_LUCKCOST, 6)                                                                       \
    V(RWXUANSHANG_SUBTYPE_MATCHACHIEVEMENTWEEKLY, 7)                                                         \
    V(RWXUANSHANG_SUBTYPE_DAYHERO, 8)                                                                        \
    V(RWXUANSHANG_SUBTYPE_ARENA, 9)                                                                          \
    V(RWXUANSHANG_SUBTYPE_RACEINFO, 10)                                                                      \
    V(RWXUANSHANG_SUBTYPE_PROMOTEFIGHTSCORE, 11)                                                             \
    V(RWXUANSHANG_SUBTYPE_DALUANDOUORZHUJIU, 12)                                                             \
    V(RWXUANSHANG_SUBTYPE_FIGHTVALUEATTAIN, 13)                                                              \
    V(RWXUANSHANG_SUBTYPE_CORPDONATE, 14)                                                                    \
    V(RWXUANSHANG_SUBTYPE_CARRYGOODS, 15)                                                                    \
    V(RWXUANSHANG_SUBTYPE_DAILYONLINE, 16)
TABLE_ENUMERATION(E_RWXUANSHANGTABLE_SUBTYPE)

#define M_RWXUANSHANGTABLE_OPENDAY_VALUES(V)                                                                 \
    V(RWXUANSHANG_OPENDAY_SUNDAY, 1)                                                                         \
    V(RWXUANSHANG_OPENDAY_MONDAY, 2)                                                                         \
    V(RWXUANSHANG_OPENDAY_TUESDAY, 4)                                                                        \
    V(RWXUANSHANG_OPENDAY_WEDNESDAY, 8)                                                                      \
    V(RWXUANSHANG_OPENDAY_THURSDAY, 16)                                                                      \
    V(RWXUANSHANG_OPENDAY_FRIDAY, 32)                                                                        \
    V(RWXUANSHANG_OPENDAY_SATURDAY, 64)
TABLE_ENUMERATION(M_RWXUANSHANGTABLE_OPENDAY)

#define E_RWXUANSHANGTABLE_CONDITION1_VALUES(V)                                                              \
    V(RWXUANSHANG_CONDITION1_NONE, 0)                                                                        \
    V(RWXUANSHANG_CONDITION1_LEAGUETIME, 1)                                                                  \
    V(RWXUANSHANG_CONDITION1_HEROID, 2)                                                                      \
    V(RWXUANSHANG_CONDITION1_BESTDPS, 3)                                                                     \
    V(RWXUANSHANG_CONDITION1_BESTHEALER, 4)                                                                  \
    V(RWXUANSHANG_CONDITION1_BESTTANK, 5)                                                                    \
    V(RWXUANSHANG_CONDITION1_KILLBOSS, 6)                                                                    \
    V(RWXUANSHANG_CONDITION1_NORMALTASK, 7)                                                                  \
    V(RWXUANSHANG_CONDITION1_SECRETTASK, 8)                                                                  \
    V(RWXUANSHANG_CONDITION1_MONEY, 9)                                                                       \
    V(RWXUANSHANG_CONDITION1_COMMENT, 10)                                                                    \
    V(RWXUANSHANG_CONDITION1_DIFFICULTY, 11)                                                                 \
    V(RWXUANSHANG_CONDITION1_KILLHERO, 12)                                                                   \
    V(RWXUANSHANG_CONDITION1_DEATHNUM, 13)                                                                   \
    V(RWXUANSHANG_CONDITION1_ASSITNUM, 14)                                                                   \
    V(RWXUANSHANG_CONDITION1_KILLTHEIRMINIONNUM, 15)                                                         \
    V(RWXUANSHANG_CONDITION1_KILLOURMINIONNUM, 16)                                                           \
    V(RWXUANSHANG_CONDITION1_BESTHERO, 17)                                                                   \
    V(RWXUANSHANG_CONDITION1_MATCH, 18)                                                                      \
    V(RWXUANSHANG_CONDITION1_HERONATIONALITY, 19)                                                            \
    V(RWXUANSHANG_CONDITION1_HEROTYPE, 20)                                                                   \
    V(RWXUANSHANG_CONDITION1_ITEMUSE, 21)                                                                    \
    V(RWXUANSHANG_CONDITION1_DUELGREAT, 22)                                                                  \
    V(RWXUANSHANG_CONDITION1_SINGLEMATCHVICTORY, 23)                                                         \
    V(RWXUANSHANG_CONDITION1_TOWNTASKID, 24)                                                                 \
    V(RWXUANSHANG_CONDITION1_LOOPNEED, 25)                                                                   \
    V(RWXUANSHANG_CONDITION1_ROUNDNEED, 26)                                                                  \
    V(RWXUANSHANG_CONDITION1_JINGJI, 27)                                                                     \
    V(RWXUANSHANG_CONDITION1_HEROLOACATION, 28)                                                              \
    V(RWXUANSHANG_CONDITION1_BACKDAY, 29)                                                                    \
    V(RWXUANSHANG_CONDITION1_KILLBUILD, 30)                                                                  \
    V(RWXUANSHANG_CONDITION1_EDITORVALUE, 31)                                                                \
    V(RWXUANSHANG_CONDITION1_SIGNINTOTAL, 32)                                                                \
    V(RWXUANSHANG_CONDITION1_SIGNINCONTINUE, 33)                                                             \
    V(RWXUANSHANG_CONDITION1_USEINVITECODE, 34)                                                              \
    V(RWXUANSHANG_CONDITION1_INVITENUM, 35)                                                                  \
    V(RWXUANSHANG_CONDITION1_MATCHWITHINVITED, 36)                                                           \
    V(RWXUANSHANG_CONDITION1_RECHARGEMONEY, 37)                                                              \
    V(RWXUANSHANG_CONDITION1_INVITEFIRSTRECHARGE, 38)                                                        \
    V(RWXUANSHANG_CONDITION1_MATCHWINWITHINVITED, 39)
TABLE_ENUMERATION(E_RWXUANSHANGTABLE_CONDITION1)

#define E_RWXUANSHANGTABLE_COMPARE1_VALUES(V)                                                                \
    V(RWXUANSHANG_COMPARE1_MORE, 0)                                                                          \
    V(RWXUANSHANG_COMPARE1_LESS, 1)                                                                          \
    V(RWXUANSHANG_COMPARE1_EQUAL, 2)                                                                         \
    V(RWXUANSHANG_COMPARE1_MOREEQUAL, 3)                                                                     \
    V(RWXUANSHANG_COMPARE1_LESSEQUAL, 4)
TABLE_ENUMERATION(E_RWXUANSHANGTABLE_COMPARE1)

#define E_RWXUANSHANGTABLE_DIFFICULT_VALUES(V)                                                               \
    V(RWXUANSHANG_DIFFICULT_GREEN, 0)                                                                        \
    V(RWXUANSHANG_DIFFICULT_BLUE, 1)                                                                         \
    V(RWXUANSHANG_DIFFICULT_PURPLE, 2)                                                                       \
    V(RWXUANSHANG_DIFFICULT_ORANGE, 3)                                                                       \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY4, 4)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY5, 5)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY6, 6)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY7, 7)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY8, 8)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY9, 9)                                                                  \
    V(RWXUANSHANG_DIFFICULT_DIFFUCULTY10, 10)
TABLE_ENUMERATION(E_RWXUANSHANGTABLE_DIFFICULT)

#define M_RWXUANSHANGTABLE_TASKINDEX_VALUES(V)                                                               \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX1, 2)                                                             \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX2, 4)                                                             \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX3, 8)                                                             \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX4, 16)                                                            \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX5, 32)                                                            \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX6, 64)                                                            \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX7, 128)                                                           \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX8, 256)                                                           \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX9, 512)                                                           \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX10, 1024)                                                         \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX11, 2048)                                                         \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX12, 4096)                                                         \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX13, 8192)                                                         \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX14, 16384)                                                        \
    V(RWXUANSHANG_TASKINDEX_ACTIVETASKINDEX15, 32768)
TABLE_ENUMERATION(M_RWXUANSHANGTABLE_TASKINDEX)

} // namespace zolt
