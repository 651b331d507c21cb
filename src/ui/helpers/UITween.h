#pragma once

#include "host/tween/Tween.h"

namespace zolt {

/// Plays tweens of the UI. They run in real time, so that the panels of a paused replay can move.
struct UITween
{
    static host::Tween Play(host::TweenStep step, host::TweenPlan plan = {})
    {
        plan.isScaleTime = false;
        return host::Tween::Play(std::move(step), std::move(plan));
    }
    static host::Tween PlayInTurn(std::vector<host::TweenStep> steps, host::TweenPlan plan = {})
    {
        plan.isScaleTime = false;
        return host::Tween::PlayInTurn(std::move(steps), std::move(plan));
    }
};

} // namespace zolt
