#include "host/sound/SampleStream.h"

#include "host/sound/Studio.h"

namespace zolt::host {

SampleStream::SampleStream(int samplesPerSecond, int channelCount)
    : rate(samplesPerSecond), channels(channelCount)
{
    if (rate <= 0 || channels < 1 || channels > 2)
        throw InvalidArgument("a stream has a rate, and one or two channels");
    auto& streams = Studio::Instance().streams;
    std::erase_if(streams, [](const Ref<SampleStream>& stream) { return !stream; });
    streams.emplace_back(this);
}

void SampleStream::Write(std::span<const int16_t> samples)
{
    if (Studio::Instance().isHeard) m_unsent.insert(m_unsent.end(), samples.begin(), samples.end());
}

void SampleStream::Miss()
{
    const auto frameSize = static_cast<size_t>(channels);
    const size_t ahead = static_cast<size_t>(kLead * rate) * frameSize;
    if (m_unsent.size() <= ahead) return;
    const size_t missed = (m_unsent.size() - ahead) / frameSize * frameSize;
    m_unsent.erase(m_unsent.begin(), m_unsent.begin() + static_cast<std::ptrdiff_t>(missed));
}

} // namespace zolt::host
