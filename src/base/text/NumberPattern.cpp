#include "base/text/NumberPattern.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>

namespace zolt {

namespace {

size_t SectionEnd(std::string_view pattern)
{
    char quote = 0;
    for (size_t at = 0; at < pattern.size(); ++at) {
        const char c = pattern[at];
        if (quote) {
            if (c == quote) quote = 0;
        } else if (c == '\'' || c == '"') {
            quote = c;
        } else if (c == ';' && (at == 0 || pattern[at - 1] != '\\')) {
            return at;
        }
    }
    return pattern.size();
}

/// The part of "positive;negative;zero" that applies to a value. The part for negative numbers is written
/// without a sign.
std::string_view ChooseSection(std::string_view pattern, Decimal& value)
{
    std::string_view sections[3];
    size_t count = 0;
    while (count < std::size(sections)) {
        const size_t end = SectionEnd(pattern);
        sections[count++] = pattern.substr(0, end);
        if (end == pattern.size()) break;
        pattern.remove_prefix(end + 1);
    }
    if (value.IsZero() && count == 3) return sections[2];
    if (!value.isNegative || sections[1].empty()) return sections[0];
    value.isNegative = false;
    return sections[1];
}

struct Token
{
    enum Kind
    {
        Text,
        Zero,
        Sharp,
        Point,
        Comma,
        Percent,
        PerMille,
        Exponent
    } kind;
    std::string_view text;
    size_t length; // in the pattern
};

size_t ExponentLength(std::string_view pattern)
{
    const size_t sign = pattern.size() > 1 && (pattern[1] == '+' || pattern[1] == '-');
    if (!pattern.substr(1 + sign).starts_with('0')) return 0;
    return std::min(pattern.find_first_not_of("0#", 1 + sign), pattern.size());
}

Token ReadToken(std::string_view pattern)
{
    constexpr std::string_view kPerMille = "‰";
    const auto single = [&](Token::Kind kind) { return Token{kind, pattern.substr(0, 1), 1}; };
    switch (pattern[0]) {
    case '0':
        return single(Token::Zero);
    case '#':
        return single(Token::Sharp);
    case '.':
        return single(Token::Point);
    case ',':
        return single(Token::Comma);
    case '%':
        return single(Token::Percent);
    case '\\':
        return {Token::Text, pattern.substr(1, 1), std::min<size_t>(2, pattern.size())};
    case '\'':
    case '"': {
        const size_t end = std::min(pattern.find(pattern[0], 1), pattern.size());
        return {Token::Text, pattern.substr(1, end - 1), std::min(end + 1, pattern.size())};
    }
    case 'E':
    case 'e':
        if (const size_t length = ExponentLength(pattern))
            return {Token::Exponent, pattern.substr(0, length), length};
        return single(Token::Text);
    default:
        if (pattern.starts_with(kPerMille)) return {Token::PerMille, kPerMille, kPerMille.size()};
        return single(Token::Text);
    }
}

Token TakeToken(std::string_view& pattern)
{
    const Token token = ReadToken(pattern);
    pattern.remove_prefix(token.length);
    return token;
}

/// The digits and signs of a pattern, counted before anything is written.
struct Layout
{
    int integerPlaces = 0;
    int leastIntegers = 0; // digits that are always there
    int decimalPlaces = 0;
    int leastDecimals = 0;
    int shift = 0; // of the decimal point
    bool hasGroups = false;
    bool hasExponent = false;
};

Layout ReadLayout(std::string_view section)
{
    Layout layout;
    bool isDecimal = false;
    int commas = 0;
    while (!section.empty()) {
        const Token token = TakeToken(section);
        const bool isZero = token.kind == Token::Zero;
        if (isZero || token.kind == Token::Sharp) {
            if (isDecimal) {
                ++layout.decimalPlaces;
                if (isZero) layout.leastDecimals = layout.decimalPlaces;
            } else {
                ++layout.integerPlaces;
                if (isZero || layout.leastIntegers > 0) ++layout.leastIntegers;
                if (commas > 0) layout.hasGroups = true;
                commas = 0;
            }
        }
        if (token.kind == Token::Comma && !isDecimal && layout.integerPlaces > 0) ++commas;
        if (token.kind == Token::Point) isDecimal = true;
        if (token.kind == Token::Percent) layout.shift += 2;
        if (token.kind == Token::PerMille) layout.shift += 3;
        if (token.kind == Token::Exponent) layout.hasExponent = true;
    }
    layout.shift -= 3 * commas;
    return layout;
}

/// Scales and rounds a value to the digit places of the pattern. Returns its exponent.
int Fit(Decimal& value, const Layout& layout)
{
    value.Shift(layout.shift);
    const int places = layout.integerPlaces + layout.decimalPlaces;
    if (!layout.hasExponent || places == 0) {
        value.RoundDecimals(layout.decimalPlaces);
        if (layout.hasExponent) value.isNegative = false; // there is no number to see
        return 0;
    }
    value.Round(places);
    const int exponent = value.IsZero() ? 0 : value.point - layout.integerPlaces;
    value.Shift(-exponent);
    return exponent;
}

void AppendExponent(std::string& out, std::string_view asked, int exponent, const ZNumberFormatInfo& info)
{
    out += asked[0];
    if (exponent < 0) out += info.negativeSign;
    if (exponent >= 0 && asked[1] == '+') out += info.positiveSign;
    const size_t digits = asked.rfind('0') - asked.find('0') + 1;
    AppendZeroFilled(out, std::abs(exponent), static_cast<int>(digits));
}

void AppendSection(std::string& out, const Decimal& value, int exponent, std::string_view section,
                   const Layout& layout, const ZNumberFormatInfo& info)
{
    int integers = std::max(value.point, layout.hasExponent ? layout.integerPlaces : layout.leastIntegers);
    int integerPlaces = layout.integerPlaces;
    const auto writeIntegers = [&](int leave) {
        while (integers > leave) {
            out += value.Digit(value.point - integers--);
            if (layout.hasGroups && info.number.IsGroupStart(integers)) out += info.number.groupSeparator;
        }
    };
    const int decimals = std::max(value.count - value.point, layout.leastDecimals);
    int decimal = 0;
    bool isDecimal = false;

    while (!section.empty()) {
        const Token token = TakeToken(section);
        switch (token.kind) {
        case Token::Zero:
        case Token::Sharp:
            if (!isDecimal)
                writeIntegers(--integerPlaces); // the first place also writes the digits before it
            else if (decimal < decimals)
                out += value.Digit(value.point + decimal++);
            break;
        case Token::Point:
            if (!isDecimal && layout.decimalPlaces > 0) {
                writeIntegers(0);
                if (decimals > 0) out += info.number.decimalSeparator;
            }
            isDecimal = true;
            break;
        case Token::Comma:
            break;
        case Token::Percent:
            out += info.percent.symbol;
            break;
        case Token::PerMille:
            out += info.perMilleSymbol;
            break;
        case Token::Exponent:
            AppendExponent(out, token.text, exponent, info);
            break;
        case Token::Text:
            out += token.text;
            break;
        }
    }
}

} // namespace

void AppendZeroFilled(std::string& out, int magnitude, int digits)
{
    char text[12];
    const auto length = std::to_chars(text, std::end(text), magnitude).ptr - text;
    out.append(static_cast<size_t>(std::max<std::ptrdiff_t>(digits - length, 0)), '0');
    out.append(text, static_cast<size_t>(length));
}

void AppendPattern(std::string& out, Decimal value, std::string_view pattern, const ZNumberFormatInfo& info)
{
    const std::string_view section = ChooseSection(pattern, value);
    const Layout layout = ReadLayout(section);
    const int exponent = Fit(value, layout);
    if (value.isNegative) out += info.negativeSign;
    AppendSection(out, value, exponent, section, layout, info);
}

} // namespace zolt
