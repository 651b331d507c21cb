/*
 * Describes one table row of 18 columns and gives named values matching uiImbaValid, uiEvaluateS,
 * uiSortO and uiSkillFlag. The columns sit in a macro list that applies C to each type and name
 * pair, and TABLE_ROW is given the row name to go with it. The value lists mix two kinds: the
 * first two are single choices compared as whole numbers, while the last two are bits that can be
 * joined in one column.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Four pairs of columns end in EvaluateS and EvaluateE: one plain, then one each for Imba, ZC and
// GQ. All eight share the type uint32_t, so exchanging two of them compiles without complaint and
// changes which value each name gets by position. iKey is uint64_t despite its i prefix, so keep
// all 64 bits when copying it and do not expect negative values.
#define COLUMNS_RandomSkillTable(C)                                                                          \
    C(uint32_t, uiSkillTypeID)                                                                               \
    C(int32_t, iUIShowPos)                                                                                   \
    C(RowText, kComposeSkills)                                                                               \
    C(uint32_t, uiImbaValid)                                                                                 \
    C(uint32_t, uiEvaluateS)                                                                                 \
    C(uint32_t, uiEvaluateE)                                                                                 \
    C(uint32_t, uiImbaEvaluateS)                                                                             \
    C(uint32_t, uiImbaEvaluateE)                                                                             \
    C(uint32_t, uiZCEvaluateS)                                                                               \
    C(uint32_t, uiZCEvaluateE)                                                                               \
    C(uint32_t, uiGQEvaluateS)                                                                               \
    C(uint32_t, uiGQEvaluateE)                                                                               \
    C(uint32_t, uiSortO)                                                                                     \
    C(uint32_t, uiSortI)                                                                                     \
    C(uint32_t, uiSkillFlag)                                                                                 \
    C(uint32_t, uiZCSkillFlag)                                                                               \
    C(uint32_t, uiGQSkillFlag)                                                                               \
    C(uint64_t, iKey)
// MAX means different things in the lists below. EVALUATES_MAX is 7, one past X at 6, so the
// ratings run from 1 to 6 with 0 as NULL. SORTO_MAX is 256, the next bit after SHENGCUN at 128;
// the eight bits below it add up to 255, which makes MAX - 1 a mask of them all. The same word can
// have another bit in each list: SHENGCUN is 128 in SORTO but 4 in SKILLFLAG, and KONGZHI is 16
// against 8, so never test one column with the other's names. WULI with KONGZHI in SKILLFLAG is 1
// | 8 = 9.
TABLE_ROW(RandomSkillTable, 70)

#define E_RANDOMSKILLTABLE_IMBAVALID_VALUES(V)                                                               \
    V(RANDOMSKILL_IMBAVALID_NULL, 0)                                                                         \
    V(RANDOMSKILL_IMBAVALID_VALID, 1)
TABLE_ENUMERATION(E_RANDOMSKILLTABLE_IMBAVALID)

#define E_RANDOMSKILLTABLE_EVALUATES_VALUES(V)                                                               \
    V(RANDOMSKILL_EVALUATES_NULL, 0)                                                                         \
    V(RANDOMSKILL_EVALUATES_D, 1)                                                                            \
    V(RANDOMSKILL_EVALUATES_C, 2)                                                                            \
    V(RANDOMSKILL_EVALUATES_B, 3)                                                                            \
    V(RANDOMSKILL_EVALUATES_A, 4)                                                                            \
    V(RANDOMSKILL_EVALUATES_S, 5)                                                                            \
    V(RANDOMSKILL_EVALUATES_X, 6)                                                                            \
    V(RANDOMSKILL_EVALUATES_MAX, 7)
TABLE_ENUMERATION(E_RANDOMSKILLTABLE_EVALUATES)

#define M_RANDOMSKILLTABLE_SORTO_VALUES(V)                                                                   \
    V(RANDOMSKILL_SORTO_GONGJI, 1)                                                                           \
    V(RANDOMSKILL_SORTO_GONGSU, 2)                                                                           \
    V(RANDOMSKILL_SORTO_FABAO, 4)                                                                            \
    V(RANDOMSKILL_SORTO_HUILAN, 8)                                                                           \
    V(RANDOMSKILL_SORTO_KONGZHI, 16)                                                                         \
    V(RANDOMSKILL_SORTO_WEIYI, 32)                                                                           \
    V(RANDOMSKILL_SORTO_SHUNBU, 64)                                                                          \
    V(RANDOMSKILL_SORTO_SHENGCUN, 128)                                                                       \
    V(RANDOMSKILL_SORTO_MAX, 256)
TABLE_ENUMERATION(M_RANDOMSKILLTABLE_SORTO)

#define M_RANDOMSKILLTABLE_SKILLFLAG_VALUES(V)                                                               \
    V(RANDOMSKILL_SKILLFLAG_WULI, 1)                                                                         \
    V(RANDOMSKILL_SKILLFLAG_FASHU, 2)                                                                        \
    V(RANDOMSKILL_SKILLFLAG_SHENGCUN, 4)                                                                     \
    V(RANDOMSKILL_SKILLFLAG_KONGZHI, 8)                                                                      \
    V(RANDOMSKILL_SKILLFLAG_WEIYI, 16)                                                                       \
    V(RANDOMSKILL_SKILLFLAG_BAOFA, 32)                                                                       \
    V(RANDOMSKILL_SKILLFLAG_TONGYONG, 64)                                                                    \
    V(RANDOMSKILL_SKILLFLAG_WUJINENG, 128)
TABLE_ENUMERATION(M_RANDOMSKILLTABLE_SKILLFLAG)

} // namespace zolt
