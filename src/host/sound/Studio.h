#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "host/sound/Bank.h"
#include "host/sound/SampleStream.h"
#include "host/sound/StopMode.h"
#include "host/system/JobThread.h"

#include <array>
#include <map>
#include <optional>

namespace zolt::host {

/// A bank of sound events that is loading or loaded.
class Bank
{
public:
    enum class State
    {
        Loading,
        Loaded,
        Failed
    };
    State GetState() const { return m_state; }
    /// The reason why loading has failed.
    const std::string& Failure() const { return m_failure; }

private:
    friend class Studio;

    void Read(const std::string& path);

    // The loading thread writes the other members before it sets the state.
    std::atomic<State> m_state = State::Loading;
    BankContent m_content;
    std::string m_failure;
};

/// A group of sounds that share volume, mute and pause. The path of its parent ends before the last "/" of
/// its own.
struct Bus
{
    float volume = 1;
    bool isMuted = false;
    bool isPaused = false;
    const Bus* parent = nullptr;

    // These include the parent buses.
    float Gain() const { return (isMuted ? 0 : volume) * (parent ? parent->Gain() : 1); }
    bool IsHeld() const { return isPaused || (parent && parent->IsHeld()); }
    bool IsWithin(const Bus& other) const { return this == &other || (parent && parent->IsWithin(other)); }
};

/// One playback of an event.
struct EventInstance
{
    enum class State
    {
        Stopped,
        Playing,
        Fading,
        Finished // played to its end
    };

    uint64_t number = 0; // unique for each playback
    State state = State::Stopped;
    EventId id = {};
    std::shared_ptr<SoundEvent> event;
    const Bus* bus = nullptr;
    Vector3 position;
    float volume = 1;
    float fade = 1;
    double time = 0; // seconds played

    bool IsLive() const { return state == State::Playing || state == State::Fading; }
    /// The volume, without the distance to the listener.
    float Gain() const { return event->volume * volume * fade * bus->Gain(); }
};

/// The state of all sound, as plain data: banks, buses, playing events and listeners. The Speakers play it.
/// Main thread only; banks and samples are loaded on a thread of their own.
class Studio : public Singleton<Studio>
{
public:
    static constexpr size_t kMaxInstances = 96;
    static constexpr size_t kMaxListeners = 8;

    Studio();

    /// Returns at once. The events of the bank can be played when it is loaded.
    std::shared_ptr<Bank> LoadBank(const std::string& path);
    /// Returns when the bank is loaded. Throws when that fails.
    std::shared_ptr<Bank> LoadBankNow(const std::string& path);
    /// Events of the bank that are playing fade out.
    void UnloadBank(const std::shared_ptr<Bank>& bank);
    /// Makes all samples of a loaded bank in advance; otherwise those of an event are made when it first
    /// plays.
    void LoadSampleData(const Bank& bank);
    /// Waits until all requested banks and samples are ready.
    void Flush() { m_loader.Flush(); }
    /// Stops all sounds, and removes all banks, buses and listeners.
    void Reset();

    // These return nothing or null when no loaded bank has the name or id.
    std::optional<EventId> FindId(std::string_view path) const;
    std::shared_ptr<SoundEvent> FindEvent(EventId id) const;
    Bus* FindBus(std::string_view path);

    /// Null when the event is unknown or too many sounds play. When the sound is over, the instance is used
    /// for another one: to recognise this, keep the instance's number beside the pointer.
    EventInstance* Start(EventId id);
    void Stop(EventId id, STOP_MODE mode);
    void Stop(const Bus& bus, STOP_MODE mode);
    const std::array<EventInstance, kMaxInstances>& Instances() const { return m_instances; }

    /// The positions of the listeners. Only the first one counts; it turns with the main camera.
    std::vector<Vector3> listeners;
    std::vector<Ref<SampleStream>> streams;
    /// True while there are Speakers. Otherwise no samples are made.
    bool isHeard = false;

    /// Called once a frame, with real seconds.
    void Update(float seconds);

private:
    Bus& MakeBus(std::string_view path);
    EventInstance* FindFreeInstance();
    void RequestSamples(const std::shared_ptr<SoundEvent>& event);

    std::vector<std::shared_ptr<Bank>> m_banks;
    std::map<std::string, Bus, std::less<>> m_buses;
    std::array<EventInstance, kMaxInstances> m_instances;
    uint64_t m_startedCount = 0;
    JobThread m_loader{"sound"};
};

} // namespace zolt::host
