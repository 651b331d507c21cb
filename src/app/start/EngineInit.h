#pragma once

#include "base/flow/Routine.h"
#include "core/events/EventManager.h"
#include "host/scene/Component.h"

#include <string>

namespace zolt {

/// Starts the engine layer when the first scene is loaded: the services that survive every scene load, the
/// configurations and the settings.
class EngineInit : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string DumpSeverRul; // the address for uploaded dumps
    std::string UserName;

    void OnCreate() override;

    /// Sends the dump file that an exception report names. It can listen to the event Exception, but the
    /// client doesn't register it.
    void OnException(const EventData& report);
    /// Uploads a file to DumpSeverRul. Errors are only logged.
    Routine UpLoadDump(std::string file);
};

} // namespace zolt
