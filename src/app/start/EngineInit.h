#pragma once

#include "base/flow/Routine.h"
#include "core/events/EventManager.h"
#include "host/scene/Component.h"

#include <string>

namespace zolt {

/// Starts the engine layer with the first scene: its services that survive every scene load, its
/// configurations and its settings.
class EngineInit : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string DumpSeverRul; // where dumps are uploaded to
    std::string UserName;

    void OnCreate() override;

    /// Sends the dump that an exception report names. To listen with to the event Exception.
    void OnException(const EventData& report);
    /// Sends a file to the makers. A failure is only logged.
    Routine UpLoadDump(std::string file);
};

} // namespace zolt
