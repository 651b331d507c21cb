#pragma once

#include "base/math/Geometry.h"

#include <optional>
#include <string_view>

namespace zolt::host {

/// One tag in a text: <color=#FFCC00>, <size=20>, <material=name> and the ends of these, <quad size=24
/// width=1.5 />, which keeps room for something else, and <sprite=name>.
struct MarkupTag
{
    enum class Kind
    {
        Color,
        Size,
        Material,
        Quad,
        Sprite
    };

    Kind kind = Kind::Color;
    bool isEnd = false;
    size_t length = 0; // in bytes

    Color color;
    float size = 0;
    float width = 1;       // of a quad, as a multiple of its size
    std::string_view name; // of a sprite or material
};

/// Reads the tag at the start of a text. Nothing when it isn't well formed; it is then shown like other text.
std::optional<MarkupTag> ReadTag(std::string_view text);

/// Reads "#RRGGBB" or "#RRGGBBAA", with or without the "#", or the name of a basic colour.
std::optional<Color> ReadColor(std::string_view text);

} // namespace zolt::host
