#pragma once

#include <cstdint>
#include <string>

namespace zolt::host {

enum class StackTraceMode : uint8_t
{
    None,
    OwnCode, // without the frames of system libraries
    Full
};

/// The functions on the call stack of this thread, one a line, the innermost first.
std::string StackTrace(StackTraceMode mode);

} // namespace zolt::host
