#pragma once

#include "host/art/Sprite.h"
#include "host/text/Font.h"
#include "host/ui/LayoutGroups.h"

#include <string_view>
#include <vector>

namespace zolt::host {

/// How a text is laid out.
struct TextStyle
{
    float size = 14;
    float lineSpacing = 1; // distance of two lines, as a multiple of the font's own
    Color color;
    Alignment alignment = Alignment::UpperLeft;
    bool wraps = true;                    // breaks lines that are too long for the rectangle
    bool cutsOff = false;                 // removes lines that don't fit its height
    bool readsMarkup = true;              // see MarkupTag
    const SpriteAtlas* sprites = nullptr; // for the tag <sprite=name>
};

/// One UTF-16 unit of a text.
struct TextUnit
{
    char32_t character = 0; // 0 for markup, and for the second unit of a character
    float size = 0;         // of its font
    float width = 0;        // to the next unit; without a character, this room stays free
    Color color;
    Vector2 place; // of the pen, on the base line
};

struct TextLine
{
    size_t first = 0; // index of its first unit
    float top = 0;
    float height = 0;
};

/// A picture among the characters. Its unit keeps the room for it.
struct TextSprite
{
    size_t unit = 0;
    std::shared_ptr<Sprite> sprite;
};

/// The places of a text's characters in a rectangle.
class TextLayout
{
public:
    void LayOut(std::string_view text, Font& font, const TextStyle& style, const Rect& rect);

    /// One for each UTF-16 unit of the text, including the markup, and a last one for its end.
    const std::vector<TextUnit>& Units() const { return m_units; }
    const std::vector<TextLine>& Lines() const { return m_lines; }
    const std::vector<TextSprite>& Sprites() const { return m_sprites; }
    /// The number of units that aren't cut off.
    size_t VisibleCount() const { return m_visibleCount; }
    /// The caret in front of a unit: a rectangle without width.
    Rect CaretAt(size_t unit) const;
    /// The width without wrapping, and the height when the text is wrapped to the rectangle's width.
    Vector2 PreferredSize() const { return m_preferredSize; }

private:
    void ReadUnits(std::string_view text, Font& font, const TextStyle& style);
    void Kern(Font& font);
    void BreakLines(float width);
    size_t EndOf(size_t line) const;
    float WidthOf(size_t line) const;
    void MeasureLines(const Font& font, const TextStyle& style);
    void PlaceUnits(const Font& font, const TextStyle& style, const Rect& rect);
    void CutOff(float height);

    std::vector<TextUnit> m_units;
    std::vector<TextSprite> m_sprites;
    std::vector<TextLine> m_lines;
    size_t m_visibleCount = 0;
    Vector2 m_preferredSize;
};

} // namespace zolt::host
