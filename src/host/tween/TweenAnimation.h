#pragma once

#include "base/HandlerList.h"
#include "host/scene/Component.h"
#include "host/tween/Tween.h"

#include <vector>

namespace zolt::host {

/// A tween of its node that a template declares.
class TweenAnimation : public Component
{
public:
    static void Describe(ComponentType& type);

    MotionProperty property = MotionProperty::Position;
    std::vector<float> end;    // as many numbers as the property has
    std::vector<Vector3> path; // goes through these instead, with the property Position or WorldPosition
    TweenPath::Kind pathKind = TweenPath::Kind::Straight;
    bool isRelative = false; // end and path count from where the node stands
    float duration = 1;      // seconds
    Ease ease = Ease::Default;
    float delay = 0;
    int loops = 1;
    TweenPlan::Loop loop = TweenPlan::Loop::Restart;
    bool isScaleTime = true;
    bool playsWhenEnabled = true;

    /// Begins anew from the present value, with the fields as they are now.
    void Play();
    /// Goes back to where it began, and waits there. Switched off it does the same.
    void Rewind() { m_tween.Rewind(); }
    bool IsPlaying() const { return m_tween.IsPlaying(); }

    HandlerList<> onComplete;

    void OnEnable() override;
    void OnDisable() override { Rewind(); }

private:
    void TellComplete() { onComplete(); }

    TweenSlot m_tween;
};

} // namespace zolt::host
