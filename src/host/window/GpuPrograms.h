#pragma once

#include "host/art/Shader.h"
#include "host/window/GpuProgram.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace zolt::host {

/// The features that a shape needs from its shader.
struct ShaderUse
{
    bool isSkinned = false;
    bool facesCamera = false;
    bool hasLightMap = false;
    bool isDepthOnly = false;
};

/// The programs by shader, keywords and needed features. They are compiled when they are first used.
class GpuPrograms
{
public:
    explicit GpuPrograms(bool isSoftware) : m_isSoftware(isSoftware) {}

    bool hasPointLights = false; // in this frame

    struct Entry
    {
        std::unique_ptr<GpuProgram> program;
        std::shared_ptr<const Shader> shader; // an empty one if no shader has that name
    };
    /// The program for a material with its keywords. `otherShader` replaces the material's shader.
    const Entry& Of(const Material& material, const ShaderUse& use, const std::string& otherShader = {});

private:
    std::string DefinesOf(const Material& material, const ShaderUse& use) const;
    Entry Make(const std::string& shaderName, const Material& material, const ShaderUse& use) const;

    bool m_isSoftware;
    std::unordered_map<uint64_t, Entry> m_programs;
};

} // namespace zolt::host
