#pragma once

#include "base/Geometry.h"
#include "host/Component.h"
#include "host/EngineLog.h"

#include <string>

namespace zolt {

/// The first of the client to run: what everything else needs to report, and the worker thread.
class MainPreInit : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string szDumpServerUrl;                     // where failures are reported to
    static inline bool bEnableProductionLog = false; // the log file is written
    static inline Vector2 screenSize;                // in pixels, at the start

    void OnCreate() override;

private:
    void OnLogMessage(const host::LogEntry& entry);
};

} // namespace zolt
