#pragma once

#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"

#include <functional>

namespace zolt::native {

/// Functions that find rows of the tables. They return null for an unknown type.
struct Rows
{
    std::function<const UnitTable*(uint32_t)> unit;
    std::function<const SkillTable*(uint32_t)> skill;
    std::function<const ItemTable*(uint32_t)> item;
};

} // namespace zolt::native
