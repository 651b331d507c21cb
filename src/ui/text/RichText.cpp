#include "ui/text/RichText.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "base/text/Utf.h"
#include "host/text/Markup.h"

#include <algorithm>
#include <cmath>

namespace zolt {

namespace {

constexpr size_t kNowhere = std::string_view::npos;
constexpr int kLargestQuad = 1000; // the same limit as in host::Text

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsNameSign(char c) { return IsDigit(c) || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); }
bool IsHexDigit(char c) { return IsDigit(c) || (c >= 'a' && c <= 'f'); }

bool Skip(std::string_view& text, std::string_view start)
{
    if (!text.starts_with(start)) return false;
    text.remove_prefix(start.size());
    return true;
}

std::string_view TakeWhile(std::string_view& text, bool (*fits)(char))
{
    const std::string_view taken(text.begin(), std::ranges::find_if_not(text, fits));
    text.remove_prefix(taken.size());
    return taken;
}

/// Takes "#rrggbb" from the start of a text; empty if the text doesn't begin with it.
std::string_view TakeColor(std::string_view& text)
{
    const std::string_view color = text.substr(0, 7);
    if (color.size() < 7 || color[0] != '#' || !std::ranges::all_of(color.substr(1), IsHexDigit)) return {};
    text.remove_prefix(color.size());
    return color;
}

/// Finds the next occurrence of a text from positions that only grow, so that no part is searched twice.
class Lookahead
{
public:
    Lookahead(std::string_view text, std::string_view wanted)
        : m_text(text), m_wanted(wanted), m_found(text.find(wanted))
    {
    }
    size_t From(size_t place)
    {
        if (m_found < place) m_found = m_text.find(m_wanted, place);
        return m_found;
    }

private:
    std::string_view m_text, m_wanted;
    size_t m_found;
};

/// Copies a text into the output, and replaces some parts of it.
class Rewriter
{
public:
    Rewriter(std::string_view text, RichText& parsed) : m_text(text), m_parsed(parsed)
    {
        parsed.SetPlain({});
    }
    ~Rewriter() { m_parsed.output += m_text.substr(m_copied); }

    /// The next text or quad that is added replaces this part.
    void Replace(size_t begin, size_t end)
    {
        Add(m_text.substr(m_copied, begin - m_copied));
        m_copied = end;
    }
    void AddQuad(InlineQuad quad, std::string_view markup)
    {
        quad.unit = m_units;
        m_parsed.quads.push_back(std::move(quad));
        Add(markup);
    }
    void AddLink(TextSpan link, std::string_view color, std::string_view words)
    {
        Add(Format("<color={0}>", color));
        link.first = m_units;
        Add(words);
        link.end = m_units;
        m_parsed.spans.push_back(std::move(link));
        Add("</color>");
    }

private:
    void Add(std::string_view piece)
    {
        m_parsed.output += piece;
        m_units += Utf16Length(piece);
    }

    std::string_view m_text;
    RichText& m_parsed;
    size_t m_copied = 0;
    size_t m_units = 0;
};

/// Calls the reader with the text between each "[" and the next "]". If the reader returns true, that was a
/// tag, and the search continues behind it.
template<class Reader>
void ForEachBracket(std::string_view text, Reader read)
{
    Lookahead closing(text, "]");
    for (size_t open = text.find('['); open != kNowhere;) {
        const size_t close = closing.From(open);
        if (close == kNowhere) return;
        const bool isTag = read(text.substr(open + 1, close - open - 1), open, close + 1);
        open = text.find('[', isTag ? close : open + 1);
    }
}

struct EmojiTag
{
    std::string_view title, height, width, color, url, link;

    MatchType Type() const
    {
        if (link.empty()) return MatchType::Emoji;
        if (title == "0x01" && !url.empty()) return MatchType::HyperLink;
        if (title == "0x02") return MatchType::Texture;
        return title == "0x03" ? MatchType::CustomFill : MatchType::Emoji;
    }
};

/// Reads "#target" or an empty text. Returns false for anything else.
bool ReadTarget(std::string_view text, EmojiTag& tag)
{
    tag.url = text.substr(std::min<size_t>(1, text.size()));
    return text.empty() || (text[0] == '#' && !tag.url.empty());
}

std::optional<EmojiTag> ReadEmojiTag(std::string_view inside, size_t equalsSign)
{
    EmojiTag tag;
    std::string_view head = inside.substr(0, equalsSign);
    if (head.size() < inside.size() && (tag.link = inside.substr(equalsSign + 1)).empty())
        return std::nullopt;
    if ((tag.title = TakeWhile(head, IsNameSign)).empty()) return std::nullopt;
    for (std::string_view* size : {&tag.height, &tag.width})
        if (Skip(head, "|") && (*size = TakeWhile(head, IsDigit)).empty()) return std::nullopt;

    std::string_view rest = head;
    if (Skip(rest, "#") && !(tag.color = TakeColor(rest)).empty() && ReadTarget(rest, tag)) return tag;
    tag.color = {};
    return ReadTarget(head, tag) ? std::optional(tag) : std::nullopt;
}

/// The size of a tag's quad; nothing if a quad can't have this size.
std::optional<Vector2> SizeOf(const EmojiTag& tag, int fontSize)
{
    const int height = tag.height.empty() ? fontSize : ParseNumber<int>(tag.height).value_or(0);
    const int width = tag.width.empty() ? height : ParseNumber<int>(tag.width).value_or(0);
    if (height < 1 || height > kLargestQuad || width > kLargestQuad || width * 100 < height)
        return std::nullopt;
    return Vector2{static_cast<float>(width), static_cast<float>(height)};
}

std::string HexOf(Color color)
{
    std::string hex;
    for (const float channel : {color.r, color.g, color.b, color.a}) {
        const int byte = std::clamp(toInt(std::round(channel * 255)), 0, 255);
        hex += {"0123456789ABCDEF"[byte / 16], "0123456789ABCDEF"[byte % 16]};
    }
    return hex;
}

void RewriteEmojiTags(std::string_view text, const EmojiTagStyle& style, RichText& parsed)
{
    Rewriter rewriter(text, parsed);
    Lookahead equals(text, "=");
    int pictures = 0, fills = 0;
    ForEachBracket(text, [&](std::string_view inside, size_t begin, size_t end) {
        const std::optional<EmojiTag> tag = ReadEmojiTag(inside, equals.From(begin) - begin - 1);
        if (!tag) return false;
        const MatchType type = tag->Type();
        const std::optional<Vector2> size = SizeOf(*tag, style.fontSize);
        if (!size || (type == MatchType::Emoji && !style.isEmoji(tag->title))) return true;

        rewriter.Replace(begin, end);
        TextSpan link{.color = host::ReadColor(tag->color).value_or(style.color),
                      .target = std::string(tag->url)};
        if (type == MatchType::HyperLink) {
            link.isUnderlined = true;
            rewriter.AddLink(link, tag->color.empty() ? HexOf(style.color) : tag->color, tag->link);
            return true;
        }
        const bool isEmoji = type == MatchType::Emoji;
        const int index = isEmoji ? 0 : type == MatchType::Texture ? pictures++ : fills++;
        rewriter.AddQuad({type, 0, *size, std::string(isEmoji ? tag->title : tag->link), index},
                         Format("<quad size={0} width={1:0.00} />", size->y, size->x / size->y));
        link.first = parsed.quads.back().unit;
        link.end = link.first + 1;
        if (!tag->url.empty()) parsed.spans.push_back(std::move(link));
        return true;
    });
}

void FindUnderlines(RichText& parsed, Color textColor)
{
    constexpr std::string_view kBegin = "<material=u", kEnd = "</material>";
    const std::string_view text = parsed.output;
    Lookahead ends(text, kEnd), lineEnds(text, "\n");
    size_t counted = 0, units = 0;
    const auto unitAt = [&](size_t place) {
        units += Utf16Length(text.substr(counted, place - counted));
        counted = place;
        return units;
    };

    for (size_t place = 0; (place = text.find(kBegin, place)) != kNowhere;) {
        std::string_view rest = text.substr(place += kBegin.size());
        const Color color = host::ReadColor(TakeColor(rest)).value_or(textColor);
        if (!Skip(rest, ">")) continue;
        const size_t first = text.size() - rest.size();
        const size_t end = ends.From(first);
        if (end == kNowhere || lineEnds.From(first) < end) continue;
        parsed.spans.push_back({unitAt(first), unitAt(end), true, color});
        place = end;
    }
}

/// Whether the text is a plain emoji tag: "smile" or "1#smile".
bool IsPlainEmoji(std::string_view inside)
{
    if (std::string_view rest = inside; !TakeWhile(rest, IsDigit).empty() && Skip(rest, "#")) inside = rest;
    return !TakeWhile(inside, IsNameSign).empty() && inside.empty();
}

} // namespace

void RichText::SetPlain(std::string_view text)
{
    output = text;
    quads.clear();
    spans.clear();
}

std::optional<TextLink> RichText::FindLink(Vector2 point) const
{
    for (const TextSpan& span : spans)
        for (const Rect& box : span.boxes)
            if (span.target && box.Contains(point)) return TextLink{*span.target, span.linkType, box};
    return std::nullopt;
}

void ParseEmojiTags(std::string_view text, const EmojiTagStyle& style, RichText& parsed)
{
    RewriteEmojiTags(text, style, parsed);
    FindUnderlines(parsed, style.color);
}

void ParseInlineTags(std::string_view text, const InlineTagStyle& style, RichText& parsed)
{
    Rewriter rewriter(text, parsed);
    ForEachBracket(text, [&](std::string_view inside, size_t begin, size_t end) {
        if (inside.find('[') != kNowhere) return false;
        const size_t hash = inside.rfind('#');
        if (hash == kNowhere) return false;
        const std::string name(inside.substr(hash + 1));
        const std::vector<std::string_view> head = Split(inside.substr(0, hash), '|');

        if (head.size() >= 3 && head[0] == "Link") {
            const int type = ParseNumber<int>(head[1]).value_or(0);
            rewriter.Replace(begin, end);
            rewriter.AddLink({.target = std::string(head[2]), .linkType = type},
                             style.linkColor(type, head[2]), "[" + name + "]");
            return true;
        }
        const std::optional<int> asset = head.size() == 1 ? ParseNumber<int>(head[0]) : std::nullopt;
        const std::optional<Vector2> size = asset ? style.spriteSize(*asset, name) : std::nullopt;
        if (!size) return true;
        const auto [height, widthShare] = *size;
        rewriter.Replace(begin, end);
        rewriter.AddQuad({MatchType::Emoji, 0, {height * widthShare, height}, name, *asset},
                         Format("<quad size={0} width={1} />", height, widthShare));
        return true;
    });
}

std::string MakeHarmless(std::string_view playerText)
{
    std::string line = DisarmTags(playerText);
    std::ranges::replace(line, '\n', ' ');
    return line;
}

std::string DisarmTags(std::string_view text)
{
    // A zero-width space breaks a tag, and is invisible.
    constexpr std::string_view kBreaksTag = "\u200B";
    Lookahead closing(text, "]");
    std::string harmless;
    for (size_t i = 0; i < text.size(); ++i) {
        const char sign = text[i];
        harmless += sign;
        if (sign != '<' && sign != '[') continue;
        const size_t close = closing.From(i);
        if (sign == '<' || close == kNowhere || !IsPlainEmoji(text.substr(i + 1, close - i - 1)))
            harmless += kBreaksTag;
    }
    return harmless;
}

} // namespace zolt
