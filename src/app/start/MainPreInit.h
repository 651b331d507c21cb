#pragma once

#include "host/scene/Component.h"
#include "host/system/EngineLog.h"

#include <string>

namespace zolt {

/// The first component of the client that runs: starts the log, the configuration, the error reports and the
/// worker thread.
class MainPreInit : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string szDumpServerUrl; // the address for reports of failures
    void OnCreate() override;

private:
    void OnLogMessage(const host::LogEntry& entry);
};

} // namespace zolt
