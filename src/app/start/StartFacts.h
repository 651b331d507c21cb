#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

namespace zolt {

/// Facts that the start-up components have found on the device. Scripts read them on the classes of these
/// components.
struct StartFacts : Singleton<StartFacts>
{
    bool bEnableProductionLog = false; // the log file is written
    bool s_bDebugLoginUI = false;      // scripts show the developers' login
    Vector2 screenSize;                // in pixels
};

} // namespace zolt
