#pragma once

#include "base/math/Geometry.h"
#include "host/store/Assets.h"
#include "host/text/GlyphAtlas.h"

#include <memory>
#include <span>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace zolt::host {

/// A glyph on the font's texture.
struct Glyph
{
    Rect box; // in shares of the font size, from the pen on the base line
    Rect uv;
};

/// The typeface of texts. It has one or more font files, of which the first that knows a character draws it,
/// and a texture with all glyphs that were drawn so far. Lengths are shares of the font size.
class Font : public Asset
{
public:
    /// Plain glyphs are drawn once for each size. Distance fields are drawn once for all sizes: on the
    /// texture, 0.5 is the edge of a glyph, and more is inside.
    enum class Kind
    {
        Plain,
        DistanceField
    };

    Font(std::vector<std::shared_ptr<FontFace>> faces, Kind kind, float weight = 0);

    /// Registers the loader for font files, and for descriptions "*.font", which content/README.md explains.
    static void RegisterLoader();
    /// The font "Fonts/Default", for texts that have none of their own. Null, with an error in the log, when
    /// it is missing.
    static std::shared_ptr<Font> Default();

    Kind GetKind() const { return m_kind; }
    const std::vector<std::shared_ptr<FontFace>>& Faces() const { return m_faces; }
    float Ascent() const { return m_faces.front()->Ascent(); }
    float LineHeight() const { return m_faces.front()->LineHeight(); }
    bool Has(char32_t character) { return Find(character).face != nullptr; }
    /// How far a character moves the pen.
    float Advance(char32_t character) { return Find(character).advance; }
    /// What is added to the advance of the first character when the second follows it.
    float Kerning(char32_t first, char32_t second);

    /// Returns a glyph for this size in pixels, which is drawn at the first call. A character that no font
    /// file has is shown as a box.
    Glyph Draw(char32_t character, float pixelSize);
    void DrawAhead(std::string_view characters, float pixelSize);
    /// The picture of a glyph by itself, not on the texture.
    GlyphPicture MakePicture(char32_t character, float pixelSize);

    /// The texture with the glyphs. It is replaced by another one when a glyph doesn't fit any more.
    const std::shared_ptr<Texture>& GetTexture() const { return m_atlas.GetTexture(); }

private:
    struct Source
    {
        const FontFace* face; // null when no font file has the character
        float advance;
    };
    struct DrawnGlyph
    {
        Rect box;
        Rect pixels; // on the texture
    };

    const Source& Find(char32_t character);
    const DrawnGlyph& FindDrawn(char32_t character, float pixelSize);

    std::vector<std::shared_ptr<FontFace>> m_faces;
    Kind m_kind;
    float m_weight; // how much wider the strokes are, as a share of the font size
    std::unordered_map<char32_t, Source> m_sources;
    std::unordered_map<uint64_t, float> m_kernings;   // by both characters
    std::unordered_map<uint64_t, DrawnGlyph> m_drawn; // by character and size
    GlyphAtlas m_atlas;
};

std::span<const std::string_view> NamesOf(Font::Kind);

} // namespace zolt::host
