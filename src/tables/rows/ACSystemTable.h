#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ACSystemTable(C)                                                                             \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint64_t, iACNameKey)                                                                                  \
    C(RowText, kACName)                                                                                      \
    C(RowText, kACIcon)                                                                                      \
    C(RowText, kEncourageMent5)                                                                              \
    C(RowText, kEncourageMent10)                                                                             \
    C(RowText, kEncourageMent15)                                                                             \
    C(RowText, kEncourageMent20)                                                                             \
    C(RowText, kEncourageMent25)                                                                             \
    C(RowText, kEncourageMent30)                                                                             \
    C(RowText, kEncourageMent35)                                                                             \
    C(RowText, kEncourageMent40)                                                                             \
    C(RowText, kEncourageMent45)                                                                             \
    C(RowText, kEncourageMent50)                                                                             \
    C(RowText, kEncourageMent55)                                                                             \
    C(RowText, kEncourageMent60)                                                                             \
    C(RowText, kEncourageMent65)                                                                             \
    C(RowText, kEncourageMent70)                                                                             \
    C(RowText, kEncourageMent75)                                                                             \
    C(RowText, kEncourageMent80)                                                                             \
    C(RowText, kEncourageMent85)                                                                             \
    C(RowText, kEncourageMent90)                                                                             \
    C(RowText, kEncourageMent95)                                                                             \
    C(RowText, kEncourageMent100)                                                                            \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iShowPos)                                                                                     \
    C(RowText, kShowPic)                                                                                     \
    C(RowText, kShowRate)
TABLE_ROW(ACSystemTable, 5)

#define M_ACSYSTEMTABLE_PROPERTY_VALUES(V)                                                                   \
    V(ACSYSTEM_PROPERTY_CLOSE, 1)                                                                            \
    V(ACSYSTEM_PROPERTY_GUANQIA1, 2)                                                                         \
    V(ACSYSTEM_PROPERTY_DRAMATASK, 4)                                                                        \
    V(ACSYSTEM_PROPERTY_RACETASK, 8)
TABLE_ENUMERATION(M_ACSYSTEMTABLE_PROPERTY)

} // namespace zolt
