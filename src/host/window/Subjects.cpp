#include "host/window/Subjects.h"

#include "host/draw/FrameDraws.h"
#include "host/window/GpuProgram.h"

#include <algorithm>

namespace zolt::host {

Subjects::Subjects()
{
    GLint alignment = 0;
    glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &alignment);
    m_boneStep = std::max<size_t>(static_cast<size_t>(alignment) / sizeof(Matrix4), 1);
}

void Subjects::Gather(const std::optional<Frustum>& lightBox)
{
    m_subjects.clear();
    m_bones.clear();
    for (Renderer* renderer : Renderer::All())
        Add(*renderer, lightBox);
    for (const MeshDraw& draw : FrameDraws::Meshes())
        if (draw.mesh && draw.material && !draw.places.empty())
            m_subjects.push_back({.shape = {.mesh = draw.mesh, .place = draw.places.front()},
                                  .draw = &draw,
                                  .castsShadow = draw.castsShadows});
    if (m_bones.empty()) return;
    m_bones.resize(m_bones.size() + kMostBones); // a whole block is bound from the last skeleton's start too
    Stream(GL_UNIFORM_BUFFER, m_boneBuffer, std::span(m_bones));
}

void Subjects::Add(Renderer& renderer, const std::optional<Frustum>& lightBox)
{
    const bool mayCast = lightBox && renderer.castsShadows && !renderer.isLeftOut;
    if (!renderer.IsSeen() && !mayCast) return;
    const Bounds bounds = renderer.WorldBounds();
    const bool casts = mayCast && lightBox->Touches(bounds);
    if (!renderer.IsSeen() && !casts) return;
    Shape shape = renderer.GetShape();
    if (!shape.mesh) return;
    const size_t firstBone = AddBones(shape.bones);
    m_subjects.push_back({std::move(shape), &renderer, nullptr, bounds, casts, firstBone});
}

size_t Subjects::AddBones(std::span<const Matrix4> bones)
{
    if (bones.empty()) return 0;
    const size_t first = (m_bones.size() + m_boneStep - 1) / m_boneStep * m_boneStep;
    m_bones.resize(first);
    m_bones.insert(m_bones.end(), bones.begin(), bones.end());
    return first;
}

void Subjects::UseBonesOf(const Subject& subject) const
{
    glBindBufferRange(GL_UNIFORM_BUFFER, GpuProgram::kSkeletonBlock, m_boneBuffer,
                      static_cast<GLintptr>(subject.firstBone * sizeof(Matrix4)),
                      kMostBones * sizeof(Matrix4));
}

} // namespace zolt::host
