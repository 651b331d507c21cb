#pragma once

#include "base/text/Format.h"

#include <exception>
#include <string_view>

namespace zolt {

/// Where the base library's reports go. Called from any thread.
class ILogger
{
public:
    virtual ~ILogger() = default;
    virtual void Error(std::string_view message) = 0;
    virtual void Exception(std::string_view where, const std::exception& error) = 0;
};

/// The reports of everything that stands below the engine's log. Until the application
/// installs a logger, reports are dropped.
class Log
{
public:
    /// The logger must outlive its use; nullptr takes it out again.
    static void SetLogger(ILogger* logger);
    static ILogger* Logger();

    template<class... Args>
    static void Error(std::string_view format, const Args&... args)
    {
        if (ILogger* logger = Logger()) logger->Error(Format(format, args...));
    }

    static void Exception(std::string_view where, const std::exception& error);
};

/// Runs a piece of work; what it throws is logged and goes no further. Says whether it went well.
template<class Work>
bool guarded(const char* where, Work&& work)
{
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        Log::Exception(where, error);
        return false;
    }
}

} // namespace zolt
