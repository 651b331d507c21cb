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

/// A bank on its way in, or loaded.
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
    /// Why it failed.
    const std::string& Failure() const { return m_failure; }

private:
    friend class Studio;

    void Read(const std::string& path);

    // The loading thread writes the others before it sets the state.
    std::atomic<State> m_state = State::Loading;
    BankContent m_content;
    std::string m_failure;
};

/// Sounds that are switched together. A bus passes them on to the one before the last "/" of its path.
struct Bus
{
    float volume = 1;
    bool isMuted = false;
    bool isPaused = false;
    const Bus* parent = nullptr;

    // These count the buses above too.
    float Gain() const { return (isMuted ? 0 : volume) * (parent ? parent->Gain() : 1); }
    bool IsHeld() const { return isPaused || (parent && parent->IsHeld()); }
    bool IsWithin(const Bus& other) const { return this == &other || (parent && parent->IsWithin(other)); }
};

/// One playing of an event.
struct EventInstance
{
    enum class State
    {
        Stopped,
        Playing,
        Fading,
        Finished // it has played to its end
    };

    uint64_t number = 0; // never given twice
    State state = State::Stopped;
    EventId id = {};
    std::shared_ptr<SoundEvent> event;
    const Bus* bus = nullptr;
    Vector3 position;
    float volume = 1;
    float fade = 1;
    double time = 0; // seconds played

    bool IsLive() const { return state == State::Playing || state == State::Fading; }
    /// How loud it is where it stands.
    float Gain() const { return event->volume * volume * fade * bus->Gain(); }
};

/// All that there is to hear, as plain data: banks, buses, what plays, and who listens. The Speakers play it.
/// Main thread only; banks and samples are made on a thread behind it.
class Studio : public Singleton<Studio>
{
public:
    static constexpr size_t kMaxInstances = 96;
    static constexpr size_t kMaxListeners = 8;

    Studio();

    /// Returns at once; its events can be played when it is loaded.
    std::shared_ptr<Bank> LoadBank(const std::string& path);
    /// Throws when it fails.
    std::shared_ptr<Bank> LoadBankNow(const std::string& path);
    /// What plays of it fades out.
    void UnloadBank(const std::shared_ptr<Bank>& bank);
    /// Makes the samples of a loaded bank ahead; else an event's are made when it first plays.
    void LoadSampleData(const Bank& bank);
    /// Waits for all banks and samples that are on their way.
    void Flush() { m_loader.Flush(); }
    /// Stops everything and forgets banks, buses and listeners.
    void Reset();

    // Empty or null where no loaded bank has it.
    std::optional<EventId> FindId(std::string_view path) const;
    std::shared_ptr<SoundEvent> FindEvent(EventId id) const;
    Bus* FindBus(std::string_view path);

    /// Null when the event is unknown or too many sounds play. The place is used again when the sound is
    /// over: whoever keeps the pointer keeps the number too.
    EventInstance* Start(EventId id);
    void Stop(EventId id, STOP_MODE mode);
    void Stop(const Bus& bus, STOP_MODE mode);
    const std::array<EventInstance, kMaxInstances>& Instances() const { return m_instances; }

    /// Where they stand. The first is heard; it looks along z.
    std::vector<Vector3> listeners;
    std::vector<Ref<SampleStream>> streams;
    /// While there are no Speakers, no samples are made.
    bool isHeard = false;

    /// Once a frame, with real seconds.
    void Update(float seconds);

private:
    Bus& MakeBus(std::string_view path);
    EventInstance* FreeInstance();
    void RequestSamples(const std::shared_ptr<SoundEvent>& event);

    std::vector<std::shared_ptr<Bank>> m_banks;
    std::map<std::string, Bus, std::less<>> m_buses;
    std::array<EventInstance, kMaxInstances> m_instances;
    uint64_t m_startedCount = 0;
    JobThread m_loader{"sound"};
};

} // namespace zolt::host
