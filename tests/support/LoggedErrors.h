#pragma once

#include "host/system/LogErrors.h"

#include <string>

namespace zolt {

/// The errors and exceptions in the log, a line each.
inline std::string LoggedErrors()
{
    std::string lines;
    for (const host::LogEntry& entry : host::EngineLog::Entries())
        if (host::IsError(entry)) lines += entry.text + "\n";
    return lines;
}

} // namespace zolt
