#pragma once

#include <span>

namespace zolt {

/// Keeps the largest or the smallest of all values that it was called with, in descending order. The first
/// value fills the whole list; 0 is an empty place.
void CollectSortingValues(int value, bool isLargest, std::span<int> values);

} // namespace zolt
