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
    const LogEntry* told = nullptr; // what the handlers are called for; main thread only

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
    return type == LogType::Exception ||
           (type < LogType::Exception && filter != LogType::Exception && type <= filter);
}

bool IsMainThread() { return std::this_thread::get_id() == s_state.mainThread; }

/// Whether the handlers are called for an entry. Two that answer each other, or one that answers itself,
/// would never end, and one that has failed would fail again.
bool IsTold(const LogEntry& entry, const LogEntry* cause)
{
    return !cause || (!cause->isAnswer && entry.type != LogType::Exception);
}

size_t CountUntold()
{
    const std::lock_guard lock(s_state.mutex);
    return s_state.untold.size();
}

LogEntry TakeUntold()
{
    const std::lock_guard lock(s_state.mutex);
    LogEntry entry = std::move(s_state.untold.front());
    s_state.untold.pop_front();
    return entry;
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
    const LogEntry* cause = IsMainThread() ? s_state.told : nullptr;
    LogEntry entry{type, std::string(text), StackTrace(s_state.stackTraces[static_cast<size_t>(type)]),
                   context ? context->Life() : LifeId(), cause != nullptr};
    {
        const std::lock_guard lock(s_state.mutex);
        if (s_state.output) Print(s_state.output, entry);
        s_state.entries.push_back(entry);
        if (s_state.entries.size() > kKeptEntries) s_state.entries.pop_front();
        if (IsTold(entry, cause)) s_state.untold.push_back(std::move(entry));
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
    if (s_state.told) return;
    for (size_t left = CountUntold(); left > 0; --left) {
        const LogEntry entry = TakeUntold();
        s_state.told = &entry;
        onMessage(entry);
        s_state.told = nullptr;
    }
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
