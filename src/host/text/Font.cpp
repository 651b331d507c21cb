#include "host/text/Font.h"

#include "base/Error.h"
#include "base/Format.h"
#include "base/Utf.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace zolt::host {

namespace {

constexpr float kBoxWidth = 0.5f; // of the box for a missing glyph
constexpr float kBoxHeight = 0.7f;
constexpr float kBoxGap = 0.05f; // on either side

/// An empty frame. Its edge falls from inside to outside over a number of pixels.
GlyphPicture DrawBox(float pixelSize, float edge)
{
    const Vector2 half = Vector2{kBoxWidth, kBoxHeight} * (pixelSize / 2);
    const float thickness = std::max(0.05f * pixelSize, 1.0f);
    const Vector2 center{half.x + kBoxGap * pixelSize, half.y};
    const int margin = static_cast<int>(std::ceil((edge + thickness) / 2));

    GlyphPicture picture{-margin, -margin, 0, 0, {}};
    picture.width = static_cast<int>(std::ceil(center.x + half.x)) + 2 * margin;
    picture.height = static_cast<int>(std::ceil(center.y + half.y)) + 2 * margin;
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            const Vector2 pixel{static_cast<float>(x - margin) + 0.5f, static_cast<float>(y - margin) + 0.5f};
            const Vector2 beyond{std::abs(pixel.x - center.x) - half.x,
                                 std::abs(pixel.y - center.y) - half.y};
            const float outside = Length(Vector2{std::max(beyond.x, 0.0f), std::max(beyond.y, 0.0f)});
            const float distance = outside + std::min(std::max(beyond.x, beyond.y), 0.0f);
            const float fromLine = std::abs(distance) - thickness / 2;
            const float covered = std::clamp(0.5f - fromLine / edge, 0.0f, 1.0f);
            picture.pixels.push_back(static_cast<uint8_t>(std::lround(covered * 255)));
        }
    }
    return picture;
}

/// The description of a font, a line for each thing it says.
std::shared_ptr<Font> ReadDescription(std::string_view text)
{
    std::vector<std::shared_ptr<FontFace>> faces;
    Font::Kind kind = Font::Kind::Plain;
    while (!text.empty()) {
        const std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        const std::string_view word = line.substr(0, line.find(' '));
        const std::string value(line.substr(std::min(word.size() + 1, line.size())));
        if (word == "family") {
            if (const auto face = FontFace::FindInstalled(value)) faces.push_back(face);
        } else if (word == "font") {
            const auto font = Assets::Load<Font>(value);
            if (font) faces.insert(faces.end(), font->Faces().begin(), font->Faces().end());
        } else if (word == "distanceField") {
            kind = Font::Kind::DistanceField;
        } else if (!word.empty() && word[0] != '#') {
            throw FormatError(Format("expected family, font or distanceField, found {0}", word));
        }
    }
    if (faces.empty()) throw FormatError("none of these fonts is there");
    return std::make_shared<Font>(std::move(faces), kind);
}

} // namespace

Font::Font(std::vector<std::shared_ptr<FontFace>> faces, Kind kind) : m_faces(std::move(faces)), m_kind(kind)
{
}

void Font::RegisterLoader()
{
    Assets::Register<Font>({".font", ".ttf", ".otf", ".ttc"}, [](AssetFile file) {
        if (file.path.ends_with(".font")) return ReadDescription(file.bytes);
        return std::make_shared<Font>(std::vector{std::make_shared<FontFace>(std::move(file.bytes))},
                                      Kind::Plain);
    });
}

const Font::Source& Font::Find(char32_t character)
{
    const auto [place, isNew] = m_sources.try_emplace(character, Source{nullptr, kBoxWidth + 2 * kBoxGap});
    if (!isNew) return place->second;
    for (const auto& face : m_faces) {
        const std::optional<float> advance = face->Advance(character);
        if (!advance) continue;
        place->second = {face.get(), *advance};
        break;
    }
    return place->second;
}

Glyph Font::Draw(char32_t character, float pixelSize)
{
    const DrawnGlyph& drawn = FindDrawn(character, pixelSize);
    const auto width = static_cast<float>(GetTexture()->Width());
    const auto height = static_cast<float>(GetTexture()->Height());
    const Rect& pixels = drawn.pixels;
    return {drawn.box, {pixels.x / width, pixels.y / height, pixels.width / width, pixels.height / height}};
}

void Font::DrawAhead(std::string_view characters, float pixelSize)
{
    for (size_t place = 0; place < characters.size();) {
        const char32_t character = NextCharacter(characters, place);
        if (character > ' ') FindDrawn(character, pixelSize);
    }
}

const Font::DrawnGlyph& Font::FindDrawn(char32_t character, float pixelSize)
{
    constexpr float kLargest = 128; // larger ones are stretched
    constexpr float kDistanceSize = 48;
    constexpr float kSteps = 16; // sizes that differ by less than a sixteenth of a pixel are one
    if (m_kind == Kind::DistanceField) pixelSize = kDistanceSize;
    const auto steps = static_cast<uint64_t>(std::clamp(pixelSize, 1.0f, kLargest) * kSteps + 0.5f);
    const auto [place, isNew] = m_drawn.try_emplace(uint64_t{character} << 32 | steps);
    if (!isNew) return place->second;

    const float size = static_cast<float>(steps) / kSteps;
    const GlyphPicture picture = MakePicture(character, size);
    if (picture.pixels.empty()) return place->second;
    const Rect box{static_cast<float>(picture.left) / size, static_cast<float>(picture.bottom) / size,
                   static_cast<float>(picture.width) / size, static_cast<float>(picture.height) / size};
    if (const std::optional<Rect> pixels = m_atlas.Add(picture)) return place->second = {box, *pixels};

    // Full to the last row: the glyphs that are still in use come back one by one.
    m_atlas = GlyphAtlas();
    m_drawn.clear();
    return FindDrawn(character, pixelSize);
}

GlyphPicture Font::MakePicture(char32_t character, float pixelSize)
{
    const FontFace* face = Find(character).face;
    const bool isPlain = m_kind == Kind::Plain;
    if (!face) return DrawBox(pixelSize, isPlain ? 1 : 2 * FontFace::kDistanceReach);
    return isPlain ? face->Draw(character, pixelSize) : face->DrawDistances(character, pixelSize);
}

} // namespace zolt::host
