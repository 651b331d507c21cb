// What scripts see of their own manager and machine.
#include "script/LuaManage.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

/// Pushes the elements of the table or list at an index, if any.
void Unpack(lua_State* lua, int index)
{
    if (lua_isnil(lua, index)) return;
    const lua_Integer first = lua_istable(lua, index) ? 1 : 0;
    const lua_Integer end = first + luaL_len(lua, index);
    for (lua_Integer place = first; place < end; ++place) {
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

    const int results = lua_gettop(lua) - kArguments;
    luaL_checkstack(lua, LUA_MINSTACK, "too many results");
    lua_createtable(lua, results, 0);
    lua_insert(lua, kArguments + 1);
    for (int place = results; place > 0; --place)
        lua_rawseti(lua, kArguments + 1, place);
    TableToList(lua, results);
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

} // namespace

void BindScripts(LuaMachine& lua)
{
    Class<LuaMachine>(lua, "LuaEnv")
        .Member<&LuaMachine::Run>("DoString", "chunk")
        .Member<&LuaMachine::CollectGarbage>("FullGc")
        .Members<&LuaMachine::Tick>();
    ClassMembers(lua.State(), ClassInfo::Of<LuaMachine>())
        .AddProperty("Global", kRawFunction<&Globals>, nullptr, Membership::OfObject);
    Class<LuaManage>(lua, "LuaManage")
        .Properties<&LuaManage::Instance, &LuaManage::mkLuaEnv>()
        .Members<&CallLuaFunction, &CallLuaRetFunction>()
        .Members<&LuaManage::Init, &LuaManage::Update, &LuaManage::OnApplicationFocus, &LuaManage::Destroy,
                 &LuaManage::CallLuaAction, &LuaManage::Traceback, &LuaManage::HandleLog,
                 &LuaManage::CustomLoaderMethod, &LuaManage::CustomLoaderMethodWithZipFile>()
        .Members<&LuaManage::GameSettingOpenUI, &LuaManage::InitCameraHeight, &LuaManage::InitVoiceChat,
                 &LuaManage::OnSurrender, &LuaManage::SetSurrenderTime, &LuaManage::OnVolumeIndication,
                 &LuaManage::OnLinkClick>();
}

} // namespace zolt
