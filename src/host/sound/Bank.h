#pragma once

#include "base/containers/OrderedMap.h"
#include "base/math/Geometry.h"
#include "host/sound/EventId.h"
#include "host/sound/Recipe.h"

#include <atomic>
#include <memory>
#include <string>
#include <vector>

namespace zolt::host {

/// How an event is played.
struct EventSettings
{
    std::string bus = "bus:/";
    bool loop = false; // plays until it is stopped
    bool is3D = false;
    float volume = 1;
    float fadeOut = 0.1f;    // seconds
    Vector2 range = {8, 25}; // metres from the listener: full volume up to the first, silence from the second
};

/// A sound that can be played. It doesn't change after its bank is read, except that MakeSamples fills in the
/// samples.
class SoundEvent : public EventSettings
{
public:
    SoundEvent(const EventSettings& settings, Recipe recipe);
    SoundEvent(const EventSettings& settings, Waveform wave);

    const double seconds;

    /// Runs on the loading thread.
    void MakeSamples();
    /// Null until MakeSamples has run. A sound from a file has them at once.
    const Waveform* Samples() const { return m_hasSamples ? &m_wave : nullptr; }

private:
    Recipe m_recipe;
    Waveform m_wave;
    std::atomic<bool> m_hasSamples = false;
};

/// The content of a bank's file. content/README.md describes the format.
struct BankContent
{
    OrderedMap<EventId, std::shared_ptr<SoundEvent>> events;
    OrderedMap<std::string, EventId>
        ids; // by path; also of events in other banks, whose names this bank lists
    std::vector<std::string> buses;

    /// Throws an Error with the file and the line.
    static BankContent Read(const std::string& path);
};

} // namespace zolt::host
