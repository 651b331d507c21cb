#pragma once

#include "host/art/Texture.h"
#include "host/terrain/GroundPlan.h"

#include <memory>

namespace zolt::host::ground {

/// The whole ground from above, north at the top: the picture of a minimap. It is darker than the scene, so
/// that marks stand out on it.
std::shared_ptr<Texture> PaintFromAbove(const GroundPlan& plan);
/// The same for a file "*.minimap", which holds `plan = Map/M003/Ground`.
std::shared_ptr<Texture> ReadMinimap(std::string_view text, std::string_view file);

} // namespace zolt::host::ground
