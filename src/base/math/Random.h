#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <limits>
#include <vector>

namespace zolt {

/// The one random source of the client. It starts from the system's; tests seed it. Main thread only.
class Random
{
public:
    static void Seed(uint32_t seed);

    /// A number from min up to, but without, end; min when there is none.
    static int Range(int min, int end);
    static float Range(float min, float max) { return min + (max - min) * Value(); }
    static float Value(); // 0 to 1, both included
    static Vector3 InsideUnitSphere();
};

inline int RandInt() { return Random::Range(0, std::numeric_limits<int>::max()); }

/// So many different numbers from min up to, but without, end, in random order; fewer when there
/// aren't as many.
std::vector<int> GetUniqueRandomArray(int min, int end, int count);

} // namespace zolt
