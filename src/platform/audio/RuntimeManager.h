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

/// The layer between the audio manager and the host's Studio: counts the references on banks, delays sounds
/// until their bank is loaded, and lets sounds follow nodes. It starts at its first use. It throws for events
/// and buses that aren't in a loaded bank.
class RuntimeManager
{
public:
    /// Loads the master banks; throws when they can't be loaded.
    static void Init();
    static void DeInit();

    /// Loads a bank, which is ready some frames later. Several calls during that time count as one.
    static void LoadBank(const std::string& bankName, bool loadSamples);
    /// Does nothing for a bank that is still loading.
    static void UnloadBank(std::string_view bankName);
    static void WaitForAllLoads();
    /// The loaded banks with the number of their references.
    static OrderedMap<std::string, int> GetLoadedBanks();

    static host::EventId PathToGUID(std::string_view path);
    /// The length in milliseconds, or the default for an event that is endless or unknown.
    static int GetEventLength(host::EventId guid, int fallback);

    // These return false when `playOneshot` doesn't match the event, or too many sounds play.
    static bool Play(host::EventId guid, Vector3 position, bool playOneshot, float volumeRatio,
                     std::string_view bankName);
    static bool Play(host::EventId guid, host::Node& go, bool playOneshot, float volumeRatio,
                     std::string_view bankName);
    static bool Stop(host::EventId guid, STOP_MODE mode, std::string_view bankName);
    /// Whether the event plays on the node, or anywhere if that is null, or waits for its bank. One that
    /// fades out doesn't count.
    static bool IsPlaying(host::EventId guid, const host::Node* go, std::string_view bankName);

    static void StopBus(std::string_view path, STOP_MODE mode);
    static void SetPaused(std::string_view path, bool paused);
    static void SetVolume(std::string_view path, float volume);
    static void SetMute(std::string_view path, bool mute);

    /// Returns the listener's index; -1 when there are too many.
    static int AddCustomListener();
    static void SetListenerLocation(int listenerIndex, Vector3 position);
};

} // namespace zolt
