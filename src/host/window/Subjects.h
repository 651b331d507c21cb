#pragma once

#include "host/draw/Frustum.h"
#include "host/draw/Renderer.h"
#include "host/window/Gl.h"

#include <optional>
#include <span>
#include <vector>

namespace zolt::host {

struct MeshDraw;

/// Something that is drawn in this frame: what a renderer shows, or a draw that was asked for.
struct Subject
{
    Shape shape{};
    const Renderer* renderer = nullptr;
    const MeshDraw* draw = nullptr;
    Bounds bounds{};          // of a renderer
    bool castsShadow = false; // on something that is seen
    size_t firstBone = 0;     // among all of the frame
};

/// Asks each renderer that is needed for its shape once a frame, however many cameras and lights see it, and
/// sends all bones at once.
class Subjects
{
public:
    static constexpr size_t kMostBones = 256; // of one, as the shaders' prelude has them

    Subjects();

    /// Those that a camera sees, and those that cast shadows within the light's box.
    void Gather(const std::optional<Frustum>& lightBox);
    std::span<const Subject> All() const { return m_subjects; }
    /// For the next draws.
    void UseBonesOf(const Subject& subject) const;
    /// Lets go of the frame's meshes and textures.
    void Clear() { m_subjects.clear(); }

private:
    void Add(Renderer& renderer, const std::optional<Frustum>& lightBox);
    size_t AddBones(std::span<const Matrix4> bones);

    std::vector<Subject> m_subjects;
    std::vector<Matrix4> m_bones;
    size_t m_boneStep; // a skeleton begins at a multiple of it
    GlBuffer m_boneBuffer;
};

} // namespace zolt::host
