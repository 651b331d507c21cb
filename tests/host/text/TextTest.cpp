#include "host/text/TextSprites.h"

#include "host/system/EngineLog.h"
#include "host/system/Input.h"
#include "host/ui/GraphicRenderer.h"
#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

std::shared_ptr<Font> MakeFont(Font::Kind kind = Font::Kind::Plain)
{
    return std::make_shared<Font>(std::vector{FontFace::FindInstalled("DejaVu Sans Mono"),
                                              FontFace::FindInstalled("WenQuanYi Micro Hei")},
                                  kind);
}

/// All Latin letters are equally wide, and so are all Chinese characters.
class TextTest : public UiScreen
{
protected:
    TextTest()
    {
        text.SetFont(font);
        text.SetFontSize(kSize);
    }

    std::vector<size_t> LineStarts(const char* content, float width)
    {
        text.SetText(content);
        text.GetRect().SetSizeDelta({width, 1000});
        std::vector<size_t> starts;
        for (const TextLine& line : text.GetLayout().Lines())
            starts.push_back(line.first);
        return starts;
    }

    static constexpr float kSize = 20;
    std::shared_ptr<Font> font = MakeFont();
    const float letter = font->Advance('a') * kSize;
    const float chinese = font->Advance(U'中') * kSize;
    const float lineHeight = font->LineHeight() * kSize;
    Text& text = RectTransform::Create("text", &canvas).Owner().Add<Text>();
};

TEST_F(TextTest, LinesBreakWhereReadersExpectIt)
{
    using Starts = std::vector<size_t>;
    const float four = 4 * letter;
    EXPECT_EQ(LineStarts("ab cd", four), (Starts{0, 3}));
    EXPECT_EQ(LineStarts("abcd   ef", four), (Starts{0, 7}));  // spaces stand beyond the edge
    EXPECT_EQ(LineStarts("ab\u00A0cd", four), (Starts{0, 3})); // rather than in the middle of a word
    EXPECT_EQ(LineStarts("a bcdefghi", four), (Starts{0, 2, 6}));
    EXPECT_EQ(LineStarts("ab\n\ncd\n", four), (Starts{0, 3, 4, 7}));
    EXPECT_EQ(LineStarts("<color=#ff0000>ab</color> cd", four), (Starts{0, 26}));
    EXPECT_EQ(LineStarts("中中中中", 2.5f * chinese), (Starts{0, 2}));
    EXPECT_EQ(LineStarts("中中，中", 2.5f * chinese), (Starts{0, 1, 3})); // no line begins with a comma
    EXPECT_EQ(LineStarts("中中中\u00A0中", 3.2f * chinese), (Starts{0, 2}));
    EXPECT_EQ(LineStarts("abc", 0), (Starts{0, 1, 2}));
    text.SetWraps(false);
    EXPECT_EQ(LineStarts("ab cd", four), (Starts{0}));
}

TEST_F(TextTest, TagsChangeWhatTheyAreMeantToAndTheRestIsShown)
{
    const struct
    {
        const char* text;
        const char32_t* shown;
        Color lastColor;
    } cases[] = {
        {"<color=#FF0000>a</color>b", U"ab", {}},
        {"<color=#ff0000>a<color=00FF0000>b", U"ab", {0, 1, 0, 0}},
        {"<color=red><size=9>a</size></color>b</color>", U"ab</color>", {}}, // an end without a beginning
        {"<color=mud>a", U"<color=mud>a", {}},
        {"<material=u#00ff00>a</material>", U"a", {}},
        {"<刀锋> a<b", U"<刀锋> a<b", {}},
        {"<size=-1>a", U"<size=-1>a", {}},
    };
    for (const auto& [content, shown, lastColor] : cases) {
        SCOPED_TRACE(content);
        text.SetText(content);
        std::u32string characters;
        Color color;
        for (const TextUnit& unit : text.GetLayout().Units()) {
            if (!unit.character) continue;
            characters += unit.character;
            color = unit.color;
        }
        EXPECT_EQ(characters, shown);
        EXPECT_EQ(color, lastColor);
    }
    text.SetReadsMarkup(false);
    text.SetText("<size=9>");
    EXPECT_EQ(text.GetLayout().Units()[0].character, U'<');
}

TEST_F(TextTest, EachUnitHasFourVertices)
{
    const auto corners = [this](size_t unit) { return &text.DrawnMesh().vertices[4 * unit]; };
    const auto width = [&](size_t unit) { return corners(unit)[1].position.x - corners(unit)[0].position.x; };
    text.GetRect().SetSizeDelta({1000, 100});
    text.SetText("a😀<quad size=24 width=1.50 />中");
    text.Rebuild();
    ASSERT_EQ(text.DrawnMesh().vertices.size(), 4u * 31);
    EXPECT_GT(width(0), 0);
    EXPECT_GT(width(1), 0);
    EXPECT_EQ(width(2), 0); // the second half of the face
    EXPECT_EQ(width(4), 0); // behind the first sign of the tag
    EXPECT_GT(width(30), 0);

    const UiVertex* room = corners(3);
    const Vector2 pen = text.GetLayout().Units()[3].place;
    const Vector2 expected[] = {{0, 24}, {36, 24}, {36, 0}, {0, 0}};
    for (size_t i = 0; i < 4; ++i) {
        EXPECT_EQ(room[i].position, (Vector3{pen.x + expected[i].x, pen.y + expected[i].y, 0}));
        EXPECT_EQ(room[i].uv, Vector2());
    }
    EXPECT_EQ(text.GetLayout().Units()[30].place.x, pen.x + 36);
}

TEST_F(TextTest, LinesStandWhereTheAlignmentSays)
{
    text.GetRect().SetSizeDelta({200, 2.5f * lineHeight});
    text.SetText("a\nb\nc");
    const auto firstLine = [this](Alignment alignment) {
        text.SetAlignment(alignment);
        return Vector2{text.GetLayout().Units()[0].place.x, text.GetLayout().Lines()[0].top};
    };
    const float edge = 1.25f * lineHeight;
    EXPECT_EQ(firstLine(Alignment::UpperLeft), (Vector2{-100, edge}));
    EXPECT_EQ(firstLine(Alignment::LowerRight), (Vector2{100 - letter, 3 * lineHeight - edge}));
    text.SetCutsOff(true);
    EXPECT_EQ(text.GetLayout().VisibleCount(), 4u);
    EXPECT_FLOAT_EQ(firstLine(Alignment::MiddleCenter).y, lineHeight);
    EXPECT_EQ(text.PreferredSize(), (Vector2{letter, 3 * lineHeight}));

    text.SetAlignment(Alignment::UpperLeft);
    text.SetText("a\n中b");
    EXPECT_EQ(text.CaretAt(5), (Rect{-100 + chinese, edge - 2 * lineHeight, 0, lineHeight}));
}

TEST_F(TextTest, SizesAreKnownAtOnceAfterALayout)
{
    SizeFitter& fitter = text.Owner().Add<SizeFitter>();
    fitter.SetFit(Axis::Horizontal, SizeFitter::Fit::Preferred);
    fitter.SetFit(Axis::Vertical, SizeFitter::Fit::Preferred);
    text.SetText("ab cd");
    RebuildLayout(text.GetRect());
    EXPECT_EQ(text.GetRect().Size(), (Vector2{5 * letter, lineHeight}));
    fitter.SetFit(Axis::Horizontal, SizeFitter::Fit::Keep);
    text.GetRect().SetSize(Axis::Horizontal, 4 * letter);
    RebuildLayout(text.GetRect());
    EXPECT_EQ(text.GetRect().Size(), (Vector2{4 * letter, 2 * lineHeight}));
    EXPECT_EQ(text.PreferredSize().x, 5 * letter);
}

TEST_F(TextTest, AForcedRedrawShowsWhatHasChangedBehindTheText)
{
    struct Counter : Text
    {
        std::string shown = "9";
        std::string_view LaidOutText() const override { return shown; }
    };
    Counter& counter = RectTransform::Create("counter", &canvas).Owner().Add<Counter>();
    counter.SetFont(font);
    Host::Step(0.02);
    EXPECT_EQ(counter.DrawnMesh().vertices.size(), 4u);
    counter.shown = "10";
    counter.VerticesChanged();
    Host::Step(0.02);
    EXPECT_EQ(counter.DrawnMesh().vertices.size(), 8u);
}

TEST_F(TextTest, SpritesStandAmongTheCharacters)
{
    const auto atlas = std::make_shared<SpriteAtlas>();
    const auto sprite = std::make_shared<Sprite>();
    sprite->texture = std::make_shared<Texture>(100, 100);
    sprite->rect = {50, 0, 30, 20};
    atlas->sprites.Add("7", sprite);
    Graphic& sprites = RectTransform::Create("sprites", &text.Owner()).Owner().Add<TextSprites>();
    text.SetSprites(atlas);
    text.SetText("a<sprite=7><sprite=8>");
    Host::Step(0.02);

    const std::vector<UiVertex>& corners = sprites.DrawnMesh().vertices;
    ASSERT_EQ(corners.size(), 4u);
    EXPECT_EQ(sprites.DrawnTexture(), sprite->texture);
    EXPECT_EQ(corners[0].position.x, text.GetLayout().Units()[0].place.x + letter);
    EXPECT_EQ(corners[2].position - corners[0].position, (Vector3{1.5f * kSize, -kSize, 0}));
    EXPECT_EQ(corners[3].uv, (Vector2{0.5f, 0}));
    EXPECT_GT(text.GetLayout().Units()[11].character, U' '); // a box, as the name is unknown

    text.SetText("a");
    Host::Step(0.02);
    EXPECT_TRUE(sprites.DrawnMesh().vertices.empty());
}

TEST_F(TextTest, IsDrawnAnewWhenItTakesOtherPixels)
{
    const auto glyphWidth = [this] {
        Host::Step(0.02);
        const std::vector<UiVertex>& corners = text.DrawnMesh().vertices;
        return (corners[1].uv.x - corners[0].uv.x) * 2048;
    };
    canvas.Add<CanvasScaler>().referenceResolution = {1000, 500};
    text.SetText("m m m m m");
    const float before = glyphWidth();
    thisDevice.screenWidth = 3000;
    EXPECT_GT(glyphWidth(), 2 * before);

    text.Owner().SetActive(false);
    text.GetRect().SetSizeDelta({2 * letter, 100});
    text.Owner().SetActive(true);
    Host::Step(0.02);
    const std::vector<UiVertex>& corners = text.DrawnMesh().vertices;
    EXPECT_EQ(corners[0].position.x, corners[8].position.x); // each letter has a line of its own
}

TEST_F(TextTest, StandsInTheSceneWithoutACanvas)
{
    Node& node = Node::Create("damage");
    Text& damage = node.Add<Text>();
    node.Add<GraphicRenderer>();
    node.SetPosition({5, 6, 7});
    damage.SetFont(MakeFont(Font::Kind::DistanceField));
    damage.SetText("-250");
    Host::Step(0.02);
    const Shape shape = node.Get<Renderer>()->GetShape();
    ASSERT_TRUE(shape.mesh);
    EXPECT_EQ(shape.mesh->vertices.size(), 16u);
    EXPECT_EQ(shape.texture, damage.GetFont()->GetTexture());
    EXPECT_EQ(shape.place.Point({}), (Vector3{5, 6, 7}));
    EXPECT_EQ(node.Get<Renderer>()->SharedMaterial()->ShaderName(), "UI/DistanceField");
    damage.SetEnabled(false);
    Host::Step(0.02);
    EXPECT_FALSE(node.Get<Renderer>()->GetShape().mesh);
}

/// What a texture shows of a glyph.
std::vector<uint8_t> PixelsOf(const Glyph& glyph, const Texture& texture)
{
    const auto pixel = [](float share, int size) {
        return static_cast<size_t>(std::lround(share * static_cast<float>(size)));
    };
    std::vector<uint8_t> pixels;
    for (size_t y = pixel(glyph.uv.y, texture.Height()); y < pixel(glyph.uv.YMax(), texture.Height()); ++y)
        for (size_t x = pixel(glyph.uv.x, texture.Width()); x < pixel(glyph.uv.XMax(), texture.Width()); ++x)
            pixels.push_back(texture.Pixels()[y * static_cast<size_t>(texture.Width()) + x]);
    return pixels;
}

TEST_F(TextTest, AMissingGlyphIsABox)
{
    constexpr char32_t kMissing = 0xE123;
    for (const Font::Kind kind : {Font::Kind::Plain, Font::Kind::DistanceField}) {
        const auto some = MakeFont(kind);
        const Glyph glyph = some->Draw(kMissing, 32);
        const std::vector<uint8_t> pixels = PixelsOf(glyph, *some->GetTexture());
        const size_t width = pixels.size() / static_cast<size_t>(std::lround(glyph.uv.height * 512));
        EXPECT_GT(some->Advance(kMissing), 0);
        EXPECT_GT(*std::max_element(pixels.begin(), pixels.end()), 128);
        EXPECT_LT(pixels[pixels.size() / 2 + width / 2], 128); // it is empty inside
    }
}

TEST_F(TextTest, GlyphsSurviveAFullTexture)
{
    text.SetText("a");
    Host::Step(0.02);
    const std::shared_ptr<Texture> first = font->GetTexture();
    const std::vector<uint8_t> letterBefore = PixelsOf(font->Draw('a', kSize), *first);
    std::set<std::shared_ptr<Texture>> textures{first};
    for (char32_t character = 0x4E00; character < 0x4E00 + 900; ++character) {
        font->Draw(character, 100);
        textures.insert(font->GetTexture());
    }
    EXPECT_EQ(textures.size(), 5u); // it grew three times and began anew
    EXPECT_EQ(PixelsOf(font->Draw('a', kSize), *font->GetTexture()), letterBefore);

    EXPECT_EQ(text.DrawnTexture(), first); // what is on the screen stays as it was
    text.VerticesChanged();
    Host::Step(0.02);
    EXPECT_EQ(text.DrawnTexture(), font->GetTexture());
}

TEST_F(TextTest, TheContentNamesItsFonts)
{
    for (const char* path : {"Fonts/MicrosoftYaHeiGB", "Fonts/DistanceField"}) {
        const auto shipped = Assets::Load<Font>(path);
        ASSERT_TRUE(shipped) << path;
        const bool hasDistances = shipped->GetKind() == Font::Kind::DistanceField;
        EXPECT_EQ(hasDistances, shipped->name == "DistanceField");
        for (const char32_t character : U"aß中→")
            EXPECT_TRUE(character == 0 || shipped->Has(character)) << static_cast<uint32_t>(character);
    }
}

TEST_F(TextTest, AFamilyThatIsNotInstalledIsNamed)
{
    TestAssets store;
    store.files["Some.font"] = "families = \"No Such Family\" \"DejaVu Sans\"";
    EXPECT_TRUE(Assets::Load<Font>("Some"));
    EXPECT_NE(EngineLog::Entries().back().text.find("No Such Family"), std::string::npos);
}

TEST_F(TextTest, PairsAreKernedAndGlyphsStandOnPixels)
{
    const auto kerned =
        std::make_shared<Font>(std::vector{FontFace::FindInstalled("DejaVu Sans")}, Font::Kind::Plain);
    text.SetFont(kerned);
    text.SetText("A<color=red>V</color>");
    EXPECT_LT(text.PreferredSize().x, (kerned->Advance('A') + kerned->Advance('V')) * kSize - 0.5f);
    Host::Step(0);
    for (const UiVertex& vertex : std::span(text.DrawnMesh().vertices).subspan(12 * 4, 4)) {
        EXPECT_NEAR(vertex.position.x, std::round(vertex.position.x), 0.01f);
        EXPECT_NEAR(vertex.position.y, std::round(vertex.position.y), 0.01f);
    }
}

TEST_F(TextTest, WhatIsTypedIsShownAsItIsInTheDefaultFont)
{
    TestAssets store;
    store.files["Fonts/Default.font"] = "families = \"DejaVu Sans Mono\"";
    Node& field = Load(
        R"(node F { InputField { textGraphic = T, text = "<size=99>a" } node T { Text { size = 20 } } })");
    EXPECT_NEAR(field.GetInChildren<Text>()->PreferredSize().x, 10 * letter, 0.01f);
}

} // namespace
} // namespace zolt::host
