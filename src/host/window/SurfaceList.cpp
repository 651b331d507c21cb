#include "host/window/SurfaceList.h"

#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

namespace {

bool IsDrawnBefore(const Surface& a, const Surface& b)
{
    const bool isTransparent = a.IsTransparent();
    if (isTransparent != b.IsTransparent()) return !isTransparent;
    if (isTransparent && a.sortingOrder != b.sortingOrder) return a.sortingOrder < b.sortingOrder;
    if (a.queue != b.queue) return a.queue < b.queue;
    if (isTransparent) return a.distance > b.distance;
    if (a.material != b.material) return a.material < b.material;
    return a.shape.mesh < b.shape.mesh;
}

} // namespace

std::span<Surface> SurfaceList::ListSeen(const Camera& camera)
{
    m_surfaces.clear();
    const Vector3 eye = camera.Owner().Position();
    const Vector3 forward = camera.Owner().Forward();
    for (const Ref<Renderer>& seen : camera.Seen())
        if (Renderer* renderer = seen.Get())
            Add(*renderer, Dot(renderer->WorldBounds().center - eye, forward));
    for (const MeshDraw& draw : FrameDraws::Meshes())
        if (camera.sees.Has(draw.layer)) Add(draw);
    std::ranges::stable_sort(m_surfaces, IsDrawnBefore);
    return m_surfaces;
}

std::span<Surface> SurfaceList::ListShadowCasters()
{
    m_surfaces.clear();
    for (Renderer* renderer : Renderer::All())
        if (renderer->castsShadows && !renderer->isLeftOut) Add(*renderer, 0);
    for (const MeshDraw& draw : FrameDraws::Meshes())
        if (draw.castsShadows) Add(draw);
    std::erase_if(m_surfaces, [](const Surface& surface) { return surface.IsTransparent(); });
    return m_surfaces;
}

void SurfaceList::Add(Renderer& renderer, float distance)
{
    static const Material kNone;
    const Surface surface{.shape = renderer.GetShape(),
                          .lightMap = renderer.lightMap,
                          .lightMapArea = renderer.lightMapArea,
                          .receivesShadows = renderer.receivesShadows,
                          .sortingOrder = renderer.sortingOrder,
                          .distance = distance};
    if (!surface.shape.mesh) return;
    const auto& materials = renderer.Materials();
    for (size_t i = 0; i < materials.size(); ++i)
        if (materials[i])
            Add(surface, *materials[i], i < surface.shape.mesh->groups.size() ? i : GpuMesh::kAllGroups);
    if (materials.empty()) Add(surface, kNone, GpuMesh::kAllGroups);
}

void SurfaceList::Add(const MeshDraw& draw)
{
    if (!draw.mesh || !draw.material || draw.places.empty()) return;
    Surface surface{.shape = {.mesh = draw.mesh, .place = draw.places.front()},
                    .values = draw.values.get(),
                    .receivesShadows = true};
    if (draw.places.size() > 1 || draw.values) surface.places = draw.places;
    Add(surface, *draw.material, draw.group);
}

void SurfaceList::Add(Surface surface, const Material& material, size_t group)
{
    surface.material = &material;
    surface.group = group;
    surface.queue = material.renderQueue;
    if (surface.queue == 0) surface.queue = m_gpu.programs.ShaderOf(material.ShaderName())->renderQueue;
    m_surfaces.push_back(std::move(surface));
}

} // namespace zolt::host
