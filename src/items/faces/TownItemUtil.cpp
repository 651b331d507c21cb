#include "items/faces/TownItemUtil.h"

#include <cmath>

namespace zolt {

OrderedMap<int32_t, float> TownItemUtil::GetProperty(uint32_t item, uint32_t level, uint32_t tally) const
{
    OrderedMap<int32_t, float> properties;
    for (const auto& [kind, value] : PropertiesOf(item, level, tally))
        properties[static_cast<int32_t>(kind)] = value;
    return properties;
}

std::vector<Vector2> TownItemUtil::GetPropertyList(uint32_t item, uint32_t level, uint32_t tally) const
{
    std::vector<Vector2> properties;
    for (const auto& [kind, value] : PropertiesOf(item, level, tally))
        properties.push_back(
            {static_cast<float>(kind), static_cast<float>(std::nearbyint(value * 1000.0) / 1000)});
    return properties;
}

} // namespace zolt
