/*
 * Describes the row of the voice table, which carries several variants of one content text side by
 * side, and the flag that a row can have.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The kContent columns are separate RowText members rather than an array, so code picks a variant
// by member name and can't loop over them by index. Another variant means another entry here plus
// a branch wherever a variant is chosen.
#define COLUMNS_VoiceTable(C)                                                                                \
    C(uint32_t, uiKey)                                                                                       \
    C(RowText, kTopLayer)                                                                                    \
    C(RowText, kSubSet)                                                                                      \
    C(RowText, kContent)                                                                                     \
    C(RowText, kContent_HN)                                                                                  \
    C(RowText, kContent_SC)                                                                                  \
    C(RowText, kContent_DB)                                                                                  \
    C(RowText, kContent_FT)                                                                                  \
    C(RowText, kContent_English)                                                                             \
    C(RowText, kContent_Japanese)                                                                            \
    C(RowText, kContent_Vientnam)                                                                            \
    C(RowText, kDesc)                                                                                        \
    C(uint32_t, uiVoiceFlag)
// uiVoiceFlag is a bit mask with one named bit, 1. Test it with & rather than ==, so that the test
// still holds once a row carries further bits; the next free bit is 2, then 4.
TABLE_ROW(VoiceTable, 102)

#define M_VOICETABLE_VOICEFLAG_VALUES(V) V(VOICE_VOICEFLAG_ATTACH, 1)
TABLE_ENUMERATION(M_VOICETABLE_VOICEFLAG)

} // namespace zolt
