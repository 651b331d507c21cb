#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ModelResTable(C)                                                                             \
    C(uint32_t, uiID)                                                                                        \
    C(RowText, kAttachPos)                                                                                   \
    C(RowText, kPath)                                                                                        \
    C(float, fResScale)                                                                                      \
    C(RowText, kPathG)                                                                                       \
    C(uint32_t, uiModelType)                                                                                 \
    C(uint32_t, uiPreloadNum)                                                                                \
    C(uint32_t, uiOwner)                                                                                     \
    C(uint32_t, uiiShowType)                                                                                 \
    C(RowText, kshowColor)                                                                                   \
    C(int32_t, iVoice)                                                                                       \
    C(int32_t, iVoiceCycle)                                                                                  \
    C(int32_t, iHeroUIScale)                                                                                 \
    C(uint32_t, uiEffectLevel)                                                                               \
    C(RowText, kUIPos)
TABLE_ROW(ModelResTable, 53)

#define E_MODELRESTABLE_MODELTYPE_VALUES(V)                                                                  \
    V(MODELRES_MODELTYPE_HERO, 0)                                                                            \
    V(MODELRES_MODELTYPE_SKILL, 1)                                                                           \
    V(MODELRES_MODELTYPE_EQUIP, 2)                                                                           \
    V(MODELRES_MODELTYPE_CURRENCY, 3)                                                                        \
    V(MODELRES_MODELTYPE_OTHER, 4)
TABLE_ENUMERATION(E_MODELRESTABLE_MODELTYPE)

#define M_MODELRESTABLE_ISHOWTYPE_VALUES(V)                                                                  \
    V(MODELRES_ISHOWTYPE_NONE, 1)                                                                            \
    V(MODELRES_ISHOWTYPE_HERO, 2)                                                                            \
    V(MODELRES_ISHOWTYPE_SOLIDER, 4)                                                                         \
    V(MODELRES_ISHOWTYPE_BUILDING, 8)                                                                        \
    V(MODELRES_ISHOWTYPE_YEGUAI, 16)                                                                         \
    V(MODELRES_ISHOWTYPE_BOSS, 32)                                                                           \
    V(MODELRES_ISHOWTYPE_YUANGU, 64)                                                                         \
    V(MODELRES_ISHOWTYPE_DIJUN, 128)                                                                         \
    V(MODELRES_ISHOWTYPE_YOUJUN, 256)                                                                        \
    V(MODELRES_ISHOWTYPE_SELF, 512)                                                                          \
    V(MODELRES_ISHOWTYPE_ZHONGLI, 1024)                                                                      \
    V(MODELRES_ISHOWTYPE_LOWSET, 2048)                                                                       \
    V(MODELRES_ISHOWTYPE_MEDIUMSET, 4096)                                                                    \
    V(MODELRES_ISHOWTYPE_HIGHSET, 8192)                                                                      \
    V(MODELRES_ISHOWTYPE_NOTCREAT, 16384)                                                                    \
    V(MODELRES_ISHOWTYPE_CREAT, 32768)                                                                       \
    V(MODELRES_ISHOWTYPE_RANDFACE, 65536)                                                                    \
    V(MODELRES_ISHOWTYPE_CHANGEFACEWITHUNIT, 131072)                                                         \
    V(MODELRES_ISHOWTYPE_REMOVENOW, 262144)                                                                  \
    V(MODELRES_ISHOWTYPE_REMOVEDELAY, 524288)                                                                \
    V(MODELRES_ISHOWTYPE_REMOVEALPHA, 1048576)                                                               \
    V(MODELRES_ISHOWTYPE_TOWNG, 2097152)
TABLE_ENUMERATION(M_MODELRESTABLE_ISHOWTYPE)

#define E_MODELRESTABLE_EFFECTLEVEL_VALUES(V)                                                                \
    V(MODELRES_EFFECTLEVEL_LOW, 0)                                                                           \
    V(MODELRES_EFFECTLEVEL_MIDDLE, 1)                                                                        \
    V(MODELRES_EFFECTLEVEL_HIGH, 2)                                                                          \
    V(MODELRES_EFFECTLEVEL_IMPORTANT, 3)
TABLE_ENUMERATION(E_MODELRESTABLE_EFFECTLEVEL)

} // namespace zolt
