// Events, log and profiler for scripts.
#include "base/probe/ZoltProfiler.h"
#include "engine/core/events/EventManager.h"
#include "engine/core/frame/CoroutineToy.h"
#include "engine/core/log/LowFpsCapture.h"
#include "engine/core/log/Q7Debug.h"
#include "engine/core/resources/GameResource.h"
#include "host/Host.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

// Scripts name events by text or by type, and listen without arguments.

template<class Event>
void AddListener(Event event, const Handler<>& listener)
{
    EventManager::AddListener(event, EventListener(listener));
}
template<class Event>
void RemoveListener(Event event, const Handler<>& listener)
{
    EventManager::RemoveListener(event, EventListener(listener));
}

template<class Event>
void DispatchEvent(Event event)
{
    EventManager::DispatchEvent(event);
}

/// dispatchEvent(type, data) with a number, a text, an object of the client or nothing.
int dispatchEvent(lua_State* lua)
{
    const auto type = ScriptValue<EventType>::Get(lua, 1);
    if (lua_isnoneornil(lua, 2))
        EventManager::dispatchEvent(type);
    else if (const ScriptObject* object = ScriptObject::At(lua, 2))
        EventManager::dispatchEvent(
            EventData(type, ScriptObject::Get(lua, 2, *object->type, false), *object->type->type));
    else if (lua_isinteger(lua, 2))
        EventManager::dispatchEvent(type, ScriptValue<int>::Get(lua, 2));
    else if (lua_type(lua, 2) == LUA_TNUMBER)
        EventManager::dispatchEvent(type, ScriptValue<float>::Get(lua, 2));
    else
        EventManager::dispatchEvent(type, ScriptValue<std::string>::Get(lua, 2));
    return 0;
}

/// Of the end of a scene's load, else nil.
std::optional<std::string> MapNameOf(const EventData& event)
{
    const auto* end = event.Get<SceneLoadEventData>();
    return end ? std::optional(end->MapName) : std::nullopt;
}

/// What an event carries: a number, a text, or an object of a class that scripts know.
int DataOf(lua_State* lua)
{
    const auto& event = ScriptObject::Get<const EventData>(lua, 1);
    if (const float* number = event.Get<float>())
        ScriptValue<float>::Push(lua, *number);
    else if (const auto* end = event.Get<SceneLoadEventData>())
        ScriptValue<float>::Push(lua, end->progress);
    else if (const int* whole = event.Get<int>())
        ScriptValue<int>::Push(lua, *whole);
    else if (const std::string* text = event.Get<std::string>())
        ScriptValue<std::string>::Push(lua, *text);
    else if (const PublishedClass* known =
                 event.DataType() ? ClassMembers::FindPublished(*event.DataType()) : nullptr)
        ScriptObject::PushLent(lua, *known->info, const_cast<void*>(event.Data()), true,
                               ScriptObject::At(lua, 1)->life);
    else
        lua_pushnil(lua);
    return 1;
}

void BindEvents(LuaMachine& lua)
{
    using Name = std::string_view;
    Class<EventType>(lua, "QEngine.EventType").Values(NamesOf(EventType()));
    Class<EventData>(lua, "QEngine.EventData").Members<&EventData::type>().Property<&MapNameOf>("MapName");
    ClassMembers(lua.State(), ClassInfo::Of<EventData>())
        .AddProperty("data", kRawFunction<&DataOf>, nullptr, Membership::OfObject);

    Class<EventManager>(lua, "QEngine.EventManager")
        .Overloads<&AddListener<Name>, &AddListener<EventType>>("AddListener")
        .Overloads<&RemoveListener<Name>, &RemoveListener<EventType>>("RemoveListener")
        .Overloads<&DispatchEvent<Name>, &DispatchEvent<EventType>>("DispatchEvent")
        .Overloads<overload<Name>(&EventManager::GetListenerMethod),
                   overload<EventType>(&EventManager::GetListenerMethod)>("GetListenerMethod")
        .Member<overload<Name>(&EventManager::GetListenerMethod)>("GetAllTarget")
        .Members<&dispatchEvent, &EventManager::addEventListener, &EventManager::removeEventListener,
                 &EventManager::Update, &EventManager::ClearAllListeners, &EventManager::GetAllEventName,
                 &EventManager::ToString>();
}

/// Takes the object that an entry is about out of the arguments, if a script has put one there, or nil.
const Living* TakeContext(lua_State* lua, int index)
{
    const bool isNilBeforeMore = lua_isnil(lua, index) && lua_gettop(lua) > index;
    if (!isNilBeforeMore && !ScriptObject::Is(lua, index, ClassInfo::Of<Living>())) return nullptr;
    const Living* context = ScriptValue<const Living*>::Get(lua, index);
    lua_remove(lua, index);
    return context;
}

/// Log(message, [context], [category]).
template<auto Log, DLogType Usual>
int LogMessage(lua_State* lua)
{
    const Living* context = TakeContext(lua, 2);
    const auto type = lua_isnoneornil(lua, 2) ? Usual : ScriptValue<DLogType>::Get(lua, 2);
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

/// LogFormat([context], format, category, ...).
int LogFormat(lua_State* lua)
{
    const Living* context = TakeContext(lua, 1);
    Q7Debug::Log(Filled(lua, 3), ScriptValue<DLogType>::Get(lua, 2), context);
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

void BindLog(LuaMachine& lua)
{
    using host::LogType;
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

const ProfilerValue& Record(lua_State* lua) { return ScriptObject::Get<const ProfilerValue>(lua, 1); }

int TitleOf(lua_State* lua)
{
    ScriptValue<std::string_view>::Push(lua, Record(lua).eModuleTitle);
    return 1;
}

template<auto Field>
int MatchFact(lua_State* lua)
{
    const auto& value = Record(lua).match.*Field;
    ScriptValue<std::remove_cvref_t<decltype(value)>>::Push(lua, value);
    return 1;
}

void BindProfilerValue(LuaMachine& lua)
{
    using Value = ProfilerValue;
    Class<Value>(lua, "ProfilerValue")
        .Members<&Value::time, &Value::frameCount, &Value::fRaceConnectedTime, &Value::fVantorDeltaTime,
                 &Value::strLoadRes>();
    ClassMembers members(lua.State(), ClassInfo::Of<Value>());
    const auto add = [&members](const char* name, const CalledFunction& get) {
        members.AddProperty(name, get, nullptr, Membership::OfObject);
    };
    add("eModuleTitle", kRawFunction<&TitleOf>);
    add("iGameTime", kRawFunction<&MatchFact<&ProfiledMatch::iGameTime>>);
    add("gameFrameCount", kRawFunction<&MatchFact<&ProfiledMatch::gameFrameCount>>);
    add("bIsTwoLink", kRawFunction<&MatchFact<&ProfiledMatch::bIsTwoLink>>);
    add("iCurrSockType", kRawFunction<&MatchFact<&ProfiledMatch::iCurrSockType>>);
}

void OnMainUpdateStart() { ZoltProfiler::OnMainUpdateStart(host::Host::targetFrameRate); }

void BindProfiler(LuaMachine& lua)
{
    BindProfilerValue(lua);
    using Profiler = ZoltProfiler;
    Class<Profiler>(lua, "ZoltProfiler")
        .Members<&Profiler::BeginSample, &Profiler::EndSample, &Profiler::OnLoadRes,
                 &Profiler::OnNetConnected, &Profiler::OnGameStart, &Profiler::GetPercent>()
        .Statics<&Profiler::bIsEnableTemp, &Profiler::GCCount, &Profiler::ProfilerStr,
                 &Profiler::SetProfilerStr>()
        .Members<&OnMainUpdateStart>()
        .Properties<&Profiler::bIsEnable, &Profiler::fCurrGameUpdateTime, &Profiler::aTempRecords>()
        .Property<&Profiler::bIsActiveProfiler, &Profiler::SetActiveProfiler>()
        .Statics<&LowFpsCapture::WarningFPS, &LowFpsCapture::SwitchCaptureScreen>()
        .Static<&LowFpsCapture::isEnabled>("m_bIsEnabledCaptureScreen");
}

} // namespace

void BindEngineCore(LuaMachine& lua)
{
    BindEvents(lua);
    BindLog(lua);
    BindNodes(lua);
    Class<Coroutine_Runner, host::Component>(lua, "Coroutine_Runner");
    BindProfiler(lua);
    BindResources(lua);
    BindSettings(lua);
}

} // namespace zolt
