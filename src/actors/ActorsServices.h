#pragma once

#include "base/Singleton.h"

#include <functional>
#include <optional>

namespace zolt {

/// The functions of the floors above that the actors call.
struct ActorsServices : Singleton<ActorsServices>
{
    /// Whether the own camp sees the unit that an actor shows; nothing if the actor doesn't show a unit.
    std::function<std::optional<bool>(int actor)> isUnitInSight = [](int) { return std::nullopt; };
};

} // namespace zolt
