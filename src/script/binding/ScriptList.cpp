#include "script/binding/ScriptList.h"

namespace zolt {

namespace {

using Function = int (*)(lua_State* lua);

/// The container at index 1 and what can be done with it.
template<class Operations>
struct Container
{
    const Operations& operations;
    void* object;

    int Count() const { return operations.count(object); }
};

template<class Operations>
Container<Operations> Self(lua_State* lua, const Operations* ClassInfo::*operations, bool toWrite)
{
    const ScriptObject* head = ScriptObject::At(lua, 1);
    if (!head || !(head->type->*operations)) WrongValue::Throw(lua, 1, "list or map");
    return {*(head->type->*operations), ScriptObject::Get(lua, 1, *head->type, toWrite)};
}

Container<ListOperations> List(lua_State* lua) { return Self(lua, &ClassInfo::list, false); }
Container<MapOperations> Map(lua_State* lua) { return Self(lua, &ClassInfo::map, false); }

Container<ListOperations> ListToWrite(lua_State* lua, bool changesCount)
{
    const auto list = Self(lua, &ClassInfo::list, true);
    if (changesCount ? !list.operations.insert : !list.operations.assign)
        throw InvalidOperation("the list can't be changed");
    return list;
}

int IndexAt(lua_State* lua, int argument, int end)
{
    const int index = ScriptValue<int>::Get(lua, argument);
    if (index < 0 || index >= end) throw OutOfRange("index");
    return index;
}

template<class Operations>
int Count(lua_State* lua, const Container<Operations>& container)
{
    lua_pushinteger(lua, container.Count());
    return 1;
}

int CountOfList(lua_State* lua) { return Count(lua, List(lua)); }
int CountOfMap(lua_State* lua) { return Count(lua, Map(lua)); }

int IndexOfList(lua_State* lua)
{
    if (lua_type(lua, 2) != LUA_TNUMBER) return ClassMembers::Index(lua);
    const auto list = List(lua);
    list.operations.push(lua, list.object, IndexAt(lua, 2, list.Count()));
    return 1;
}

int SetInList(lua_State* lua)
{
    const auto list = ListToWrite(lua, false);
    list.operations.assign(lua, 3, list.object, IndexAt(lua, 2, list.Count()));
    return 0;
}

int NextOfList(lua_State* lua)
{
    const auto list = List(lua);
    const int index = ScriptValue<int>::Get(lua, 2) + 1;
    if (index >= list.Count()) return 0;
    lua_pushinteger(lua, index);
    list.operations.push(lua, list.object, index);
    return 2;
}

int PairsOfList(lua_State* lua)
{
    lua_pushcfunction(lua, &CalledByScript<&NextOfList>);
    lua_pushvalue(lua, 1);
    lua_pushinteger(lua, -1);
    return 3;
}

int Add(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    list.operations.insert(lua, 2, list.object, list.Count());
    return 0;
}

int Insert(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    list.operations.insert(lua, 3, list.object, IndexAt(lua, 2, list.Count() + 1));
    return 0;
}

int RemoveAt(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    list.operations.remove(list.object, IndexAt(lua, 2, list.Count()));
    return 0;
}

/// The element at a place, or the value at index 3 when the list has none there.
int GetAt(lua_State* lua)
{
    const auto list = List(lua);
    const int index = ScriptValue<int>::Get(lua, 2);
    lua_settop(lua, 3);
    if (index >= 0 && index < list.Count()) list.operations.push(lua, list.object, index);
    return 1;
}

/// Moves the last element into the place. -1, as IndexOf gives it, removes none.
int FastRemoveAt(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    if (ScriptValue<int>::Get(lua, 2) == -1) return 0;
    const int index = IndexAt(lua, 2, list.Count());
    const int last = list.Count() - 1;
    list.operations.push(lua, list.object, last);
    list.operations.assign(lua, -1, list.object, index);
    list.operations.remove(list.object, last);
    return 0;
}

int ClearList(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    for (int i = list.Count(); i > 0; --i)
        list.operations.remove(list.object, i - 1);
    return 0;
}

/// The index of the first element that equals the value at index 2, or -1.
int Find(lua_State* lua)
{
    const auto list = List(lua);
    for (int i = 0; i < list.Count(); ++i) {
        list.operations.push(lua, list.object, i);
        const bool isEqual = lua_compare(lua, 2, -1, LUA_OPEQ);
        lua_pop(lua, 1);
        if (isEqual) return i;
    }
    return -1;
}

int IndexOf(lua_State* lua)
{
    lua_pushinteger(lua, Find(lua));
    return 1;
}

int Contains(lua_State* lua)
{
    lua_pushboolean(lua, Find(lua) >= 0);
    return 1;
}

int Remove(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    const int index = Find(lua);
    if (index >= 0) list.operations.remove(list.object, index);
    lua_pushboolean(lua, index >= 0);
    return 1;
}

int IndexOfMap(lua_State* lua)
{
    if (ClassMembers::Index(lua) == 1) return 1;
    const auto map = Map(lua);
    return map.operations.push(lua, map.object, 2);
}

int SetInMap(lua_State* lua)
{
    const auto map = Self(lua, &ClassInfo::map, true);
    map.operations.assign(lua, 3, map.object, 2);
    return 0;
}

int ContainsKey(lua_State* lua)
{
    const auto map = Map(lua);
    lua_pushboolean(lua, map.operations.push(lua, map.object, 2));
    return 1;
}

/// Whether there is a value, and the value.
int TryGetValue(lua_State* lua)
{
    const auto map = Map(lua);
    const bool isThere = map.operations.push(lua, map.object, 2);
    lua_pushboolean(lua, isThere);
    lua_insert(lua, 3);
    return 1 + isThere;
}

int RemoveKey(lua_State* lua)
{
    const auto map = Self(lua, &ClassInfo::map, true);
    lua_pushboolean(lua, map.operations.remove(lua, map.object, 2));
    return 1;
}

int ClearMap(lua_State* lua)
{
    const auto map = Self(lua, &ClassInfo::map, true);
    map.operations.clear(map.object);
    return 0;
}

/// The place in the order stands in the function's upvalue.
int NextOfMap(lua_State* lua)
{
    const auto map = Map(lua);
    const auto place = static_cast<int>(lua_tointeger(lua, lua_upvalueindex(1)));
    if (place >= map.Count()) return 0;
    lua_pushinteger(lua, place + 1);
    lua_replace(lua, lua_upvalueindex(1));
    map.operations.pushEntry(lua, map.object, place);
    return 2;
}

int PairsOfMap(lua_State* lua)
{
    lua_pushinteger(lua, 0);
    lua_pushcclosure(lua, &CalledByScript<&NextOfMap>, 1);
    lua_pushvalue(lua, 1);
    return 2;
}

} // namespace

void AddListMembers(ClassMembers& members)
{
    members.AddFunction("__index", &CalledByScript<&IndexOfList>);
    members.AddFunction("__newindex", &CalledByScript<&SetInList>);
    members.AddFunction("__len", &CalledByScript<&CountOfList>);
    members.AddFunction("__pairs", &CalledByScript<&PairsOfList>);
    members.AddProperty("Count", kRawFunction<&CountOfList>, nullptr, Membership::OfObject);
    members.AddProperty("Length", kRawFunction<&CountOfList>, nullptr, Membership::OfObject);
    members.AddFunction("Add", &CalledByScript<&Add>);
    members.AddFunction("Insert", &CalledByScript<&Insert>);
    members.AddFunction("Remove", &CalledByScript<&Remove>);
    members.AddFunction("RemoveAt", &CalledByScript<&RemoveAt>);
    members.AddFunction("GetAt", &CalledByScript<&GetAt>);
    members.AddFunction("FastRemoveAt", &CalledByScript<&FastRemoveAt>);
    members.AddFunction("Clear", &CalledByScript<&ClearList>);
    members.AddFunction("Contains", &CalledByScript<&Contains>);
    members.AddFunction("IndexOf", &CalledByScript<&IndexOf>);
}

void AddMapMembers(ClassMembers& members)
{
    members.AddFunction("__index", &CalledByScript<&IndexOfMap>);
    members.AddFunction("__newindex", &CalledByScript<&SetInMap>);
    members.AddFunction("__len", &CalledByScript<&CountOfMap>);
    members.AddFunction("__pairs", &CalledByScript<&PairsOfMap>);
    members.AddProperty("Count", kRawFunction<&CountOfMap>, nullptr, Membership::OfObject);
    members.AddFunction("Add", &CalledByScript<&SetInMap>);
    members.AddFunction("ContainsKey", &CalledByScript<&ContainsKey>);
    members.AddFunction("TryGetValue", &CalledByScript<&TryGetValue>);
    members.AddFunction("Remove", &CalledByScript<&RemoveKey>);
    members.AddFunction("Clear", &CalledByScript<&ClearMap>);
}

void ReadTable(lua_State* lua, int index, const ListOperations& operations, void* list)
{
    if (!lua_istable(lua, index)) WrongValue::Throw(lua, index, "list");
    index = lua_absindex(lua, index);
    const auto count = static_cast<int>(lua_rawlen(lua, index));
    for (int i = 0; i < count; ++i) {
        lua_rawgeti(lua, index, i + 1);
        if (operations.insert)
            operations.insert(lua, -1, list, i);
        else if (operations.assign && i < operations.count(list))
            operations.assign(lua, -1, list, i);
        else
            throw InvalidArgument("too many elements for the list");
        lua_pop(lua, 1);
    }
}

void ReadTable(lua_State* lua, int index, const MapOperations& operations, void* map)
{
    if (!lua_istable(lua, index)) WrongValue::Throw(lua, index, "map");
    index = lua_absindex(lua, index);
    lua_pushnil(lua);
    while (lua_next(lua, index)) {
        lua_pushvalue(lua, -2);
        operations.assign(lua, -2, map, -1);
        lua_pop(lua, 2);
    }
}

} // namespace zolt
