#pragma once

#include "host/draw/Frustum.h"
#include "host/draw/Renderer.h"
#include "host/window/Gl.h"

#include <optional>
#include <span>
#include <vector>

namespace zolt::host {

struct MeshDraw;

/// Something that is drawn in this frame: the shape of a renderer, or a MeshDraw.
struct Subject
{
    Shape shape{};
    const Renderer* renderer = nullptr;
    const MeshDraw* draw = nullptr;
    Bounds bounds{};          // of a renderer
    bool castsShadow = false; // within the light's box
    size_t firstBone = 0;     // index in the buffer with the bones of all subjects
};

/// Reads the shape of each visible renderer once a frame, however many cameras and lights see it, and sends
/// all bones to the graphics processor at once.
class Subjects
{
public:
    static constexpr size_t kMostBones = 256; // of one skeleton, as in ShaderPrelude.h

    Subjects();

    /// Collects what cameras see, and what casts shadows within the light's box.
    void Gather(const std::optional<Frustum>& lightBox);
    std::span<const Subject> All() const { return m_subjects; }
    /// Sets the bones for the next draws.
    void UseBonesOf(const Subject& subject) const;
    /// Releases the frame's meshes and textures.
    void Clear() { m_subjects.clear(); }

private:
    void Add(Renderer& renderer, const std::optional<Frustum>& lightBox);
    size_t AddBones(std::span<const Matrix4> bones);

    std::vector<Subject> m_subjects;
    std::vector<Matrix4> m_bones;
    size_t m_boneStep; // each skeleton begins at a multiple of it
    GlBuffer m_boneBuffer;
};

} // namespace zolt::host
