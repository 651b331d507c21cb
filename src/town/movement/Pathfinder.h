#pragma once

#include "base/math/Geometry.h"

#include <ClientDLL.h>

#include <string>
#include <vector>

namespace zolt {

/// Finds paths on the current map with the match library, in logic centimetres.
class Pathfinder
{
public:
    static constexpr int kWalkerSize = 2;
    static constexpr int kObstacles = 1;

    static FindResult FindPath(std::vector<Vector2>& points, Vector2 from, Vector2 to, float distance = 0,
                               int size = kWalkerSize, int obstacles = kObstacles);
    static void ExecutePathFinderCmd(const std::string& command);
    /// The farthest point that can be reached on the straight line.
    static Vector2 FindDirectPos(Vector2 from, Vector2 to, float distance = 0);
    static int GetFistCanStay(Vector2 from, Vector2 to, float distance, Vector2& place);
    static bool IsObstacle(Vector2 point);
};

} // namespace zolt
