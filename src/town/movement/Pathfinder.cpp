#include "town/movement/Pathfinder.h"

#include "base/Log.h"
#include "feed/link/DllInterfaceMgr.h"

namespace zolt {

namespace {

/// The library's result, which must be returned to it.
class NativePath
{
public:
    NativePath(Vector2 from, Vector2 to, float distance, int size, int obstacles)
    {
        m_points = DllInterfaceMgr::FindPath(&m_count, &m_result, from.x, from.y, to.x, to.y, size, distance,
                                             obstacles);
    }
    NativePath(const NativePath&) = delete;
    ~NativePath()
    {
        guarded("end of a path", [this] { DllInterfaceMgr::FreePathResultMemery(m_points); });
    }

    FindResult Result() const { return static_cast<FindResult>(m_result); }
    int Count() const { return m_points ? m_count : 0; }
    Vector2 operator[](int index) const
    {
        const BePos2& point = static_cast<const BePos2*>(m_points)[index];
        return {point.fX, point.fY};
    }

private:
    int32_t m_count = 0, m_result = BFR_NONE;
    void* m_points;
};

} // namespace

FindResult Pathfinder::FindPath(std::vector<Vector2>& points, Vector2 from, Vector2 to, float distance,
                                int size, int obstacles)
{
    const NativePath path(from, to, distance, size, obstacles);
    points.clear();
    for (int i = 0; i < path.Count(); ++i)
        points.push_back(path[i]);
    return path.Result();
}

void Pathfinder::ExecutePathFinderCmd(const std::string& command)
{
    DllInterfaceMgr::ExecutePathFinderCmd(command.c_str());
}

Vector2 Pathfinder::FindDirectPos(Vector2 from, Vector2 to, float distance)
{
    ExecutePathFinderCmd("Direct");
    const NativePath path(from, to, distance, kWalkerSize, kObstacles);
    return path.Result() != BFR_NONE && path.Count() > 0 ? path[0] : from;
}

int Pathfinder::GetFistCanStay(Vector2 from, Vector2 to, float distance, Vector2& place)
{
    return DllInterfaceMgr::GetMapFistCanStay(from.x, from.y, kWalkerSize, to.x, to.y, &place.x, &place.y,
                                              distance, kObstacles);
}

bool Pathfinder::IsObstacle(Vector2 point)
{
    return DllInterfaceMgr::GetMapPointIsObstacle(point.x, point.y, kObstacles, 1);
}

} // namespace zolt
