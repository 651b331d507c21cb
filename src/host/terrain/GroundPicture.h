#pragma once

#include "host/art/Texture.h"
#include "host/terrain/GroundPlan.h"

#include <memory>

namespace zolt::host::ground {

/// Paints the whole ground from above, in the middle of a square with north at the top, for a minimap. The
/// picture is darker than the scene, so that marks stand out on it.
std::shared_ptr<Texture> PaintFromAbove(const GroundPlan& plan);
/// Paints the minimap of a file "*.minimap", which contains `plan = Map/M003/Ground`.
std::shared_ptr<Texture> ReadMinimap(std::string_view text, std::string_view file);

} // namespace zolt::host::ground
