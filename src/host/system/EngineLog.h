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
    LifeId context;        // the object that the entry is about, if the caller passed one
    bool isAnswer = false; // written by a handler of onMessage
};

/// The log of the whole client: the messages of all floors arrive here. May be called from any thread.
class EngineLog
{
public:
    static void Write(LogType type, std::string_view text, const Living* context = nullptr);
    /// `where` names the operation that failed; it may be empty.
    static void Exception(std::string_view where, const std::exception& error,
                          const Living* context = nullptr);

    /// Sets the least severe kind that is still logged, in the order Error, Assert, Warning, Log. Exceptions
    /// are always logged. At first everything is.
    static void SetFilter(LogType type);
    static LogType Filter();
    static void SetStackTrace(LogType type, StackTraceMode mode);

    /// Called on the main thread for every entry that passes the filter: at once for entries of that thread,
    /// at the next Update for those of others. What a handler writes waits for the next entry or Update. The
    /// handlers aren't called for its exceptions, nor for what it writes about another handler's entry.
    static inline HandlerList<const LogEntry&> onMessage;
    /// Calls the handlers for the entries that are waiting when it begins. Called once a frame by the host.
    static void Update();

    /// Prints every entry that passes the filter as it is written. nullptr, the initial value, prints
    /// nothing.
    static void SetOutput(std::FILE* output);

    /// The latest entries that have passed the filter, the oldest first.
    static std::vector<LogEntry> Entries();
    static void Clear();

    /// Restores the initial state: no entries, no filter, no stack traces, and the errors of the base library
    /// are logged here.
    static void Reset();
    /// Makes the base library write its errors into this log.
    static void InstallAsLogger();
};

} // namespace zolt::host
