#pragma once

#include "host/outside/CrashService.h"
#include "host/outside/Journal.h"

#include <exception>
#include <fstream>

namespace zolt::host {

/// Writes the first hundred reports of a run into CrashReports.txt of the persistent folder.
class DesktopCrash : public CrashService
{
public:
    ~DesktopCrash() override;

    void EnableExceptionHandler() override;
    void Report(const CrashReport& report) override;

    Journal<CrashReport> told;

private:
    [[noreturn]] static void ReportAndAbort();

    std::terminate_handler m_handlerBefore = nullptr; // the previous handler; null until ours is installed
    std::ofstream m_file;
    int m_count = 0;
};

} // namespace zolt::host
