#include "core/log/Q7Debug.h"

#include "base/Error.h"
#include "host/draw/DebugLines.h"

namespace zolt {

using host::EngineLog;
using host::LogType;

namespace {

std::string WithCategory(DLogType type, const FormatArg& message)
{
    const auto names = NamesOf(type);
    const auto index = static_cast<size_t>(type);
    std::string text = "[";
    text += index < names.size() ? std::string(names[index]) : std::to_string(static_cast<int>(type));
    text += "] ";
    message.AppendTo(text);
    return text;
}

} // namespace

std::span<const std::string_view> NamesOf(DLogType)
{
    static constexpr std::string_view kNames[] = {"Assert", "Error", "Exception", "Warning", "System",
                                                  "Log",    "AI",    "Audio",     "Content", "Logic",
                                                  "GUI",    "Input", "Network",   "Physics"};
    return kNames;
}

void Q7Debug::Log(const FormatArg& message, DLogType type, const Living* context)
{
    EngineLog::Write(LogType::Log, WithCategory(type, message), context);
}

void Q7Debug::LogWarning(const FormatArg& message, DLogType type, const Living* context)
{
    EngineLog::Write(LogType::Warning, WithCategory(type, message), context);
}

void Q7Debug::LogError(const FormatArg& message, DLogType type, const Living* context)
{
    EngineLog::Write(LogType::Error, WithCategory(type, message), context);
}

void Q7Debug::LogError(const std::exception& error, DLogType type) { LogError(Describe(error), type); }

void Q7Debug::LogException(const std::exception& error, const Living* context)
{
    EngineLog::Exception({}, error, context);
}

void Q7Debug::LogAssertion(std::string_view message, const Living* context)
{
    EngineLog::Write(LogType::Assert, message, context);
}

void Q7Debug::Assert(bool condition, std::string_view message, const Living* context)
{
    if (!condition) LogAssertion(message, context);
}

void Q7Debug::EnableAllLog()
{
    for (const LogType type :
         {LogType::Assert, LogType::Log, LogType::Warning, LogType::Error, LogType::Exception})
        EngineLog::SetStackTrace(type, host::StackTraceMode::OwnCode);
    EngineLog::SetFilter(LogType::Log);
}

void Q7Debug::DrawLine(Vector3 start, Vector3 end, Color color, float duration, bool depthTest)
{
    host::DebugLines::Instance().Add(start, end, color, duration, depthTest);
}

void Q7Debug::DrawRay(Vector3 start, Vector3 direction, Color color, float duration, bool depthTest)
{
    DrawLine(start, start + direction, color, duration, depthTest);
}

} // namespace zolt
