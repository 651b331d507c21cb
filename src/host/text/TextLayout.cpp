#include "host/text/TextLayout.h"

#include "base/math/Numbers.h"
#include "base/text/Utf.h"
#include "host/text/Markup.h"

#include <algorithm>
#include <limits>

namespace zolt::host {

namespace {

constexpr float kTolerance = 0.01f; // a rectangle that was fitted to a text must hold it
constexpr char32_t kObject = 0xFFFC;
constexpr char32_t kNoBreakSpace = 0xA0;

bool IsSpace(char32_t character) { return character == ' ' || character == kNoBreakSpace; }

/// Characters that only control how others are shown.
bool IsInvisible(char32_t character)
{
    return (character < ' ' && character != '\n') || (character >= 0x200B && character <= 0x200F) ||
           (character >= 0xFE00 && character <= 0xFE0F) || character == 0xFEFF;
}

/// Whether a line may end between two characters. It may behind a space and beside Chinese characters, but
/// not before a closing sign, behind an opening one, or beside a non-breaking space.
bool MayBreak(char32_t before, char32_t after)
{
    constexpr char32_t kFirstChinese = 0x2E80;
    constexpr std::u32string_view kNeverFirst = U"，。、；：！？）】》」』”’…,.;:!?)]%\u00A0";
    constexpr std::u32string_view kNeverLast = U"（【《「『“‘([\u00A0";
    if (before == ' ') return after != ' ';
    if (before < kFirstChinese && after < kFirstChinese) return false;
    return before && kNeverFirst.find(after) == kNeverFirst.npos &&
           kNeverLast.find(before) == kNeverLast.npos;
}

/// The size and colour that the tags up to a place give the characters behind it.
class Pen
{
public:
    explicit Pen(const TextStyle& style) : m_style(style) {}

    float Size() const { return m_sizes.empty() ? m_style.size : m_sizes.back(); }
    Color GetColor() const { return m_colors.empty() ? m_style.color : m_colors.back(); }

    /// False for an end tag without a start tag.
    bool Take(const MarkupTag& tag)
    {
        if (tag.kind == MarkupTag::Kind::Size) return Take(m_sizes, tag.size, tag.isEnd);
        if (tag.kind != MarkupTag::Kind::Color) return true;
        return Take(m_colors, tag.color * Color{1, 1, 1, m_style.color.a}, tag.isEnd);
    }

private:
    template<class T>
    static bool Take(std::vector<T>& values, T value, bool isEnd)
    {
        if (!isEnd)
            values.push_back(value);
        else if (values.empty())
            return false;
        else
            values.pop_back();
        return true;
    }

    const TextStyle& m_style;
    std::vector<Color> m_colors;
    std::vector<float> m_sizes;
};

} // namespace

void TextLayout::LayOut(std::string_view text, Font& font, const TextStyle& style, const Rect& rect)
{
    ReadUnits(text, font, style);
    Kern(font);
    BreakLines(style.wraps ? rect.width + kTolerance : std::numeric_limits<float>::infinity());
    MeasureLines(font, style);
    PlaceUnits(font, style, rect);
}

void TextLayout::ReadUnits(std::string_view text, Font& font, const TextStyle& style)
{
    m_units.clear();
    m_sprites.clear();
    Pen pen(style);
    const auto addEmpty = [this](size_t count) { m_units.resize(m_units.size() + count); };
    const auto addCharacter = [&](char32_t character) {
        const float width = character == '\n' ? 0 : font.Advance(character) * pen.Size();
        m_units.push_back({character, pen.Size(), width, pen.GetColor(), {}});
    };
    const auto addTag = [&](const MarkupTag& tag) {
        if (tag.kind == MarkupTag::Kind::Quad)
            return m_units.push_back({0, tag.size, tag.size * tag.width, pen.GetColor(), {}});
        if (tag.kind != MarkupTag::Kind::Sprite) return addEmpty(1);
        const std::shared_ptr<Sprite> sprite = style.sprites ? style.sprites->Find(tag.name) : nullptr;
        if (!sprite) return addCharacter(kObject);
        m_sprites.push_back({m_units.size(), sprite});
        const float width = pen.Size() * ratio(sprite->rect.width, sprite->rect.height);
        m_units.push_back({0, pen.Size(), width, pen.GetColor(), {}});
    };

    for (size_t place = 0; place < text.size();) {
        const std::string_view rest = text.substr(place);
        const auto tag = style.readsMarkup && rest[0] == '<' ? ReadTag(rest) : std::nullopt;
        if (tag && pen.Take(*tag)) {
            addTag(*tag);
            addEmpty(Utf16Length(rest.substr(0, tag->length)) - 1);
            place += tag->length;
            continue;
        }
        const char32_t character = NextCharacter(text, place);
        if (IsInvisible(character))
            addEmpty(1);
        else
            addCharacter(character);
        addEmpty(Utf16Length(character) - 1);
    }
    m_units.push_back({0, pen.Size(), 0, pen.GetColor(), {}});
}

/// Adds the kerning between neighbours of the same size, also across tags.
void TextLayout::Kern(Font& font)
{
    TextUnit* before = nullptr;
    for (TextUnit& unit : m_units) {
        if (unit.character == 0 && unit.width == 0) continue;
        const bool isLetter = unit.character > ' ';
        if (before && isLetter && before->size == unit.size)
            before->width += font.Kerning(before->character, unit.character) * unit.size;
        before = isLetter ? &unit : nullptr;
    }
}

/// Splits the text into lines. A line that has no better place to break is broken behind a no-break space
/// rather than in the middle of a word.
void TextLayout::BreakLines(float width)
{
    struct Place
    {
        size_t unit = 0;
        float used = 0; // since the start of the line
    };
    m_lines.assign(1, {});
    m_preferredSize.x = 0;
    float paragraph = 0; // since the start of the paragraph
    float used = 0;
    Place best, second;
    char32_t before = 0;
    const auto startLine = [&](Place start) {
        m_lines.push_back({start.unit, 0, 0});
        used -= start.used;
        best = {start.unit, 0};
        second = second.used > start.used ? Place{second.unit, second.used - start.used} : best;
    };

    for (size_t i = 0; i < m_units.size(); ++i) {
        const TextUnit& unit = m_units[i];
        const char32_t character = unit.character || unit.width == 0 ? unit.character : kObject;
        if (character == 0) continue;
        if (character == '\n') {
            startLine({i + 1, used});
            before = 0;
            paragraph = 0;
            continue;
        }
        if (MayBreak(before, character)) best = {i, used};
        if (before == kNoBreakSpace && !IsSpace(character)) second = {i, used};
        // Spaces may go beyond the edge.
        while (used > 0 && used + unit.width > width && !IsSpace(character))
            startLine(best.used > 0 ? best : second.used > 0 ? second : Place{i, used});
        used += unit.width;
        paragraph += unit.width;
        m_preferredSize.x = std::max(m_preferredSize.x, paragraph);
        before = character;
    }
}

size_t TextLayout::EndOf(size_t line) const
{
    return line + 1 < m_lines.size() ? m_lines[line + 1].first : m_units.size();
}

/// Places the lines from 0 downwards, each as high as its largest character.
void TextLayout::MeasureLines(const Font& font, const TextStyle& style)
{
    float top = 0;
    for (size_t i = 0; i < m_lines.size(); ++i) {
        float size = 0;
        for (size_t unit = m_lines[i].first; unit < EndOf(i); ++unit)
            if (m_units[unit].width > 0) size = std::max(size, m_units[unit].size);
        if (size == 0) size = m_units[EndOf(i) - 1].size;
        m_lines[i].top = top;
        m_lines[i].height = font.LineHeight() * size;
        top -= m_lines[i].height * style.lineSpacing;
    }
    m_preferredSize.y = m_lines.back().height - m_lines.back().top;
}

void TextLayout::PlaceUnits(const Font& font, const TextStyle& style, const Rect& rect)
{
    m_visibleCount = m_units.size() - 1;
    if (style.cutsOff) CutOff(rect.height + kTolerance);
    const float spareHeight = rect.height + m_lines.back().top - m_lines.back().height;
    const float top = rect.YMax() - spareHeight * ShareBefore(style.alignment, Axis::Vertical);
    for (size_t i = 0; i < m_lines.size(); ++i) {
        TextLine& line = m_lines[i];
        line.top += top;
        const float spareWidth = rect.width - WidthOf(i);
        Vector2 pen{rect.x + spareWidth * ShareBefore(style.alignment, Axis::Horizontal),
                    line.top - line.height * font.Ascent() / font.LineHeight()};
        for (size_t unit = line.first; unit < EndOf(i); ++unit) {
            m_units[unit].place = pen;
            pen.x += m_units[unit].width;
        }
    }
}

/// Removes the lines that don't fit into a height, but never the first one.
void TextLayout::CutOff(float height)
{
    while (m_lines.size() > 1 && m_lines.back().height - m_lines.back().top > height) {
        m_visibleCount = m_lines.back().first;
        m_lines.pop_back();
    }
    for (size_t i = m_visibleCount; i < m_units.size(); ++i)
        m_units[i] = {0, m_units[i].size, 0, m_units[i].color, {}};
}

Rect TextLayout::CaretAt(size_t unit) const
{
    if (m_units.empty()) return {};
    unit = std::min(unit, m_units.size() - 1);
    size_t line = m_lines.size() - 1;
    while (m_lines[line].first > unit)
        --line;
    return {m_units[unit].place.x, m_lines[line].top - m_lines[line].height, 0, m_lines[line].height};
}

/// The width of a line, without the spaces at which it was wrapped.
float TextLayout::WidthOf(size_t line) const
{
    float width = 0;
    float widthToLastWord = 0;
    for (size_t i = m_lines[line].first; i < EndOf(line); ++i) {
        width += m_units[i].width;
        if (m_units[i].width > 0 && !IsSpace(m_units[i].character)) widthToLastWord = width;
    }
    const bool isWrapped = line + 1 < m_lines.size() && m_units[EndOf(line) - 1].character != '\n';
    return isWrapped ? widthToLastWord : width;
}

} // namespace zolt::host
