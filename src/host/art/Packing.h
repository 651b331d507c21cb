#pragma once

#include "host/art/Texture.h"

#include <memory>

namespace zolt::host {

struct PackedPictures
{
    std::shared_ptr<Texture> texture;
    std::vector<Rect> places; // in the order of the pictures
};

/// Packs pictures of four channels on one texture with mipmaps. To avoid fringes at all sizes, transparent
/// pixels get the colour of the nearest visible one, and edges are repeated into the gaps.
PackedPictures Pack(std::span<const Texture> pictures);

} // namespace zolt::host
