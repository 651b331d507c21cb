#include "host/Host.h"
#include "host/system/Device.h"
#include "host/ui/Canvas.h"
#include "host/ui/EventSystem.h"
#include "host/ui/Image.h"
#include "host/window/CanvasBatches.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt::host {
namespace {

struct Clicks : Component, PointerDownHandler, PointerUpHandler, PointerClickHandler
{
    void OnPointerDown(PointerEvent&) override {}
    void OnPointerUp(PointerEvent&) override {}
    void OnPointerClick(PointerEvent&) override {}
};

/// 60 windows of 50 nodes each, all open: 3,000 images.
class Windows : public benchmark::Fixture
{
public:
    void SetUp(benchmark::State&) override
    {
        Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
        for (int i = 0; i < 60; ++i) {
            Canvas& window = AddImage("window", canvas, {}).Owner().Add<Canvas>();
            window.overridesSorting = true;
            window.sortingOrder = 10 * i;
            window.Owner().Add<Raycaster>();
            for (int row = 0; row < 7; ++row) {
                Node& button =
                    AddImage("button", window.Owner(), {0, 50.0f * static_cast<float>(row)}).Owner();
                button.Add<Clicks>();
                for (int icon = 0; icon < 6; ++icon)
                    images.push_back(&AddImage("icon", button, {30.0f * static_cast<float>(icon), 0}));
            }
        }
        Host::Step(0.03);
        Host::Step(0.03);
    }

    void TearDown(benchmark::State&) override
    {
        images.clear();
        Host::End();
    }

    static Image& AddImage(const char* name, Node& parent, Vector2 place)
    {
        RectTransform& rect = RectTransform::Create(name, &parent);
        rect.SetAnchoredPosition(place);
        rect.SetSizeDelta({25, 25});
        return rect.Owner().Add<Image>();
    }

    std::vector<Image*> images;
};

BENCHMARK_F(Windows, FrameWithFiftyChanges)(benchmark::State& state)
{
    float value = 0;
    const size_t before = AllocationCount();
    for (auto _ : state) {
        value += 0.001f;
        for (size_t i = 0; i < 50; ++i) {
            Image& image = *images[i * 50];
            if (i % 2 == 0)
                image.SetColor({1, 1, 1, value});
            else
                image.GetRect().SetAnchoredPosition({value, 0});
        }
        Host::Step(0.03);
    }
    if (AllocationCount() != before) state.SkipWithError("a frame must not allocate");
}

BENCHMARK_F(Windows, Tap)(benchmark::State& state)
{
    const Vector2 point = images.front()->GetRect().ScreenBounds().Center(); // in the lowest window
    for (auto _ : state) {
        Input::PressPointer(0, point);
        EventSystem::Update();
        Input::ReleasePointer(0, point);
        EventSystem::Update();
        Input::EndFrame();
    }
}

/// What the painter does for them before the graphics processor has its turn.
BENCHMARK_F(Windows, BatchesToDraw)(benchmark::State& state)
{
    CanvasBatches batches;
    const auto fill = [&] {
        batches.Clear();
        for (const Canvas* canvas : Canvas::InDrawOrder())
            batches.Add(*canvas);
    };
    fill();
    const size_t before = AllocationCount();
    for (auto _ : state)
        fill();
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
    state.counters["batches"] = static_cast<double>(batches.Batches().size());
}

BENCHMARK_F(Windows, FrameWithoutChanges)(benchmark::State& state)
{
    for (auto _ : state)
        Host::Step(0.03);
}

} // namespace
} // namespace zolt::host
