#pragma once

#include "base/Singleton.h"

#include <functional>

namespace zolt {

/// What the profiler notes of the match beside a frame.
struct ProfiledMatch
{
    int iGameTime = 0; // whole seconds of the match
    int gameFrameCount = -1;
    bool bIsTwoLink = false;
    int iCurrSockType = 0;
};

/// Seconds of a clock that goes on within a frame.
double SteadySeconds();

/// What the base library asks of the floors above it.
struct BaseServices : Singleton<BaseServices>
{
    std::function<ProfiledMatch()> profiledMatch = [] { return ProfiledMatch(); };
    std::function<double()> steadySeconds = SteadySeconds;
};

} // namespace zolt
