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
    const std::shared_ptr<const Mesh>* mesh = nullptr; // the subject's, or the stream that it was joined with
    size_t group = 0;
    const Material* material = nullptr;
    const GpuPrograms::Entry* program = nullptr;

    // The order in which surfaces are drawn.
    int queue = 0;
    int sortingOrder = 0;
    float distance = 0; // from the camera
    size_t number = 0;  // the order in which they were added

    static constexpr int kTransparent = 2500; // the first queue of transparent materials
    bool IsTransparent() const { return queue >= kTransparent; }
};

/// Lists what is to be drawn, in the order of drawing. Each list replaces the previous one.
class SurfaceList
{
public:
    SurfaceList(Gpu& gpu, const Subjects& subjects) : m_gpu(gpu), m_subjects(subjects) {}

    /// `shader` replaces those of the materials, unless it is empty.
    std::span<const Surface> ListSeen(const Camera& camera, const std::string& shader);
    /// Only the depth of these is drawn.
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

/// The light map of a subject; null if it has none.
const LightMap* LightMapOf(const Subject& subject);

} // namespace zolt::host
