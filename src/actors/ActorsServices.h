#pragma once

#include "base/Singleton.h"

#include <functional>
#include <optional>

namespace zolt {

/// What the actors ask of the floors above.
struct ActorsServices : Singleton<ActorsServices>
{
    /// Whether the own camp sees the unit that an actor shows; no answer for an actor that shows no unit.
    std::function<std::optional<bool>(int actor)> isUnitInSight = [](int) { return std::nullopt; };
};

} // namespace zolt
