#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_CameraShakeTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(int32_t, iTime)                                                                                        \
    C(int32_t, iRange)                                                                                       \
    C(uint32_t, uiProperty)                                                                                  \
    C(float, fRadius)
TABLE_ROW(CameraShakeTable, 12)

#define M_CAMERASHAKETABLE_PROPERTY_VALUES(V)                                                                \
    V(CAMERASHAKE_PROPERTY_SELF, 1)                                                                          \
    V(CAMERASHAKE_PROPERTY_ALL, 2)                                                                           \
    V(CAMERASHAKE_PROPERTY_SAMECAMP, 4)                                                                      \
    V(CAMERASHAKE_PROPERTY_INRANGE, 8)                                                                       \
    V(CAMERASHAKE_PROPERTY_TARGETPOS, 16)                                                                    \
    V(CAMERASHAKE_PROPERTY_TARGET, 32)
TABLE_ENUMERATION(M_CAMERASHAKETABLE_PROPERTY)

} // namespace zolt
