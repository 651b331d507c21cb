#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GuanQiaRecommendTable(C)                                                                     \
    C(uint32_t, uiRCID)                                                                                      \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint32_t, uiHeroID)                                                                                    \
    C(int32_t, iHeroLevel)                                                                                   \
    C(RowText, kLearnSkill)                                                                                  \
    C(uint32_t, uiSkill1)                                                                                    \
    C(int32_t, iSkill1Level)                                                                                 \
    C(uint32_t, uiSkill2)                                                                                    \
    C(int32_t, iSkill2Level)                                                                                 \
    C(uint32_t, uiSkill3)                                                                                    \
    C(int32_t, iSkill3Level)                                                                                 \
    C(uint32_t, uiSkill4)                                                                                    \
    C(int32_t, iSkill4Level)                                                                                 \
    C(uint32_t, uiSkill5)                                                                                    \
    C(int32_t, iSkill5Level)                                                                                 \
    C(RowText, kItems)                                                                                       \
    C(RowText, kDesc)                                                                                        \
    C(uint32_t, uiAdvantageType)                                                                             \
    C(int32_t, iSkillTakeIn)
TABLE_ROW(GuanQiaRecommendTable, 26)

#define E_GUANQIARECOMMENDTABLE_ADVANTAGETYPE_VALUES(V)                                                      \
    V(GUANQIARECOMMEND_ADVANTAGETYPE_NONE, 0)                                                                \
    V(GUANQIARECOMMEND_ADVANTAGETYPE_MAGIC, 1)                                                               \
    V(GUANQIARECOMMEND_ADVANTAGETYPE_PHYSICS, 2)
TABLE_ENUMERATION(E_GUANQIARECOMMENDTABLE_ADVANTAGETYPE)

} // namespace zolt
