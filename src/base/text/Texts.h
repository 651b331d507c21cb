#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The longest start of a text that is no wider than so many Latin letters. Characters from U+0100 on, such
/// as Chinese ones, are twice as wide.
std::string_view CutSubstring(std::string_view text, int width);

/// The parts between the separators, including empty ones.
std::vector<std::string_view> Split(std::string_view text, char separator);

/// Splits a text at each "|". Returns nothing for a text without one.
std::vector<std::string> SplitStringToList(std::string_view text);

/// Replaces spaces, so that a label doesn't break its lines at them.
std::string NonBreakingSpaceReplace(std::string_view text);

/// The first 16 bytes as hexadecimal digits; the empty text for no bytes at all.
std::string GetMD52String(std::span<const uint8_t> md5);

} // namespace zolt
