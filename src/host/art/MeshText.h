#pragma once

#include "host/art/Mesh.h"

#include <memory>
#include <string_view>

namespace zolt::host {

/// Reads a mesh that is made of simple bodies (see Solid). The text form, files "*.mesh", with positions in
/// the space of the mesh:
///
///     color cloth = 0.2 0.4 0.9        # a file that uses this one may set another value before
///     scale = 1.2                      # for all that follows
///     use Models/Parts/Skeleton        # includes a file "*.solids" of the same form
///     bone Hand_Left { parent = Body, position = -0.4 1.2 0 }
///     bone Hand_Right { parent = Body, position = 0.4 1.2 0 }
///     with { bone = Body, sides = 6 }  # the defaults of the bodies that follow
///     Box { size = 0.5 0.8 0.3, position = 0 1.1 0, taper = 1.2, color = cloth }
///     Sphere { size = 0.2 0.2 0.2, position = -0.4 1.2 0, bone = Hand_Left, mirror = true }
///
/// A mirrored body appears on both sides. Its mirror image follows the bone that has "Right" in place of
/// "Left" in its name.
std::shared_ptr<Mesh> ReadSolids(std::string_view text, std::string_view file);

/// Registers the loaders of meshes and their parts with the resource store.
void RegisterMeshText();

} // namespace zolt::host
