#pragma once

#include "base/Handler.h"
#include "base/Ref.h"
#include "host/draw/Camera.h"

#include <functional>
#include <vector>

namespace zolt::host {

/// Tells once a frame which of many spheres came into a camera's sight or left it. At first none is seen.
class CullingGroup
{
public:
    CullingGroup();
    ~CullingGroup();
    CullingGroup(const CullingGroup&) = delete;

    Ref<Camera> camera;
    std::vector<Sphere> spheres;    // their owner moves them
    Handler<size_t, bool> onChange; // which sphere, and whether it is seen now

    bool IsSeen(size_t index) const { return index < m_isSeen.size() && m_isSeen[index]; }

    static void UpdateAll();

private:
    void Update();

    std::vector<bool> m_isSeen;
};

} // namespace zolt::host
