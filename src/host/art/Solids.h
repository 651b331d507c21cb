#pragma once

#include "host/art/Mesh.h"

#include <memory>
#include <span>
#include <string_view>

namespace zolt::host {

/// A simple body, in a box of one by one round its middle before it is sized, turned and placed.
struct Solid
{
    enum class Kind
    {
        Box,
        Cylinder, // upright, as the cone
        Cone,
        Sphere
    };
    Kind kind = Kind::Box;
    Vector3 size{1, 1, 1};
    Vector3 degrees{};
    Vector3 position{};
    Color color{};
    int group = 0; // of the mesh
    int bone = -1; // that it hangs on, or none
};
std::span<const std::string_view> NamesOf(Solid::Kind);

/// Adds a body's triangles; the mesh's bounds are the caller's.
void AddSolid(Mesh& mesh, const Solid& solid);

/// A mesh of bodies. The text form, files "*.mesh", with places in the space of the mesh:
///
///     bone Body { position = 0 1 0 }
///     bone Hand { parent = Body, position = 0.4 1.2 0 }
///     Box { size = 0.5 0.8 0.3, position = 0 1.1 0, color = 0.8 0.2 0.2, bone = Body }
std::shared_ptr<Mesh> ReadSolids(std::string_view text, std::string_view file);

} // namespace zolt::host
