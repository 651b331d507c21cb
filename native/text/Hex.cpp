#include "native/text/Hex.h"

#include "base/Error.h"

#include <charconv>

namespace zolt::native {

std::string ToHex(std::span<const uint8_t> bytes)
{
    constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (const uint8_t byte : bytes)
        text.append({kDigits[byte >> 4], kDigits[byte & 15]});
    return text;
}

std::vector<uint8_t> FromHex(std::string_view text)
{
    std::vector<uint8_t> bytes;
    for (; text.size() >= 2; text.remove_prefix(2)) {
        uint8_t byte = 0;
        if (std::from_chars(text.data(), text.data() + 2, byte, 16).ptr != text.data() + 2) break;
        bytes.push_back(byte);
    }
    if (!text.empty()) throw FormatError("expected pairs of hexadecimal digits");
    return bytes;
}

} // namespace zolt::native
