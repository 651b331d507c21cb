#pragma once

#include "base/Error.h"

#include <cstdint>
#include <string>
#include <string_view>

/// Identifiers that are written as texts and stored as numbers: four characters for maps, items, skills and
/// units, up to five for the keys of texts. The first character is in the highest byte.
namespace zolt {

/// Packs the last characters of a text into a number. Characters that aren't ASCII become "?".
constexpr uint64_t PackCharacters(std::string_view text, size_t& count)
{
    uint64_t packed = 0;
    for (const char c : text) {
        const uint8_t byte = static_cast<uint8_t>(c);
        if ((byte & 0xC0) == 0x80) continue; // the rest of a character that isn't ASCII
        packed = packed << 8 | (byte < 0x80 ? byte : '?');
        ++count;
    }
    return packed;
}

constexpr std::string UnpackCharacters(uint64_t packed, int count)
{
    std::string text;
    for (int shift = count * 8 - 8; shift >= 0; shift -= 8) {
        const uint8_t byte = static_cast<uint8_t>(packed >> shift);
        text += byte < 0x80 ? static_cast<char>(byte) : '?';
    }
    return text;
}

/// Takes the last four characters of a longer text; throws for a shorter one.
constexpr uint32_t String2ID(std::string_view text)
{
    size_t count = 0;
    const uint64_t packed = PackCharacters(text, count);
    if (count < 4) throw InvalidArgument("an identifier has four characters: \"" + std::string(text) + "\"");
    return static_cast<uint32_t>(packed);
}
constexpr std::string ID2String(uint32_t id) { return UnpackCharacters(id, 4); }

/// A shorter text leaves the lowest bytes 0; a longer one throws.
constexpr uint64_t String2ULongId(std::string_view text)
{
    size_t count = 0;
    const uint64_t packed = PackCharacters(text, count);
    if (count > 5) throw InvalidArgument("a text key has five characters: \"" + std::string(text) + "\"");
    return packed << 8 * (5 - count);
}
constexpr std::string ULongId2String(uint64_t id) { return UnpackCharacters(id, 5); }

} // namespace zolt
