#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_LanguageTable(C)                                                                             \
    C(uint64_t, iKey)                                                                                        \
    C(RowText, kChinese)                                                                                     \
    C(RowText, kChinese_FT)                                                                                  \
    C(RowText, kEnglish)                                                                                     \
    C(RowText, kJapanese)                                                                                    \
    C(RowText, kVientnam)                                                                                    \
    C(RowText, kTextDesc)
TABLE_ROW(LanguageTable, 40)

} // namespace zolt
