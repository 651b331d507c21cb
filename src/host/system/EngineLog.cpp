#include "host/system/EngineLog.h"

#include "base/Error.h"

#include <array>
#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

namespace zolt::host {

namespace {

constexpr size_t kKeptEntries = 1000;

struct State
{
    const std::thread::id mainThread = std::this_thread::get_id();
    std::atomic<LogType> filter = LogType::Log;
    std::array<std::atomic<StackTraceMode>, 5> stackTraces{}; // None until SetStackTrace is called
    bool isTelling = false;                                   // main thread only

    std::mutex mutex; // guards the members below
    std::deque<LogEntry> entries;
    std::deque<LogEntry> untold;
    std::FILE* output = nullptr;
};

State s_state;

class BaseLogger : public ILogger
{
public:
    void Error(std::string_view message) override { EngineLog::Write(LogType::Error, message); }
    void Exception(std::string_view where, const std::exception& error) override
    {
        EngineLog::Exception(where, error);
    }
};

bool Passes(LogType type)
{
    const LogType filter = s_state.filter;
    return type == LogType::Exception || (filter != LogType::Exception && type <= filter);
}

bool IsMainThread() { return std::this_thread::get_id() == s_state.mainThread; }

bool TakeUntold(LogEntry& entry)
{
    const std::lock_guard lock(s_state.mutex);
    if (s_state.untold.empty()) return false;
    entry = std::move(s_state.untold.front());
    s_state.untold.pop_front();
    return true;
}

void Print(std::FILE* output, const LogEntry& entry)
{
    std::fprintf(output, "%s\n%s", entry.text.c_str(), entry.stackTrace.c_str());
    std::fflush(output);
}

} // namespace

void EngineLog::Write(LogType type, std::string_view text, const Living* context)
{
    if (!Passes(type)) return;
    LogEntry entry{type, std::string(text), StackTrace(s_state.stackTraces[static_cast<size_t>(type)]),
                   context ? context->Life() : LifeId()};
    const bool isHandlerFailure = type == LogType::Exception && IsMainThread() && s_state.isTelling;
    {
        const std::lock_guard lock(s_state.mutex);
        if (s_state.output) Print(s_state.output, entry);
        s_state.entries.push_back(entry);
        if (s_state.entries.size() > kKeptEntries) s_state.entries.pop_front();
        if (!isHandlerFailure) s_state.untold.push_back(std::move(entry));
    }
    if (IsMainThread()) Update();
}

void EngineLog::Exception(std::string_view where, const std::exception& error, const Living* context)
{
    const std::string text = Describe(error);
    Write(LogType::Exception, where.empty() ? text : Format("{0}: {1}", where, text), context);
}

void EngineLog::SetFilter(LogType type) { s_state.filter = type; }

LogType EngineLog::Filter() { return s_state.filter; }

void EngineLog::SetStackTrace(LogType type, StackTraceMode mode)
{
    s_state.stackTraces[static_cast<size_t>(type)] = mode;
}

void EngineLog::Update()
{
    if (s_state.isTelling) return;
    s_state.isTelling = true;
    for (LogEntry entry; TakeUntold(entry);)
        onMessage(entry);
    s_state.isTelling = false;
}

void EngineLog::SetOutput(std::FILE* output)
{
    const std::lock_guard lock(s_state.mutex);
    s_state.output = output;
}

std::vector<LogEntry> EngineLog::Entries()
{
    const std::lock_guard lock(s_state.mutex);
    return {s_state.entries.begin(), s_state.entries.end()};
}

void EngineLog::Clear()
{
    const std::lock_guard lock(s_state.mutex);
    s_state.entries.clear();
}

void EngineLog::Reset()
{
    Clear();
    SetFilter(LogType::Log);
    for (auto& mode : s_state.stackTraces)
        mode = StackTraceMode::None;
    InstallAsLogger();
}

void EngineLog::InstallAsLogger()
{
    static BaseLogger logger;
    Log::SetLogger(&logger);
}

} // namespace zolt::host
