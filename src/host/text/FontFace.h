#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct FT_GlyphSlotRec_;
struct FT_LibraryRec_;

namespace zolt::host {

/// How much of each pixel a glyph covers, the lowest row first.
struct GlyphPicture
{
    int left = 0; // from the pen, which is on the base line
    int bottom = 0;
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;
};

/// The outlines of one font file. Lengths are shares of the font size.
class FontFace
{
public:
    /// Reads a font from the bytes of a file, which may contain several.
    explicit FontFace(std::string bytes, int index = 0);
    /// Reads only what it needs of a file, which may be large.
    explicit FontFace(const std::filesystem::path& file, int index = 0);
    /// Finds a font that is installed on this machine by the name of its family; null when there is none.
    static std::shared_ptr<FontFace> FindInstalled(const std::string& family);
    ~FontFace();
    FontFace(const FontFace&) = delete;

    float Ascent() const;
    float LineHeight() const;
    /// How far a character moves the pen; nothing if the font doesn't have it.
    std::optional<float> Advance(char32_t character) const;

    /// What is added to the advance of the first character when the second follows it.
    float Kerning(char32_t first, char32_t second) const;

    /// Draws a glyph. The weight widens its strokes by a share of the size.
    GlyphPicture Draw(char32_t character, float pixelSize, float weight) const;
    /// Draws distances from the edge in place of the coverage: 128 is on the edge, and over kDistanceReach
    /// pixels the values fall to 0 outside and rise to 255 inside.
    GlyphPicture DrawDistances(char32_t character, float pixelSize, float weight) const;
    static constexpr int kDistanceReach = 8;

    /// The picture of a character in a colour font, in the only size that it has. The bytes of a pixel are
    /// blue, green and red times alpha, then alpha.
    std::optional<GlyphPicture> DrawColors(char32_t character) const;

private:
    void ExpectOutlines();
    float Share(int length) const;
    FT_GlyphSlotRec_& Render(char32_t character, float pixelSize, float weight, int hinting) const;

    std::shared_ptr<FT_LibraryRec_> m_library;
    std::string m_bytes; // the face reads from them
    FT_FaceRec_* m_face = nullptr;
};

} // namespace zolt::host
