#include "host/text/Font.h"

#include "base/Log.h"
#include "base/math/Numbers.h"
#include "base/text/Utf.h"
#include "host/store/WordReader.h"
#include "host/text/MissingGlyph.h"

#include <algorithm>
#include <utility>

namespace zolt::host {

namespace {

std::shared_ptr<Font> ReadDescription(const AssetFile& file)
{
    std::vector<std::string> families;
    std::vector<std::shared_ptr<Font>> fonts;
    Font::Kind kind = Font::Kind::Plain;
    float weight = 0;
    std::shared_ptr<Font> same;
    WordReader words(file.bytes, file.path);
    NamedValues()
        .Add("families", families)
        .Add("fonts", fonts)
        .Add("kind", kind)
        .Add("weight", weight)
        .Add("same", same)
        .Read(words);
    if (same) return same;

    std::vector<std::shared_ptr<FontFace>> faces;
    std::vector<std::string> missing;
    for (const std::string& family : families)
        if (const auto face = FontFace::FindInstalled(family))
            faces.push_back(face);
        else
            missing.push_back(family);
    for (const auto& font : fonts)
        faces.insert(faces.end(), font->Faces().begin(), font->Faces().end());
    if (faces.empty() && families.empty()) words.Fail("a font");
    if (faces.empty()) throw Error("the font family \"" + families[0] + "\" is not installed");
    for (const std::string& family : missing)
        Log::Error("the font family \"{0}\" is not installed: some characters may be missing", family);
    return std::make_shared<Font>(std::move(faces), kind, weight);
}

} // namespace

std::span<const std::string_view> NamesOf(Font::Kind)
{
    static constexpr std::string_view kNames[] = {"Plain", "DistanceField"};
    return kNames;
}

Font::Font(std::vector<std::shared_ptr<FontFace>> faces, Kind kind, float weight)
    : m_faces(std::move(faces)), m_kind(kind), m_weight(std::clamp(weight, -1.0f, 1.0f))
{
}

void Font::RegisterLoader()
{
    Assets::Register<Font>({".font", ".ttf", ".otf", ".ttc"}, [](AssetFile file) {
        if (file.path.ends_with(".font")) return ReadDescription(file);
        return std::make_shared<Font>(std::vector{std::make_shared<FontFace>(std::move(file.bytes))},
                                      Kind::Plain);
    });
}

std::shared_ptr<Font> Font::Default()
{
    const auto font = Assets::Load<Font>("Fonts/Default");
    if (!font) Log::Error("there is no font Fonts/Default");
    return font;
}

const Font::Source& Font::Find(char32_t character)
{
    const auto [place, isNew] = m_sources.try_emplace(character, Source{nullptr, kMissingGlyphAdvance});
    if (!isNew) return place->second;
    for (const auto& face : m_faces) {
        const std::optional<float> advance = face->Advance(character);
        if (!advance) continue;
        place->second = {face.get(), *advance};
        break;
    }
    return place->second;
}

float Font::Kerning(char32_t first, char32_t second)
{
    constexpr char32_t kFirstSquare = 0x2E80; // Chinese characters stand on a grid
    if (first >= kFirstSquare || second >= kFirstSquare) return 0;
    const auto [place, isNew] = m_kernings.try_emplace(uint64_t{first} << 32 | second, 0.0f);
    if (!isNew) return place->second;
    const FontFace* face = Find(first).face;
    if (face && face == Find(second).face) place->second = face->Kerning(first, second);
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
    constexpr int kLargest = 128; // larger ones are stretched
    constexpr float kDistanceSize = 48;
    constexpr int kSteps = 16; // sizes that differ by less than a sixteenth of a pixel are one
    if (m_kind == Kind::DistanceField) pixelSize = kDistanceSize;
    const int steps = std::clamp(toInt(pixelSize * kSteps + 0.5f), kSteps, kLargest * kSteps);
    const uint64_t key = uint64_t{character} << 32 | static_cast<uint64_t>(steps);
    const auto known = m_drawn.find(key);
    if (known != m_drawn.end()) return known->second;

    const float size = static_cast<float>(steps) / kSteps;
    const GlyphPicture picture = MakePicture(character, size);
    if (picture.pixels.empty()) return m_drawn[key];
    std::optional<Rect> pixels = m_atlas.Add(picture);
    if (!pixels) { // full to the last row: the glyphs that are still in use come back one by one
        m_atlas = GlyphAtlas();
        m_drawn.clear();
        pixels = m_atlas.Add(picture);
    }
    const Rect box{static_cast<float>(picture.left) / size, static_cast<float>(picture.bottom) / size,
                   static_cast<float>(picture.width) / size, static_cast<float>(picture.height) / size};
    return m_drawn[key] = {box, pixels.value_or(Rect())}; // one that is larger than the atlas isn't seen
}

GlyphPicture Font::MakePicture(char32_t character, float pixelSize)
{
    const FontFace* face = Find(character).face;
    const bool isPlain = m_kind == Kind::Plain;
    if (!face) return DrawMissingGlyph(pixelSize, isPlain ? 1 : 2 * FontFace::kDistanceReach);
    return isPlain ? face->Draw(character, pixelSize, m_weight)
                   : face->DrawDistances(character, pixelSize, m_weight);
}

} // namespace zolt::host
