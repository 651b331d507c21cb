// What scripts see of their own manager and machine.
#include "host/scene/Node.h"
#include "script/CallLuaFunctions.h"
#include "script/binding/AnyValue.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

/// Pushes the elements of the table or list at an index, if any.
void Unpack(lua_State* lua, int index)
{
    if (lua_isnil(lua, index)) return;
    const ElementPlaces places(lua, index);
    for (lua_Integer place = places.first; place < places.end; ++place) {
        luaL_checkstack(lua, LUA_MINSTACK, "too many arguments");
        lua_geti(lua, index, place);
    }
}

/// CallLuaFunction(name, arguments) gives the list of the results; nil when there is no such global.
int CallLuaFunction(lua_State* lua)
{
    constexpr int kArguments = 3;
    lua_settop(lua, kArguments);
    if (lua_getglobal(lua, ScriptValue<std::string>::Get(lua, 2).c_str()) == LUA_TNIL) return 1;
    Unpack(lua, kArguments);
    lua_call(lua, lua_gettop(lua) - kArguments - 1, LUA_MULTRET);

    luaL_checkstack(lua, LUA_MINSTACK, "too many results");
    AnyList results;
    for (int place = kArguments + 1; place <= lua_gettop(lua); ++place)
        results.push_back(ScriptValue<AnyValue>::Get(lua, place));
    ScriptValue<AnyList>::Push(lua, std::move(results));
    return 1;
}

/// CallLuaRetFunction(name, types, arguments). Between scripts nothing has to be converted.
int CallLuaRetFunction(lua_State* lua)
{
    lua_settop(lua, 4);
    lua_remove(lua, 3);
    return CallLuaFunction(lua);
}

int Globals(lua_State* lua)
{
    lua_pushglobaltable(lua);
    return 1;
}

template<auto Function>
auto FunctionOf(const LuaManage&)
{
    return Function->function;
}
template<auto Function>
void ReplaceFunction(LuaManage&, std::decay_t<decltype(Function->function)> function)
{
    Function->function = function;
}

template<auto... Functions>
void AddReplaceableFunctions(Class<LuaManage>& scripts)
{
    (scripts.Property<&FunctionOf<Functions>, &ReplaceFunction<Functions>>(NameOf<Functions>()), ...);
}

} // namespace

void BindScripts(LuaMachine& lua)
{
    Class<LuaMachine>(lua, "LuaEnv")
        .Member<&LuaMachine::Run>("DoString", "chunk")
        .Member<&LuaMachine::CollectGarbage>("FullGc")
        .Members<&LuaMachine::Tick>();
    ClassMembers(lua.State(), ClassInfo::Of<LuaMachine>())
        .AddProperty("Global", kRawFunction<&Globals>, nullptr, Membership::OfObject);
    Class<LuaManage> scripts(lua, "LuaManage");
    scripts.Properties<&LuaManage::mkLuaEnv>()
        .Members<&CallLuaFunction, &CallLuaRetFunction>()
        .Members<&LuaManage::Init, &LuaManage::Update, &LuaManage::OnApplicationFocus, &LuaManage::Destroy,
                 &LuaManage::CallLuaAction, &LuaManage::Traceback, &LuaManage::HandleLog,
                 &LuaManage::CustomLoaderMethod, &LuaManage::CustomLoaderMethodWithZipFile>();
    using namespace CallLuaFunctions;
    AddReplaceableFunctions<&GameSettingOpenUI, &InitCameraHeight, &InitVoiceChat, &OnSurrender,
                            &SetSurrenderTime, &OnVolumeIndication, &OnLinkClick>(scripts);
}

} // namespace zolt
