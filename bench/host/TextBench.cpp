#include "host/Host.h"
#include "host/text/Text.h"
#include "host/ui/Canvas.h"
#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt::host {
namespace {

class Texts : public benchmark::Fixture
{
public:
    void SetUp(benchmark::State&) override
    {
        font = std::make_shared<Font>(std::vector{FontFace::FindInstalled("WenQuanYi Micro Hei")},
                                      Font::Kind::Plain);
        canvas = &Node::Create("canvas").Add<Canvas>().Owner();
    }
    void TearDown(benchmark::State&) override { Host::End(); }

    Text& Add()
    {
        Text& text = RectTransform::Create("text", canvas).Owner().Add<Text>();
        text.SetFont(font);
        return text;
    }

    std::shared_ptr<Font> font;
    Node* canvas = nullptr;
};

BENCHMARK_F(Texts, TwoHundredShortOnes)(benchmark::State& state)
{
    constexpr std::string_view kShort[] = {"等级 12", "03 : 47"};
    std::vector<Text*> texts;
    for (int i = 0; i < 200; ++i)
        texts.push_back(&Add());
    const auto show = [&](size_t frame) {
        for (Text* text : texts) {
            text->SetText(kShort[frame % 2]);
            text->Rebuild();
        }
    };
    show(0);
    show(1);
    const size_t before = AllocationCount();
    for (size_t frame = 0; auto _ : state)
        show(frame++);
    if (AllocationCount() != before) state.SkipWithError("numbers in texts must not allocate");
}

BENCHMARK_F(Texts, TenThousandCharacters)(benchmark::State& state)
{
    std::string content;
    for (int i = 0; i < 500; ++i)
        content += "若目标已被减速，则额外造成 slow 效果";
    Text& text = Add();
    text.GetRect().SetSizeDelta({600, 100});
    text.SetText(content);
    for (auto _ : state) {
        text.VerticesChanged();
        text.Rebuild();
    }
    state.SetItemsProcessed(state.iterations() * static_cast<int64_t>(text.GetLayout().VisibleCount()));
}

} // namespace
} // namespace zolt::host
