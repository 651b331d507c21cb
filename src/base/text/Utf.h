#pragma once

#include <string_view>

/// Texts are UTF-8. Rules that count characters, such as the length of a name, count UTF-16 units: one for
/// most characters, and two for those above U+FFFF, which are never split.
namespace zolt {

/// Returns the character at a place, and moves the place behind it. An invalid byte gives U+FFFD.
char32_t NextCharacter(std::string_view text, size_t& place);

/// The text without the byte order mark that some editors put in front.
std::string_view WithoutMark(std::string_view text);

constexpr size_t Utf16Length(char32_t character) { return character > 0xFFFF ? 2 : 1; }
size_t Utf16Length(std::string_view text);

/// The longest start of a text that has no more than so many UTF-16 units.
std::string_view Utf16Start(std::string_view text, size_t units);

} // namespace zolt
