#include "host/window/SurfacePainter.h"

#include "host/draw/Light.h"

#include <algorithm>
#include <array>

namespace zolt::host {

namespace {

constexpr GLuint kPlaceInput = 8; // meshToWorld takes four, one a column
constexpr size_t kMostBones = 256;

template<class T>
void Upload(GLenum kind, GLuint buffer, std::span<const T> values)
{
    glBindBuffer(kind, buffer);
    glBufferData(kind, static_cast<GLsizeiptr>(values.size_bytes()), values.data(), GL_STREAM_DRAW);
}

void DrawRange(const GpuMesh::Range& range, size_t places)
{
    glDrawElementsInstanced(GL_TRIANGLES, range.count, GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(range.start), static_cast<GLsizei>(places));
}

/// An input with a value for each place, in the buffer that is bound.
void UsePlaceInput(GLuint input, GLint numbers, GLsizei stride, size_t offset)
{
    glEnableVertexAttribArray(input);
    glVertexAttribPointer(input, numbers, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<const void*>(offset));
    glVertexAttribDivisor(input, 1);
}

void UseStencil(const Material& material)
{
    constexpr GLenum kChanges[] = {GL_KEEP, GL_ZERO,   GL_REPLACE,   GL_INCR,
                                   GL_DECR, GL_INVERT, GL_INCR_WRAP, GL_DECR_WRAP};
    constexpr int kAll = 255;
    const auto compare = static_cast<StencilCompare>(material.Get<int>("_StencilComp"));
    if (compare <= StencilCompare::Off || compare > StencilCompare::Always) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    const size_t change = static_cast<size_t>(material.Get<int>("_StencilOp"));
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_NEVER + static_cast<GLenum>(compare) - 1, material.Get<int>("_Stencil"),
                  static_cast<GLuint>(material.Get("_StencilReadMask", kAll)));
    glStencilOp(GL_KEEP, GL_KEEP, change < std::size(kChanges) ? kChanges[change] : GL_KEEP);
    glStencilMask(static_cast<GLuint>(material.Get("_StencilWriteMask", kAll)));
}

} // namespace

void SurfacePainter::Paint(const Surface& surface, const std::string& shader)
{
    Paint(surface, shader, false);
}

void SurfacePainter::PaintDepth(const Surface& surface) { Paint(surface, {}, true); }

void SurfacePainter::Paint(const Surface& surface, const std::string& shader, bool isDepthOnly)
{
    const Shape& shape = surface.shape;
    const GpuMesh& mesh = m_gpu.meshes.Of(shape.mesh);
    const GpuMesh::Range range = mesh.RangeOf(surface.group);
    if (range.count == 0) return;

    const bool hasLightMap =
        surface.lightMap >= 0 && static_cast<size_t>(surface.lightMap) < Surroundings::lightMaps.size();
    const Material& material = *surface.material;
    const GpuPrograms::Entry& entry =
        m_gpu.programs.Of(shader.empty() ? material.ShaderName() : shader, material,
                          {!shape.bones.empty(), shape.facesCamera, hasLightMap, isDepthOnly});
    const GpuProgram& program = *entry.program;
    program.Use();
    SetSurfaceValues(surface, hasLightMap);
    program.SetValues(std::array{surface.values, &material, &std::as_const(Material::Globals()),
                                 &entry.shader->values, &std::as_const(m_values), &std::as_const(m_gpu.view)},
                      shape.texture, m_gpu.textures);
    if (!shape.bones.empty()) {
        Upload(GL_UNIFORM_BUFFER, m_skeleton, shape.bones.first(std::min(shape.bones.size(), kMostBones)));
        glBindBufferBase(GL_UNIFORM_BUFFER, GpuProgram::kSkeleton, m_skeleton);
    }

    Gpu::UseBlending(*entry.shader);
    UseStencil(material);
    glDepthMask(entry.shader->writesDepth);
    entry.shader->testsDepth ? glEnable(GL_DEPTH_TEST) : glDisable(GL_DEPTH_TEST);
    const bool showsBoth = (entry.shader->showsFronts && entry.shader->showsBacks) || shape.facesCamera;
    showsBoth ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
    glCullFace(entry.shader->showsFronts ? GL_BACK : GL_FRONT);

    glBindVertexArray(mesh.VertexArray());
    if (surface.places.empty())
        DrawAtOnePlace(surface, range);
    else
        DrawAtManyPlaces(surface, program, range);
}

void SurfacePainter::SetSurfaceValues(const Surface& surface, bool hasLightMap)
{
    m_values.Set("HasShadows", surface.receivesShadows ? m_gpu.view.Get<float>("HasShadows") : 0.0f);
    if (!hasLightMap) return;
    m_values.Set("LightMap", Surroundings::lightMaps[static_cast<size_t>(surface.lightMap)].color);
    m_values.Set("LightMapArea", surface.lightMapArea);
}

void SurfacePainter::DrawAtOnePlace(const Surface& surface, const GpuMesh::Range& range)
{
    for (GLuint column = 0; column < 4; ++column)
        glVertexAttrib4fv(kPlaceInput + column, &surface.shape.place.m[size_t{column} * 4]);
    DrawRange(range, 1);
}

void SurfacePainter::DrawAtManyPlaces(const Surface& surface, const GpuProgram& program,
                                      const GpuMesh::Range& range)
{
    Upload(GL_ARRAY_BUFFER, m_places, surface.places);
    for (GLuint column = 0; column < 4; ++column)
        UsePlaceInput(kPlaceInput + column, 4, sizeof(Matrix4), size_t{column} * sizeof(Vector4));

    std::vector<GlBuffer> lists; // alive until the draw is given
    for (const GpuProgram::Input& input : program.PlaceInputs()) {
        const MaterialValue* value = surface.values ? surface.values->Values().Find(input.name) : nullptr;
        if (!value) continue;
        if (const auto* numbers = std::get_if<std::vector<float>>(value)) {
            if (numbers->size() < surface.places.size()) continue;
            Upload(GL_ARRAY_BUFFER, lists.emplace_back(), std::span(*numbers));
            UsePlaceInput(input.place, 1, 0, 0);
        } else if (const auto* vectors = std::get_if<std::vector<Vector4>>(value)) {
            if (vectors->size() < surface.places.size()) continue;
            Upload(GL_ARRAY_BUFFER, lists.emplace_back(), std::span(*vectors));
            UsePlaceInput(input.place, 4, 0, 0);
        }
    }
    DrawRange(range, surface.places.size());

    for (GLuint column = 0; column < 4; ++column)
        glDisableVertexAttribArray(kPlaceInput + column);
    for (const GpuProgram::Input& input : program.PlaceInputs())
        glDisableVertexAttribArray(input.place);
}

} // namespace zolt::host
