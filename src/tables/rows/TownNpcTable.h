#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TownNpcTable(C)                                                                              \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiModelID)                                                                                   \
    C(RowText, kHeroName)                                                                                    \
    C(uint64_t, iHeroNameDes)                                                                                \
    C(int32_t, iChopID)                                                                                      \
    C(int32_t, iPosX)                                                                                        \
    C(int32_t, iPosY)                                                                                        \
    C(int32_t, iPosZ)                                                                                        \
    C(float, fFace)                                                                                          \
    C(float, fZoom)                                                                                          \
    C(uint32_t, uiWeaponTypeID)                                                                              \
    C(uint32_t, uiCavalryTypeID)                                                                             \
    C(RowText, kTaskGuideTalk)                                                                               \
    C(uint64_t, iTaskGuideTalkDes)                                                                           \
    C(RowText, kSpecialTalk)                                                                                 \
    C(uint64_t, iSpecialTalkDes)                                                                             \
    C(int32_t, iShowTownModel)                                                                               \
    C(RowText, kbubbleWord)                                                                                  \
    C(uint64_t, ibubbleWordDes)                                                                              \
    C(float, fbubbleTime)                                                                                    \
    C(RowText, ktalkContent)                                                                                 \
    C(uint32_t, uiMapTypeID)
TABLE_ROW(TownNpcTable, 96)

} // namespace zolt
