#pragma once

#include <string>

namespace zolt::host {

struct CrashReport
{
    int category = 0;
    std::string name;
    std::string message;
    std::string stackTrace;
};

/// Sends reports of failures to the developers. Main thread only.
class CrashService
{
public:
    virtual ~CrashService() = default;

    /// From now on, uncaught exceptions are reported too.
    virtual void EnableExceptionHandler() = 0;
    virtual void Report(const CrashReport& report) = 0;

    // Every report carries these.
    std::string appVersion;
    std::string channel;
    std::string userId;
};

} // namespace zolt::host
