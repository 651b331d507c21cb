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
    float width = 1;       // of a quad, against its size
    std::string_view name; // of a sprite or material
};

/// The tag that a text begins with. What isn't well formed is none, and shown as it stands.
std::optional<MarkupTag> ReadTag(std::string_view text);

/// "#RRGGBB" or "#RRGGBBAA", with or without the "#", or one of the plainest colours by name.
std::optional<Color> ReadColor(std::string_view text);

} // namespace zolt::host
