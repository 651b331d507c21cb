#pragma once

#include "base/flow/Routine.h"

#include <cstdint>
#include <limits>
#include <vector>

namespace zolt {

/// Plays sounds one after the other, from the next frame on. The first in the queue is the one that plays.
class SoundQueue
{
public:
    struct Entry
    {
        uint32_t soundID;
        int priority;
        int time; // the match time when it was queued
    };

    /// A sound that has waited for so many milliseconds of match time is skipped.
    explicit SoundQueue(int longestWait = std::numeric_limits<int>::max()) : m_longestWait(longestWait) {}
    SoundQueue(const SoundQueue&) = delete;

    void Add(uint32_t sound, int priority = 0);
    const std::vector<Entry>& Entries() const { return m_entries; }
    /// Removes all sounds but the first, which is playing.
    void DropWaiting();
    void Clear();

private:
    Routine PlayAll();

    const int m_longestWait;
    std::vector<Entry> m_entries;
    RoutineHandle m_player;
};

} // namespace zolt
