#include "base/text/Format.h"

#include "base/text/Utf.h"

#include <algorithm>
#include <charconv>

namespace zolt {

namespace {

struct Placeholder
{
    size_t index = 0;
    int width = 0;
    std::string_view numberFormat;
    size_t length = 0; // of the written placeholder, braces included; 0 when it is malformed
};

Placeholder ReadPlaceholder(std::string_view text)
{
    const size_t close = text.find('}');
    if (close == std::string_view::npos) return {};
    Placeholder found;
    const char* at = text.data() + 1;
    const char* end = text.data() + close;
    auto number = std::from_chars(at, end, found.index);
    if (number.ec != std::errc()) return {};
    at = number.ptr;
    if (at != end && *at == ',') {
        number = std::from_chars(at + 1, end, found.width);
        if (number.ec != std::errc()) return {};
        at = number.ptr;
    }
    if (at != end) {
        if (*at != ':') return {};
        found.numberFormat = std::string_view(at + 1, end);
    }
    found.length = close + 1;
    return found;
}

void Pad(std::string& out, size_t start, int width)
{
    const size_t wanted = static_cast<size_t>(width < 0 ? -static_cast<int64_t>(width) : width);
    const size_t written = Utf16Length(std::string_view(out).substr(start));
    if (written >= wanted || wanted > 1000) return;
    out.insert(width < 0 ? out.size() : start, wanted - written, ' ');
}

} // namespace

bool AppendFormat(std::string& out, std::string_view format, std::span<const FormatArg> args)
{
    bool isFilled = true;
    for (size_t at = 0; at < format.size();) {
        const char c = format[at];
        if (c != '{' && c != '}') {
            const size_t next = std::min(format.find_first_of("{}", at), format.size());
            out += format.substr(at, next - at);
            at = next;
            continue;
        }
        if (at + 1 < format.size() && format[at + 1] == c) {
            out += c;
            at += 2;
            continue;
        }
        const Placeholder found = c == '{' ? ReadPlaceholder(format.substr(at)) : Placeholder();
        const size_t start = out.size();
        if (found.length == 0 || found.index >= args.size() ||
            !args[found.index].AppendTo(out, found.numberFormat)) {
            isFilled = false;
            out += c;
            ++at;
            continue;
        }
        Pad(out, start, found.width);
        at += found.length;
    }
    return isFilled;
}

std::string FormatEx(std::string_view format, std::span<const FormatArg> args)
{
    std::string text;
    if (AppendFormat(text, format, args)) return text;
    text = format;
    std::ranges::replace_if(text, [](char c) { return c == '{' || c == '}'; }, '-');
    return text;
}

} // namespace zolt
