#include "base/helpers/ScriptHelpers.h"

#include "base/text/LocalTime.h"
#include "base/text/Texts.h"
#include "base/text/Utf.h"

#include <charconv>
#include <ctime>

namespace zolt {

namespace {

constexpr uint32_t kAllBits = ~0u;
constexpr const char* kDateFormat = "%Y-%m-%d %H:%M:%S";

} // namespace

int GetValueByBit(int value, int from, int to)
{
    const uint32_t above = 31 - static_cast<uint32_t>(to);
    const uint32_t bits = static_cast<uint32_t>(value) << (above & 31);
    return static_cast<int>(bits >> ((above + static_cast<uint32_t>(from)) & 31));
}

int FormValueByBit(const std::vector<int>& fields)
{
    if (fields.size() % 3 != 0) throw OutOfRange("args");
    uint32_t joined = 0;
    for (size_t i = 0; i < fields.size(); i += 3) {
        const auto from = static_cast<uint32_t>(fields[i + 1]), to = static_cast<uint32_t>(fields[i + 2]);
        const uint32_t mask = kAllBits << ((from + 31 - to) & 31) >> ((31 - to) & 31);
        joined |= static_cast<uint32_t>(fields[i]) << (from & 31) & mask;
    }
    return static_cast<int>(joined);
}

int CutSubstringIndex(std::string_view text, int width)
{
    if (text.empty()) return 0;
    if (static_cast<int>(text.size()) <= width) return width;
    return static_cast<int>(Utf16Length(CutSubstring(text, width)));
}

std::vector<char16_t> StringToCharArray(std::string_view text, int startIndex, int length)
{
    std::vector<char16_t> units;
    for (size_t place = 0; place < text.size();) {
        const char32_t character = NextCharacter(text, place);
        if (character > 0xFFFF) {
            units.push_back(static_cast<char16_t>(0xD7C0 + (character >> 10)));
            units.push_back(static_cast<char16_t>(0xDC00 + (character & 0x3FF)));
        } else {
            units.push_back(static_cast<char16_t>(character));
        }
    }
    if (startIndex == 0 && length == -1) return units;

    const int count = static_cast<int>(units.size());
    if (startIndex < 0 || startIndex > count) throw OutOfRange("iStartIndex");
    if (length < 0 || length > count - startIndex) throw OutOfRange("iLength");
    const auto start = units.begin() + startIndex;
    return {start, start + length};
}

std::vector<uint8_t> GetString2MD5(std::string text)
{
    std::erase(text, ' ');
    std::vector<uint8_t> bytes;
    for (size_t at = 0; at < text.size(); at += 2) {
        const char* end = text.data() + std::min(at + 2, text.size());
        uint8_t byte = 0;
        if (std::from_chars(text.data() + at, end, byte, 16).ptr != end)
            throw InvalidArgument("no hexadecimal digits: " + text);
        bytes.push_back(byte);
    }
    return bytes;
}

bool IsNumeric(std::string_view text)
{
    const auto skipOne = [&](std::string_view any) {
        if (!text.empty() && any.find(text[0]) != any.npos) text.remove_prefix(1);
    };
    const auto skipDigits = [&] {
        text.remove_prefix(std::min(text.find_first_not_of("0123456789"), text.size()));
    };
    skipOne("+-");
    skipDigits();
    skipOne(".");
    skipDigits();
    return text.empty();
}

std::string GetDateString(int64_t unixTime)
{
    const auto time = static_cast<std::time_t>(unixTime);
    std::tm date{};
    gmtime_r(&time, &date);
    char text[64];
    return {text, std::strftime(text, sizeof text, kDateFormat, &date)};
}

std::string GetNowString() { return LocalTimeText(kDateFormat); }

} // namespace zolt
