#pragma once

#include "base/Error.h"
#include "base/containers/OrderedMap.h"
#include "base/math/Geometry.h"
#include "host/sound/EventId.h"
#include "host/sound/StopMode.h"

#include <string>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}

struct EventNotFound : Error
{
    using Error::Error;
};
struct BusNotFound : Error
{
    using Error::Error;
};
struct BankLoadError : Error
{
    using Error::Error;
};

/// Between the audio manager and the host's Studio: counts who needs a bank, holds plays back until their
/// bank is there, and lets sounds follow nodes. It starts with its first use. Events and buses that no loaded
/// bank has throw.
class RuntimeManager
{
public:
    /// Loads the master banks; throws when they can't be loaded.
    static void Init();
    static void DeInit();

    /// The bank is there some frames later. Loads that are asked for meanwhile count as one.
    static void LoadBank(const std::string& bankName, bool loadSamples);
    /// Does nothing to a bank that is still loading.
    static void UnloadBank(std::string_view bankName);
    static void WaitForAllLoads();
    /// With the count of their references.
    static OrderedMap<std::string, int> GetLoadedBanks();

    static host::EventId PathToGUID(std::string_view path);
    /// Milliseconds. The default for an event that is endless or unknown.
    static int GetEventLength(host::EventId guid, int iDefault);

    // False when `playOneshot` isn't what the event is, or too many sounds play.
    static bool Play(host::EventId guid, Vector3 position, bool playOneshot, float volumeRatio,
                     std::string_view bankName);
    static bool Play(host::EventId guid, host::Node& go, bool playOneshot, float volumeRatio,
                     std::string_view bankName);
    static bool Stop(host::EventId guid, STOP_MODE mode, std::string_view kBankName);

    static void StopBus(std::string_view path, STOP_MODE mode);
    static void SetPaused(std::string_view path, bool paused);
    static void SetVolume(std::string_view path, float volume);
    static void SetMute(std::string_view path, bool mute);

    /// Its index; -1 when there are too many.
    static int AddCustomListener();
    static void SetListenerLocation(int listenerIndex, Vector3 position);
};

} // namespace zolt
