#pragma once

#include "base/Format.h"
#include "host/EngineLog.h"

namespace zolt {

template<class... Args>
void LogLine(std::string_view format, const Args&... args)
{
    host::EngineLog::Write(host::LogType::Log, "[Log] " + Format(format, args...));
}

} // namespace zolt
