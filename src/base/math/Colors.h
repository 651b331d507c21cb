#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <string_view>

/// Colours as numbers 0xAARRGGBB, as in tables and the match's data, and as texts.
namespace zolt {

Color UIntToColor(uint32_t word);
uint32_t ColorToUInt(Color color);

/// Adds the tag for a colour 0xAARRGGBB to a text. The colour is passed as the float of a signed number, so
/// from 0x80000000 on it is negative.
std::string FormatColorStr(float word, std::string_view text);

/// Red, green, blue and alpha in two digits each: "FF7F00FF".
std::string ToHex(Color color);
/// Adds the tag for a colour to a text.
std::string RichTextColor(std::string_view text, Color color);

} // namespace zolt
