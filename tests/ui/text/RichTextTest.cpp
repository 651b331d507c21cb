#include "ui/text/RichText.h"

#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "host/ui/Shadow.h"
#include "tests/host/UiScreen.h"
#include "ui/text/TextEffects.h"
#include "ui/text/TextHelpers.h"
#include "ui/text/ZQText.h"

#include <ctime>
#include <random>

namespace zolt {
namespace {

RichText Emoji(std::string_view text)
{
    RichText parsed;
    ParseEmojiTags(text, {24, {1, 0, 0, 1}, [](std::string_view name) { return name == "smile"; }}, parsed);
    return parsed;
}

RichText Inline(std::string_view text)
{
    const auto size = [](int asset, std::string_view group) {
        return asset == 1 && group == "smile" ? std::optional(Vector2{24, 1.5f}) : std::nullopt;
    };
    RichText parsed;
    ParseInlineTags(text, {size, [](int, std::string_view) { return "#00da2e"; }}, parsed);
    return parsed;
}

TEST(RichTextTest, TagsBecomeMarkup)
{
    EXPECT_EQ(Emoji("a[smile]b").output, "a<quad size=24 width=1.00 />b");
    EXPECT_EQ(Emoji("[[smile|32|48]").output, "[<quad size=32 width=1.50 />");
    EXPECT_EQ(Emoji("[0x01#go=here]").output, "<color=FF0000FF>here</color>");
    EXPECT_EQ(Emoji("[0x01##00ff00#go=here]").output, "<color=#00ff00>here</color>");
    EXPECT_EQ(Emoji("[0x01##00FF00#go=here]").spans.at(0).target, "#00FF00#go");
    EXPECT_EQ(Emoji("[0x02=a][0x03=b][0x02=c]").quads.at(2).index, 1);
    EXPECT_EQ(Emoji("😀汉[smile#go]").spans.at(0).first, 3u);
    EXPECT_EQ(Emoji("汉<material=u#0000ff>ab</material>").spans.at(0).end, 22u);
    EXPECT_EQ(Inline("a[x|y#z]b[1#smile]").output, "a[x|y#z]b<quad size=24 width=1.5 />");
    EXPECT_EQ(Inline("[1#smile]").quads.at(0).size, (Vector2{36, 24}));
    EXPECT_EQ(Inline("[Link|2|5-7#Gem]").output, "<color=#00da2e>[Gem]</color>");
}

TEST(RichTextTest, WhatCannotBeShownStaysText)
{
    for (const char* text :
         {"[frown]", "[0x02]", "[smile|0]", "[smile|99999999999]", "[smile|5|0]", "[smile|1|2|3]", "[smile=]",
          "[smile", "[2#smile]", "[Link|0#a]", "<material=u>a\nb</material>"}) {
        for (const RichText& parsed : {Emoji(text), Inline(text)}) {
            EXPECT_EQ(parsed.output, text);
            EXPECT_TRUE(parsed.quads.empty() && parsed.spans.empty()) << text;
        }
    }
}

class ZQTextTest : public host::UiScreen
{
protected:
    ZQTextTest() { host::Files::data = "content"; }

    template<class Kind>
    Kind& Make(std::string_view text, Vector2 size)
    {
        host::RectTransform& rect = host::RectTransform::Create("text", &canvas);
        rect.SetSizeDelta(size);
        Kind& made = rect.Owner().Add<Kind>();
        made.SetFontSize(20);
        made.SetText(text);
        made.Rebuild();
        return made;
    }

    host::TestAssets assets;
};

TEST_F(ZQTextTest, ALinkOverTwoLinesIsUnderlinedAndClickedOnBoth)
{
    ZQText& text = Make<ZQText>("[0x01#go=一二三四五六七]", {100, 100});
    std::string clicked;
    text.hrefClick.Add([&](std::string_view url) { clicked += url; });
    const std::vector<Rect> boxes = text.Parsed().spans.at(0).boxes;
    ASSERT_EQ(boxes.size(), 2u);
    EXPECT_EQ(text.DrawnMesh().vertices.size(), 4 * (text.GetLayout().Units().size() - 1 + 2));
    for (const Vector2 point : {boxes[0].Center(), boxes[1].Center(), Vector2{40, -40}})
        Tap(Vector2{500, 250} + point);
    EXPECT_EQ(clicked, "gogo");

    const auto thickness = [&] {
        const std::span last = std::span(text.DrawnMesh().vertices).last(4);
        return last[1].position.y - last[0].position.y;
    };
    const float usual = thickness();
    text.Owner().SetLocalScale({}); // as on a page that grows
    text.VerticesChanged();
    text.Rebuild();
    EXPECT_EQ(thickness(), usual);
}

TEST_F(ZQTextTest, RandomTextsAreSurvivedAndHarmlessOnesHaveOnlyPlainEmojis)
{
    constexpr std::string_view kPieces[] = {
        "[",    "]",        "smile",     "[smile]",       "[smile|90]",  "|",  "9",
        "#",    "##00ff00", "=",         "[0x01#",        "[0x02=",      "<",  ">",
        "\n",   " ",        "<size=40>", "<material=u>",  "</material>", "汉", "😀",
        "\xE6", "[Link|1|", "[1#smile]", "<quad size=9 ", "</color>"};
    std::mt19937 random(1);
    ZQText& shown = Make<ZQText>("", {100, 60});
    for (int round = 0; round < 1500; ++round) {
        std::string text;
        for (auto count = random() % 16; count > 0; --count)
            text += kPieces[random() % std::size(kPieces)];
        Inline(text);
        shown.SetCutsOff(round % 2);
        shown.SetText(text);
        shown.Rebuild();

        shown.SetText(MakeHarmless(text));
        ASSERT_TRUE(shown.Parsed().spans.empty() && Inline(shown.GetText()).spans.empty()) << text;
        for (const host::TextUnit& unit : shown.GetLayout().Units())
            ASSERT_LE(unit.size, 20) << text;
    }
    shown.SetText(MakeHarmless("<size=99>[smile]"));
    EXPECT_EQ(shown.Parsed().quads.size(), 1u);
    EXPECT_EQ(MakeHarmless("gg\n\nAsh: I give up"), "gg  Ash: I give up") << "one player's line stays one";
}

TEST_F(ZQTextTest, AnEmojiIsDrawnFromItsCellInItsOwnColours)
{
    ZQText& text = Make<ZQText>("[GOLD]", {100, 60}); // its one frame is the atlas's cell 14
    text.SetColor({1, 0, 0, 0.5f});
    text.Rebuild();
    const host::UiVertex& lowerLeft = text.DrawnMesh().vertices.at(3);
    EXPECT_EQ(lowerLeft.uv, (Vector2{140, 10}));
    EXPECT_EQ(lowerLeft.color, (Color{1, 1, 1, 0.5f}));
}

TEST_F(ZQTextTest, ATemplateInATextMakesRoomForThatOfTheNextText)
{
    assets.files["Cup.node"] = "node Cup {}";
    assets.files["Flag.node"] = "node Flag {}";
    ZQText& text = Make<ZQText>("", {100, 60});
    for (const char* name : {"Cup", "Flag"}) {
        text.SetText(Format("[0x03={0}]", name));
        text.StartCoroutine(text.ShowImages());
        host::Host::Step(0.02);
        host::Host::Step(0.02);
        const host::Node& room = *text.Owner().Find("custom_0");
        EXPECT_TRUE(room.ChildCount() == 1 && room.Child(0).Name().starts_with(name)) << name;
    }
}

TEST_F(ZQTextTest, TheTimeGrowsWithTheLengthOnly)
{
    ZQText& shown = Make<ZQText>("", {400, 60});
    const auto secondsFor = [&](std::string_view piece, int count) {
        std::string text;
        for (int i = 0; i < count; ++i)
            text += piece;
        shown.SetText(text + "=]\n</material>");
        shown.Rebuild(); // takes the memory
        const std::clock_t start = std::clock();
        shown.VerticesChanged();
        shown.Rebuild();
        Inline(shown.GetText());
        MakeHarmless(shown.GetText());
        return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    };
    for (const char* piece : {"[", "<", "[a#", "<material=u>", "[smile]"})
        EXPECT_LT(secondsFor(piece, 8000), 64 * secondsFor(piece, 500) + 0.01) << piece; // squared is 256
}

TEST_F(ZQTextTest, LinesBecomeColumnsFromTheRight)
{
    TextPro& text = Make<TextPro>("一二\n三", {100, 200});
    text.SetVertical(true);
    text.Rebuild();
    const std::pair<size_t, Vector2> cells[] = {{0, {40, 90}}, {1, {40, 70}}, {3, {20, 90}}};
    for (const auto& [unit, cell] : cells) {
        const auto& vertices = text.DrawnMesh().vertices;
        const Vector3 middle = (vertices.at(4 * unit).position + vertices.at(4 * unit + 2).position) / 2;
        EXPECT_NEAR(middle.x, cell.x, 0.01);
        EXPECT_NEAR(middle.y, cell.y, 0.01);
    }
}

TEST_F(ZQTextTest, AShadowGoesWithItsCharacter)
{
    host::Text& text = Make<host::Text>("一二", {100, 200});
    text.Owner().Add<host::Shadow>(); // before what moves the characters, as in a style
    text.Owner().Add<ZoltTextVertical>();
    text.Rebuild();
    const auto& vertices = text.DrawnMesh().vertices;
    ASSERT_EQ(vertices.size(), 16u);
    EXPECT_LT(Distance(vertices[8].position, vertices[0].position + Vector3{1, -1, 0}), 0.01);
}

TEST_F(ZQTextTest, TheTypewriterEndsAlsoOnATextWithoutALastLineFeed)
{
    host::Text& text = Make<host::Text>("", {100, 100});
    auto& typewriter = text.Owner().Add<TypewriterEffect>();
    std::string seen;
    host::Host::Step(1);
    host::Host::Step(1); // it waits for its text
    typewriter.SetTypewriterEffect("a\nb", [&] { seen += "end "; });
    for (int i = 0; i < 3; ++i) {
        host::Host::Step(1);
        seen += text.GetText() + " ";
    }
    EXPECT_EQ(seen, "a\n end a\nb a\nb ");

    typewriter.SetTypewriterEffect("c\nd\ne", {});
    typewriter.StartEffect();
    host::Host::Step(1);
    EXPECT_EQ(text.GetText(), "c\n");
}

TEST_F(ZQTextTest, ATypewriterThatIsSkippedAtOnceStaysAtItsEnd)
{
    host::Text& text = Make<host::Text>("", {100, 100});
    auto& typewriter = text.Owner().Add<TypewriterEffect>();
    int ends = 0;
    typewriter.SetTypewriterEffect("a\nb", [&] { ++ends; });
    typewriter.Finish();
    host::Host::Step(1);
    EXPECT_EQ(text.GetText(), "a\nb");
    host::Host::Step(1);
    EXPECT_EQ(ends, 1);
}

} // namespace
} // namespace zolt
