#pragma once

#include "base/Singleton.h"
#include "host/outside/CrashService.h"
#include "host/outside/JavaBridge.h"
#include "host/outside/VoiceService.h"

namespace zolt::host {

/// The services that others bring to a phone. At first each is its desktop form; a port to a phone puts its
/// own in before the client starts.
struct Outside : Singleton<Outside>
{
    Outside();

    std::unique_ptr<JavaBridge> java;
    std::unique_ptr<VoiceService> voice;
    std::unique_ptr<CrashService> crash;
};

} // namespace zolt::host
