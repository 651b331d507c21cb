#include "host/tween/Tween.h"

#include "base/Log.h"
#include "host/tween/PlayingTween.h"

#include <deque>
#include <vector>

namespace zolt::host {

namespace {

struct Tweens
{
    std::deque<PlayingTween> places;
    std::vector<uint32_t> free;
    std::vector<uint32_t> used; // the oldest first
};

// Never destroyed, since objects that are destroyed at the end of the process may still have tweens.
Tweens& All()
{
    static Tweens& tweens = *new Tweens;
    return tweens;
}

uint32_t TakePlace()
{
    Tweens& all = All();
    if (all.free.empty()) {
        all.free.push_back(static_cast<uint32_t>(all.places.size()));
        all.places.emplace_back();
    }
    const uint32_t slot = all.free.back();
    all.free.pop_back();
    all.used.push_back(slot);
    return slot;
}

void FreeEnded()
{
    Tweens& all = All();
    const auto isEnded = [&](uint32_t slot) { return !all.places[slot].IsUsed(); };
    for (const uint32_t slot : all.used) {
        if (!isEnded(slot)) continue;
        all.places[slot].Clear();
        all.free.push_back(slot);
    }
    std::erase_if(all.used, isEnded);
}

/// Plays a tween from its start, and stops others that change the same property.
void Begin(PlayingTween& tween)
{
    for (const uint32_t slot : All().used) {
        PlayingTween& other = All().places[slot];
        if (&other != &tween && other.IsUsed() && other.ChangesSameAs(tween)) other.Stop();
    }
    tween.Begin();
}

void Step(PlayingTween& tween)
{
    if (!tween.IsUsed()) return;
    if (tween.HasLostTarget()) return tween.End();
    if (tween.IsMoving() && !guarded("tween", [&] { tween.Advance(); })) tween.Stop();
}

} // namespace

std::span<const std::string_view> NamesOf(TweenPlan::Loop)
{
    static constexpr std::string_view kNames[] = {"Restart", "ThereAndBack"};
    return kNames;
}

Tween Tween::Play(TweenStep step, TweenPlan plan) { return Play(std::span(&step, 1), std::move(plan)); }

Tween Tween::PlayInTurn(std::vector<TweenStep> steps, TweenPlan plan)
{
    return Play(std::span<const TweenStep>(steps), std::move(plan));
}

Tween Tween::Play(std::span<const TweenStep> steps, TweenPlan plan)
{
    if (steps.empty()) throw InvalidArgument("a tween needs a step");
    const uint32_t slot = TakePlace();
    PlayingTween& tween = All().places[slot];
    const bool isWaiting = plan.isWaiting;
    tween.Fill(steps, std::move(plan));
    if (!isWaiting) Begin(tween);
    return Tween(slot, tween.Life());
}

PlayingTween* Tween::Find() const
{
    if (m_life == 0) return nullptr;
    PlayingTween& tween = All().places[m_slot];
    return tween.Life() == m_life && !tween.HasLostTarget() ? &tween : nullptr;
}

bool Tween::IsPlaying() const
{
    const PlayingTween* tween = Find();
    return tween && tween->IsMoving();
}

void Tween::SetPaused(bool paused)
{
    if (PlayingTween* tween = Find()) tween->SetPaused(paused);
}

void Tween::Kill()
{
    if (PlayingTween* tween = Find()) tween->End();
}

void Tween::Complete()
{
    if (PlayingTween* tween = Find()) tween->Finish();
}

void Tween::Rewind()
{
    if (PlayingTween* tween = Find()) tween->Rewind();
}

void Tween::Restart()
{
    if (PlayingTween* tween = Find()) Begin(*tween);
}

void Tween::Restart(const MotionValue& end)
{
    if (PlayingTween* tween = Find()) {
        tween->SetEnd(end);
        Begin(*tween);
    }
}

void Tween::SetDelay(float seconds)
{
    if (PlayingTween* tween = Find()) tween->SetDelay(seconds);
}

void Tween::SetStart(const MotionValue& start)
{
    if (PlayingTween* tween = Find()) tween->SetStart(start);
}

void Tween::SetDuration(float seconds)
{
    if (PlayingTween* tween = Find()) tween->SetDuration(seconds);
}

void Tween::SetOnComplete(Handler<> onComplete)
{
    if (PlayingTween* tween = Find()) tween->SetOnComplete(std::move(onComplete));
}

void Tween::UpdateAll()
{
    const size_t count = All().used.size(); // new tweens wait for the next frame
    for (size_t i = 0; i < count; ++i)
        Step(All().places[All().used[i]]);
    FreeEnded();
}

void Tween::EndAll()
{
    for (const uint32_t slot : All().used)
        All().places[slot].End();
    FreeEnded();
}

} // namespace zolt::host
