#include "host/text/Markup.h"

#include "base/text/ParseNumber.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

namespace zolt::host {

namespace {

using Kind = MarkupTag::Kind;

/// Returns the text before a sign, and removes it together with the sign.
std::string_view TakeUpTo(char sign, std::string_view& text)
{
    const std::string_view part = text.substr(0, text.find(sign));
    text.remove_prefix(std::min(part.size() + 1, text.size()));
    return part;
}

bool ReadSize(std::string_view text, float& size)
{
    constexpr float kLargest = 1000;
    size = ParseNumber<float>(text).value_or(0);
    return size > 0 && size <= kLargest;
}

bool ReadQuad(std::string_view text, MarkupTag& tag)
{
    while (!text.empty()) {
        std::string_view value = TakeUpTo(' ', text);
        const std::string_view name = TakeUpTo('=', value);
        if (name == "size" && !ReadSize(value, tag.size)) return false;
        if (name == "width" && !ReadSize(value, tag.width)) return false;
    }
    return tag.size > 0;
}

bool ReadValue(std::string_view value, MarkupTag& tag)
{
    if (tag.kind == Kind::Size) return ReadSize(value, tag.size);
    if (tag.kind == Kind::Color) {
        const std::optional<Color> color = ReadColor(value);
        tag.color = color.value_or(Color());
        return color.has_value();
    }
    tag.name = value;
    return !value.empty();
}

} // namespace

std::optional<Color> ReadColor(std::string_view text)
{
    constexpr std::pair<std::string_view, Color> kNames[] = {
        {"black", {0, 0, 0, 1}}, {"white", {1, 1, 1, 1}},  {"red", {1, 0, 0, 1}},
        {"green", {0, 1, 0, 1}}, {"yellow", {1, 1, 0, 1}}, {"blue", {0, 0, 1, 1}}};
    for (const auto& [name, color] : kNames)
        if (text == name) return color;

    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8) return std::nullopt;
    float channels[] = {1, 1, 1, 1};
    for (size_t i = 0; i < text.size() / 2; ++i) {
        const char* digits = text.data() + 2 * i;
        uint8_t byte = 0;
        if (std::from_chars(digits, digits + 2, byte, 16).ptr != digits + 2) return std::nullopt;
        channels[i] = static_cast<float>(byte) / 255;
    }
    return Color{channels[0], channels[1], channels[2], channels[3]};
}

std::optional<MarkupTag> ReadTag(std::string_view text)
{
    constexpr std::pair<std::string_view, Kind> kNames[] = {
        {"color", Kind::Color}, {"size", Kind::Size}, {"material", Kind::Material}, {"sprite", Kind::Sprite}};
    constexpr size_t kLongestTag = 128; // otherwise a text full of "<" would be searched to its end from each
    const size_t end = text.substr(0, kLongestTag).find('>');
    if (!text.starts_with('<') || end == text.npos) return std::nullopt;
    std::string_view inside = text.substr(1, end - 1);
    MarkupTag tag;
    tag.length = end + 1;
    if (inside.starts_with("quad ")) {
        tag.kind = Kind::Quad;
        return ReadQuad(inside, tag) ? std::optional(tag) : std::nullopt;
    }

    tag.isEnd = inside.starts_with('/');
    if (tag.isEnd) inside.remove_prefix(1);
    for (const auto& [name, kind] : kNames) {
        if (!inside.starts_with(name)) continue;
        tag.kind = kind;
        inside.remove_prefix(name.size());
        const bool isRight = tag.isEnd ? inside.empty() && kind != Kind::Sprite
                                       : inside.starts_with('=') && ReadValue(inside.substr(1), tag);
        return isRight ? std::optional(tag) : std::nullopt;
    }
    return std::nullopt;
}

} // namespace zolt::host
