#pragma once

#include <cstddef>

namespace zolt {

/// How many blocks the program has allocated since it started.
size_t AllocationCount();

} // namespace zolt
