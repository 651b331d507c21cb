#include "host/window/GpuTexture.h"

namespace zolt::host {

namespace {

struct Layout
{
    GLint stored;
    GLenum channels;
    GLenum type;
};

constexpr Layout LayoutOf(TextureFormat format)
{
    switch (format) {
    case TextureFormat::Rgba8:
        return {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE};
    case TextureFormat::Rgb8:
        return {GL_RGB8, GL_RGB, GL_UNSIGNED_BYTE};
    case TextureFormat::Alpha8:
    case TextureFormat::Red8:
        return {GL_R8, GL_RED, GL_UNSIGNED_BYTE};
    case TextureFormat::RgbaHalf:
        return {GL_RGBA16F, GL_RGBA, GL_HALF_FLOAT};
    }
    return {};
}

/// Applies to the texture that is bound.
void SetSampling(const Texture& texture)
{
    const GLint filter = texture.isSmooth ? GL_LINEAR : GL_NEAREST;
    const GLint edge = texture.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
}

/// Copies rows into the texture that is bound.
void Upload(const Texture& texture, Texture::Rows rows)
{
    const Layout layout = LayoutOf(texture.Format());
    const uint8_t* pixels =
        texture.Pixels().data() + ptrdiff_t{rows.first} * texture.Width() * BytesPerPixel(texture.Format());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (rows.count == texture.Height())
        glTexImage2D(GL_TEXTURE_2D, 0, layout.stored, texture.Width(), rows.count, 0, layout.channels,
                     layout.type, pixels);
    else
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, rows.first, texture.Width(), rows.count, layout.channels,
                        layout.type, pixels);
}

} // namespace

GpuTarget::GpuTarget(int width, int height, int samples, TextureFormat pictureFormat)
    : m_width(width), m_height(height), m_samples(samples)
{
    const auto stored = static_cast<GLenum>(LayoutOf(pictureFormat).stored);
    GLint before = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    if (samples > 1) {
        const auto attach = [&](GLuint buffer, GLenum format, GLenum place) {
            glBindRenderbuffer(GL_RENDERBUFFER, buffer);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
        };
        attach(m_samplePicture, stored, GL_COLOR_ATTACHMENT0);
        attach(m_sampleDepth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    } else {
        const auto attach = [&](GLuint texture, GLenum format, GLenum place) {
            glBindTexture(GL_TEXTURE_2D, texture);
            glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
            glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
            glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
            glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, texture, 0);
        };
        attach(m_depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
        attach(m_picture, stored, GL_COLOR_ATTACHMENT0);
    }
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
}

GpuTexture::GpuTexture(const Texture& texture)
{
    if (dynamic_cast<const RenderTexture*>(&texture))
        m_target = std::make_unique<GpuTarget>(texture.Width(), texture.Height(), 1, texture.Format());
    Update(texture);
}

void GpuTexture::Update(const Texture& texture)
{
    if (m_version == texture.Version()) return;
    const uint32_t before = std::exchange(m_version, texture.Version());
    glBindTexture(GL_TEXTURE_2D, Name());
    SetSampling(texture);
    if (m_target) return;
    const bool hasMipmaps = texture.repeats || texture.hasMipmaps;
    if (hasMipmaps) { // known after the upload, they would make the driver move the picture to a larger place
        if (!texture.repeats) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, Texture::kMipmaps);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }
    Upload(texture, texture.RowsChangedSince(before));
    if (hasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    if (texture.Format() != TextureFormat::Alpha8) return;
    for (const GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
        glTexParameteri(GL_TEXTURE_2D, channel, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

} // namespace zolt::host
