#pragma once

#include "base/Singleton.h"
#include "host/outside/CrashService.h"
#include "host/outside/JavaBridge.h"
#include "host/outside/VoiceService.h"

namespace zolt::host {

/// The services that a phone's system and other companies provide. At first each is its replacement for the
/// desktop; a port to a phone sets its own services before the client starts.
struct Outside : Singleton<Outside>
{
    Outside();

    std::unique_ptr<JavaBridge> java;
    std::unique_ptr<VoiceService> voice;
    std::unique_ptr<CrashService> crash;
};

} // namespace zolt::host
