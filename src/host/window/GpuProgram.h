#pragma once

#include "host/art/Material.h"
#include "host/art/Shader.h"
#include "host/window/Gl.h"
#include "host/window/GpuCopies.h"
#include "host/window/GpuTexture.h"

#include <memory>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

namespace zolt::host {

using GpuTextures = GpuCopies<Texture, GpuTexture>;

/// A shader on the graphics processor, in one of its variants.
class GpuProgram
{
public:
    /// Throws a FormatError with the compiler's words.
    GpuProgram(const std::string& defines, const std::string& vertexCode, const std::string& pixelCode);
    ~GpuProgram();
    GpuProgram(const GpuProgram&) = delete;

    void Use() const { glUseProgram(m_program); }

    /// Gives the shader its values, each from the first material that has it.
    void SetValues(std::span<const Material* const> materials,
                   const std::shared_ptr<const Texture>& mainTexture, GpuTextures& textures) const;

    /// The inputs that have a value for each place of an instanced draw.
    struct Input
    {
        std::string name;
        GLuint place;
    };
    const std::vector<Input>& PlaceInputs() const { return m_placeInputs; }

    // Where the painter binds what isn't a texture of a material.
    static constexpr GLint kShadowUnit = 15;
    static constexpr GLint kDepthUnit = 14;
    static constexpr GLuint kSkeleton = 0;

private:
    struct Uniform
    {
        std::string name;
        GLint place;
        GLint count;
        GLenum type;
    };
    void FindUniforms();
    void FindInputs();

    GLuint m_program;
    std::vector<Uniform> m_uniforms;
    std::vector<Input> m_placeInputs;
};

/// What a shape asks of the shader that draws it.
struct ShaderUse
{
    bool isSkinned = false;
    bool facesCamera = false;
    bool hasLightMap = false;
    bool isDepthOnly = false;
};

/// The programs by the names of their shaders and what is asked of them, made when they are first used.
class GpuPrograms
{
public:
    struct Entry
    {
        std::unique_ptr<GpuProgram> program;
        std::shared_ptr<const Shader> shader;
    };
    const Entry& Of(const std::string& shaderName, const Material& material, const ShaderUse& use);
    /// An empty one where there is none of that name.
    const std::shared_ptr<const Shader>& ShaderOf(const std::string& name);

private:
    Entry Make(const std::string& shaderName, const std::string& defines, bool isDepthOnly);

    std::unordered_map<std::string, std::shared_ptr<const Shader>> m_shaders;
    std::unordered_map<std::string, Entry> m_programs;
    std::string m_key;
};

} // namespace zolt::host
