#include "native/match/SetupValue.h"

#include <ShowData.h>

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"

#include <algorithm>
#include <map>
#include <ranges>
#include <utility>

namespace zolt::native {

namespace {

using Names = std::map<std::string_view, uint32_t>;

constexpr double kLargest = 1e15; // far beyond any field, and still exact

/// For a number that has no name: something that no setup can write.
template<auto Enumerator>
std::string_view NameOf()
{
    const std::string_view text = __PRETTY_FUNCTION__;
    const size_t begin = text.find("= ") + 2;
    return text.substr(begin, text.find_first_of(";]", begin) - begin);
}

template<class Enumeration, uint32_t Last>
void AddNumbers(Names& names)
{
    [&]<uint32_t... Number>(std::integer_sequence<uint32_t, Number...>)
    {
        (names.emplace(NameOf<static_cast<Enumeration>(Number)>(), Number), ...);
    }
    (std::make_integer_sequence<uint32_t, Last + 1>());
}

template<class Enumeration, uint32_t Last>
void AddFlags(Names& names)
{
    [&]<uint32_t... Bit>(std::integer_sequence<uint32_t, Bit...>)
    {
        (names.emplace(NameOf<static_cast<Enumeration>(1u << Bit)>(), 1u << Bit), ...);
    }
    (std::make_integer_sequence<uint32_t, std::bit_width(Last)>());
}

Names AllNames()
{
    Names names;
    AddNumbers<BeUiWindowType, BWT_SURRENDER_MESSAGE>(names);
    AddNumbers<BeEffectRace, BET_POINT_NEWER>(names);
    AddNumbers<BeEffectCurveStyle, BECS_WAVE>(names);
    AddNumbers<BeEffectCurveType, BECT_CURVESLOWRIGHT>(names);
    AddNumbers<BeActionName, BAN_fly>(names);
    AddNumbers<BeAttachPos, BAP_SpecialRef01>(names);
    AddNumbers<BeChainSrcType, BCTF_POS>(names);
    AddNumbers<BeUnitMorphType, BUMT_CHANGEBOSS>(names);
    AddNumbers<BeShareDamageType, BSDT_AVOID>(names);
    AddFlags<BeShareUnitDataChangeFlag1, BSUDCF_ALLLIVETIME>(names);
    AddFlags<BeSelfDataChangeFlag1, BSDCF_CONTROLTYPE>(names);
    AddFlags<BeGlobalDataChangeFlag, BGDCF_RACEBEGIN_FLAG>(names);
    AddFlags<BeUnitFlag, BUF_NODEATHACTION>(names);
    AddFlags<BeUnitCarryFlag, BUCF_MOVE_CANT_TURN>(names);
    AddFlags<BeUnitClientFlag, BUCF_TWO_ACTION>(names);
    AddFlags<BeUnitGuankaFlag, BUGF_SOLDIER>(names);
    AddFlags<BeEffectProperty, BEP_ONCYCLEROUND_RADIUS>(names);
    AddFlags<BeEffectFlag, BEF_SHOW_IN_WARFOG>(names);
    AddFlags<BeSoundPlayChangeFlag, BSPCF_WORD_VOICE>(names);
    return names;
}

uint32_t ReadNames(std::string_view text)
{
    static const Names kNames = AllNames();
    if (text.empty()) throw FormatError("a value is missing");
    uint32_t value = 0;
    for (const auto part : std::views::split(text, '|')) {
        const std::string_view name(part.begin(), part.end());
        const auto found = kNames.find(name);
        if (found == kNames.end()) throw FormatError(Format("no value is called \"{0}\"", name));
        value |= found->second;
    }
    return value;
}

double ReadNumber(std::string_view word)
{
    const bool isId = word.size() >= 4 && word.size() <= 5 && word[0] >= 'A' && word[0] <= 'Z';
    if (isId) return static_cast<double>(word.size() == 4 ? String2ID(word) : String2ULongId(word));
    if (const auto number = ParseNumber<double>(word)) return std::clamp(*number, -kLargest, kLargest);
    if (!word.starts_with("0x")) return ReadNames(word);

    uint32_t bits = 0;
    const auto [end, error] = std::from_chars(word.data() + 2, word.data() + word.size(), bits, 16);
    if (error == std::errc() && end == word.data() + word.size())
        return static_cast<int32_t>(bits); // as a colour travels in a float
    throw FormatError(Format("not a number: \"{0}\"", word));
}

} // namespace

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
