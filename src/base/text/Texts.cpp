#include "base/text/Texts.h"

#include "base/Error.h"
#include "base/text/NumberText.h"
#include "base/text/Utf.h"

namespace zolt {

std::string_view CutSubstring(std::string_view text, int width)
{
    size_t place = 0;
    while (place < text.size() && width > 0) {
        size_t next = place;
        const char32_t character = NextCharacter(text, next);
        width -= character < 0x100 ? 1 : static_cast<int>(2 * Utf16Length(character));
        if (width < 0) break;
        place = next;
    }
    return text.substr(0, place);
}

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> parts;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(separator, start), text.size());
        parts.push_back(text.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

std::vector<std::string> SplitStringToList(std::string_view text)
{
    if (text.find('|') == text.npos) return {};
    const auto parts = Split(text, '|');
    return {parts.begin(), parts.end()};
}

std::string NonBreakingSpaceReplace(std::string_view text)
{
    std::string result;
    for (const char c : text) {
        if (c == ' ')
            result += "\u00A0";
        else
            result += c;
    }
    return result;
}

std::string GetMD52String(std::span<const uint8_t> md5)
{
    constexpr size_t kBytes = 16;
    std::string text;
    if (md5.empty()) return text;
    if (md5.size() < kBytes) throw OutOfRange("abyMD5");
    for (const uint8_t byte : md5.first(kBytes))
        AppendNumber(text, byte, "X2");
    return text;
}

} // namespace zolt
