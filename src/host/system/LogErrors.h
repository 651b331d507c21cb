#pragma once

#include "host/system/EngineLog.h"

namespace zolt::host {

/// Failed assertions and exceptions count as errors too.
inline bool IsError(const LogEntry& entry)
{
    return entry.type != LogType::Log && entry.type != LogType::Warning;
}

} // namespace zolt::host
