#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_AchievementTable(C)                                                                          \
    C(uint32_t, uiAcheivementID)                                                                             \
    C(uint32_t, uiTab)                                                                                       \
    C(uint32_t, uiRank)                                                                                      \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiConditon)                                                                                  \
    C(int32_t, iParam)                                                                                       \
    C(int32_t[3], iCondValue)                                                                                \
    C(int32_t[3], iAchievementScore)                                                                         \
    C(int32_t[3], iMailTitle)                                                                                \
    C(int32_t[3], iMailConent)                                                                               \
    C(int32_t[3], iAwardItemID)                                                                              \
    C(int32_t[3], iAwardNum)                                                                                 \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kInnerIcon)
TABLE_ROW(AchievementTable, 3)

#define E_ACHIEVEMENTTABLE_CONDITON_VALUES(V)                                                                \
    V(ACHIEVEMENT_CONDITON_OTHER, 0)                                                                         \
    V(ACHIEVEMENT_CONDITON_GOLDNUM, 1)                                                                       \
    V(ACHIEVEMENT_CONDITON_PETLEVELNUM, 2)                                                                   \
    V(ACHIEVEMENT_CONDITON_HEROTOTALSCORELEVEL, 3)                                                           \
    V(ACHIEVEMENT_CONDITON_JACKPOTLOTTERLEGEND, 4)                                                           \
    V(ACHIEVEMENT_CONDITON_HEROSCORELEVEL, 5)                                                                \
    V(ACHIEVEMENT_CONDITON_PLAYERLEVEL, 6)                                                                   \
    V(ACHIEVEMENT_CONDITON_DAILYTASKFINISH, 7)                                                               \
    V(ACHIEVEMENT_CONDITON_UNLOCKHERO, 8)                                                                    \
    V(ACHIEVEMENT_CONDITON_UNLOCKSKIN, 9)                                                                    \
    V(ACHIEVEMENT_CONDITON_UNLOCKEMOTE, 10)                                                                  \
    V(ACHIEVEMENT_CONDITON_LEAGUEWIN, 11)                                                                    \
    V(ACHIEVEMENT_CONDITON_LEAGUECONTINUOUSLYWIN, 12)                                                        \
    V(ACHIEVEMENT_CONDITON_WORLDSTRONGEST, 13)                                                               \
    V(ACHIEVEMENT_CONDITON_FIVEKILL, 14)                                                                     \
    V(ACHIEVEMENT_CONDITON_TEAMWITHFRIEND, 15)                                                               \
    V(ACHIEVEMENT_CONDITON_LEAGUESCORE, 16)                                                                  \
    V(ACHIEVEMENT_CONDITON_FANSNUM, 17)                                                                      \
    V(ACHIEVEMENT_CONDITON_INTIMACY, 18)
TABLE_ENUMERATION(E_ACHIEVEMENTTABLE_CONDITON)

} // namespace zolt
