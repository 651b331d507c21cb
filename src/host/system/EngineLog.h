#pragma once

#include "base/HandlerList.h"
#include "host/system/StackTrace.h"

#include <cstdint>
#include <cstdio>
#include <exception>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// The kinds of log entries.
enum class LogType : uint8_t
{
    Error,
    Assert,
    Warning,
    Log,
    Exception
};

struct LogEntry
{
    LogType type = LogType::Log;
    std::string text;
    std::string stackTrace;
    LifeId context; // the object that the entry is about, where the caller named one
};

/// The engine's log: everything that the client has to say ends up here. May be called from any
/// thread.
class EngineLog
{
public:
    static void Write(LogType type, std::string_view text, const Living* context = nullptr);
    /// `where` names the work that failed; it may be empty.
    static void Exception(std::string_view where, const std::exception& error,
                          const Living* context = nullptr);

    /// The least severe kind that still passes: Error, Assert, Warning, Log. Exceptions always do.
    /// At first everything passes.
    static void SetFilter(LogType type);
    static LogType Filter();
    static void SetStackTrace(LogType type, StackTraceMode mode);

    /// Told of every entry behind the filter, on the main thread: inside the call there, and at the
    /// next Update for other threads. What a handler logs is told when it has returned; only its
    /// exceptions aren't told at all, for it would fail again.
    static inline HandlerList<const LogEntry&> onMessage;
    /// Once a frame, by the host.
    static void Update();

    /// Prints every entry behind the filter as it comes; nullptr, as at first, prints nothing.
    static void SetOutput(std::FILE* output);

    /// The latest entries behind the filter, oldest first.
    static std::vector<LogEntry> Entries();
    static void Clear();

    /// As at first: no entries, everything passes, and the base library reports here.
    static void Reset();
    /// Takes in the reports of the base library.
    static void InstallAsLogger();
};

} // namespace zolt::host
