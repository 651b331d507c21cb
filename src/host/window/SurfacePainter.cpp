#include "host/window/SurfacePainter.h"

#include "host/draw/FrameDraws.h"

#include <algorithm>
#include <array>

namespace zolt::host {

namespace {

constexpr GLuint kPlaceInput = 8; // meshToWorld takes four, one a column

/// Binds an input that has a value for each place to the present buffer.
void UsePlaceInput(GLuint input, GLint numbers, GLsizei stride, size_t offset)
{
    glEnableVertexAttribArray(input);
    glVertexAttribPointer(input, numbers, GL_FLOAT, GL_FALSE, stride, reinterpret_cast<const void*>(offset));
    glVertexAttribDivisor(input, 1);
}

/// The material's own value, otherwise its shader's.
int WholeNumberOf(const Surface& surface, uint64_t key, int missing = 0)
{
    const MaterialValue* own = surface.material->FindOwn(key);
    const int* number = std::get_if<int>(own ? own : surface.program->shader->values.FindOwn(key));
    return number ? *number : missing;
}

void UseStencil(const Surface& surface)
{
    constexpr GLenum kChanges[] = {GL_KEEP, GL_ZERO,   GL_REPLACE,   GL_INCR,
                                   GL_DECR, GL_INVERT, GL_INCR_WRAP, GL_DECR_WRAP};
    constexpr uint64_t kCompare = KeyOfName("_StencilComp"), kChange = KeyOfName("_StencilOp"),
                       kValue = KeyOfName("_Stencil"), kReadMask = KeyOfName("_StencilReadMask"),
                       kWriteMask = KeyOfName("_StencilWriteMask");
    constexpr int kAll = 255;
    const auto compare = static_cast<StencilCompare>(WholeNumberOf(surface, kCompare));
    if (compare <= StencilCompare::Off || compare > StencilCompare::Always) return glDisable(GL_STENCIL_TEST);
    const auto change = static_cast<size_t>(WholeNumberOf(surface, kChange));
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_NEVER + static_cast<GLenum>(compare) - 1, WholeNumberOf(surface, kValue),
                  static_cast<GLuint>(WholeNumberOf(surface, kReadMask, kAll)));
    glStencilOp(GL_KEEP, GL_KEEP, change < std::size(kChanges) ? kChanges[change] : GL_KEEP);
    glStencilMask(static_cast<GLuint>(WholeNumberOf(surface, kWriteMask, kAll)));
}

void UseDepthAndSides(const Shader& shader, const Shape& shape)
{
    glDepthMask(shader.writesDepth);
    shader.testsDepth ? glEnable(GL_DEPTH_TEST) : glDisable(GL_DEPTH_TEST);
    const bool showsBoth = (shader.showsFronts && shader.showsBacks) || shape.facesCamera;
    showsBoth ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
    glCullFace(shader.showsFronts ? GL_BACK : GL_FRONT);
}

/// Sets the input if the value is a list of this type with enough elements.
template<class T>
void UsePlaceList(GLuint input, GLuint buffer, const MaterialValue* value, size_t places)
{
    const auto* list = std::get_if<std::vector<T>>(value);
    if (!list || list->size() < places) return;
    Stream(GL_ARRAY_BUFFER, buffer, std::span(*list).first(places));
    UsePlaceInput(input, sizeof(T) / sizeof(float), 0, 0);
}

} // namespace

SurfacePainter::SurfacePainter(Gpu& gpu, const Subjects& subjects) : m_gpu(gpu), m_subjects(subjects)
{
    m_inShadows.Set("ReceivesShadows", 1.0f);
}

void SurfacePainter::Paint(const Surface& surface)
{
    const GpuMesh& mesh = m_gpu.meshes.Of(*surface.mesh);
    const GpuMesh::Range range = mesh.RangeOf(surface.group);
    if (range.count == 0) return;

    const Subject& subject = *surface.subject;
    const MeshDraw* draw = subject.draw;
    m_gpu.Use(*surface.program, draw ? draw->values.get() : nullptr, *surface.material, ValuesOf(subject),
              {&subject.shape.texture, 1});
    if (!subject.shape.bones.empty()) m_subjects.UseBonesOf(subject);
    UseStencil(surface);
    UseDepthAndSides(*surface.program->shader, subject.shape);

    glBindVertexArray(mesh.VertexArray());
    if (draw && (draw->places.size() > 1 || draw->values))
        DrawAtManyPlaces(*draw, *surface.program->program, range);
    else
        DrawAtOnePlace(subject.shape.place, range);
}

const Material* SurfacePainter::ValuesOf(const Subject& subject)
{
    const LightMap* lightMap = LightMapOf(subject);
    if (!lightMap) return !subject.renderer || subject.renderer->receivesShadows ? &m_inShadows : nullptr;
    m_lightMapped.Set("LightMap", lightMap->color);
    m_lightMapped.Set("LightMapArea", subject.renderer->lightMapArea);
    return &m_lightMapped;
}

void SurfacePainter::DrawAtOnePlace(const Matrix4& place, const GpuMesh::Range& range)
{
    for (GLuint column = 0; column < 4; ++column)
        glVertexAttrib4fv(kPlaceInput + column, &place.m[size_t{column} * 4]);
    m_gpu.DrawTriangles(range);
}

void SurfacePainter::DrawAtManyPlaces(const MeshDraw& draw, const GpuProgram& program,
                                      const GpuMesh::Range& range)
{
    Stream(GL_ARRAY_BUFFER, m_places, std::span(draw.places));
    for (GLuint column = 0; column < 4; ++column)
        UsePlaceInput(kPlaceInput + column, 4, sizeof(Matrix4), size_t{column} * sizeof(Vector4));

    const std::vector<GpuProgram::Input>& inputs = program.PlaceInputs();
    m_placeLists.resize(std::max(m_placeLists.size(), inputs.size()));
    for (size_t i = 0; draw.values && i < inputs.size(); ++i) {
        const MaterialValue* value = draw.values->FindOwn(inputs[i].key);
        UsePlaceList<float>(inputs[i].place, m_placeLists[i], value, draw.places.size());
        UsePlaceList<Vector4>(inputs[i].place, m_placeLists[i], value, draw.places.size());
    }
    m_gpu.DrawTriangles(range, draw.places.size());

    for (GLuint column = 0; column < 4; ++column)
        glDisableVertexAttribArray(kPlaceInput + column);
    for (const GpuProgram::Input& input : inputs)
        glDisableVertexAttribArray(input.place);
}

} // namespace zolt::host
