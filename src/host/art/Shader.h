#pragma once

#include "host/art/Material.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt::host {

/// Draws surfaces, with code in the language of the graphics processor. Materials refer to a shader by name.
///
/// The text form, files "*.shader", has settings and, behind a line "---", the code for each pixel. Code for
/// each vertex may follow behind a line "--- vertex"; without it the usual code is used. ShaderPrelude.h has
/// the inputs and functions that both can use. Inputs that differ between the copies of an instanced draw
/// begin at location 12.
///
///     like = Shaders/Lit            # must be first: takes over its code and settings, except the queue
///     name = "Effect/Glow"          # without it, the path below "Shaders/"
///     blend = Add
///     _Brightness = Float 1         # for materials that don't set it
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
    int renderQueue = 0;     // 0 means 2000, or 3000 when it blends
    bool writesDepth = true; // never when it blends
    bool testsDepth = true;
    bool showsFronts = true; // the front sides of triangles
    bool showsBacks = false;
    /// uv2.x of each vertex chooses its texture: _MainTex, _MainTex1, 2 or 3, or none for -1. Graphics with
    /// different textures then need only one draw.
    bool mixesTextures = false;

    Material values; // for materials that don't set them

    std::string pixelCode;
    std::string vertexCode;

    /// Finds a shader by its name: a loaded one, or the file "Shaders/<name>" of the resource store.
    static std::shared_ptr<Shader> Find(std::string_view shaderName);

    static std::shared_ptr<Shader> Read(std::string_view text, std::string_view file);
};
std::span<const std::string_view> NamesOf(Shader::Blend);

} // namespace zolt::host
