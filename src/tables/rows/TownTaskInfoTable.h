#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TownTaskInfoTable(C)                                                                         \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(uint64_t, iNameDes)                                                                                    \
    C(RowText, kDest)                                                                                        \
    C(uint64_t, iDestDes)                                                                                    \
    C(uint32_t, uiType)                                                                                      \
    C(RowText, kPreTaskID)                                                                                   \
    C(uint32_t, uiGameTaskBeginID)                                                                           \
    C(uint32_t, uiGameTaskEndID)                                                                             \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiAcceptNPCID)                                                                               \
    C(RowText, kTalkNPCID)                                                                                   \
    C(uint32_t, uiFinishNPCID)                                                                               \
    C(RowText, kAcceptTalk)                                                                                  \
    C(RowText, kTaskTalk)                                                                                    \
    C(RowText, kFinishTalk)                                                                                  \
    C(uint32_t, uiMapID)                                                                                     \
    C(RowText, kTaskItemID)                                                                                  \
    C(uint32_t, uiAcceptCondition1)                                                                          \
    C(RowText, kAcceptData1)                                                                                 \
    C(uint32_t, uiAcceptCondition2)                                                                          \
    C(RowText, kAcceptData2)                                                                                 \
    C(uint32_t, uiAcceptCondition3)                                                                          \
    C(RowText, kAcceptData3)                                                                                 \
    C(uint32_t, uiAcceptCondition4)                                                                          \
    C(RowText, kAcceptData4)                                                                                 \
    C(uint32_t, uiFinishCondition1)                                                                          \
    C(uint64_t, iFinishCondition1Des)                                                                        \
    C(RowText, kFinishData1)                                                                                 \
    C(RowText, kDestTrack)                                                                                   \
    C(uint64_t, iDestTrackDes)                                                                               \
    C(uint32_t, uiFinishType)                                                                                \
    C(int32_t, iLimiteTime)                                                                                  \
    C(uint32_t, uiRewardType1)                                                                               \
    C(RowText, kRewardData1)                                                                                 \
    C(uint32_t, uiRewardType2)                                                                               \
    C(RowText, kRewardData2)                                                                                 \
    C(uint32_t, uiRewardType3)                                                                               \
    C(RowText, kRewardData3)                                                                                 \
    C(uint32_t, uiReFreshType)                                                                               \
    C(RowText, kOpenTime)                                                                                    \
    C(int32_t, iRepeatTimes)                                                                                 \
    C(uint32_t, uiMutexID)                                                                                   \
    C(int32_t, iGiveUpCount)
TABLE_ROW(TownTaskInfoTable, 98)

#define E_TOWNTASKINFOTABLE_TYPE_VALUES(V)                                                                   \
    V(TOWNTASKINFO_TYPE_NONE, 0)                                                                             \
    V(TOWNTASKINFO_TYPE_MAIN, 1)                                                                             \
    V(TOWNTASKINFO_TYPE_SECOND, 2)                                                                           \
    V(TOWNTASKINFO_TYPE_JUQING, 3)                                                                           \
    V(TOWNTASKINFO_TYPE_XINNIAN, 4)                                                                          \
    V(TOWNTASKINFO_TYPE_HERO, 5)                                                                             \
    V(TOWNTASKINFO_TYPE_WEEK, 6)                                                                             \
    V(TOWNTASKINFO_TYPE_COUNT, 7)                                                                            \
    V(TOWNTASKINFO_TYPE_SHOUYOU, 8)                                                                          \
    V(TOWNTASKINFO_TYPE_KOUDAI, 9)                                                                           \
    V(TOWNTASKINFO_TYPE_TEAM, 10)                                                                            \
    V(TOWNTASKINFO_TYPE_LOOPXSTASK, 11)                                                                      \
    V(TOWNTASKINFO_TYPE_ATHLETICSWEEK, 12)                                                                   \
    V(TOWNTASKINFO_TYPE_ATHLETICSWEEKREAL, 13)                                                               \
    V(TOWNTASKINFO_TYPE_OTHERFUNCTIONBEGIN, 100)                                                             \
    V(TOWNTASKINFO_TYPE_DISSOLVE, 101)                                                                       \
    V(TOWNTASKINFO_TYPE_DISSOLVE_Z, 102)                                                                     \
    V(TOWNTASKINFO_TYPE_BOOKRATE, 103)                                                                       \
    V(TOWNTASKINFO_TYPE_OLDBOOKRATE, 104)                                                                    \
    V(TOWNTASKINFO_TYPE_LOOPTASK_SQL, 105)                                                                   \
    V(TOWNTASKINFO_TYPE_MATERIALSPLIT, 106)                                                                  \
    V(TOWNTASKINFO_TYPE_NPCEXCHANGE, 107)                                                                    \
    V(TOWNTASKINFO_TYPE_OTHERFUNCTIONEND, 300)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_TYPE)

#define M_TOWNTASKINFOTABLE_PROPERTY_VALUES(V)                                                               \
    V(TOWNTASKINFO_PROPERTY_NONE, 1)                                                                         \
    V(TOWNTASKINFO_PROPERTY_SHOWNPCTASKSIGN, 2)                                                              \
    V(TOWNTASKINFO_PROPERTY_AUTOACCEPT, 4)                                                                   \
    V(TOWNTASKINFO_PROPERTY_CANGIVEUP, 8)                                                                    \
    V(TOWNTASKINFO_PROPERTY_CANREVERT, 16)                                                                   \
    V(TOWNTASKINFO_PROPERTY_SHOWTASKTIP, 32)                                                                 \
    V(TOWNTASKINFO_PROPERTY_NOSERVERCHECK, 64)                                                               \
    V(TOWNTASKINFO_PROPERTY_CANREPEAT, 128)                                                                  \
    V(TOWNTASKINFO_PROPERTY_TEAMTASK, 256)                                                                   \
    V(TOWNTASKINFO_PROPERTY_CANFAILDADD, 512)                                                                \
    V(TOWNTASKINFO_PROPERTY_TRACKCANACCEPT, 1024)                                                            \
    V(TOWNTASKINFO_PROPERTY_AUTOACCEPTDELAY, 2048)                                                           \
    V(TOWNTASKINFO_PROPERTY_CANACCEPTTEDNOTSHOW, 4096)                                                       \
    V(TOWNTASKINFO_PROPERTY_ACTIVETIMELIMIT, 8192)                                                           \
    V(TOWNTASKINFO_PROPERTY_NOTSHOWINTASKWND, 16384)                                                         \
    V(TOWNTASKINFO_PROPERTY_NOTSHOWINTRACKWND, 32768)                                                        \
    V(TOWNTASKINFO_PROPERTY_LIBRARYTASK, 65536)                                                              \
    V(TOWNTASKINFO_PROPERTY_CANSHARETASK, 131072)                                                            \
    V(TOWNTASKINFO_PROPERTY_ITEMGIVEBYTEAMCOUNT, 262144)                                                     \
    V(TOWNTASKINFO_PROPERTY_MUTEXCANCAST, 524288)                                                            \
    V(TOWNTASKINFO_PROPERTY_MUTEXFIRSTACCEPT, 1048576)                                                       \
    V(TOWNTASKINFO_PROPERTY_FENGMOTASK, 2097152)                                                             \
    V(TOWNTASKINFO_PROPERTY_WINSTASK, 4194304)                                                               \
    V(TOWNTASKINFO_PROPERTY_NEWPLYBINDPHONE, 8388608)
TABLE_ENUMERATION(M_TOWNTASKINFOTABLE_PROPERTY)

#define E_TOWNTASKINFOTABLE_ACCEPTCONDITION1_VALUES(V)                                                       \
    V(TOWNTASKINFO_ACCEPTCONDITION1_NONE, 0)                                                                 \
    V(TOWNTASKINFO_ACCEPTCONDITION1_LEVEL, 1)                                                                \
    V(TOWNTASKINFO_ACCEPTCONDITION1_SEX, 2)                                                                  \
    V(TOWNTASKINFO_ACCEPTCONDITION1_EQUIPSCORE, 3)                                                           \
    V(TOWNTASKINFO_ACCEPTCONDITION1_PRETASK, 4)                                                              \
    V(TOWNTASKINFO_ACCEPTCONDITION1_YELLOWBOOKLEVEL, 5)                                                      \
    V(TOWNTASKINFO_ACCEPTCONDITION1_YELLOWBOOKWORDLEVEL, 6)                                                  \
    V(TOWNTASKINFO_ACCEPTCONDITION1_KOUDAIDOWNLOAD, 7)                                                       \
    V(TOWNTASKINFO_ACCEPTCONDITION1_MAXEQUIPSCORE, 8)                                                        \
    V(TOWNTASKINFO_ACCEPTCONDITION1_ZHIZUNLEVEL, 9)                                                          \
    V(TOWNTASKINFO_ACCEPTCONDITION1_OTHERSYSTEM, 10)                                                         \
    V(TOWNTASKINFO_ACCEPTCONDITION1_WEDDING, 11)                                                             \
    V(TOWNTASKINFO_ACCEPTCONDITION1_ITEMHASONE, 12)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_ACCEPTCONDITION1)

#define E_TOWNTASKINFOTABLE_FINISHCONDITION1_VALUES(V)                                                       \
    V(TOWNTASKINFO_FINISHCONDITION1_NONE, 0)                                                                 \
    V(TOWNTASKINFO_FINISHCONDITION1_DELAYTIME, 1)                                                            \
    V(TOWNTASKINFO_FINISHCONDITION1_TALK, 2)                                                                 \
    V(TOWNTASKINFO_FINISHCONDITION1_PLACE, 3)                                                                \
    V(TOWNTASKINFO_FINISHCONDITION1_COLLECTITEM, 4)                                                          \
    V(TOWNTASKINFO_FINISHCONDITION1_COMPLETEMAP, 5)                                                          \
    V(TOWNTASKINFO_FINISHCONDITION1_SINGLEMATCHTAKEOUT, 6)                                                   \
    V(TOWNTASKINFO_FINISHCONDITION1_USEITEMTONPC, 7)                                                         \
    V(TOWNTASKINFO_FINISHCONDITION1_USEEMOTIONTONPC, 8)                                                      \
    V(TOWNTASKINFO_FINISHCONDITION1_PLAYVIDEO, 9)                                                            \
    V(TOWNTASKINFO_FINISHCONDITION1_TOWEROFSEAL, 10)                                                         \
    V(TOWNTASKINFO_FINISHCONDITION1_KOUDAIDOWNLOAD, 11)                                                      \
    V(TOWNTASKINFO_FINISHCONDITION1_USEHEROCOMPLETEMAP, 12)                                                  \
    V(TOWNTASKINFO_FINISHCONDITION1_QUESTION, 13)                                                            \
    V(TOWNTASKINFO_FINISHCONDITION1_OTHERSYSTEMGUIDE, 14)                                                    \
    V(TOWNTASKINFO_FINISHCONDITION1_USEGLEANALLBOOKADD, 15)                                                  \
    V(TOWNTASKINFO_FINISHCONDITION1_CORPCARRYGOODS, 16)                                                      \
    V(TOWNTASKINFO_FINISHCONDITION1_OPENWINDOW, 19)                                                          \
    V(TOWNTASKINFO_FINISHCONDITION1_HOLDWEDDING, 20)                                                         \
    V(TOWNTASKINFO_FINISHCONDITION1_JJLIANSHENG, 21)                                                         \
    V(TOWNTASKINFO_FINISHCONDITION1_JJCHAIDENG, 22)                                                          \
    V(TOWNTASKINFO_FINISHCONDITION1_JJSHOUSHA, 23)                                                           \
    V(TOWNTASKINFO_FINISHCONDITION1_JJXIANSHISHENG, 24)                                                      \
    V(TOWNTASKINFO_FINISHCONDITION1_JJJISHA, 25)                                                             \
    V(TOWNTASKINFO_FINISHCONDITION1_JJZHUGONG, 26)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_FINISHCONDITION1)

#define E_TOWNTASKINFOTABLE_FINISHTYPE_VALUES(V)                                                             \
    V(TOWNTASKINFO_FINISHTYPE_NONE, 0)                                                                       \
    V(TOWNTASKINFO_FINISHTYPE_IMMEDIATE, 1)                                                                  \
    V(TOWNTASKINFO_FINISHTYPE_TALK, 2)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_FINISHTYPE)

#define E_TOWNTASKINFOTABLE_REWARDTYPE1_VALUES(V)                                                            \
    V(TOWNTASKINFO_REWARDTYPE1_NONE, 0)                                                                      \
    V(TOWNTASKINFO_REWARDTYPE1_SCORE, 1)                                                                     \
    V(TOWNTASKINFO_REWARDTYPE1_ITEM, 2)                                                                      \
    V(TOWNTASKINFO_REWARDTYPE1_CHARM, 3)                                                                     \
    V(TOWNTASKINFO_REWARDTYPE1_MILITARYFOOD, 4)                                                              \
    V(TOWNTASKINFO_REWARDTYPE1_YELLOWBOOK, 5)                                                                \
    V(TOWNTASKINFO_REWARDTYPE1_TURNVALUEAWARD, 6)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_REWARDTYPE1)

#define E_TOWNTASKINFOTABLE_REFRESHTYPE_VALUES(V)                                                            \
    V(TOWNTASKINFO_REFRESHTYPE_NULL, 0)                                                                      \
    V(TOWNTASKINFO_REFRESHTYPE_DAYLY, 1)                                                                     \
    V(TOWNTASKINFO_REFRESHTYPE_WEEKLY, 2)                                                                    \
    V(TOWNTASKINFO_REFRESHTYPE_MONTHLY, 3)                                                                   \
    V(TOWNTASKINFO_REFRESHTYPE_INFINITE, 4)
TABLE_ENUMERATION(E_TOWNTASKINFOTABLE_REFRESHTYPE)

} // namespace zolt
