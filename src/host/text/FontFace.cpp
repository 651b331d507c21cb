#include "host/text/FontFace.h"

#include "base/Error.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include <cmath>

namespace zolt::host {

namespace {

void Check(FT_Error error, const char* what)
{
    if (error) throw FormatError(what);
}

/// The font library, which is closed with the last FontFace.
std::shared_ptr<FT_LibraryRec_> Library()
{
    static std::weak_ptr<FT_LibraryRec_> s_library;
    if (const auto library = s_library.lock()) return library;
    FT_Library made = nullptr;
    Check(FT_Init_FreeType(&made), "the font library doesn't start");
    const std::shared_ptr<FT_LibraryRec_> library(made, FT_Done_FreeType);
    s_library = library;
    return library;
}

GlyphPicture PictureOf(const FT_GlyphSlotRec_& glyph)
{
    const FT_Bitmap& bitmap = glyph.bitmap;
    const int width = static_cast<int>(bitmap.width);
    const int height = static_cast<int>(bitmap.rows);
    const int bytesPerPixel = bitmap.pixel_mode == FT_PIXEL_MODE_BGRA ? 4 : 1;
    GlyphPicture picture{glyph.bitmap_left, glyph.bitmap_top - height, width, height, {}};
    for (int row = height - 1; row >= 0; --row) {
        const uint8_t* pixels = bitmap.buffer + row * bitmap.pitch;
        picture.pixels.insert(picture.pixels.end(), pixels, pixels + width * bytesPerPixel);
    }
    return picture;
}

bool IsOfFamily(FcPattern* font, const std::string& family)
{
    FcChar8* name = nullptr;
    for (int i = 0; FcPatternGetString(font, FC_FAMILY, i, &name) == FcResultMatch; ++i)
        if (family == reinterpret_cast<const char*>(name)) return true;
    return false;
}

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

FcConfig* InstalledFonts()
{
    static const std::unique_ptr<FcConfig, decltype(&FcConfigDestroy)> s_fonts(FcInitLoadConfigAndFonts(),
                                                                               FcConfigDestroy);
    return s_fonts.get();
}

} // namespace

FontFace::FontFace(std::string bytes, int index) : m_library(Library()), m_bytes(std::move(bytes))
{
    const auto* file = reinterpret_cast<const FT_Byte*>(m_bytes.data());
    Check(FT_New_Memory_Face(m_library.get(), file, static_cast<FT_Long>(m_bytes.size()), index, &m_face),
          "not a font");
    ExpectOutlines();
}

FontFace::FontFace(const std::filesystem::path& file, int index) : m_library(Library())
{
    if (FT_New_Face(m_library.get(), file.c_str(), index, &m_face))
        throw FormatError("can't read the font " + file.string());
    ExpectOutlines();
}

void FontFace::ExpectOutlines()
{
    if (FT_IS_SCALABLE(m_face) || FT_HAS_COLOR(m_face)) return;
    FT_Done_Face(m_face);
    throw FormatError("a font without outlines");
}

FontFace::~FontFace() { FT_Done_Face(m_face); }

std::shared_ptr<FontFace> FontFace::FindInstalled(const std::string& family)
{
    const Pattern wanted(FcPatternBuild(nullptr, FC_FAMILY, FcTypeString, family.c_str(), nullptr),
                         FcPatternDestroy);
    FcConfigSubstitute(InstalledFonts(), wanted.get(), FcMatchPattern);
#if FC_VERSION >= 21700 // the other function would load the settings again, and never free them
    FcConfigSetDefaultSubstitute(InstalledFonts(), wanted.get());
#else
    FcDefaultSubstitute(wanted.get());
#endif
    FcResult result = FcResultNoMatch;
    const Pattern found(FcFontMatch(InstalledFonts(), wanted.get(), &result), FcPatternDestroy);
    FcChar8* file = nullptr;
    int index = 0;
    if (!found || !IsOfFamily(found.get(), family) ||
        FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch ||
        FcPatternGetInteger(found.get(), FC_INDEX, 0, &index) != FcResultMatch)
        return nullptr;

    return std::make_shared<FontFace>(std::filesystem::path(reinterpret_cast<const char*>(file)), index);
}

float FontFace::Share(int length) const
{
    return static_cast<float>(length) / static_cast<float>(m_face->units_per_EM);
}

float FontFace::Ascent() const { return Share(m_face->ascender); }

float FontFace::LineHeight() const { return Share(m_face->height); }

std::optional<float> FontFace::Advance(char32_t character) const
{
    const FT_UInt glyph = FT_Get_Char_Index(m_face, character);
    FT_Fixed advance = 0;
    if (glyph == 0 || !FT_IS_SCALABLE(m_face) || FT_Get_Advance(m_face, glyph, FT_LOAD_NO_SCALE, &advance))
        return std::nullopt;
    return Share(static_cast<int>(advance));
}

float FontFace::Kerning(char32_t first, char32_t second) const
{
    FT_Vector shift{};
    FT_Get_Kerning(m_face, FT_Get_Char_Index(m_face, first), FT_Get_Char_Index(m_face, second),
                   FT_KERNING_UNSCALED, &shift);
    return Share(static_cast<int>(shift.x));
}

std::optional<GlyphPicture> FontFace::DrawColors(char32_t character) const
{
    const FT_UInt glyph = FT_Get_Char_Index(m_face, character);
    if (glyph == 0 || FT_Select_Size(m_face, 0) || FT_Load_Glyph(m_face, glyph, FT_LOAD_COLOR) ||
        m_face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA)
        return std::nullopt;
    return PictureOf(*m_face->glyph);
}

GlyphPicture FontFace::Draw(char32_t character, float pixelSize, float weight) const
{
    return PictureOf(Render(character, pixelSize, weight, FT_LOAD_TARGET_LIGHT));
}

GlyphPicture FontFace::DrawDistances(char32_t character, float pixelSize, float weight) const
{
    FT_GlyphSlotRec_& glyph = Render(character, pixelSize, weight, FT_LOAD_NO_HINTING);
    if (glyph.bitmap.rows == 0) return {};
    // From the picture and not the outline, where overlapping parts would leave marks.
    Check(FT_Render_Glyph(&glyph, FT_RENDER_MODE_SDF), "a glyph can't be drawn");
    return PictureOf(glyph);
}

FT_GlyphSlotRec_& FontFace::Render(char32_t character, float pixelSize, float weight, int hinting) const
{
    Check(FT_Set_Char_Size(m_face, 0, std::lround(pixelSize * 64), 0, 0), "the font doesn't have this size");
    Check(FT_Load_Char(m_face, character, FT_LOAD_NO_BITMAP | hinting), "a glyph can't be drawn");
    const FT_Pos widening = std::lround(weight * pixelSize * 64);
    FT_Outline_EmboldenXY(&m_face->glyph->outline, widening, widening / 2);
    FT_Outline_Translate(&m_face->glyph->outline, -widening / 2, 0);
    Check(FT_Render_Glyph(m_face->glyph, FT_RENDER_MODE_NORMAL), "a glyph can't be drawn");
    return *m_face->glyph;
}

} // namespace zolt::host
