#pragma once

#include "base/math/Geometry.h"
#include "base/text/Format.h"
#include "host/system/EngineLog.h"

#include <cstdint>
#include <exception>
#include <span>
#include <string_view>

namespace zolt {

/// The category in front of a message. It is independent of the severity.
enum class DLogType : int32_t
{
    Assert,
    Error,
    Exception,
    Warning,
    System,
    Log,
    AI,
    Audio,
    Content,
    Logic,
    GUI,
    Input,
    Network,
    Physics
};

std::span<const std::string_view> NamesOf(DLogType);

/// Writes to the engine's log. `context` is the object that an entry is about.
class Q7Debug
{
    using LogType = host::LogType;

public:
    static void Log(const FormatArg& message, DLogType type = DLogType::Log, const Living* context = nullptr);
    static void LogWarning(const FormatArg& message, DLogType type = DLogType::Warning,
                           const Living* context = nullptr);
    static void LogError(const FormatArg& message, DLogType type = DLogType::Error,
                         const Living* context = nullptr);
    static void LogError(const std::exception& error, DLogType type = DLogType::Error);
    static void LogException(const std::exception& error, const Living* context = nullptr);

    template<class... Args>
    static void LogFormat(std::string_view format, DLogType type, const Args&... args)
    {
        Log(Format(format, args...), type);
    }

    // These entries have no category.

    template<class... Args>
    static void LogWarningFormat(std::string_view format, const Args&... args)
    {
        host::EngineLog::Write(LogType::Warning, Format(format, args...));
    }
    template<class... Args>
    static void LogErrorFormat(std::string_view format, const Args&... args)
    {
        host::EngineLog::Write(LogType::Error, Format(format, args...));
    }

    static void LogAssertion(std::string_view message, const Living* context = nullptr);
    static void Assert(bool condition, std::string_view message = "Assertion failed",
                       const Living* context = nullptr);
    template<class... Args>
    static void AssertFormat(bool condition, std::string_view format, const Args&... args)
    {
        if (!condition) LogAssertion(Format(format, args...));
    }

    /// Logs all entries, with a stack trace of the client's own functions.
    static void EnableAllLog();
    /// For editors, where it pauses the game. Here it does nothing.
    static void Break() {}
    static void ClearDeveloperConsole() { host::EngineLog::Clear(); }

    /// Without a duration, the line is visible for one frame.
    static void DrawLine(Vector3 start, Vector3 end, Color color = {}, float duration = 0,
                         bool depthTest = true);
    static void DrawRay(Vector3 start, Vector3 direction, Color color = {}, float duration = 0,
                        bool depthTest = true);
};

} // namespace zolt
