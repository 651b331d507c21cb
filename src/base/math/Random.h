#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <limits>
#include <vector>

namespace zolt {

/// The random numbers of the client. The system seeds them, or a test does. Main thread only.
class Random
{
public:
    static void Seed(uint32_t seed);

    /// A number from min up to, but not including, end; min when there is none.
    static int Range(int min, int end);
    static float Range(float min, float max) { return min + (max - min) * Value(); }
    static float Value(); // 0 to 1, both included
    static Vector3 InsideUnitSphere();
};

inline int RandInt() { return Random::Range(0, std::numeric_limits<int>::max()); }

/// So many different numbers from min up to, but not including, end, in random order; fewer when the range is
/// smaller.
std::vector<int> GetUniqueRandomArray(int min, int end, int count);

} // namespace zolt
