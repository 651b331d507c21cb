#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskMainTable(C)                                                                             \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiNextTypeID)                                                                                \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiACID)                                                                                      \
    C(uint32_t, uiAccepteLevelScore)                                                                         \
    C(int32_t, iAccepteEquipScore)                                                                           \
    C(uint32_t, uiTotalLoginDay)                                                                             \
    C(uint32_t, uiAccepteACID)                                                                               \
    C(int32_t, iAccepteACRate)                                                                               \
    C(RowText, kName)                                                                                        \
    C(uint64_t, iNameDes)                                                                                    \
    C(RowText, kDescribeAccept)                                                                              \
    C(uint64_t, iDescribeAcceptDes)                                                                          \
    C(RowText, kDescribe)                                                                                    \
    C(uint64_t, iDescribeDes)                                                                                \
    C(RowText, kDescribeCanFinish)                                                                           \
    C(uint64_t, iDescribeCanFinishDes)                                                                       \
    C(int32_t[10], iMapList)                                                                                 \
    C(uint32_t, uiTaskTriggerType)                                                                           \
    C(int32_t, iFinshedCondition)                                                                            \
    C(int32_t, iTaskTargetNum)                                                                               \
    C(uint32_t, uiRewardType)                                                                                \
    C(int32_t, iSelectReward)                                                                                \
    C(RowText, kRewardData)                                                                                  \
    C(uint32_t, uiAcceptNPCID)                                                                               \
    C(uint32_t, uiFinishNPCID)                                                                               \
    C(uint32_t, uiAccepteTalkID)                                                                             \
    C(RowText, kAccepteTalkDes)                                                                              \
    C(uint32_t, uiFinishTalkID)                                                                              \
    C(RowText, kFinishTalkDes)                                                                               \
    C(uint32_t, uiInteractType)
TABLE_ROW(TaskMainTable, 105)

#define E_TASKMAINTABLE_TYPE_VALUES(V)                                                                       \
    V(TASKMAIN_TYPE_RACE, 0)                                                                                 \
    V(TASKMAIN_TYPE_DRAMA, 1)
TABLE_ENUMERATION(E_TASKMAINTABLE_TYPE)

#define E_TASKMAINTABLE_TASKTRIGGERTYPE_VALUES(V)                                                            \
    V(TASKMAIN_TASKTRIGGERTYPE_TALK, 0)                                                                      \
    V(TASKMAIN_TASKTRIGGERTYPE_MAPCHALLENGE, 1)                                                              \
    V(TASKMAIN_TASKTRIGGERTYPE_USEITEM, 2)                                                                   \
    V(TASKMAIN_TASKTRIGGERTYPE_SUBMITITEM, 3)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_EQUIPSCORE, 4)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_FIGHTSCORE, 5)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_LEVELSCORE, 6)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_ACTIVEDEGREE, 7)                                                              \
    V(TASKMAIN_TASKTRIGGERTYPE_ADDFRIEND, 8)                                                                 \
    V(TASKMAIN_TASKTRIGGERTYPE_JOINCROP, 9)                                                                  \
    V(TASKMAIN_TASKTRIGGERTYPE_DECOMPOSE, 10)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_UNLOCKHERO, 11)                                                               \
    V(TASKMAIN_TASKTRIGGERTYPE_UNLOCKANYSKIN, 12)                                                            \
    V(TASKMAIN_TASKTRIGGERTYPE_EQUIPITEM, 13)                                                                \
    V(TASKMAIN_TASKTRIGGERTYPE_EQUIPLEVEL, 14)                                                               \
    V(TASKMAIN_TASKTRIGGERTYPE_EQUIPSTRENTH, 16)                                                             \
    V(TASKMAIN_TASKTRIGGERTYPE_EQUIPMOUNTED, 17)                                                             \
    V(TASKMAIN_TASKTRIGGERTYPE_UNLOCKHEROCOUNT, 18)                                                          \
    V(TASKMAIN_TASKTRIGGERTYPE_ACHELPER, 19)                                                                 \
    V(TASKMAIN_TASKTRIGGERTYPE_COMBINEEQUIP, 20)                                                             \
    V(TASKMAIN_TASKTRIGGERTYPE_COMPLETEDONELOOPTASK, 21)                                                     \
    V(TASKMAIN_TASKTRIGGERTYPE_UNLOCKSKIN, 22)                                                               \
    V(TASKMAIN_TASKTRIGGERTYPE_DOEQUIPSTRENTH, 23)                                                           \
    V(TASKMAIN_TASKTRIGGERTYPE_DOEQUIPMOUNTED, 24)                                                           \
    V(TASKMAIN_TASKTRIGGERTYPE_SUMMONHEROORSKIN, 25)                                                         \
    V(TASKMAIN_TASKTRIGGERTYPE_USEANYLEVELITEM, 26)                                                          \
    V(TASKMAIN_TASKTRIGGERTYPE_TENPULLS, 27)                                                                 \
    V(TASKMAIN_TASKTRIGGERTYPE_MAPCHALLENGEHEROTYPE, 28)                                                     \
    V(TASKMAIN_TASKTRIGGERTYPE_MAPCHALLENGESKINTYPE, 29)
TABLE_ENUMERATION(E_TASKMAINTABLE_TASKTRIGGERTYPE)

#define E_TASKMAINTABLE_REWARDTYPE_VALUES(V)                                                                 \
    V(TASKMAIN_REWARDTYPE_NONE, 0)                                                                           \
    V(TASKMAIN_REWARDTYPE_SCORE, 1)                                                                          \
    V(TASKMAIN_REWARDTYPE_ITEM, 2)
TABLE_ENUMERATION(E_TASKMAINTABLE_REWARDTYPE)

#define E_TASKMAINTABLE_INTERACTTYPE_VALUES(V)                                                               \
    V(TASKMAIN_INTERACTTYPE_NPCSEARCHPATH, 0)                                                                \
    V(TASKMAIN_INTERACTTYPE_BAGUI, 1)                                                                        \
    V(TASKMAIN_INTERACTTYPE_MAPCHOOSEUI, 2)                                                                  \
    V(TASKMAIN_INTERACTTYPE_COMBINEUI, 3)                                                                    \
    V(TASKMAIN_INTERACTTYPE_SOCIETYUI, 4)                                                                    \
    V(TASKMAIN_INTERACTTYPE_FRIENDUI, 5)                                                                     \
    V(TASKMAIN_INTERACTTYPE_HEROUI, 6)                                                                       \
    V(TASKMAIN_INTERACTTYPE_TASKUI, 7)                                                                       \
    V(TASKMAIN_INTERACTTYPE_TOWNMAPSELECTUI, 8)                                                              \
    V(TASKMAIN_INTERACTTYPE_MATCHMAPFIGHT, 9)                                                                \
    V(TASKMAIN_INTERACTTYPE_TASKUIGAUNQIA, 10)                                                               \
    V(TASKMAIN_INTERACTTYPE_TASKUIACTIVE, 11)                                                                \
    V(TASKMAIN_INTERACTTYPE_ACHIEVEMENTUIHUANGJINRUQIN, 12)                                                  \
    V(TASKMAIN_INTERACTTYPE_MATCHMAP, 13)                                                                    \
    V(TASKMAIN_INTERACTTYPE_CREATEMAPROOM, 14)                                                               \
    V(TASKMAIN_INTERACTTYPE_MATCHMAPLEISURE, 15)                                                             \
    V(TASKMAIN_INTERACTTYPE_STRENTHUI, 16)                                                                   \
    V(TASKMAIN_INTERACTTYPE_MOUNTEDUI, 17)                                                                   \
    V(TASKMAIN_INTERACTTYPE_ARENAUI, 18)                                                                     \
    V(TASKMAIN_INTERACTTYPE_ACHELPERUI, 19)                                                                  \
    V(TASKMAIN_INTERACTTYPE_ENDLESSTRIALUI, 20)                                                              \
    V(TASKMAIN_INTERACTTYPE_MOONLIGHTTREASUREUI, 21)                                                         \
    V(TASKMAIN_INTERACTTYPE_ACSAODANGUI, 22)                                                                 \
    V(TASKMAIN_INTERACTTYPE_ACHIEVEMENTUI, 23)                                                               \
    V(TASKMAIN_INTERACTTYPE_ROOMUI, 24)
TABLE_ENUMERATION(E_TASKMAINTABLE_INTERACTTYPE)

} // namespace zolt
