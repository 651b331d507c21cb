#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_BufferTable(C)                                                                               \
    C(uint32_t, uiBufferTypeID)                                                                              \
    C(uint64_t, iNameID)                                                                                     \
    C(uint64_t, iDescID)                                                                                     \
    C(uint32_t, uiOrgBufferTypeID)                                                                           \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iSingleSpliceNum)                                                                             \
    C(int32_t, iMultiSpliceNum)                                                                              \
    C(int32_t, iSpellEffectID)                                                                               \
    C(float, fSpellEffectScale)                                                                              \
    C(int32_t, iEffectID)                                                                                    \
    C(float, fEffectScale)                                                                                   \
    C(uint32_t, uiSpecialEffect)                                                                             \
    C(int32_t, iVoice)                                                                                       \
    C(int32_t, iVoiceCycle)                                                                                  \
    C(int32_t, ibuffcolour)                                                                                  \
    C(RowText, kbufficon)                                                                                    \
    C(uint64_t, ibuffname)
TABLE_ROW(BufferTable, 11)

#define M_BUFFERTABLE_PROPERTY_VALUES(V)                                                                     \
    V(BUFFER_PROPERTY_DEBUFFER, 2)                                                                           \
    V(BUFFER_PROPERTY_NOJINGHUA, 4)                                                                          \
    V(BUFFER_PROPERTY_BUGENSUI, 8)                                                                           \
    V(BUFFER_PROPERTY_AUTOREMOVE, 16)                                                                        \
    V(BUFFER_PROPERTY_BEIJI, 32)                                                                             \
    V(BUFFER_PROPERTY_GONGJI, 64)                                                                            \
    V(BUFFER_PROPERTY_SHANGHAI, 128)                                                                         \
    V(BUFFER_PROPERTY_YINSHEN, 256)                                                                          \
    V(BUFFER_PROPERTY_YINSHENTUICHU, 512)                                                                    \
    V(BUFFER_PROPERTY_SIWANG, 1024)                                                                          \
    V(BUFFER_PROPERTY_CDWANCHENG, 2048)                                                                      \
    V(BUFFER_PROPERTY_MIANYITIMECHANGE, 4096)                                                                \
    V(BUFFER_PROPERTY_SHIFA, 8192)                                                                           \
    V(BUFFER_PROPERTY_JISHA, 16384)                                                                          \
    V(BUFFER_PROPERTY_SIWANGQIAN, 32768)                                                                     \
    V(BUFFER_PROPERTY_BUXUANZHUAN, 65536)                                                                    \
    V(BUFFER_PROPERTY_CLIENTNEED, 131072)                                                                    \
    V(BUFFER_PROPERTY_NODELETEWHENRESELECT, 262144)                                                          \
    V(BUFFER_PROPERTY_CANKILLSELF, 524288)                                                                   \
    V(BUFFER_PROPERTY_NOTASSIST, 1048576)                                                                    \
    V(BUFFER_PROPERTY_RANDANGLE, 2097152)                                                                    \
    V(BUFFER_PROPERTY_EFFECTDELIMEDIATE, 4194304)                                                            \
    V(BUFFER_PROPERTY_BUFFERTIPS, 8388608)                                                                   \
    V(BUFFER_PROPERTY_DEBUFFERTIPS, 16777216)                                                                \
    V(BUFFER_PROPERTY_HIDEUI, 33554432)                                                                      \
    V(BUFFER_PROPERTY_FOLLOWUNIT, 67108864)                                                                  \
    V(BUFFER_PROPERTY_ISALWAYSSHOWUI, 134217728)                                                             \
    V(BUFFER_PROPERTY_FORCETIMEUPDATE, 268435456)                                                            \
    V(BUFFER_PROPERTY_DECTRL, 536870912)                                                                     \
    V(BUFFER_PROPERTY_SELFEFFECT, 1073741824)
TABLE_ENUMERATION(M_BUFFERTABLE_PROPERTY)

#define E_BUFFERTABLE_SPECIALEFFECT_VALUES(V)                                                                \
    V(BUFFER_SPECIALEFFECT_NONE, 0)                                                                          \
    V(BUFFER_SPECIALEFFECT_CUSTOM, 1)                                                                        \
    V(BUFFER_SPECIALEFFECT_ICY, 2)                                                                           \
    V(BUFFER_SPECIALEFFECT_STONE, 3)
TABLE_ENUMERATION(E_BUFFERTABLE_SPECIALEFFECT)

} // namespace zolt
