#pragma once

#include "base/Singleton.h"

#include <functional>

namespace zolt {

/// The data of the match that the profiler records with a frame.
struct ProfiledMatch
{
    int iGameTime = 0; // whole seconds of the match
    int gameFrameCount = -1;
    bool bIsTwoLink = false;
    int iCurrSockType = 0;
};

/// Seconds of a clock that also runs during a frame.
double SteadySeconds();

/// The functions of the floors above that the base library calls.
struct BaseServices : Singleton<BaseServices>
{
    std::function<ProfiledMatch()> profiledMatch = [] { return ProfiledMatch(); };
    std::function<double()> steadySeconds = SteadySeconds;
};

} // namespace zolt
