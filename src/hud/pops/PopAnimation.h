#pragma once

#include "base/flow/GameTimer.h"
#include "base/math/Geometry.h"
#include "host/scene/Component.h"

namespace zolt {

/// Base of what pops up for a moment and is used again. Hidden, it stays active and is parked far away.
class PopAnimation : public host::Component
{
public:
    /// It doesn't play, or no longer.
    bool Complete = false;
    /// The least time that it is shown for.
    GameTimer mPasaTime;

    virtual void OnAwake() {}
    virtual void Play() {}
    /// Shown, it stands where it stood when it was made.
    virtual void Show(bool bEnable);
    virtual void Stop() {}
    virtual void OnRelease() {}

    void OnCreate() override;

private:
    Vector3 m_place;
};

} // namespace zolt
