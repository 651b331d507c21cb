#pragma once

#include <array>
#include <string_view>
#include <utility>

namespace zolt {

/// A sprite for each of the camps 1 to 4.
using CampSprites = std::array<std::string_view, 4>;

/// Swaps the own camp's sprite with the first, so that the own camp always has the same colour.
constexpr CampSprites AsSeenBy(int ownCamp, CampSprites sprites)
{
    if (ownCamp > 1 && ownCamp <= std::ssize(sprites))
        std::swap(sprites[0], sprites[static_cast<size_t>(ownCamp - 1)]);
    return sprites;
}

constexpr std::string_view SpriteOfCamp(const CampSprites& sprites, int camp, std::string_view otherwise)
{
    return camp >= 1 && camp <= std::ssize(sprites) ? sprites[static_cast<size_t>(camp - 1)] : otherwise;
}

} // namespace zolt
