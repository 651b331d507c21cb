#include "base/text/Utf.h"

namespace zolt {

char32_t NextCharacter(std::string_view text, size_t& place)
{
    constexpr char32_t kBroken = 0xFFFD;
    constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000}; // by the number of bytes that follow

    const auto first = static_cast<unsigned char>(text[place++]);
    if (first < 0x80) return first;
    if (first < 0xC2 || first > 0xF4) return kBroken;

    const size_t following = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    char32_t character = first & (0x3Fu >> following);
    for (const char next : text.substr(place, following)) {
        if ((next & 0xC0) != 0x80) return kBroken;
        character = character << 6 | (next & 0x3F);
    }
    const bool isSurrogate = character >= 0xD800 && character <= 0xDFFF;
    if (place + following > text.size() || character < kSmallest[following] || character > 0x10FFFF ||
        isSurrogate)
        return kBroken;
    place += following;
    return character;
}

std::string_view WithoutMark(std::string_view text)
{
    constexpr std::string_view kMark = "\xEF\xBB\xBF";
    return text.starts_with(kMark) ? text.substr(kMark.size()) : text;
}

size_t Utf16Length(std::string_view text)
{
    size_t units = 0;
    for (size_t place = 0; place < text.size();)
        units += Utf16Length(NextCharacter(text, place));
    return units;
}

std::string_view Utf16Start(std::string_view text, size_t units)
{
    size_t place = 0;
    while (place < text.size()) {
        size_t next = place;
        const size_t taken = Utf16Length(NextCharacter(text, next));
        if (taken > units) break;
        units -= taken;
        place = next;
    }
    return text.substr(0, place);
}

} // namespace zolt
