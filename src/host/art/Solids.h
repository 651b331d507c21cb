#pragma once

#include "host/art/Mesh.h"

#include <span>
#include <string_view>

namespace zolt::host {

/// A simple body with flat faces. Before it is scaled, turned and moved, it fills a cube of side 1 round the
/// origin.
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
    int group = 0;   // of the mesh, which gets the faces
    int bone = -1;   // index of the bone that moves the body, or -1
    int sides = 8;   // of a round body
    float taper = 1; // the width of the top as a share of the bottom's

    /// The mirror image of the body, on the other side of x = 0.
    Solid Mirrored() const;
};
std::span<const std::string_view> NamesOf(Solid::Kind);

/// Adds a body's triangles to the mesh. The caller must update the mesh's bounds.
void AddSolid(Mesh& mesh, const Solid& solid);

} // namespace zolt::host
