#pragma once

#include "base/HandlerList.h"
#include "host/scene/Component.h"
#include "host/tween/Tween.h"

#include <vector>

namespace zolt::host {

/// A tween that a template declares for a property of its node.
class TweenAnimation : public Component
{
public:
    static void Describe(ComponentType& type);

    MotionProperty property = MotionProperty::Position;
    std::vector<float> end;    // as many numbers as the property has
    std::vector<Vector3> path; // replaces `end` by points to pass, for the property Position or WorldPosition
    TweenPath::Kind pathKind = TweenPath::Kind::Straight;
    bool isRelative = false; // end and path are relative to the present value
    float duration = 1;      // seconds
    Ease ease = Ease::Default;
    float delay = 0;
    int loops = 1;
    TweenPlan::Loop loop = TweenPlan::Loop::Restart;
    bool isScaleTime = true;
    bool playsWhenEnabled = true;

    /// Starts from the property's present value, with the present values of the fields.
    void Play();
    /// Goes back to the start value and waits there. So does a component that is disabled.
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
