#pragma once

#include "base/Log.h"

#include <mutex>
#include <string>
#include <vector>

namespace zolt {

/// Keeps the reports that are made while it lives.
class RecordingLogger : public ILogger
{
public:
    RecordingLogger() { Log::SetLogger(this); }
    ~RecordingLogger() override { Log::SetLogger(m_before); }

    void Error(std::string_view message) override { Add(std::string(message)); }
    void Exception(std::string_view where, const std::exception& error) override
    {
        Add(Format("{0}: {1}", where, error.what()));
    }

    std::vector<std::string> lines;

private:
    void Add(std::string line)
    {
        const std::lock_guard lock(m_mutex);
        lines.push_back(std::move(line));
    }

    ILogger* const m_before = Log::Logger();
    std::mutex m_mutex;
};

} // namespace zolt
