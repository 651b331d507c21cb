#pragma once

#include <GLES3/gl3.h>

#include <span>
#include <utility>

namespace zolt::host {

/// The name of an OpenGL object, which is freed with this object.
template<auto Generate, auto Delete>
class GlName
{
public:
    GlName() { Generate(1, &m_name); }
    ~GlName()
    {
        if (m_name) Delete(1, &m_name);
    }
    GlName(GlName&& other) noexcept : m_name(std::exchange(other.m_name, 0)) {}
    GlName& operator=(GlName&& other) noexcept
    {
        std::swap(m_name, other.m_name);
        return *this;
    }

    operator GLuint() const { return m_name; }

private:
    GLuint m_name = 0;
};

using GlBuffer = GlName<glGenBuffers, glDeleteBuffers>;
using GlTexture = GlName<glGenTextures, glDeleteTextures>;
using GlVertexArray = GlName<glGenVertexArrays, glDeleteVertexArrays>;
using GlFramebuffer = GlName<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlName<glGenRenderbuffers, glDeleteRenderbuffers>;

/// Binds a buffer and fills it with the data of this frame.
template<class T>
void Stream(GLenum kind, GLuint buffer, std::span<T> values)
{
    glBindBuffer(kind, buffer);
    glBufferData(kind, static_cast<GLsizeiptr>(values.size_bytes()), values.data(), GL_STREAM_DRAW);
}

} // namespace zolt::host
