#include "base/Log.h"

#include "base/RepeatedError.h"

#include <atomic>

namespace zolt {

namespace {

std::atomic<ILogger*> s_logger = nullptr;

} // namespace

void Log::SetLogger(ILogger* logger) { s_logger = logger; }

ILogger* Log::Logger() { return s_logger; }

void Log::Exception(std::string_view where, const std::exception& error)
{
    if (dynamic_cast<const RepeatedError*>(&error)) return;
    if (ILogger* logger = Logger()) logger->Exception(where, error);
}

} // namespace zolt
