#pragma once

#include "base/Singleton.h"
#include "host/system/EngineLog.h"
#include "script/PackedScripts.h"
#include "script/ScriptSources.h"
#include "script/binding/LuaMachine.h"
#include "script/binding/ScriptRoutine.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// Owns the client's Lua machine: starts the scripts, calls them every frame, and ends them.
class LuaManage : public Singleton<LuaManage>
{
public:
    static constexpr bool kEndsFirst = true; // closing the machine runs the scripts' finalizers

    ~LuaManage();

    LuaMachine& mkLuaEnv() { return m_lua; }

    // The application sets these before the start.
    ScriptSources sources;
    std::function<int()> gameTime; // the match's logic time in milliseconds

    /// Runs the start script, then the routine that the script's function "awake" returns.
    Routine Init();
    /// Calls the scripts' update function. To be called once a frame with the scaled milliseconds since the
    /// last one.
    void Update(float milliseconds);
    void OnApplicationFocus(bool isFocus) const;
    void Destroy() const;

    // These look up a global function of the scripts and call it. CallLuaFunctions.h lists the functions that
    // the client calls.

    void CallLuaAction(std::string_view name) const { CallLuaFunction(name); }
    /// Returns false when the scripts don't define the function.
    template<class... Arguments>
    bool CallLuaFunction(std::string_view name, Arguments... arguments) const
    {
        const auto function = m_lua.Get<ScriptFn<void(Arguments...)>>(name);
        if (function) function(std::move(arguments)...);
        return static_cast<bool>(function);
    }
    /// Returns nothing when the scripts don't define the function, or when its result has another type.
    template<class Result, class... Arguments>
    std::optional<Result> CallLuaRetFunction(std::string_view name, Arguments... arguments) const
    {
        const auto function = m_lua.Get<ScriptFn<Result(Arguments...)>>(name);
        if (!function) return std::nullopt;
        try {
            return function(std::move(arguments)...);
        } catch (const WrongValue&) {
            return std::nullopt;
        }
    }

    /// The current call stack of the scripts.
    std::string Traceback() const;
    /// Logs the scripts' call stack when the engine has logged an error, an assertion or an exception of a
    /// script.
    void HandleLog(std::string_view condition, std::string_view stackTrace, host::LogType type) const;

    /// Returns the source text of a script, or nothing when there is no such script.
    std::optional<std::string> CustomLoaderMethod(const std::string& filepath) const;
    /// The same for scripts that are packed into one archive. Only scripts call this.
    std::optional<std::string> CustomLoaderMethodWithZipFile(const std::string& filepath);

private:
    LuaMachine m_lua;
    bool m_hasTraceback = false;
    double m_luaLastGCTime = 0;

    PackedScripts m_packedScripts{[this] { return sources.FindArchive(); }};
};

/// Frees the script objects and resources that nobody uses any more. This takes a while.
void GCAll();

} // namespace zolt
