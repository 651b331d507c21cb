#include "script/LuaManage.h"
#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"
#include "host/Host.h"
#include "host/store/Assets.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

constexpr double kSecondsBetweenTicks = 1;

// The garbage collector starts a new cycle when memory has grown by a fifth, and works as fast as Lua allows.
constexpr int kCollectorPause = 120;
constexpr int kCollectorStepMultiplier = 1020;

/// Stands in for os.exit: asks the host to end the client in the usual way, after this frame.
int Exit(lua_State* lua)
{
    const bool isFlag = lua_isboolean(lua, 1);
    host::Host::Quit(isFlag ? !lua_toboolean(lua, 1) : static_cast<int>(luaL_optinteger(lua, 1, 0)));
    return 0;
}

void ReplaceExit(lua_State* lua)
{
    const StackGuard guard(lua);
    lua_getglobal(lua, "os");
    lua_pushcfunction(lua, Exit);
    lua_setfield(lua, -2, "exit");
}

} // namespace

LuaManage::~LuaManage() { CallLuaFunctions::End(); }

Routine LuaManage::Init()
{
    co_yield Wait::EndOfFrame();

    lua_gc(m_lua.State(), LUA_GCINC, kCollectorPause, kCollectorStepMultiplier, 0);
    m_hasTraceback = true;
    ReplaceExit(m_lua.State());
    m_lua.AddLoader([this](const std::string& name) { return CustomLoaderMethod(name); });
    m_lua.Run("require 'Logic/Start'");
    CallLuaFunctions::boundFirst.Bind(m_lua);

    if (std::optional<Routine> routine = CallLuaFunctions::awake()) {
        const Wait wait = *routine ? Wait(std::move(*routine)) : Wait::NextFrame();
        co_yield wait;
    }
    CallLuaFunctions::boundAwake.Bind(m_lua);
}

void LuaManage::Update(float milliseconds)
{
    CallLuaFunctions::update(milliseconds, Clock::time, Clock::realtime, gameTime ? gameTime() : 0);
    if (Clock::time - m_luaLastGCTime <= kSecondsBetweenTicks) return;
    m_lua.Tick();
    m_luaLastGCTime = Clock::time;
}

void LuaManage::OnApplicationFocus(bool isFocus) const { CallLuaFunctions::OnAppFocus(isFocus); }

void LuaManage::Destroy() const { CallLuaFunctions::ondestroy(); }

std::string LuaManage::Traceback() const
{
    return m_hasTraceback ? m_lua.Traceback() : "lua traceback not be set";
}

void LuaManage::HandleLog(std::string_view condition, std::string_view stackTrace, host::LogType type) const
{
    const bool isFromScript =
        condition.find("ScriptError") != condition.npos || stackTrace.find("LuaException") != stackTrace.npos;
    if (type == host::LogType::Error || type == host::LogType::Assert)
        Q7Debug::LogFormat("lua stack in assert or error: {0}", DLogType::Log, Traceback());
    else if (type == host::LogType::Exception && isFromScript)
        Q7Debug::LogFormat("lua stack in LuaException: {0}", DLogType::Log, Traceback());
}

std::optional<std::string> LuaManage::CustomLoaderMethod(const std::string& filepath) const
{
    return sources.Find(filepath);
}

std::optional<std::string> LuaManage::CustomLoaderMethodWithZipFile(const std::string& filepath)
{
    return m_packedScripts.Find(filepath);
}

void GCAll()
{
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua.Tick();
    lua.CollectGarbage(); // dead script objects still hold resources
    host::Assets::UnloadUnused();
}

} // namespace zolt
