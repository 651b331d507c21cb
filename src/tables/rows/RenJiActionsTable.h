#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RenJiActionsTable(C)                                                                         \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiActionUnit)                                                                                \
    C(uint32_t, uiActionType)                                                                                \
    C(int32_t, iDelTime)                                                                                     \
    C(float, frate)                                                                                          \
    C(int32_t, iReactionTime)                                                                                \
    C(RowText, kDiscription)
TABLE_ROW(RenJiActionsTable, 72)

#define E_RENJIACTIONSTABLE_ACTIONUNIT_VALUES(V) V(RENJIACTIONS_ACTIONUNIT_SELF, 1)
TABLE_ENUMERATION(E_RENJIACTIONSTABLE_ACTIONUNIT)

#define E_RENJIACTIONSTABLE_ACTIONTYPE_VALUES(V)                                                             \
    V(RENJIACTIONS_ACTIONTYPE_SOLDIERLINE, 1)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_ATTACKSOLDIER, 2)                                                              \
    V(RENJIACTIONS_ACTIONTYPE_ATTACKHERO, 3)                                                                 \
    V(RENJIACTIONS_ACTIONTYPE_ATTACKTOWER, 4)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_ATTACKCREEP, 5)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_SPELLSCOPE, 6)                                                                 \
    V(RENJIACTIONS_ACTIONTYPE_SPELL, 7)                                                                      \
    V(RENJIACTIONS_ACTIONTYPE_MOVETORANGE, 8)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_BACK, 9)                                                                       \
    V(RENJIACTIONS_ACTIONTYPE_MOVEBACK, 10)                                                                  \
    V(RENJIACTIONS_ACTIONTYPE_MOVETOTOWER, 11)                                                               \
    V(RENJIACTIONS_ACTIONTYPE_FIGHTCREEP, 12)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_BLOODBAG, 13)                                                                  \
    V(RENJIACTIONS_ACTIONTYPE_CALLHELP, 14)                                                                  \
    V(RENJIACTIONS_ACTIONTYPE_GIVEHELP, 15)                                                                  \
    V(RENJIACTIONS_ACTIONTYPE_ACTIVEHELP, 16)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_OUTOFTOWER, 17)                                                                \
    V(RENJIACTIONS_ACTIONTYPE_FIGHTSOLDIER, 18)                                                              \
    V(RENJIACTIONS_ACTIONTYPE_PURSUITSHIFT, 19)                                                              \
    V(RENJIACTIONS_ACTIONTYPE_ESCAPESHIFT, 20)                                                               \
    V(RENJIACTIONS_ACTIONTYPE_RETREAT, 21)                                                                   \
    V(RENJIACTIONS_ACTIONTYPE_ALLTOLINE, 22)                                                                 \
    V(RENJIACTIONS_ACTIONTYPE_SINGLETOLINE, 23)                                                              \
    V(RENJIACTIONS_ACTIONTYPE_ADVANCE, 24)                                                                   \
    V(RENJIACTIONS_ACTIONTYPE_SUPPORT, 25)                                                                   \
    V(RENJIACTIONS_ACTIONTYPE_REQUESTSUPPORT, 26)                                                            \
    V(RENJIACTIONS_ACTIONTYPE_RESPONSESUPPORT, 27)
TABLE_ENUMERATION(E_RENJIACTIONSTABLE_ACTIONTYPE)

} // namespace zolt
