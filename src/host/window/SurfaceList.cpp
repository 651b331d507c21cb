#include "host/window/SurfaceList.h"

#include "host/draw/FrameDraws.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <tuple>

namespace zolt::host {

namespace {

bool IsStreamed(const Surface& surface) { return surface.subject->shape.isStreamed; }

bool IsDrawnBefore(const Surface& a, const Surface& b)
{
    const bool isTransparent = a.IsTransparent();
    if (isTransparent != b.IsTransparent()) return !isTransparent;
    if (isTransparent && a.sortingOrder != b.sortingOrder) return a.sortingOrder < b.sortingOrder;
    if (a.queue != b.queue) return a.queue < b.queue;
    if (!isTransparent)
        return std::tie(a.program, a.material, a.number) < std::tie(b.program, b.material, b.number);
    if (IsStreamed(a) != IsStreamed(b)) return IsStreamed(b);
    if (IsStreamed(a) && a.material != b.material) return std::less()(a.material, b.material);
    return std::tie(b.distance, a.number) < std::tie(a.distance, b.number);
}

/// Renderers are drawn between the canvases, by their sorting order.
bool IsDrawnBeforeInUi(const Surface& a, const Surface& b)
{
    return a.sortingOrder != b.sortingOrder ? a.sortingOrder < b.sortingOrder : IsDrawnBefore(a, b);
}

bool SharesStream(const Surface& a, const Surface& b)
{
    return IsStreamed(a) && IsStreamed(b) && a.material == b.material && a.program == b.program &&
           a.sortingOrder == b.sortingOrder && a.subject->shape.texture == b.subject->shape.texture;
}

void Append(const Mesh& mesh, std::vector<MeshVertex>& vertices, std::vector<uint32_t>& triangles)
{
    const auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), mesh.vertices.begin(), mesh.vertices.end());
    for (const uint32_t corner : mesh.groups.at(0))
        triangles.push_back(first + corner);
}

ShaderUse UseOf(const Subject& subject)
{
    return {!subject.shape.bones.empty(), subject.shape.facesCamera, LightMapOf(subject) != nullptr};
}

} // namespace

const LightMap* LightMapOf(const Subject& subject)
{
    const std::vector<LightMap>& maps = Surroundings::lightMaps;
    const auto number = static_cast<size_t>(subject.renderer ? subject.renderer->lightMap : -1);
    return number < maps.size() && maps[number].color ? &maps[number] : nullptr;
}

std::span<const Surface> SurfaceList::ListSeen(const Camera& camera, const std::string& shader)
{
    m_surfaces.clear();
    const Frustum frustum(camera.WorldToClip());
    const Vector3 eye = camera.Owner().Position();
    const Vector3 forward = camera.Owner().Forward();
    for (const Subject& subject : m_subjects.All()) {
        if (subject.draw) {
            if (camera.sees.Has(subject.draw->layer)) Add(subject, 0, shader);
        } else if (camera.sees.Has(subject.renderer->Owner().layer) && frustum.Touches(subject.bounds)) {
            Add(subject, Dot(subject.bounds.center - eye, forward), shader);
        }
    }
    std::ranges::sort(m_surfaces, camera.showsUi ? IsDrawnBeforeInUi : IsDrawnBefore);
    JoinStreams();
    return m_surfaces;
}

std::span<const Surface> SurfaceList::ListShadowCasters()
{
    m_surfaces.clear();
    for (const Subject& subject : m_subjects.All()) {
        if (!subject.castsShadow) continue;
        const size_t first = m_surfaces.size();
        Add(subject, 0, {});
        KeepWhatCasts(first);
    }
    for (Surface& surface : m_surfaces) {
        ShaderUse use = UseOf(*surface.subject);
        use.isDepthOnly = true;
        surface.program = &m_gpu.programs.Of(*surface.material, use);
    }
    std::ranges::sort(m_surfaces, IsDrawnBefore);
    return m_surfaces;
}

/// Keeps only the solid surfaces of one subject. If these are all groups of its mesh, they become one draw.
void SurfaceList::KeepWhatCasts(size_t first)
{
    if (first == m_surfaces.size()) return;
    const size_t groups = std::max<size_t>((*m_surfaces[first].mesh)->groups.size(), 1);
    m_surfaces.resize(std::min(m_surfaces.size(), first + groups));
    const auto seenThrough =
        std::ranges::remove_if(std::span(m_surfaces).subspan(first), &Surface::IsTransparent);
    m_surfaces.resize(m_surfaces.size() - seenThrough.size());
    if (m_surfaces.size() < first + groups) return;
    m_surfaces.resize(first + 1);
    m_surfaces.back().group = GpuMesh::kAllGroups;
}

void SurfaceList::Add(const Subject& subject, float distance, const std::string& shader)
{
    Surface surface{.subject = &subject, .mesh = &subject.shape.mesh, .distance = distance};
    if (subject.draw) return Add(surface, *subject.draw->material, subject.draw->group, shader);
    surface.sortingOrder = subject.renderer->sortingOrder;
    const auto& materials = subject.renderer->Materials();
    for (size_t i = 0; i < materials.size(); ++i)
        if (materials[i])
            Add(surface, *materials[i], i < subject.shape.mesh->groups.size() ? i : GpuMesh::kAllGroups,
                shader);
    if (materials.empty()) Add(surface, m_none, GpuMesh::kAllGroups, shader);
}

void SurfaceList::Add(Surface surface, const Material& material, size_t group, const std::string& shader)
{
    surface.material = &material;
    surface.group = group;
    surface.program = &m_gpu.programs.Of(material, UseOf(*surface.subject), shader);
    surface.queue = material.renderQueue != 0 ? material.renderQueue : surface.program->shader->renderQueue;
    surface.number = m_surfaces.size();
    m_surfaces.push_back(surface);
}

/// Joins successive streamed surfaces of the same material into one, which is a group of m_stream.
void SurfaceList::JoinStreams()
{
    Mesh& stream = *m_stream;
    stream.vertices.clear();
    for (std::vector<uint32_t>& group : stream.groups)
        group.clear();
    ++stream.version;

    size_t kept = 0;
    size_t groups = 0;
    for (const Surface& surface : m_surfaces) {
        const Mesh& mesh = **surface.mesh;
        const bool isJoined = kept > 0 && SharesStream(m_surfaces[kept - 1], surface);
        if (!isJoined) m_surfaces[kept++] = surface;
        if (!IsStreamed(surface)) continue;
        if (!isJoined) {
            m_surfaces[kept - 1].mesh = &m_drawnStream;
            m_surfaces[kept - 1].group = groups++;
            stream.groups.resize(std::max(stream.groups.size(), groups));
        }
        Append(mesh, stream.vertices, stream.groups[groups - 1]);
    }
    m_surfaces.resize(kept);
}

} // namespace zolt::host
