#pragma once

#include "base/math/Geometry.h"
#include "host/scene/Component.h"
#include "host/system/EngineLog.h"

#include <string>

namespace zolt {

/// The first of the client to run: what everything else needs to report, and the worker thread.
class MainPreInit : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string szDumpServerUrl; // where failures are reported to
    void OnCreate() override;

private:
    void OnLogMessage(const host::LogEntry& entry);
};

} // namespace zolt
