// What a frame of a match costs the painter. With GALLIUM_NOOP=1 in the environment Mesa draws nothing, and
// the processor time is the painter's own, with that of the driver's front.
#include "actors/ActorsComponents.h"
#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "host/window/Painter.h"
#include "host/window/Window.h"
#include "match/components/UnitComponents.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

#include <cmath>

namespace zolt::host {
namespace {

/// How many there are of each; a third of them is in view.
struct Crowd
{
    int units;
    int effects;
    int graphics;
};

constexpr Vector3 kFocus{64, 0, 64}; // on the middle lane

/// Evenly over the view, or far from it.
Vector2 ShareOfView(int number)
{
    const auto spread = [number](float step) { return std::fmod(static_cast<float>(number) * step, 1.0f); };
    return {spread(0.7549f) + (number % 3 == 0 ? 0.0f : 3.0f), spread(0.5698f)};
}

void AddToScene(std::initializer_list<const char*> templates, int count)
{
    for (int i = 0; i < count; ++i) {
        const auto model =
            Assets::Load<Template>(templates.begin()[static_cast<size_t>(i / 3) % templates.size()]);
        const Vector2 share = ShareOfView(i);
        model->Root().Clone(kFocus + Vector3{share.x * 20 - 10, 0, share.y * 14 - 6}, {});
    }
}

/// Bars as units have them: a frame, a plain fill, an icon and a number.
void AddBars(int graphics)
{
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    const auto add = [](Node& parent, Vector2 place, Vector2 size) -> Node& {
        RectTransform& rect = RectTransform::Create("graphic", &parent);
        rect.SetAnchoredPosition(place);
        rect.SetSizeDelta(size);
        return rect.Owner();
    };
    const std::shared_ptr<Sprite> sprite = Sprite::Find("UITex/Atlas/Common/star");
    for (int i = 0; i < graphics / 4; ++i) {
        Node& bar = add(canvas, (ShareOfView(i) - Vector2{0.5f, 0.5f}) * Vector2{1200, 680}, {100, 20});
        bar.Add<Image>().SetSprite(sprite);
        add(bar, {}, {96, 16}).Add<Image>().SetColor({0, 1, 0, 1});
        add(bar, {-60, 0}, {24, 24}).Add<Image>().SetSprite(sprite);
        add(bar, {}, {96, 24}).Add<Text>().SetText("1234");
    }
}

void PaintMatch(benchmark::State& state, Crowd crowd)
{
    Host::Start();
    RegisterActorsComponents(); // the trees, and the looks of the figures
    RegisterUnitComponents();
    const Window window({.isHidden = true});
    Painter painter;
    Scenes::Load("Scene/M003");
    Node& camera = Camera::Main()->Owner();
    camera.SetPosition(kFocus - camera.Forward() * 22);
    AddToScene({"Hero/U101", "Soldier/US01", "Soldier/US12", "Hero/U103", "Soldier/US11"}, crowd.units);
    AddToScene({"Effect/Recovering", "Effect/Wrath", "Effect/Hastened"}, crowd.effects);
    AddBars(crowd.graphics);
    for (int i = 0; i < 150; ++i) { // until the particles are as many as they get
        Host::Step(0.03);
        painter.Paint(1280, 720);
    }

    size_t allocations = 0;
    for (auto _ : state) {
        state.PauseTiming();
        Host::Step(0.03);
        state.ResumeTiming();
        const size_t before = AllocationCount();
        painter.Paint(1280, 720);
        allocations += AllocationCount() - before;
        glFinish();
    }
    state.counters["draws"] = painter.DrawCount();
    state.counters["allocations"] = static_cast<double>(allocations);
    Host::End();
}

BENCHMARK_CAPTURE(PaintMatch, Crowded, {200, 300, 2000})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(100)
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(PaintMatch, Ordinary, {60, 30, 400})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(100)
    ->MeasureProcessCPUTime();

} // namespace
} // namespace zolt::host
