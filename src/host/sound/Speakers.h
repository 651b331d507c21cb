#pragma once

#include "base/Life.h"

#include <cstdint>
#include <memory>
#include <span>

namespace zolt::host {

/// While they live, what the Studio holds is heard. There is one pair at a time. When their device goes, they
/// take the next one that there is.
class Speakers : public Living
{
public:
    enum class Output
    {
        Device, // without one they say so, and wait in silence
        Memory
    };
    static constexpr int kMemoryRate = 44100;

    explicit Speakers(Output output = Output::Device);
    ~Speakers();
    Speakers(const Speakers&) = delete;

    /// Brings what is heard up to date. The host's frame calls it.
    void Update();
    /// For Output::Memory: mixes what is heard next, left and right in turns.
    void Render(std::span<int16_t> samples);

private:
    void Open();

    class Mixer;
    const Output m_output;
    std::unique_ptr<Mixer> m_mixer; // null without a device
    double m_nextTry = 0;
    bool m_isMissed = false;
};

} // namespace zolt::host
