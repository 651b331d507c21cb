#include "host/window/Gpu.h"

namespace zolt::host {

void Gpu::SetView(const Matrix4& worldToClip, Vector3 position, Quaternion rotation)
{
    view.SetList<Matrix4>("WorldToClip", {&worldToClip, 1});
    view.Set("CameraPosition", ToVector4(position));
    view.Set("CameraRight", ToVector4(rotation * Vector3{1, 0, 0}));
    view.Set("CameraUp", ToVector4(rotation * Vector3{0, 1, 0}));
}

void Gpu::UseBlending(const Shader& shader)
{
    if (shader.blend == Shader::Blend::None) {
        glDisable(GL_BLEND);
        return;
    }
    glEnable(GL_BLEND);
    // What has been drawn stays as opaque as it was.
    if (shader.blend == Shader::Blend::Alpha)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    if (shader.blend == Shader::Blend::Add) glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    if (shader.blend == Shader::Blend::Multiply) glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
}

} // namespace zolt::host
