#pragma once

#include "host/art/Mesh.h"

#include <span>
#include <string_view>

namespace zolt::host {

/// A simple body with flat faces, in a box of one by one round its middle before it is sized, turned and
/// placed.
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
    int group = 0;   // of the mesh
    int bone = -1;   // that it hangs on, or none
    int sides = 8;   // of a round one
    float taper = 1; // how wide its top is, as a share of its bottom

    /// What a mirror that stands where x is 0 shows of it.
    Solid Mirrored() const;
};
std::span<const std::string_view> NamesOf(Solid::Kind);

/// Adds a body's triangles; the mesh's bounds are the caller's.
void AddSolid(Mesh& mesh, const Solid& solid);

} // namespace zolt::host
