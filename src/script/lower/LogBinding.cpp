// The log for scripts.
#include "core/log/Q7Debug.h"
#include "host/system/EngineLog.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

/// Takes the object that an entry is about out of the arguments, if a script has put one there, or nil.
const Living* TakeContext(lua_State* lua, int index)
{
    const bool isNilBeforeMore = lua_isnil(lua, index) && lua_gettop(lua) > index;
    if (!isNilBeforeMore && !ScriptObject::Is(lua, index, ClassInfo::Of<Living>())) return nullptr;
    const Living* context = ScriptValue<const Living*>::Get(lua, index);
    lua_remove(lua, index);
    return context;
}

DLogType CategoryAt(lua_State* lua, int index, DLogType usual)
{
    return ScriptValue<std::optional<DLogType>>::Get(lua, index).value_or(usual);
}

/// Log(message, [context], [category]).
template<auto Log, DLogType Usual>
int LogMessage(lua_State* lua)
{
    const Living* context = TakeContext(lua, 2);
    const DLogType type = CategoryAt(lua, 2, Usual);
    Log(ScriptValue<FormatArg>::Get(lua, 1), type, context);
    return 0;
}

/// The text that is the first argument, with its placeholders filled by the last ones.
std::string Filled(lua_State* lua, int firstValue)
{
    std::string text;
    AppendFormat(text, ScriptValue<std::string_view>::Get(lua, 1),
                 ScriptValue<FormatArg>::GetFrom(lua, firstValue));
    return text;
}

/// LogFormat([context], format, [category], ...).
int LogFormat(lua_State* lua)
{
    const Living* context = TakeContext(lua, 1);
    const DLogType type = CategoryAt(lua, 2, DLogType::Log);
    Q7Debug::Log(Filled(lua, 3), type, context);
    return 0;
}

/// LogWarningFormat([context], format, ...).
template<host::LogType Type>
int LogPlainFormat(lua_State* lua)
{
    const Living* context = TakeContext(lua, 1);
    host::EngineLog::Write(Type, Filled(lua, 2), context);
    return 0;
}

/// LogAssertion([message], [context]).
template<host::LogType Type>
int LogPlain(lua_State* lua)
{
    const Living* context = TakeContext(lua, 1);
    if (!context) context = TakeContext(lua, 2);
    std::string text;
    if (lua_isnoneornil(lua, 1))
        text = "Assertion failed";
    else
        ScriptValue<FormatArg>::Get(lua, 1).AppendTo(text);
    host::EngineLog::Write(Type, text, context);
    return 0;
}

/// Logs what stands behind the condition when that is false.
template<lua_CFunction Log>
int Unless(lua_State* lua)
{
    if (lua_toboolean(lua, 1)) return 0;
    lua_remove(lua, 1);
    return Log(lua);
}

/// Lua's print, which would write to the terminal alone.
int Print(lua_State* lua)
{
    const int last = lua_gettop(lua);
    luaL_Buffer line;
    luaL_buffinit(lua, &line);
    for (int index = 1; index <= last; ++index) {
        if (index > 1) luaL_addchar(&line, '\t');
        luaL_tolstring(lua, index, nullptr);
        luaL_addvalue(&line);
    }
    luaL_pushresult(&line);
    host::EngineLog::Write(host::LogType::Log, lua_tostring(lua, -1));
    return 0;
}

} // namespace

void BindLog(LuaMachine& lua)
{
    using host::LogType;
    lua_register(lua.State(), "print", &CalledByScript<&Print>);
    constexpr auto kLogError = overload<const FormatArg&, DLogType, const Living*>(&Q7Debug::LogError);
    Class<DLogType>(lua, "DLogType").Values(NamesOf(DLogType()));
    Class<Q7Debug>(lua, "Q7Debug")
        .Member<&LogMessage<&Q7Debug::Log, DLogType::Log>>("Log")
        .Member<&LogMessage<&Q7Debug::LogWarning, DLogType::Warning>>("LogWarning")
        .Member<&LogMessage<kLogError, DLogType::Error>>("LogError")
        .Members<&LogFormat>()
        .Member<&LogPlainFormat<LogType::Warning>>("LogWarningFormat")
        .Member<&LogPlainFormat<LogType::Error>>("LogErrorFormat")
        .Member<&LogPlainFormat<LogType::Assert>>("LogAssertionFormat")
        .Member<&LogPlain<LogType::Assert>>("LogAssertion")
        .Member<&LogPlain<LogType::Exception>>("LogException")
        .Member<&Unless<&LogPlain<LogType::Assert>>>("Assert")
        .Member<&Unless<&LogPlainFormat<LogType::Assert>>>("AssertFormat")
        .Member<&Q7Debug::DrawLine>("DrawLine", Color(), 0.0f, true)
        .Member<&Q7Debug::DrawRay>("DrawRay", Color(), 0.0f, true)
        .Members<&Q7Debug::EnableAllLog, &Q7Debug::ClearDeveloperConsole, &Q7Debug::Break>();
}

} // namespace zolt
