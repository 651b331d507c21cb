#pragma once

#include "base/Life.h"

#include <cstdint>
#include <memory>
#include <span>

namespace zolt::host {

/// Makes the sounds of the Studio audible while it exists. Only one object may exist at a time. When the
/// sound device disappears, the next one that is found is used.
class Speakers : public Living
{
public:
    enum class Output
    {
        Device, // when there is none, logs an error and stays silent until there is one
        Memory
    };
    static constexpr int kMemoryRate = 44100;

    explicit Speakers(Output output = Output::Device);
    ~Speakers();
    Speakers(const Speakers&) = delete;

    /// Applies the present state of the Studio to the device. Called once a frame by the host.
    void Update();
    /// For Output::Memory: writes the next samples of the mix, left and right alternating.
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
