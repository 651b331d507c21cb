#include "base/ZoltProfiler.h"
#include "engine/core/AnimEx.h"
#include "engine/core/Common.h"
#include "engine/core/EventManager.h"
#include "engine/core/GameObjectEx.h"
#include "engine/core/LowFpsCapture.h"
#include "engine/core/Q7Debug.h"
#include "script/Class.h"
#include "script/LowerFloors.h"
#include "script/ScriptList.h"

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

/// What an event carries: a number, a text, or an object of a class that scripts know.
int DataOf(lua_State* lua)
{
    const auto& event = ScriptObject::Get<const EventData>(lua, 1);
    if (const float* number = event.Get<float>())
        ScriptValue<float>::Push(lua, *number);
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
    Class<EventData>(lua, "QEngine.EventData").Members<&EventData::type>();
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

/// The text that is the first argument, with its placeholders filled by the last ones.
std::string Filled(lua_State* lua, int firstValue)
{
    std::string text;
    AppendFormat(text, ScriptValue<std::string_view>::Get(lua, 1),
                 ScriptValue<FormatArg>::GetFrom(lua, firstValue));
    return text;
}

int LogFormat(lua_State* lua)
{
    Q7Debug::Log(Filled(lua, 3), ScriptValue<DLogType>::Get(lua, 2));
    return 0;
}

template<host::LogType Type>
int LogPlainFormat(lua_State* lua)
{
    host::EngineLog::Write(Type, Filled(lua, 2));
    return 0;
}

void BindLog(LuaMachine& lua)
{
    const Living* const noContext = nullptr;
    Class<DLogType>(lua, "DLogType").Values(NamesOf(DLogType()));
    Class<Q7Debug>(lua, "Q7Debug")
        .Member<&Q7Debug::Log>("Log", DLogType::Log, noContext)
        .Member<&Q7Debug::LogWarning>("LogWarning", DLogType::Warning, noContext)
        .Member<overload<const FormatArg&, DLogType, const Living*>(&Q7Debug::LogError)>(
            "LogError", DLogType::Error, noContext)
        .Member<&Q7Debug::LogAssertion>("LogAssertion", noContext)
        .Member<&Q7Debug::Assert>("Assert", "Assertion failed", noContext)
        .Members<&LogFormat>()
        .Member<&LogPlainFormat<host::LogType::Warning>>("LogWarningFormat")
        .Member<&LogPlainFormat<host::LogType::Error>>("LogErrorFormat")
        .Member<&LogPlainFormat<host::LogType::Assert>>("LogAssertionFormat")
        .Member<&Q7Debug::DrawLine>("DrawLine", Color(), 0.0f, true)
        .Member<&Q7Debug::DrawRay>("DrawRay", Color(), 0.0f, true)
        .Members<&Q7Debug::EnableAllLog, &Q7Debug::ClearDeveloperConsole>();
}

host::Component& GetComponentAnyway(host::Node& node, std::string_view type)
{
    host::Component* found = node.Get(host::ComponentType::Get(type));
    return found ? *found : node.Add(host::ComponentType::Get(type));
}

host::Component* FindChildComponent(const host::Node& node, std::string_view name, std::string_view type)
{
    const host::Node* child = Common::FindChild(&node, name);
    return child ? child->Get(host::ComponentType::Get(type)) : nullptr;
}

host::Component* FindChildGetComponentAnyway(const host::Node& node, std::string_view name,
                                             std::string_view type)
{
    host::Node* child = Common::FindChild(&node, name);
    return child ? &GetComponentAnyway(*child, type) : nullptr;
}

std::vector<host::Component*> FindCompontsInChild(const host::Node& node, std::string_view type)
{
    auto found = GameObjectEx::FindCompontsInChild<host::Component>(node);
    std::erase_if(found, [&wanted = host::ComponentType::Get(type)](const host::Component* component) {
        return !wanted.Fits(*component);
    });
    return found;
}

/// What the engine layer adds to the nodes of the host.
void BindNodes(LuaMachine& lua)
{
    Class<host::Node>(lua, "Node")
        .Members<&Common::FindChild, &GameObjectEx::ExSetActive, &GameObjectEx::FastSetActive,
                 &GameObjectEx::SetVisibleWithScale, &GameObjectEx::SetVisibleWithLocalPos,
                 &GameObjectEx::ExUpdateDynamicBones, &GetComponentAnyway, &FindChildComponent,
                 &FindChildGetComponentAnyway, &FindCompontsInChild>();
}

void BindProfiler(LuaMachine& lua)
{
    using Profiler = ZoltProfiler;
    Class<Profiler>(lua, "ZoltProfiler")
        .Members<&Profiler::BeginSample, &Profiler::EndSample, &Profiler::OnLoadRes,
                 &Profiler::OnNetConnected, &Profiler::OnGameStart, &Profiler::GetPercent,
                 &Profiler::bIsEnableTemp, &Profiler::GCCount, &Profiler::ProfilerStr,
                 &Profiler::SetProfilerStr>()
        .Properties<&Profiler::bIsEnable, &Profiler::fCurrGameUpdateTime>()
        .Property<&Profiler::bIsActiveProfiler, &Profiler::SetActiveProfiler>()
        .Members<&LowFpsCapture::WarningFPS, &LowFpsCapture::SwitchCaptureScreen>()
        .Member<&LowFpsCapture::isEnabled>("m_bIsEnabledCaptureScreen");
}

} // namespace

void BindEngineCore(LuaMachine& lua)
{
    BindEvents(lua);
    BindLog(lua);
    BindNodes(lua);
    Class<AnimEx>(lua, "AnimEx")
        .Members<&AnimEx::ResetTriggers, &AnimEx::ExPlay, &AnimEx::ExEquals, &AnimEx::ExAddEvent,
                 &AnimEx::ExDelEvent>();
    BindProfiler(lua);
    BindResources(lua);
    BindSettings(lua);
}

} // namespace zolt
