#pragma once

#include <utility>
#include <vector>

namespace zolt {

/// The element at a place, or the given one when the list has none there.
template<class T>
T GetAt(const std::vector<T>& list, int index, T missing = {})
{
    return index >= 0 && static_cast<size_t>(index) < list.size() ? list[static_cast<size_t>(index)]
                                                                  : missing;
}

/// Removes an element by moving the last one into its place. -1, as a search gives it, removes none.
template<class T>
void FastRemoveAt(std::vector<T>& list, int index)
{
    if (index == -1) return;
    std::swap(list.at(static_cast<size_t>(index)), list.back());
    list.pop_back();
}

} // namespace zolt
