#include "native/setup/SetupValue.h"

#include <ClientDLL.h>
#include <ShowData.h>

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace zolt::native {

namespace {

constexpr double kLargest = 1e15; // larger than any field, and still exact

/// All enumerators of the library's headers; the build lists them.
constexpr std::pair<std::string_view, uint32_t> kNames[] = {
#define NAME(name) {#name, static_cast<uint32_t>(name)},
#include "HeaderNames.inc"
#undef NAME
};

uint32_t ReadNames(std::string_view text)
{
    if (text.empty()) throw FormatError("a value is missing");
    uint32_t value = 0;
    for (const auto part : std::views::split(text, '|')) {
        const std::string_view name(part.begin(), part.end());
        const auto found = std::ranges::find(kNames, name, &std::pair<std::string_view, uint32_t>::first);
        if (found == std::end(kNames)) throw FormatError(Format("no value is called \"{0}\"", name));
        value |= found->second;
    }
    return value;
}

} // namespace

double SetupValue::ReadNumber(std::string_view word)
{
    const bool isId = word.size() >= 4 && word.size() <= 5 && word[0] >= 'A' && word[0] <= 'Z';
    if (isId) return static_cast<double>(word.size() == 4 ? String2ID(word) : String2ULongId(word));
    if (const auto number = ParseNumber<double>(word)) return std::clamp(*number, -kLargest, kLargest);
    if (!word.starts_with("0x")) return ReadNames(word);

    uint32_t bits = 0;
    const auto [end, error] = std::from_chars(word.data() + 2, word.data() + word.size(), bits, 16);
    if (error == std::errc() && end == word.data() + word.size())
        return static_cast<int32_t>(bits); // colours are sent as signed numbers
    throw FormatError(Format("not a number: \"{0}\"", word));
}

SetupValue SetupValue::Read(std::string_view word)
{
    if (word == "?") return {Kind::Asked, 0};
    if (word.starts_with('@') && word.size() > 1) return {Kind::Unit, 0, word.substr(1)};
    if (word.starts_with('+')) return {Kind::FromNow, std::round(ReadNumber(word) * 1000)};
    return ReadNumber(word);
}

double SetupValue::At(const Moment& moment) const
{
    switch (m_kind) {
    case Kind::Unit:
        return moment.unitOf(m_unit);
    case Kind::FromNow:
        return moment.milliseconds + m_number;
    case Kind::Asked:
        return moment.asked;
    default:
        return m_number;
    }
}

} // namespace zolt::native
