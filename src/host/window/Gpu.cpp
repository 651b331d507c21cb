#include "host/window/Gpu.h"

#include <algorithm>

namespace zolt::host {

namespace {

bool IsSoftwareRenderer()
{
    constexpr std::string_view kKnown[] = {"llvmpipe", "softpipe", "SwiftShader"};
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view renderer = name ? name : "";
    return std::ranges::any_of(kKnown,
                               [&](std::string_view known) { return renderer.find(known) != renderer.npos; });
}

void UseBlending(Shader::Blend blend)
{
    blend == Shader::Blend::None ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
    // What has been drawn stays as opaque as it was.
    if (blend == Shader::Blend::Alpha)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    if (blend == Shader::Blend::Add) glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    if (blend == Shader::Blend::Multiply) glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
}

} // namespace

Gpu::Gpu() : isSoftware(paintsInSoftware.value_or(IsSoftwareRenderer()))
{
    m_defaults.SetColor({});
    m_defaults.SetTextureArea({1, 1}, {});
    const auto white = std::make_shared<Texture>(1, 1);
    white->Clear({});
    m_white = white;
}

void Gpu::SetView(const Matrix4& worldToClip, Vector3 position, Quaternion rotation)
{
    view.worldToClip = worldToClip;
    view.cameraPosition = position;
    view.cameraRight = rotation * Vector3{1, 0, 0};
    view.cameraUp = rotation * Vector3{0, 1, 0};
    glBindBufferBase(GL_UNIFORM_BUFFER, GpuProgram::kViewBlock, m_viewBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof(view), &view, GL_STREAM_DRAW);
    m_inUse = nullptr;
}

void Gpu::Use(const GpuPrograms::Entry& entry, const Material* ofDraw, const Material& material,
              const Material* ofSurface, std::span<const std::shared_ptr<const Texture>> mainTextures)
{
    if (std::exchange(m_inUse, &entry) != &entry) {
        entry.program->Use();
        UseBlending(entry.shader->blend);
    }
    const Material* const materials[] = {ofDraw,    &material,  &Material::Globals(), &entry.shader->values,
                                         ofSurface, &m_defaults};
    entry.program->SetValues({materials, mainTextures}, textures, m_white);
}

void Gpu::DrawTriangles(const GpuMesh::Range& range, size_t places)
{
    ++drawCount;
    glDrawElementsInstanced(GL_TRIANGLES, range.count, GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(range.start), static_cast<GLsizei>(places));
}

} // namespace zolt::host
