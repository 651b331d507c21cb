#pragma once

#include "base/text/Ids.h"

#include <algorithm>
#include <initializer_list>

namespace zolt {

constexpr bool IsOneOf(uint32_t id, std::initializer_list<const char*> ids)
{
    return std::ranges::find(ids, id, String2ID) != ids.end();
}

} // namespace zolt
