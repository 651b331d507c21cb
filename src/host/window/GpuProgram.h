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

/// The sources of a draw's uniforms.
struct DrawValues
{
    /// For each value, the first material that has it counts; pointers may be null. Missing values are 0, or
    /// white.
    std::span<const Material* const> materials;
    /// These replace _MainTex, _MainTex1 and so on, unless they are null.
    std::span<const std::shared_ptr<const Texture>> mainTextures;
};

/// A shader on the graphics processor, in one of its variants.
class GpuProgram
{
public:
    /// Throws a FormatError with the compiler's message.
    GpuProgram(const std::string& defines, const std::string& vertexCode, const std::string& pixelCode);
    ~GpuProgram();
    GpuProgram(const GpuProgram&) = delete;

    void Use() const { glUseProgram(m_program); }

    /// Call this while the program is in use. Numbers that haven't changed aren't sent again.
    void SetValues(const DrawValues& values, GpuTextures& textures,
                   const std::shared_ptr<const Texture>& white);

    /// An input that has a value for each place of an instanced draw.
    struct Input
    {
        uint64_t key;
        GLuint place;
    };
    const std::vector<Input>& PlaceInputs() const { return m_placeInputs; }

    // The units and blocks to which the painter binds everything but the textures of materials.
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
        Vector4 numbers{}; // as sent last
        bool holdsList = false;

        void Set(const MaterialValue* value);
        void SetNumbers(Vector4 wanted);
        void SetList(const float* list, size_t length);
    };
    /// The unit of a sampler is its index in the list.
    struct Sampler
    {
        uint64_t key;
        size_t mainTexture; // index of the main texture that replaces it, or SIZE_MAX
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
