#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

namespace zolt {

/// What the start-up behaviours found on the device. Scripts read it on their classes.
struct StartFacts : Singleton<StartFacts>
{
    bool bEnableProductionLog = false; // the log file is written
    bool s_bDebugLoginUI = false;      // scripts show the developers' login
    Vector2 screenSize;                // in pixels
};

} // namespace zolt
