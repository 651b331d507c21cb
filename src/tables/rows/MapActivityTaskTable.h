/*
 * Describes an activity reward row: a condition to meet, up to five rewards to hand out, and the
 * way they are claimed. The columns go to TABLE_ROW, and four value lists then name the numbers
 * held in uiType, uiLimitType, uiRewardType and uiGetRewardType. Each list starts at 1 and holds
 * exclusive choices, so a zero in one of these columns matches no listed value. The row stores all
 * of them as uint32_t and does not check them against the lists.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Rewards are five separate ID and number pairs rather than an array, so code cannot index them
// and must name each pair. The first pair has no digit: uiRewardTypeID goes with uiRewardNum, then
// uiRewardTypeID2 with uiRewardNum2, and so on up to 5. There is a single uiRewardType column and
// no numbered versions of it, so the row has no place for a separate type per pair. A sixth reward
// needs two new columns, plus a change wherever the pairs are read by name.
#define COLUMNS_MapActivityTaskTable(C)                                                                      \
    C(uint32_t, uiExChangeID)                                                                                \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiLimitType)                                                                                 \
    C(uint32_t, uiLimitTypeID)                                                                               \
    C(uint32_t, uiLimitNum)                                                                                  \
    C(uint32_t, uiLimitNum2)                                                                                 \
    C(uint32_t, uiRewardType)                                                                                \
    C(uint32_t, uiRewardTypeID)                                                                              \
    C(uint32_t, uiRewardNum)                                                                                 \
    C(uint32_t, uiRewardTypeID2)                                                                             \
    C(uint32_t, uiRewardNum2)                                                                                \
    C(uint32_t, uiRewardTypeID3)                                                                             \
    C(uint32_t, uiRewardNum3)                                                                                \
    C(uint32_t, uiRewardTypeID4)                                                                             \
    C(uint32_t, uiRewardNum4)                                                                                \
    C(uint32_t, uiRewardTypeID5)                                                                             \
    C(uint32_t, uiRewardNum5)                                                                                \
    C(uint32_t, uiGetRewardType)                                                                             \
    C(uint32_t, uiIndex)
// The limit types below are consecutive labels from 1 to 23, not bits, so compare them for
// equality: 3 is CORPWARTOTALRANK, not CORPWARPLYSCORE combined with CORPWARLASTDAYRANK. Related
// entries are not grouped by number either; names containing SEALDEVIL take 8 to 10 and 13 to 16,
// with other types in between, so a range test would pick up the wrong ones. The numbering is also
// independent of other tables: HUANGCHENG is 23 here but 7 among the activity types of
// MapActivityDateTable, and uiType 1 means PLAYERSCORE here but CORPWAR there.
TABLE_ROW(MapActivityTaskTable, 47)

#define E_MAPACTIVITYTASKTABLE_TYPE_VALUES(V)                                                                \
    V(MAPACTIVITYTASK_TYPE_PLAYERSCORE, 1)                                                                   \
    V(MAPACTIVITYTASK_TYPE_RANK, 2)
TABLE_ENUMERATION(E_MAPACTIVITYTASKTABLE_TYPE)

#define E_MAPACTIVITYTASKTABLE_LIMITTYPE_VALUES(V)                                                           \
    V(MAPACTIVITYTASK_LIMITTYPE_CORPWARPLYSCORE, 1)                                                          \
    V(MAPACTIVITYTASK_LIMITTYPE_CORPWARLASTDAYRANK, 2)                                                       \
    V(MAPACTIVITYTASK_LIMITTYPE_CORPWARTOTALRANK, 3)                                                         \
    V(MAPACTIVITYTASK_LIMITTYPE_WORLDBOSSCORPRANK, 4)                                                        \
    V(MAPACTIVITYTASK_LIMITTYPE_MANORWARPLYSCORE, 5)                                                         \
    V(MAPACTIVITYTASK_LIMITTYPE_MANORWARCORPRANK, 6)                                                         \
    V(MAPACTIVITYTASK_LIMITTYPE_MANORWARCITY, 7)                                                             \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILDONATERANK, 8)                                                      \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILBOSSRANK, 9)                                                        \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILEXPRANK, 10)                                                        \
    V(MAPACTIVITYTASK_LIMITTYPE_TIGERSHAPEDEXPRANK, 11)                                                      \
    V(MAPACTIVITYTASK_LIMITTYPE_PENGLAIMINTIMERANK, 12)                                                      \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILCAMPWIN, 13)                                                        \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILYUANCAMPRANK, 14)                                                   \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILCAOCAMPRANK, 15)                                                    \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALDEVILTOTALDONATE, 16)                                                    \
    V(MAPACTIVITYTASK_LIMITTYPE_TREEMANURERANK, 17)                                                          \
    V(MAPACTIVITYTASK_LIMITTYPE_KILLSNOWMANRANK, 18)                                                         \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALCORPRANK, 19)                                                            \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALCORPVALUE, 20)                                                           \
    V(MAPACTIVITYTASK_LIMITTYPE_SEALREPEATRANK, 21)                                                          \
    V(MAPACTIVITYTASK_LIMITTYPE_ALLFIGHT, 22)                                                                \
    V(MAPACTIVITYTASK_LIMITTYPE_HUANGCHENG, 23)
TABLE_ENUMERATION(E_MAPACTIVITYTASKTABLE_LIMITTYPE)

#define E_MAPACTIVITYTASKTABLE_REWARDTYPE_VALUES(V) V(MAPACTIVITYTASK_REWARDTYPE_ITEM, 1)
TABLE_ENUMERATION(E_MAPACTIVITYTASKTABLE_REWARDTYPE)

#define E_MAPACTIVITYTASKTABLE_GETREWARDTYPE_VALUES(V)                                                       \
    V(MAPACTIVITYTASK_GETREWARDTYPE_ONCEINACTIVITY, 1)                                                       \
    V(MAPACTIVITYTASK_GETREWARDTYPE_RANKCHANGE, 2)
TABLE_ENUMERATION(E_MAPACTIVITYTASKTABLE_GETREWARDTYPE)

} // namespace zolt
