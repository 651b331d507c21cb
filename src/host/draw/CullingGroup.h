#pragma once

#include "base/Handler.h"
#include "base/Ref.h"
#include "host/draw/Camera.h"

#include <vector>

namespace zolt::host {

/// Reports once a frame which of many spheres have come into a camera's sight or left it. At first none is in
/// sight.
class CullingGroup
{
public:
    CullingGroup();
    ~CullingGroup();
    CullingGroup(const CullingGroup&) = delete;

    Ref<Camera> camera;
    std::vector<Sphere> spheres;    // moved by the group's owner
    Handler<size_t, bool> onChange; // the sphere's index, and whether it is in sight now

    bool IsSeen(size_t index) const { return index < m_isSeen.size() && m_isSeen[index]; }

    static void UpdateAll();

private:
    void Update();

    std::vector<bool> m_isSeen;
};

} // namespace zolt::host
