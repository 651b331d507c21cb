// What bars, numbers and the minimap add to a frame, and the fog's texture against a copy of its bytes.

#include "host/draw/Camera.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "host/ui/Canvas.h"
#include "host/window/CanvasBatches.h"
#include "hud/bars/WorldHUDPanel.h"
#include "hud/minimap/FogTexels.h"
#include "hud/minimap/MinimapController.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/pops/PopMessageManager.h"
#include "match/camera/FeGamera.h"
#include "match/motion/Ground.h"
#include "tests/match/ShownScene.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/ProcessorTime.h"

#include <benchmark/benchmark.h>
#include <cstring>

namespace zolt {

namespace {

constexpr int kHeroes = 20, kUnits = 220;

/// Units that are all on the screen and all show their bars. The camera sways, so that every bar moves.
class Crowd : public ShownScene
{
public:
    explicit Crowd(bool hasFrame) : m_hasFrame(hasFrame)
    {
        auto& camera = host::Node::Create("Camera").Add<host::Camera>();
        camera.isMain = true;
        camera.fieldOfView = 38;
        if (hasFrame) AddFrame();
        for (int id = 1; id <= kUnits; ++id) {
            const Vector2 offset = Heading(static_cast<float>(id)) * static_cast<float>(100 + id * 37 % 700);
            Send(Newcomer(id, id <= kHeroes ? "U102" : "US02", 1 + id % 2, offset));
            Units().GetUnitByID(id)->SetFirstShowHpBar(true);
        }
        for (int frame = 0; frame < 120; ++frame) {
            UpdateViews();
            Frame();
        }
    }

    ~Crowd() override
    {
        if (m_hasFrame) m_minimap.Finialize();
    }

    /// A frame of the host, with a hit on every tenth unit. So many numbers begin that over 60 fly.
    void Frame()
    {
        ++m_frame;
        FeGamera::Instance().SetFoucsPos(kMiddle.x + static_cast<float>(m_frame % 20 * 5), kMiddle.y);
        for (int id = 1 + m_frame % 10; id <= kUnits; id += 10)
            Units().GetUnitByID(id)->SetCurHp(static_cast<float>(100 + m_frame % 100));
        if (m_hasFrame) {
            for (int pop = 0; pop < (m_frame % 3 == 0 ? 3 : 2); ++pop)
                PopMessageManager::Instance().ShowMessage("Ordinary",
                                                          {78.0f + static_cast<float>(m_frame % 5), 0, 80},
                                                          m_frame % 7 ? "-25" : "-31");
            if (m_frame % 2 == 0) MinimapController::Instance().Update();
        }
        host::Host::Step(kFrame / 1000.0);
        m_batches.Clear();
        for (const host::Canvas* canvas : host::Canvas::InDrawOrder())
            m_batches.Add(*canvas);
    }

    size_t Draws() const { return m_batches.Batches().size(); }

private:
    void AddFrame()
    {
        host::Node& screen = host::Node::Create("Screen");
        screen.Add<host::Canvas>();
        m_minimap.Init(host::Assets::Load<host::Template>("UI/UIRace/UIMinimap")->Root().Clone(&screen));
        m_minimap.OnMapData();
        MinimapController::Instance().Init();
        MinimapController::Instance().OnGameStart(&m_minimap.Icons);
        WorldHUDPanel::Instance().OnInit();
        PopMessageManager::RegisterPools();
    }

    bool m_hasFrame;
    int m_frame = 0;
    UIMinimap m_minimap;
    host::CanvasBatches m_batches;
};

/// With the argument 0 the same crowd without them: the difference is what they cost.
void BarsNumbersAndMinimap(benchmark::State& state)
{
    host::Host::Start();
    Crowd crowd(state.range(0) != 0);
    const size_t before = AllocationCount();
    for (auto _ : state) {
        const double start = ProcessorSeconds();
        crowd.Frame();
        state.SetIterationTime(ProcessorSeconds() - start);
    }
    const auto allocations = static_cast<double>(AllocationCount() - before);
    state.counters["allocations"] = {allocations, benchmark::Counter::kAvgIterations};
    state.counters["numbers"] = static_cast<double>(
        std::ranges::count_if(host::Scenes::FindAll<HUDPopTween>(), &HUDPopTween::IsPlaying));
    state.counters["draws"] = static_cast<double>(crowd.Draws());
    if (!Crowd::Errors().empty()) state.SkipWithError(Crowd::Errors().c_str());
}
BENCHMARK(BarsNumbersAndMinimap)
    ->Arg(0)
    ->Arg(1)
    ->Iterations(600)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

constexpr FogGrid kGrid{256, 256, 100, 100};
constexpr size_t kCells = 256 * 256;

void BuildFog(benchmark::State& state)
{
    std::vector<uint8_t> vision(kCells), texels(kCells * kFogBytesPerTexel);
    for (size_t cell = 0; cell < kCells; ++cell)
        vision[cell] = cell / 13 % 3 == 0;
    for (auto _ : state) {
        BuildFogTexels(kGrid, vision, texels);
        benchmark::DoNotOptimize(texels.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(BuildFog);

void CopyFog(benchmark::State& state)
{
    std::vector<uint8_t> source(kCells * kFogBytesPerTexel, kFogged), texels(source.size());
    for (auto _ : state) {
        std::memcpy(texels.data(), source.data(), source.size());
        benchmark::DoNotOptimize(texels.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(CopyFog);

} // namespace

} // namespace zolt
