#pragma once

#include "host/window/SurfaceList.h"

#include <vector>

namespace zolt::host {

/// Draws meshes in the scene.
class SurfacePainter
{
public:
    SurfacePainter(Gpu& gpu, const Subjects& subjects);

    void Paint(const Surface& surface);

private:
    const Material* ValuesOf(const Subject& subject);
    void DrawAtOnePlace(const Matrix4& place, const GpuMesh::Range& range);
    void DrawAtManyPlaces(const MeshDraw& draw, const GpuProgram& program, const GpuMesh::Range& range);

    Gpu& m_gpu;
    const Subjects& m_subjects;
    // Values for the prelude that describe a surface: its shadows and its light map.
    Material m_inShadows;
    Material m_lightMapped;
    GlBuffer m_places;
    std::vector<GlBuffer> m_placeLists; // for a shader's own inputs
};

} // namespace zolt::host
