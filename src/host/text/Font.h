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

/// What texts are written with: one or more font files, of which the first that has a character draws it,
/// and a texture with all that was drawn so far. Lengths are shares of the font size.
class Font : public Asset
{
public:
    /// Plain glyphs are drawn once for each size. Distance fields are drawn once for all sizes: 0.5 on the
    /// texture is the edge, more is inside.
    enum class Kind
    {
        Plain,
        DistanceField
    };

    Font(std::vector<std::shared_ptr<FontFace>> faces, Kind kind, float weight = 0);

    /// Font files, and descriptions "*.font" that name installed families, other assets, the kind and the
    /// weight.
    static void RegisterLoader();
    /// "Fonts/Default", for all that name no other. Null, with an error in the log, when it is missing.
    static std::shared_ptr<Font> Default();

    Kind GetKind() const { return m_kind; }
    const std::vector<std::shared_ptr<FontFace>>& Faces() const { return m_faces; }
    float Ascent() const { return m_faces.front()->Ascent(); }
    float LineHeight() const { return m_faces.front()->LineHeight(); }
    bool Has(char32_t character) { return Find(character).face != nullptr; }
    /// How far a character moves the pen.
    float Advance(char32_t character) { return Find(character).advance; }
    /// What is added to that where another follows it.
    float Kerning(char32_t first, char32_t second);

    /// A glyph for so many pixels, drawn when it is first asked for. A character that is in none of the files
    /// gives a box.
    Glyph Draw(char32_t character, float pixelSize);
    void DrawAhead(std::string_view characters, float pixelSize);
    /// The same glyph by itself, not on the texture.
    GlyphPicture MakePicture(char32_t character, float pixelSize);

    /// Another one after a glyph was drawn that didn't fit on it.
    const std::shared_ptr<Texture>& GetTexture() const { return m_atlas.GetTexture(); }

private:
    struct Source
    {
        const FontFace* face; // null for a character that none has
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
    float m_weight; // by which strokes are made wider
    std::unordered_map<char32_t, Source> m_sources;
    std::unordered_map<uint64_t, float> m_kernings;   // by both characters
    std::unordered_map<uint64_t, DrawnGlyph> m_drawn; // by character and size
    GlyphAtlas m_atlas;
};

std::span<const std::string_view> NamesOf(Font::Kind);

} // namespace zolt::host
