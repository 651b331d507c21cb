#pragma once

#include <cstdint>

namespace zolt::host {

/// The id of a sound event, whichever bank contains it. 0 is none.
enum class EventId : uint64_t
{
};

} // namespace zolt::host
