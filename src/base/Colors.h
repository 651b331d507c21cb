#pragma once

#include "base/Geometry.h"

#include <cstdint>
#include <string>
#include <string_view>

/// Colours that tables and the match give as words, 0xAARRGGBB.
namespace zolt {

Color UIntToColor(uint32_t word);
uint32_t ColorToUInt(Color color);

/// Puts a text into the colour of a word that came as a float.
std::string FormatColorStr(float word, std::string_view text);

} // namespace zolt
