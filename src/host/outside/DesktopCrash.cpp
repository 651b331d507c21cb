#include "host/outside/DesktopCrash.h"

#include "base/text/Format.h"
#include "host/outside/Outside.h"
#include "host/store/Files.h"
#include "host/system/EngineLog.h"

#include <cstdlib>

namespace zolt::host {

namespace {

constexpr int kMaxWritten = 100;

std::string DescribeCurrentException()
{
    try {
        if (const std::exception_ptr error = std::current_exception()) std::rethrow_exception(error);
    } catch (const std::exception& error) {
        return Describe(error);
    } catch (...) {
    }
    return "the reason is unknown";
}

} // namespace

DesktopCrash::~DesktopCrash()
{
    if (m_handlerBefore) std::set_terminate(m_handlerBefore);
}

void DesktopCrash::EnableExceptionHandler()
{
    if (!m_handlerBefore) m_handlerBefore = std::set_terminate(&ReportAndAbort);
}

void DesktopCrash::ReportAndAbort()
{
    const CrashReport report{0, "terminated", DescribeCurrentException(),
                             StackTrace(StackTraceMode::OwnCode)};
    std::fprintf(stderr, "%s: %s\n", report.name.c_str(), report.message.c_str());
    if (const Outside* outside = Outside::GetSingle()) outside->crash->Report(report);
    std::abort();
}

void DesktopCrash::Report(const CrashReport& report)
{
    told.Add(report);
    if (m_count == kMaxWritten) return;
    try {
        if (m_count++ == 0) m_file = Files::CreateText(Files::persistent + "/CrashReports.txt");
    } catch (const Error& error) {
        EngineLog::Write(LogType::Warning, error.what()); // as an exception it would be reported in turn
    }
    m_file << Format("category {0}, version {1}, channel {2}, user {3}\n{4}\n{5}\n{6}\n", report.category,
                     appVersion, channel, userId, report.name, report.message, report.stackTrace)
           << std::endl;
}

} // namespace zolt::host
