#pragma once

#include "base/text/Format.h"

#include <exception>
#include <string>
#include <string_view>

namespace zolt {

/// Receives what Log reports. Called from any thread.
class ILogger
{
public:
    virtual ~ILogger() = default;
    virtual void Error(std::string_view message) = 0;
    virtual void Exception(std::string_view where, const std::exception& error) = 0;
};

/// Reports errors, mostly for the floors below `core`, and exceptions for all floors. They are dropped until
/// SetLogger is called.
class Log
{
public:
    /// The logger must exist until another one is set; nullptr removes it.
    static void SetLogger(ILogger* logger);
    static ILogger* Logger();

    template<class... Args>
    static void Error(std::string_view format, const Args&... args)
    {
        if (ILogger* logger = Logger()) logger->Error(Format(format, args...));
    }

    static void Exception(std::string_view where, const std::exception& error);
};

/// One of many messages, for the log.
struct MessageOfKind
{
    const char* name;
    int kind;

    operator std::string() const { return Format("{0} {1}", name, kind); }
};

/// Runs a function, and logs an exception that it throws, after a text or a MessageOfKind that says where.
/// Returns whether the function has ended without one.
template<class Where, class Work>
bool guarded(Where where, Work&& work)
{
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        Log::Exception(std::string(where), error);
        return false;
    }
}

} // namespace zolt
