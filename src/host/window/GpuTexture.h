#pragma once

#include "base/Error.h"
#include "host/art/Texture.h"
#include "host/window/Gl.h"

#include <memory>

namespace zolt::host {

/// A picture to draw into, with its depth. It can be shown as a texture.
class GpuTarget
{
public:
    /// With more than one sample a pixel the picture can't be shown, only copied to another target.
    GpuTarget(int width, int height, int samples, TextureFormat pictureFormat = TextureFormat::Rgba8);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    int Samples() const { return m_samples; }
    GLuint Framebuffer() const { return m_framebuffer; }
    GLuint Picture() const { return m_picture; }
    GLuint Depth() const { return m_depth; }

private:
    int m_width;
    int m_height;
    int m_samples;
    GlFramebuffer m_framebuffer;
    GlTexture m_picture;
    GlTexture m_depth;
    // These replace m_picture and m_depth when there is more than one sample a pixel.
    GlRenderbuffer m_samplePicture;
    GlRenderbuffer m_sampleDepth;
};

/// A texture on the graphics processor.
class GpuTexture
{
public:
    explicit GpuTexture(const Texture& texture);
    void Update(const Texture& texture);

    GLuint Name() const { return m_target ? m_target->Picture() : m_name; }
    /// Only a RenderTexture has a target.
    const GpuTarget& Target() const { return need(m_target.get(), "target of a texture"); }

private:
    GlTexture m_name;
    std::unique_ptr<GpuTarget> m_target;
    uint32_t m_version = 0;
};

} // namespace zolt::host
