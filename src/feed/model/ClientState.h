#pragma once

#include "tables/format/Row.h"

namespace zolt {

/// What the client is doing as a whole.
#define GE_CLIENT_STATE_VALUES(V)                                                                            \
    V(GCS_LOGIN, 0)                                                                                          \
    V(GCS_ROLE_CREATE, 1)                                                                                    \
    V(GCS_TOWN, 2)                                                                                           \
    V(GCS_SELECTHERO, 3)                                                                                     \
    V(GCS_LOAD, 4)                                                                                           \
    V(GCS_RACE, 5)                                                                                           \
    V(GCS_STATICTIC, 6)                                                                                      \
    V(GCS_MATCH, 7)                                                                                          \
    V(GCS_VIEW, 8)                                                                                           \
    V(GCS_NUM, 9)
TABLE_ENUMERATION(GE_CLIENT_STATE)

inline std::string_view NameOf(GE_CLIENT_STATE state)
{
    for (const EnumerationValue& value : DescriptionOf<GE_CLIENT_STATE>().values)
        if (value.value == state) return value.name;
    return {};
}

} // namespace zolt
