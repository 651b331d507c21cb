#pragma once

#include "host/art/Shader.h"
#include "host/window/GpuProgram.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace zolt::host {

/// What a shape asks of the shader that draws it.
struct ShaderUse
{
    bool isSkinned = false;
    bool facesCamera = false;
    bool hasLightMap = false;
    bool isDepthOnly = false;
};

/// The programs by their shaders and what is asked of them, made when they are first used.
class GpuPrograms
{
public:
    explicit GpuPrograms(bool isSoftware) : m_isSoftware(isSoftware) {}

    bool hasPointLights = false; // in this frame

    struct Entry
    {
        std::unique_ptr<GpuProgram> program;
        std::shared_ptr<const Shader> shader; // an empty one where there is none of that name
    };
    /// With the material's keywords, and with another shader than its own if one is named.
    const Entry& Of(const Material& material, const ShaderUse& use, const std::string& otherShader = {});

private:
    std::string DefinesOf(const Material& material, const ShaderUse& use) const;
    static Entry Make(const std::string& shaderName, const std::string& defines, bool isDepthOnly);

    bool m_isSoftware;
    std::unordered_map<uint64_t, Entry> m_programs;
};

} // namespace zolt::host
