// The event bus for scripts.
#include "core/events/EventManager.h"
#include "core/events/UIEvent.h"
#include "core/resources/GameResource.h"
#include "script/binding/AnyValue.h"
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
void RemoveListener(Event event, const std::optional<Handler<>>& listener)
{
    if (listener) EventManager::RemoveListener(event, EventListener(*listener));
}

template<class Event>
void DispatchEvent(Event event)
{
    EventManager::DispatchEvent(event);
}

/// dispatchEvent(type, data) with any value or none.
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
    else if (lua_type(lua, 2) == LUA_TSTRING)
        EventManager::dispatchEvent(type, ScriptValue<std::string>::Get(lua, 2));
    else
        EventManager::dispatchEvent(type, ScriptValue<AnyValue>::Get(lua, 2));
    return 0;
}

EventType TypeOf(const SceneLoadEventData&) { return EventType::SceneLoadEnd; }

/// What an event carries: a number, a text, an object of a class that scripts know, or a value of theirs.
int DataOf(lua_State* lua)
{
    const auto& event = ScriptObject::Get<const EventData>(lua, 1);
    if (const float* number = event.Get<float>())
        ScriptValue<float>::Push(lua, *number);
    else if (const int* whole = event.Get<int>())
        ScriptValue<int>::Push(lua, *whole);
    else if (const std::string* text = event.Get<std::string>())
        ScriptValue<std::string>::Push(lua, *text);
    else if (const auto* own = event.Get<AnyValue>())
        ScriptValue<AnyValue>::Push(lua, *own);
    else if (const auto* file = event.Get<ConfigLoadParameter>())
        ScriptValue<ConfigLoadParameter>::Push(lua, *file); // scripts may keep it
    else if (const auto* load = event.Get<LoadExist>())
        ScriptValue<LoadExist>::Push(lua, *load); // and this
    else if (const PublishedClass* known =
                 event.DataType() ? ClassMembers::FindPublished(*event.DataType()) : nullptr)
        ScriptObject::PushLent(lua, *known->info, const_cast<void*>(event.Data()), true,
                               ScriptObject::At(lua, 1)->life);
    else
        lua_pushnil(lua);
    return 1;
}

/// An event that a script makes, to call a listener itself.
struct OwnEventData
{
    EventType type;
    AnyValue data;

    void Clear() { data = {}; }
};

OwnEventData NewEventData(EventType type, const AnyValue& data) { return {type, data}; }

int GetItself(lua_State* lua)
{
    lua_pushvalue(lua, 1);
    return 1;
}

/// What a script has put into the event.
AnyValue ObjectOf(const UIEvent& event)
{
    const auto* object = std::any_cast<AnyValue>(&event.ObjData);
    return object ? *object : AnyValue();
}
void SetObject(UIEvent& event, const AnyValue& object) { event.ObjData = object; }

void BindWindowEvents(LuaMachine& lua)
{
    using E = UIEvent;
    Class<E>(lua, "UIEvent")
        .Constructors<E()>()
        .Members<&E::IntParam, &E::IntParam1, &E::UintParam, &E::UshortParam, &E::UlongParam, &E::BoolParam,
                 &E::StringParam>()
        .Property<&ObjectOf, &SetObject>("ObjData");
    // An event is its own arguments.
    ClassMembers(lua.State(), ClassInfo::Of<E>())
        .AddProperty("EventParams", kRawMethod<&GetItself, E()>, nullptr, Membership::OfObject);
}

} // namespace

void BindEvents(LuaMachine& lua)
{
    BindWindowEvents(lua);
    using Name = std::string_view;
    Class<EventType>(lua, "QEngine.EventType").Values(NamesOf(EventType()));
    using Own = OwnEventData;
    Class<Own>(lua, "QEngine.EventData")
        .Constructors<Own(), Own(EventType, AnyValue)>()
        .Members<&Own::type, &Own::data, &Own::Clear>()
        .Member<&Own::Clear>("Release");
    Class<EventData>(lua, "QEngine.EventData") // for scripts the same class
        .Members<&EventData::type, &NewEventData>();
    ClassMembers(lua.State(), ClassInfo::Of<EventData>())
        .AddProperty("data", kRawMethod<&DataOf, AnyValue()>, nullptr, Membership::OfObject);

    using Scene = SceneLoadEventData;
    Class<Scene>(lua, "QEngine.SceneLoadEventData")
        .Members<&Scene::MapName>()
        .Member<&Scene::progress>("data")
        .Property<&TypeOf>("type");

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

} // namespace zolt
