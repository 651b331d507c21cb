/*
 * Describes one table row of 20 columns and gives named values for six of them: uiType, uiSubType,
 * uistate, uiBuyLimitType, uiProperty and uiPlatFlag. Columns and values are both macro lists, so
 * a single list can be expanded more than once with different macros without being retyped. The
 * first four value sets are plain choices, where a row holds one number; the last two are sets of
 * bits, where a row can hold several names at once. The list prefixes follow that split: E_ for
 * the choices and M_ for the bits.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Entry order fixes the order of expansion, so a new column in the middle shifts the ones after
// it. The spellings uistate and isort, without an inner capital, are the real member names and any
// lookup by name has to use them exactly. The four begin and end times are RowText, so they need
// parsing before they can be compared as times. The prices, counts, discount and level limit are
// signed int32_t, while the type, state and flag columns are unsigned; mixing the two in a
// comparison converts a negative number to a large unsigned one.
#define COLUMNS_RackTable(C)                                                                                 \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiSubType)                                                                                   \
    C(uint32_t, uistate)                                                                                     \
    C(uint32_t, uiBuyLimitType)                                                                              \
    C(int32_t, iBuyLimitNum)                                                                                 \
    C(RowText, kRushBeginTime)                                                                               \
    C(RowText, kRushEndTime)                                                                                 \
    C(RowText, kDiscountBeginTime)                                                                           \
    C(RowText, kDiscountEndTime)                                                                             \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iBindQ7BPrice)                                                                                \
    C(int32_t, iQ7BPrice)                                                                                    \
    C(int32_t, iFengLingYuPatchPrice)                                                                        \
    C(int32_t, iRushCount)                                                                                   \
    C(int32_t, isort)                                                                                        \
    C(int32_t, iVipDiscount)                                                                                 \
    C(int32_t, iVipLevelLimit)                                                                               \
    C(uint32_t, uiPlatFlag)                                                                                  \
    C(uint32_t, uiReducePriceItem)
// Zero is a real choice in the first four lists below: RECOMMEND, HOT, UNSALE and UNLIMIT, so a
// zeroed row does not read as unset. TYPE_MAX is 8 and SUBTYPE_MAX is 22, one past the last
// choices 7 and 21; a new choice goes before MAX and raises it. HOT appears three times with
// different values: subtype 0, state 3 and property bit 2. Property has no name for 32, and
// SALEINTIME with SALEINCOUNT is 64 | 128 = 192. PLATFLAG_ALL is just bit 1, not the union of the
// others, so 1 & OFFICIALANDROID, 1 & 4, gives 0.
TABLE_ROW(RackTable, 69)

#define E_RACKTABLE_TYPE_VALUES(V)                                                                           \
    V(RACK_TYPE_RECOMMEND, 0)                                                                                \
    V(RACK_TYPE_FUNCTION, 1)                                                                                 \
    V(RACK_TYPE_WEAPON, 2)                                                                                   \
    V(RACK_TYPE_EQUIP, 3)                                                                                    \
    V(RACK_TYPE_HEROCARD, 4)                                                                                 \
    V(RACK_TYPE_CHANGESKIN, 5)                                                                               \
    V(RACK_TYPE_CONSUME, 6)                                                                                  \
    V(RACK_TYPE_OUTOTHERS, 7)                                                                                \
    V(RACK_TYPE_MAX, 8)
TABLE_ENUMERATION(E_RACKTABLE_TYPE)

#define E_RACKTABLE_SUBTYPE_VALUES(V)                                                                        \
    V(RACK_SUBTYPE_HOT, 0)                                                                                   \
    V(RACK_SUBTYPE_GIFT, 1)                                                                                  \
    V(RACK_SUBTYPE_STRENGTHEN, 2)                                                                            \
    V(RACK_SUBTYPE_TIAOZHANLING, 3)                                                                          \
    V(RACK_SUBTYPE_SINGLEHANDLE, 4)                                                                          \
    V(RACK_SUBTYPE_LONGHANDLE, 5)                                                                            \
    V(RACK_SUBTYPE_DOUBLEHANDLE, 6)                                                                          \
    V(RACK_SUBTYPE_BOW, 7)                                                                                   \
    V(RACK_SUBTYPE_BOXCLAW, 8)                                                                               \
    V(RACK_SUBTYPE_CAVALRY, 9)                                                                               \
    V(RACK_SUBTYPE_WING, 10)                                                                                 \
    V(RACK_SUBTYPE_WEIHEROCARD, 11)                                                                          \
    V(RACK_SUBTYPE_SHUHEROCARD, 12)                                                                          \
    V(RACK_SUBTYPE_WUHEROCARD, 13)                                                                           \
    V(RACK_SUBTYPE_MIDHEROCARD, 14)                                                                          \
    V(RACK_SUBTYPE_FENGLINGYU, 15)                                                                           \
    V(RACK_SUBTYPE_PECULIAR, 16)                                                                             \
    V(RACK_SUBTYPE_ASSISTANT, 17)                                                                            \
    V(RACK_SUBTYPE_PREPAREWAR, 18)                                                                           \
    V(RACK_SUBTYPE_LOSERECOVER, 19)                                                                          \
    V(RACK_SUBTYPE_SEALDEVIL, 20)                                                                            \
    V(RACK_SUBTYPE_PET, 21)                                                                                  \
    V(RACK_SUBTYPE_MAX, 22)
TABLE_ENUMERATION(E_RACKTABLE_SUBTYPE)

#define E_RACKTABLE_STATE_VALUES(V)                                                                          \
    V(RACK_STATE_UNSALE, 0)                                                                                  \
    V(RACK_STATE_NORMAL, 1)                                                                                  \
    V(RACK_STATE_NEW, 2)                                                                                     \
    V(RACK_STATE_HOT, 3)                                                                                     \
    V(RACK_STATE_SRS1, 4)                                                                                    \
    V(RACK_STATE_SRS2, 5)                                                                                    \
    V(RACK_STATE_SRS3, 6)                                                                                    \
    V(RACK_STATE_SRS4, 7)                                                                                    \
    V(RACK_STATE_SRS5, 8)                                                                                    \
    V(RACK_STATE_SRS6, 9)                                                                                    \
    V(RACK_STATE_SRS7, 10)                                                                                   \
    V(RACK_STATE_SRS8, 11)                                                                                   \
    V(RACK_STATE_SRS9, 12)
TABLE_ENUMERATION(E_RACKTABLE_STATE)

#define E_RACKTABLE_BUYLIMITTYPE_VALUES(V)                                                                   \
    V(RACK_BUYLIMITTYPE_UNLIMIT, 0)                                                                          \
    V(RACK_BUYLIMITTYPE_DAILY, 1)                                                                            \
    V(RACK_BUYLIMITTYPE_DURATION, 2)
TABLE_ENUMERATION(E_RACKTABLE_BUYLIMITTYPE)

#define M_RACKTABLE_PROPERTY_VALUES(V)                                                                       \
    V(RACK_PROPERTY_ONLYBUYONESELF, 1)                                                                       \
    V(RACK_PROPERTY_HOT, 2)                                                                                  \
    V(RACK_PROPERTY_VIP, 4)                                                                                  \
    V(RACK_PROPERTY_RUSH, 8)                                                                                 \
    V(RACK_PROPERTY_ACTIVE, 16)                                                                              \
    V(RACK_PROPERTY_SALEINTIME, 64)                                                                          \
    V(RACK_PROPERTY_SALEINCOUNT, 128)                                                                        \
    V(RACK_PROPERTY_HIDE, 256)                                                                               \
    V(RACK_PROPERTY_CONTINUEFIGHT, 512)
TABLE_ENUMERATION(M_RACKTABLE_PROPERTY)

#define M_RACKTABLE_PLATFLAG_VALUES(V)                                                                       \
    V(RACK_PLATFLAG_ALL, 1)                                                                                  \
    V(RACK_PLATFLAG_OFFICIALAPPLE, 2)                                                                        \
    V(RACK_PLATFLAG_OFFICIALANDROID, 4)                                                                      \
    V(RACK_PLATFLAG_VIVO, 8)                                                                                 \
    V(RACK_PLATFLAG_HUAWEI, 16)                                                                              \
    V(RACK_PLATFLAG_OPPO, 32)                                                                                \
    V(RACK_PLATFLAG_MARVANE, 64)                                                                             \
    V(RACK_PLATFLAG_UC, 128)                                                                                 \
    V(RACK_PLATFLAG_XIAOMI, 256)                                                                             \
    V(RACK_PLATFLAG_SAMSUNG, 512)                                                                            \
    V(RACK_PLATFLAG_DOUYU, 1024)                                                                             \
    V(RACK_PLATFLAG_FOURTHREENINENINE, 2048)                                                                 \
    V(RACK_PLATFLAG_HULUXIA, 4096)                                                                           \
    V(RACK_PLATFLAG_MEIZU, 8192)                                                                             \
    V(RACK_PLATFLAG_BAIDU, 16384)                                                                            \
    V(RACK_PLATFLAG_BILI, 32768)                                                                             \
    V(RACK_PLATFLAG_NUBIA, 65536)                                                                            \
    V(RACK_PLATFLAG_QIHU, 131072)                                                                            \
    V(RACK_PLATFLAG_LIGHTNINGSIMULATOR, 262144)                                                              \
    V(RACK_PLATFLAG_YOFUN, 524288)                                                                           \
    V(RACK_PLATFLAG_JINLI, 1048576)                                                                          \
    V(RACK_PLATFLAG_LENOVO, 2097152)                                                                         \
    V(RACK_PLATFLAG_COOLPAD, 4194304)
TABLE_ENUMERATION(M_RACKTABLE_PLATFLAG)

} // namespace zolt
