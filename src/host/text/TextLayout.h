#pragma once

#include "host/art/Sprite.h"
#include "host/text/Font.h"
#include "host/ui/LayoutGroups.h"

#include <string_view>
#include <vector>

namespace zolt::host {

/// How a text is to be written.
struct TextStyle
{
    float size = 14;
    float lineSpacing = 1; // from one line to the next, against the font's own
    Color color;
    Alignment alignment = Alignment::UpperLeft;
    bool wraps = true;                    // lines that are too long for the rectangle
    bool cutsOff = false;                 // lines that don't fit its height
    bool readsMarkup = true;              // see MarkupTag
    const SpriteAtlas* sprites = nullptr; // for the tag <sprite=name>
};

/// One UTF-16 unit of a text.
struct TextUnit
{
    char32_t character = 0; // nothing for markup and for the second unit of a character
    float size = 0;         // of its font
    float width = 0;        // to the next unit; one without a character keeps this room free
    Color color;
    Vector2 place; // of the pen, on the base line
};

struct TextLine
{
    size_t first = 0; // unit
    float top = 0;
    float height = 0;
};

/// A picture among the characters, on the room that its unit keeps.
struct TextSprite
{
    size_t unit = 0;
    std::shared_ptr<Sprite> sprite;
};

/// Where the characters of a text stand in a rectangle.
class TextLayout
{
public:
    void LayOut(std::string_view text, Font& font, const TextStyle& style, const Rect& rect);

    /// One for each UTF-16 unit of the text, markup included, and one behind the last.
    const std::vector<TextUnit>& Units() const { return m_units; }
    const std::vector<TextLine>& Lines() const { return m_lines; }
    const std::vector<TextSprite>& Sprites() const { return m_sprites; }
    /// The units that aren't cut off.
    size_t VisibleCount() const { return m_visibleCount; }
    /// The line in front of a unit; it has no width.
    Rect CaretAt(size_t unit) const;
    /// The width that the text takes without wrapping, and the height in the rectangle's width.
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
