#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <string_view>

/// Colours as words, 0xAARRGGBB, as tables and the match give them, and as texts.
namespace zolt {

Color UIntToColor(uint32_t word);
uint32_t ColorToUInt(Color color);

/// Puts a text into the colour of a word that came as a float.
std::string FormatColorStr(float word, std::string_view text);

/// Red, green, blue and alpha in two digits each: "FF7F00FF".
std::string ToHex(Color color);
/// With the tag that gives a rich text its colour.
std::string RichTextColor(std::string_view text, Color color);

} // namespace zolt
