#pragma once

#include "base/Geometry.h"

#include <string>
#include <string_view>

namespace zolt {

/// Red, green, blue and alpha in two digits each: "FF7F00FF".
std::string ToHex(Color color);
/// With the tag that gives a rich text its colour.
std::string RichTextColor(std::string_view text, Color color);

} // namespace zolt
