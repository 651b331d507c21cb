#pragma once

#include <cstdint>

namespace zolt::host {

/// Names a sound event, whichever bank holds it. 0 is none.
enum class EventId : uint64_t
{
};

} // namespace zolt::host
