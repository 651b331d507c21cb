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

    /// Runs the start script and the routine that it defines as "awake".
    Routine Init();
    /// Once a frame, with the milliseconds that it took.
    void Update(float milliseconds);
    void OnApplicationFocus(bool isFocus) const;
    void Destroy() const;

    // Functions by their global names, now. CallLuaFunctions.h lists those that the client calls.

    void CallLuaAction(std::string_view name) const { CallLuaFunction(name); }
    /// Says whether the scripts define the function.
    template<class... Arguments>
    bool CallLuaFunction(std::string_view name, Arguments... arguments) const
    {
        const auto function = m_lua.Get<ScriptFn<void(Arguments...)>>(name);
        if (function) function(std::move(arguments)...);
        return static_cast<bool>(function);
    }
    /// Nothing when the scripts don't define the function, or when its result is of another kind.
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

    /// Where the scripts are right now.
    std::string Traceback() const;
    /// For who wants to know where the scripts were when the engine's log got an error.
    void HandleLog(std::string_view condition, std::string_view stackTrace, host::LogType type) const;

    /// Finds the source text of a script, or nothing.
    std::optional<std::string> CustomLoaderMethod(const std::string& filepath) const;
    /// The same for scripts that are packed into one archive. The scripts' start doesn't use it.
    std::optional<std::string> CustomLoaderMethodWithZipFile(const std::string& filepath);

private:
    LuaMachine m_lua;
    bool m_hasTraceback = false;
    double m_luaLastGCTime = 0;

    PackedScripts m_packedScripts{[this] { return sources.FindArchive(); }};
};

/// Frees all that nobody uses any more, of the scripts and of the resources. It takes a while.
void GCAll();

} // namespace zolt
