#pragma once

#include "host/art/Texture.h"

#include <memory>

namespace zolt::host {

struct PackedPictures
{
    std::shared_ptr<Texture> texture;
    std::vector<Rect> places; // in the order of the pictures
};

/// Puts pictures of four channels on one texture with mipmaps, so that none shows a fringe at any size:
/// transparent pixels get the colour of the nearest one that is seen, and edges are repeated into the gaps.
PackedPictures Pack(std::span<const Texture> pictures);

} // namespace zolt::host
