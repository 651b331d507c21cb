// One pass of the skill panel in a real match, with all four masks of every button running.
#include "hud/skills/UISkillPanel.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kCooldown = 3000; // milliseconds; short, so that the tenths of the last second are written too
constexpr float kPass = 1000.0f / 15;

/// Gives their number.
int KeepMasksRunning(const UISkillSubPanel& skills)
{
    int masks = 0;
    for (const Ref<UISkillButton>& button : skills.SkillButtonArray) {
        if (!button) continue;
        const UISkillButtonBaseView& view = button->View;
        for (UICDMask* mask : std::initializer_list<UICDMask*>{
                 &*view.CdMask, &*view.CdMaskPile, &*view.CdMaskMultiStep, &*view.CdMaskRecycle}) {
            mask->StartCD(kCooldown);
            ++masks;
        }
    }
    return masks;
}

void SkillPanelUpdate(benchmark::State& state)
{
    host::Host::Start();
    {
        RunningMatch match;
        if (!match.Begin({.match = "Practice", .hero = "U105"})) return state.SkipWithError("no match");
        match.RunFrames(20);
        UISkillPanel& panel = *RaceUI<UISkillPanel>();

        constexpr int kPasses = static_cast<int>(kCooldown / kPass) - 1;
        size_t allocations = 0;
        while (state.KeepRunningBatch(kPasses)) {
            state.PauseTiming();
            state.counters["masks"] = KeepMasksRunning(panel.SubPanel());
            state.ResumeTiming();
            const size_t before = AllocationCount();
            for (int pass = 0; pass < kPasses; ++pass)
                panel.Update(kPass);
            allocations += AllocationCount() - before;
        }
        state.counters["allocations"] = static_cast<double>(allocations);
        host::Host::End();
    }
}
BENCHMARK(SkillPanelUpdate)->Iterations(20000);

} // namespace
} // namespace zolt
