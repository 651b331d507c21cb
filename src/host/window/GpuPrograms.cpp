#include "host/window/GpuPrograms.h"

#include "base/Error.h"
#include "base/Log.h"
#include "host/window/ShaderPrelude.h"

#include <bit>

namespace zolt::host {

const GpuPrograms::Entry& GpuPrograms::Of(const Material& material, const ShaderUse& use,
                                          const std::string& otherShader)
{
    const uint64_t shaderKey = otherShader.empty() ? material.ShaderKey() : KeyOfName(otherShader);
    const uint64_t key = std::rotl(shaderKey, 32) ^ material.KeywordsKey() ^ std::bit_cast<uint32_t>(use) ^
                         uint64_t { hasPointLights } << 32;
    const auto known = m_programs.find(key);
    if (known != m_programs.end()) return known->second;
    const std::string& name = otherShader.empty() ? material.ShaderName() : otherShader;
    return m_programs.emplace(key, Make(name, material, use)).first->second;
}

std::string GpuPrograms::DefinesOf(const Material& material, const ShaderUse& use) const
{
    std::string defines;
    if (m_isSoftware) defines += "#define SOFTWARE\n";
    if (hasPointLights) defines += "#define POINT_LIGHTS\n";
    if (use.isSkinned) defines += "#define SKINNED\n";
    if (use.facesCamera) defines += "#define FACING\n";
    if (use.hasLightMap) defines += "#define LIGHTMAP\n";
    if (use.isDepthOnly) defines += "#define DEPTH_ONLY\n";
    for (const std::string& keyword : material.Keywords())
        defines.append("#define ").append(keyword).append("\n");
    return defines;
}

GpuPrograms::Entry GpuPrograms::Make(const std::string& shaderName, const Material& material,
                                     const ShaderUse& use) const
{
    Entry entry{nullptr, Shader::Find(shaderName)};
    if (!entry.shader) {
        Log::Error("no shader \"{0}\"", shaderName);
        entry.shader = std::make_shared<Shader>();
    }
    const std::string usual = kUsualVertexCode;
    const std::string& vertexCode = entry.shader->vertexCode.empty() ? usual : entry.shader->vertexCode;
    const std::string missing = kMissingPixelCode;
    const std::string& pixelCode = entry.shader->pixelCode.empty() ? missing : entry.shader->pixelCode;
    try {
        entry.program = std::make_unique<GpuProgram>(DefinesOf(material, use), vertexCode,
                                                     use.isDepthOnly ? "void main() {}" : pixelCode);
    } catch (const FormatError& error) {
        Log::Error("shader {0}: {1}", shaderName, error.what());
        const std::string withoutKeywords = DefinesOf(Material(), use); // one of them may be wrong
        entry.program = std::make_unique<GpuProgram>(withoutKeywords, usual, missing);
    }
    return entry;
}

} // namespace zolt::host
