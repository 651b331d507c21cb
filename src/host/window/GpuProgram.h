#pragma once

#include "host/art/Material.h"
#include "host/window/Gl.h"
#include "host/window/GpuCopies.h"
#include "host/window/GpuTexture.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace zolt::host {

using GpuTextures = GpuCopies<Texture, GpuTexture>;

/// Where a draw's uniforms come from.
struct DrawValues
{
    /// Each value from the first that has it; some may be null. What none has is 0, or white.
    std::span<const Material* const> materials;
    /// In place of _MainTex, _MainTex1 and so on, where they aren't null.
    std::span<const std::shared_ptr<const Texture>> mainTextures;
};

/// A shader on the graphics processor, in one of its variants.
class GpuProgram
{
public:
    /// Throws a FormatError with the compiler's words.
    GpuProgram(const std::string& defines, const std::string& vertexCode, const std::string& pixelCode);
    ~GpuProgram();
    GpuProgram(const GpuProgram&) = delete;

    void Use() const { glUseProgram(m_program); }

    /// While it is in use. Numbers that it has already aren't sent again.
    void SetValues(const DrawValues& values, GpuTextures& textures,
                   const std::shared_ptr<const Texture>& white);

    /// The inputs that have a value for each place of an instanced draw.
    struct Input
    {
        uint64_t key;
        GLuint place;
    };
    const std::vector<Input>& PlaceInputs() const { return m_placeInputs; }

    // Where the painter binds what isn't a texture of a material.
    static constexpr GLint kShadowUnit = 15;
    static constexpr GLint kDepthUnit = 14;
    static constexpr GLuint kSkeletonBlock = 0;
    static constexpr GLuint kViewBlock = 1;

private:
    struct Uniform
    {
        uint64_t key;
        GLint place;
        GLint count;
        GLenum type;
        Vector4 numbers{}; // that it has
        bool holdsList = false;

        void Set(const MaterialValue* value);
        void SetNumbers(Vector4 wanted);
        void SetList(const float* list, size_t length);
    };
    /// On the unit of its place in the list.
    struct Sampler
    {
        uint64_t key;
        size_t mainTexture; // which one takes its place, or SIZE_MAX
    };

    void FindUniforms();
    void AddSampler(const std::string& name, GLint place);
    void FindInputs();
    void BindBlock(const char* name, GLuint binding) const;

    GLuint m_program;
    std::vector<Uniform> m_uniforms;
    std::vector<Sampler> m_samplers;
    std::vector<Input> m_placeInputs;
};

} // namespace zolt::host
