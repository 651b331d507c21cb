#pragma once

#include "host/draw/Camera.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/Renderer.h"
#include "host/window/Gpu.h"

#include <span>
#include <vector>

namespace zolt::host {

/// One group of a mesh with one material, as it is to be drawn.
struct Surface
{
    Shape shape{};
    size_t group = 0;
    const Material* material = nullptr;
    std::span<const Matrix4> places{}; // in place of the shape's, all with one draw
    const Material* values = nullptr;  // of this draw alone; its lists have a value for each place
    int lightMap = -1;
    Vector4 lightMapArea{1, 1, 0, 0};
    bool receivesShadows = false;

    // The order in which surfaces are drawn.
    int queue = 0;
    int sortingOrder = 0;
    float distance = 0; // from the camera

    static constexpr int kTransparent = 2500; // the first queue of what is seen through
    bool IsTransparent() const { return queue >= kTransparent; }
};

/// Finds what there is to draw, in its order. The next list takes the place of the one before.
class SurfaceList
{
public:
    explicit SurfaceList(Gpu& gpu) : m_gpu(gpu) {}

    std::span<Surface> ListSeen(const Camera& camera);
    std::span<Surface> ListShadowCasters();
    void Clear() { m_surfaces.clear(); }

private:
    void Add(Renderer& renderer, float distance);
    void Add(const MeshDraw& draw);
    void Add(Surface surface, const Material& material, size_t group);

    Gpu& m_gpu;
    std::vector<Surface> m_surfaces;
};

} // namespace zolt::host
