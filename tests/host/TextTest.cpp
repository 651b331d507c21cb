#include "host/text/Text.h"

#include "host/Input.h"
#include "host/text/Markup.h"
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
    EXPECT_EQ(LineStarts("abcd   ef", four), (Starts{0, 7})); // spaces stand beyond the edge
    EXPECT_EQ(LineStarts("ab\xC2\xA0"
                         "cd",
                         four),
              (Starts{0, 4})); // a space that doesn't break
    EXPECT_EQ(LineStarts("a bcdefghi", four), (Starts{0, 2, 6}));
    EXPECT_EQ(LineStarts("ab\n\ncd\n", four), (Starts{0, 3, 4, 7}));
    EXPECT_EQ(LineStarts("<color=#ff0000>ab</color> cd", four), (Starts{0, 26}));
    EXPECT_EQ(LineStarts("中中中中", 2.5f * chinese), (Starts{0, 2}));
    EXPECT_EQ(LineStarts("中中，中", 2.5f * chinese), (Starts{0, 1, 3})); // no line begins with a comma
    EXPECT_EQ(LineStarts("abc", 0), (Starts{0, 1, 2}));
    text.SetWraps(false);
    EXPECT_EQ(LineStarts("ab cd", four), (Starts{0}));
}

} // namespace
} // namespace zolt::host
