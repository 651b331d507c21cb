#include "base/probe/Samples.h"

#include <algorithm>
#include <functional>

namespace zolt {

namespace {

/// Inserts a value before the values that it beats, and drops the last one.
template<class Iterator, class Beats>
void Insert(int value, Iterator first, Iterator last, Beats beats)
{
    if (!beats(value, *(last - 1))) return;
    const Iterator place =
        std::find_if(first, last, [&](int held) { return held == 0 || beats(value, held); });
    if (*place != 0) std::shift_right(place, last, 1);
    *place = value;
}

} // namespace

void CollectSortingValues(int value, bool isLargest, std::span<int> values)
{
    if (values.empty()) return;
    if (values.front() == 0)
        std::ranges::fill(values, value);
    else if (isLargest)
        Insert(value, values.begin(), values.end(), std::greater());
    else
        Insert(value, values.rbegin(), values.rend(), std::less());
}

} // namespace zolt
