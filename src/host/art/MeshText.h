#pragma once

#include "host/art/Mesh.h"

#include <memory>
#include <string_view>

namespace zolt::host {

/// A mesh of simple bodies (see Solid). The text form, files "*.mesh", with places in the space of the mesh:
///
///     color cloth = 0.2 0.4 0.9        # the first value of a name holds, so that the user of a part can dye
///     it scale = 1.2                      # of all that follows use Models/Parts/Skeleton        # all that
///     a file "*.solids" of the same form has bone Hand_Left { parent = Body, position = -0.4 1.2 0 } with {
///     bone = Body, sides = 6 }  # what the bodies behind it begin with Box { size = 0.5 0.8 0.3, position =
///     0 1.1 0, taper = 1.2, color = cloth } Sphere { size = 0.2 0.2 0.2, position = -0.4 1.2 0, bone =
///     Hand_Left, mirror = true }
///
/// A mirrored body stands on both sides; its image hangs on the bone that has "Right" for "Left".
std::shared_ptr<Mesh> ReadSolids(std::string_view text, std::string_view file);

/// Lets the resource store load meshes and their parts.
void RegisterMeshText();

} // namespace zolt::host
