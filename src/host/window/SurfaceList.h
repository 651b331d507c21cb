#pragma once

#include "host/draw/Camera.h"
#include "host/draw/Light.h"
#include "host/window/Gpu.h"
#include "host/window/Subjects.h"

#include <span>
#include <vector>

namespace zolt::host {

/// One draw: a group of a subject's mesh with one material.
struct Surface
{
    const Subject* subject = nullptr;
    const std::shared_ptr<const Mesh>* mesh = nullptr; // the subject's, or the stream that has taken it in
    size_t group = 0;
    const Material* material = nullptr;
    const GpuPrograms::Entry* program = nullptr;

    // The order in which surfaces are drawn.
    int queue = 0;
    int sortingOrder = 0;
    float distance = 0; // from the camera
    size_t number = 0;  // as they came

    static constexpr int kTransparent = 2500; // the first queue of what is seen through
    bool IsTransparent() const { return queue >= kTransparent; }
};

/// Finds what there is to draw, in its order. The next list takes the place of the one before.
class SurfaceList
{
public:
    SurfaceList(Gpu& gpu, const Subjects& subjects) : m_gpu(gpu), m_subjects(subjects) {}

    /// With another shader than those of the materials if one is named.
    std::span<const Surface> ListSeen(const Camera& camera, const std::string& shader);
    /// To be drawn for their depth alone.
    std::span<const Surface> ListShadowCasters();

private:
    void Add(const Subject& subject, float distance, const std::string& shader);
    void Add(Surface surface, const Material& material, size_t group, const std::string& shader);
    void KeepWhatCasts(size_t first);
    void JoinStreams();

    Gpu& m_gpu;
    const Subjects& m_subjects;
    std::vector<Surface> m_surfaces;
    std::shared_ptr<Mesh> m_stream = std::make_shared<Mesh>(); // a group for each draw
    std::shared_ptr<const Mesh> m_drawnStream = m_stream;
    Material m_none;
};

/// Null where the subject has none.
const LightMap* LightMapOf(const Subject& subject);

} // namespace zolt::host
