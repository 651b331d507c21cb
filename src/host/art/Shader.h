#pragma once

#include "host/art/Material.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt::host {

/// A way to draw surfaces, in the language of the graphics processor. Materials name it.
///
/// The text form, files "*.shader", has settings and, behind a line "---", the code for each pixel. Behind
/// a line "--- vertex" may follow code for each vertex, in place of the usual one. The painter's
/// prelude has the inputs and functions that both can use; inputs that differ between the copies of an
/// instanced draw begin at location 12.
///
///     like = Shaders/Lit            # first, if at all: the shader that has all settings left out here, but the queue
///     name = "Effect/Glow"          # without it, the path below "Shaders/"
///     blend = Add
///     _Brightness = Float 1         # for materials that have no value
///     ---
///     void main() { ... }
struct Shader : Asset
{
    enum class Blend
    {
        None,
        Alpha,
        Add,
        Multiply
    };
    Blend blend = Blend::None;
    int renderQueue = 0;     // 0: solid things at 2000, blended ones at 3000
    bool writesDepth = true; // blended ones never do
    bool testsDepth = true;
    bool showsFronts = true; // of triangles
    bool showsBacks = false;
    /// It takes each vertex's picture from _MainTex, _MainTex1, 2 or 3, as uv2.x says, or none for -1.
    /// Graphics with different textures are then drawn at once.
    bool mixesTextures = false;

    Material values; // where a material has none

    std::string pixelCode;
    std::string vertexCode;

    /// By its name: one that was loaded, or the file "Shaders/<name>" of the resource store.
    static std::shared_ptr<Shader> Find(std::string_view shaderName);

    static std::shared_ptr<Shader> Read(std::string_view text, std::string_view file);
};
std::span<const std::string_view> NamesOf(Shader::Blend);

} // namespace zolt::host
