#include "host/motion/Pose.h"

namespace zolt::host {

size_t Pose::ChannelOf(Living* target, MotionProperty property)
{
    if (!target) return kNoChannel;
    for (size_t i = 0; i < m_channels.size(); ++i)
        if (m_channels[i].target.Get() == target && m_channels[i].property == property) return i;
    m_channels.push_back({target, property});
    return m_channels.size() - 1;
}

void Pose::Mix(size_t index, const MotionValue& value, float weight)
{
    if (index == kNoChannel) return;
    Channel& channel = m_channels[index];
    const bool isFirst = channel.weight == 0;
    channel.weight += weight;
    channel.mixed =
        isFirst ? value : Between(channel.property, channel.mixed, value, weight / channel.weight);
    channel.isNamed = true;
}

void Pose::Apply(float totalWeight)
{
    for (Channel& channel : m_channels) {
        Living* target = channel.target.Get();
        if (target && (channel.isNamed || !channel.isAtRest)) {
            if (channel.isAtRest) channel.rest = ReadFrom(*target, channel.property);
            const float share = totalWeight > 0 ? channel.weight / totalWeight : 1;
            WriteTo(*target, channel.property,
                    channel.isNamed ? Between(channel.property, channel.rest, channel.mixed, share)
                                    : channel.rest);
        }
        channel.isAtRest = !channel.isNamed;
        channel.isNamed = false;
        channel.weight = 0;
    }
}

} // namespace zolt::host
