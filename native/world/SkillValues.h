#pragma once

#include "tables/rows/SkillTable.h"

#include <algorithm>
#include <array>

namespace zolt::native {

/// The value for a skill's level, counted from 1. Levels beyond the end of the list have its last value.
template<class T>
float ValueAt(const RowArray<T>& values, int level, float fallback = 0)
{
    constexpr float kMost = 1e9f; // limits values, so that calculations don't overflow
    if (values.empty() || level < 1) return fallback;
    const T value = values[std::min<int64_t>(level, static_cast<int64_t>(values.size())) - 1];
    return std::clamp(static_cast<float>(value), -kMost, kMost);
}

struct SkillValue
{
    uint32_t kind; // an E_SKILLTABLE_DATACONTENTA
    float value;
    float growth; // the share of the hero's spell gain that is added
};

/// The values of a skill at a level.
inline std::array<SkillValue, 7> ValuesOf(const SkillTable& row, int level)
{
    return {{{row.uiDataContentA, ValueAt(row.fValueA, level), row.fAAdj},
             {row.uiDataContentB, ValueAt(row.fValueB, level), row.fBAdj},
             {row.uiDataContentC, ValueAt(row.fValueC, level), row.fCAdj},
             {row.uiDataContentD, ValueAt(row.fValueD, level), row.fDAdj},
             {row.uiDataContentE, ValueAt(row.fValueE, level), row.fEAdj},
             {row.uiDataContentF, ValueAt(row.fValueF, level), row.fFAdj},
             {row.uiDataContentG, ValueAt(row.fValueG, level), row.fGAdj}}};
}

/// Whether a skill changes whom it is cast at. The way home doesn't, nor does the choice of another shape.
inline bool HasValues(const SkillTable& row)
{
    return std::ranges::any_of(ValuesOf(row, 1), [](const SkillValue& value) { return value.kind != 0; });
}

} // namespace zolt::native
