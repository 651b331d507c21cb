#include "script/binding/AnyValue.h"

#include <algorithm>
#include <numeric>

namespace zolt {

namespace {

/// The container at index 1 and what can be done with it.
template<class Operations>
struct Container
{
    const Operations& operations;
    void* object;
    ScriptObject& head;

    int Count() const { return operations.count(object); }
    void NoteChange() const { ++head.changes; }
};

template<class Operations>
Container<Operations> Self(lua_State* lua, const Operations* ClassInfo::* operations, bool toWrite)
{
    ScriptObject* head = ScriptObject::At(lua, 1);
    if (!head || !(head->type->*operations)) WrongValue::Throw(lua, 1, "list or map");
    return {*(head->type->*operations), ScriptObject::Get(lua, 1, *head->type, toWrite), *head};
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

void InsertAt(lua_State* lua, const Container<ListOperations>& list, int index, int value)
{
    list.operations.insert(lua, value, list.object, index);
    list.NoteChange();
}

void EraseAt(const Container<ListOperations>& list, int index)
{
    list.operations.remove(list.object, index);
    list.NoteChange();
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
    if (lua_type(lua, 2) != LUA_TNUMBER) return ClassMembers::NewIndex(lua);
    const auto list = ListToWrite(lua, false);
    list.operations.assign(lua, 3, list.object, IndexAt(lua, 2, list.Count()));
    return 0;
}

int Add(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    InsertAt(lua, list, list.Count(), 2);
    return 0;
}

/// Adds all elements of another list or a table, which may be the list itself.
int AddRange(lua_State* lua)
{
    const ElementPlaces places(lua, 2);
    for (lua_Integer place = places.first; place < places.end; ++place) {
        lua_geti(lua, 2, place);
        const auto list = ListToWrite(lua, true);
        InsertAt(lua, list, list.Count(), -1);
        lua_pop(lua, 1);
    }
    return 0;
}

int Insert(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    InsertAt(lua, list, IndexAt(lua, 2, list.Count() + 1), 3);
    return 0;
}

int RemoveAt(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    EraseAt(list, IndexAt(lua, 2, list.Count()));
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
    EraseAt(list, last);
    return 0;
}

int ClearList(lua_State* lua)
{
    const auto list = ListToWrite(lua, true);
    for (int i = list.Count(); i > 0; --i)
        EraseAt(list, i - 1);
    return 0;
}

/// The index of the first element of a range that equals the value at index 2, or -1.
int Find(lua_State* lua, int first = 0, int end = std::numeric_limits<int>::max())
{
    for (int i = first; i < std::min(end, List(lua).Count()); ++i) { // comparing may run a script
        const auto list = List(lua);
        list.operations.push(lua, list.object, i);
        const bool isEqual = lua_compare(lua, 2, -1, LUA_OPEQ);
        lua_pop(lua, 1);
        if (isEqual) return i;
    }
    return -1;
}

/// IndexOf(item, [index], [count]).
int IndexOf(lua_State* lua)
{
    const int size = List(lua).Count();
    const int first = lua_isnoneornil(lua, 3) ? 0 : IndexAt(lua, 3, size + 1);
    const int count = ScriptValue<std::optional<int>>::Get(lua, 4).value_or(size - first);
    if (count < 0) throw OutOfRange("count");
    if (count > size - first) throw OutOfRange("index and count exceed length of list");
    lua_pushinteger(lua, Find(lua, first, first + count));
    return 1;
}

/// Sort([compare]), where compare(a, b) is negative when a comes first.
int Sort(lua_State* lua)
{
    lua_settop(lua, 2);
    if (!ListToWrite(lua, false).operations.reorder) throw InvalidOperation("the list can't be sorted");
    const int count = List(lua).Count();
    const int elements = lua_gettop(lua) + 1;
    lua_createtable(lua, count, 0);
    for (int i = 0; i < count; ++i) {
        const auto list = List(lua);
        list.operations.push(lua, list.object, i);
        lua_rawseti(lua, elements, i);
    }

    const bool hasCompare = !lua_isnil(lua, 2);
    const auto comesFirst = [&](int a, int b) {
        if (hasCompare) lua_pushvalue(lua, 2);
        lua_rawgeti(lua, elements, a);
        lua_rawgeti(lua, elements, b);
        if (hasCompare) lua_call(lua, 2, 1);
        const bool isLess =
            hasCompare ? ScriptValue<double>::Get(lua, -1) < 0 : lua_compare(lua, -2, -1, LUA_OPLT) != 0;
        lua_settop(lua, elements);
        return isLess;
    };
    std::vector<int> order(static_cast<size_t>(count));
    std::iota(order.begin(), order.end(), 0);
    SortByScript(order, comesFirst);

    const auto list = ListToWrite(lua, false); // comparing has run scripts
    if (list.Count() != count) throw InvalidOperation("the list was changed while it was sorted");
    list.operations.reorder(list.object, order);
    list.NoteChange();
    return 0;
}

/// A copy, which is the script's own.
int ToArray(lua_State* lua)
{
    const auto list = List(lua);
    if (!list.operations.pushCopy) throw InvalidOperation("the list can't be copied");
    list.operations.pushCopy(lua, list.object);
    return 1;
}

/// The same list for one who may only read it.
int AsReadOnly(lua_State* lua)
{
    const auto list = List(lua);
    return ScriptObject::PushPart(lua, *list.head.type, list.object, true, 1);
}

int Contains(lua_State* lua)
{
    lua_pushboolean(lua, Find(lua) >= 0);
    return 1;
}

int Remove(lua_State* lua)
{
    const int index = Find(lua);
    const auto list = ListToWrite(lua, true);
    if (index >= 0) EraseAt(list, index);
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
    lua_settop(lua, 2);
    const bool isThere = map.operations.push(lua, map.object, 2);
    lua_pushboolean(lua, isThere);
    lua_insert(lua, 3);
    return 1 + isThere;
}

int RemoveKey(lua_State* lua)
{
    const auto map = Self(lua, &ClassInfo::map, true);
    const bool wasThere = map.operations.remove(lua, map.object, 2);
    if (wasThere) map.NoteChange();
    lua_pushboolean(lua, wasThere);
    return 1;
}

int ClearMap(lua_State* lua)
{
    const auto map = Self(lua, &ClassInfo::map, true);
    map.operations.clear(map.object);
    map.NoteChange();
    return 0;
}

enum class Side : bool
{
    Keys,
    Values
};

/// A list of the keys or the values that a map has now.
template<Side Wanted>
int ListOfMap(lua_State* lua)
{
    const auto map = Map(lua);
    AnyList list;
    for (int place = 0; place < map.Count(); ++place) {
        map.operations.pushEntry(lua, map.object, place);
        list.push_back(ScriptValue<AnyValue>::Get(lua, Wanted == Side::Keys ? -2 : -1));
        lua_pop(lua, 2);
    }
    ScriptValue<AnyList>::Push(lua, std::move(list));
    return 1;
}

/// A way through the list or map at index 1, which fails once elements were added or removed.
class Walk
{
public:
    explicit Walk(lua_State* lua) : m_state(StateOf(lua)) {}

    /// Pushes the next index or key and its value. False at the end.
    bool Step(lua_State* lua)
    {
        Verify(lua);
        if (m_next >= m_state.count) return false;
        if (IsMap(lua)) {
            const auto map = Map(lua);
            map.operations.pushEntry(lua, map.object, m_next++);
        } else {
            const auto list = List(lua);
            lua_pushinteger(lua, m_next);
            list.operations.push(lua, list.object, m_next++);
        }
        return true;
    }
    void Reset(lua_State* lua)
    {
        Verify(lua);
        m_next = 0;
    }
    void Dispose() { m_isDisposed = true; }

    static bool IsMap(lua_State* lua)
    {
        const ScriptObject* head = ScriptObject::At(lua, 1);
        return head && head->type->map;
    }

private:
    struct State
    {
        int count;
        uint32_t changes;

        bool operator==(const State&) const = default;
    };

    static State StateOf(lua_State* lua)
    {
        if (IsMap(lua)) return {Map(lua).Count(), Map(lua).head.changes};
        const auto list = List(lua);
        return {list.Count(),
                list.operations.version ? list.operations.version(list.object) : list.head.changes};
    }
    void Verify(lua_State* lua) const
    {
        if (m_isDisposed) throw InvalidOperation("The object was used after being disposed.");
        if (StateOf(lua) != m_state)
            throw InvalidOperation("Collection was modified; enumeration operation may not execute.");
    }

    State m_state;
    int m_next = 0;
    bool m_isDisposed = false;
};

// The functions of a walk have it as their upvalues, with the container and, if any, the enumerator.

void PushWalk(lua_State* lua) { new (lua_newuserdatauv(lua, sizeof(Walk), 0)) Walk(lua); }

/// Leaves the container alone on the stack.
Walk& TakeWalk(lua_State* lua)
{
    lua_settop(lua, 0);
    lua_pushvalue(lua, lua_upvalueindex(1));
    return *static_cast<Walk*>(lua_touserdata(lua, lua_upvalueindex(2)));
}

int Next(lua_State* lua) { return TakeWalk(lua).Step(lua) ? 2 : 0; }

int Pairs(lua_State* lua)
{
    lua_settop(lua, 1);
    PushWalk(lua);
    lua_pushcclosure(lua, &CalledByScript<&Next>, 2);
    return 1;
}

/// Current becomes the next element, or of a map its next Key and Value.
int MoveNext(lua_State* lua)
{
    const bool hasMoved = TakeWalk(lua).Step(lua);
    if (hasMoved && Walk::IsMap(lua)) {
        lua_createtable(lua, 0, 2);
        lua_insert(lua, -3);
        lua_setfield(lua, -3, "Value");
        lua_setfield(lua, -2, "Key");
    }
    if (hasMoved) lua_setfield(lua, lua_upvalueindex(3), "Current");
    lua_pushboolean(lua, hasMoved);
    return 1;
}

int Reset(lua_State* lua)
{
    TakeWalk(lua).Reset(lua);
    return 0;
}

int Dispose(lua_State* lua)
{
    TakeWalk(lua).Dispose();
    return 0;
}

int GetEnumerator(lua_State* lua)
{
    constexpr luaL_Reg kFunctions[] = {{"MoveNext", &CalledByScript<&MoveNext>},
                                       {"Reset", &CalledByScript<&Reset>},
                                       {"Dispose", &Dispose},
                                       {}};
    lua_settop(lua, 1);
    lua_newtable(lua);
    lua_pushvalue(lua, 1);
    PushWalk(lua);
    lua_pushvalue(lua, 2);
    luaL_setfuncs(lua, kFunctions, 3);
    return 1;
}

} // namespace

void AddListMembers(ClassMembers& members)
{
    members.AddFunction("__index", &CalledByScript<&IndexOfList>);
    members.AddFunction("__newindex", &CalledByScript<&SetInList>);
    members.AddFunction("__len", &CalledByScript<&CountOfList>);
    members.AddFunction("__pairs", &CalledByScript<&Pairs>);
    members.AddFunction("GetEnumerator", &CalledByScript<&GetEnumerator>);
    members.AddFunction("AsReadOnly", kRawMethod<&AsReadOnly, AnyList()>);
    members.AddProperty("Count", kRawMethod<&CountOfList, int()>, nullptr, Membership::OfObject);
    members.AddProperty("Length", kRawMethod<&CountOfList, int()>, nullptr, Membership::OfObject);
    members.AddFunction("Add", kRawMethod<&Add, void(AnyValue)>);
    members.AddFunction("AddRange", kRawMethod<&AddRange, void(AnyList)>);
    members.AddFunction("Insert", kRawMethod<&Insert, void(int, AnyValue)>);
    members.AddFunction("Remove", kRawMethod<&Remove, bool(AnyValue)>);
    members.AddFunction("RemoveAt", kRawMethod<&RemoveAt, void(int)>);
    members.AddFunction("GetAt", kRawMethod<&GetAt, AnyValue(int, std::optional<AnyValue>)>);
    members.AddFunction("FastRemoveAt", kRawMethod<&FastRemoveAt, void(int)>);
    members.AddFunction("Clear", kRawMethod<&ClearList, void()>);
    members.AddFunction("Contains", kRawMethod<&Contains, bool(AnyValue)>);
    members.AddFunction("IndexOf",
                        kRawMethod<&IndexOf, int(AnyValue, std::optional<int>, std::optional<int>)>);
    members.AddFunction("Sort",
                        kRawMethod<&Sort, void(std::optional<std::function<double(AnyValue, AnyValue)>>)>);
    members.AddFunction("ToArray", kRawMethod<&ToArray, AnyList()>);
}

void AddMapMembers(ClassMembers& members)
{
    members.AddFunction("__index", &CalledByScript<&IndexOfMap>);
    members.AddFunction("__newindex", &CalledByScript<&SetInMap>);
    members.AddFunction("__len", &CalledByScript<&CountOfMap>);
    members.AddFunction("__pairs", &CalledByScript<&Pairs>);
    members.AddFunction("GetEnumerator", &CalledByScript<&GetEnumerator>);
    members.AddProperty("Keys", kRawMethod<&ListOfMap<Side::Keys>, AnyList()>, nullptr, Membership::OfObject);
    members.AddProperty("Values", kRawMethod<&ListOfMap<Side::Values>, AnyList()>, nullptr,
                        Membership::OfObject);
    members.AddProperty("Count", kRawMethod<&CountOfMap, int()>, nullptr, Membership::OfObject);
    members.AddFunction("Add", kRawMethod<&SetInMap, void(AnyValue, AnyValue)>);
    members.AddFunction("ContainsKey", kRawMethod<&ContainsKey, bool(AnyValue)>);
    members.AddFunction("TryGetValue", kRawMethod<&TryGetValue, bool(AnyValue, Out<AnyValue>)>);
    members.AddFunction("Remove", kRawMethod<&RemoveKey, bool(AnyValue)>);
    members.AddFunction("Clear", kRawMethod<&ClearMap, void()>);
}

ElementPlaces::ElementPlaces(lua_State* lua, int index) : first(lua_istable(lua, index) ? 1 : 0)
{
    const ScriptObject* head = ScriptObject::At(lua, index);
    if (first == 0 && !(head && head->type->list)) WrongValue::Throw(lua, index, "list");
    end = first + luaL_len(lua, index);
}

namespace {

/// Reads an element of the argument at an index.
template<class Read>
void ReadElement(int index, Read read)
{
    try {
        read();
    } catch (const WrongValue& error) {
        throw error.Inside(index);
    }
}

} // namespace

void ReadElements(lua_State* lua, int index, const ListOperations& operations, void* list)
{
    const ElementPlaces places(lua, index);
    index = lua_absindex(lua, index);
    int i = 0;
    for (lua_Integer place = places.first; place < places.end; ++place, ++i) {
        lua_geti(lua, index, place);
        if (!operations.insert && !(operations.assign && i < operations.count(list)))
            throw InvalidArgument("too many elements for the list");
        ReadElement(index,
                    [&] { (operations.insert ? operations.insert : operations.assign)(lua, -1, list, i); });
        lua_pop(lua, 1);
    }
}

namespace {

int NextInTable(lua_State* lua) { return lua_next(lua, 1) ? 2 : 0; }

/// Calls work for each key and value of a container or table, when they are the last two on the stack.
template<class Work>
void ForEachEntry(lua_State* lua, int index, Work work)
{
    index = lua_absindex(lua, index);
    if (!luaL_callmeta(lua, index, "__pairs")) lua_pushcfunction(lua, &NextInTable);
    lua_pushnil(lua);
    const int key = lua_gettop(lua);
    while (true) {
        lua_pushvalue(lua, key - 1);
        lua_pushvalue(lua, index);
        lua_pushvalue(lua, key);
        lua_call(lua, 2, 2);
        if (lua_isnil(lua, -2)) break;
        lua_copy(lua, -2, key);
        work();
        lua_settop(lua, key);
    }
    lua_settop(lua, key - 2);
}

/// Calls a method of the object at an index with the value on top of the stack, which stays.
void CallMethod(lua_State* lua, int index, const char* name)
{
    lua_getfield(lua, index, name);
    lua_pushvalue(lua, index);
    lua_pushvalue(lua, -3);
    lua_call(lua, 2, 0);
}

void ClearTable(lua_State* lua, int index)
{
    ForEachEntry(lua, index, [&] {
        lua_pop(lua, 1);
        lua_pushnil(lua);
        lua_rawset(lua, index);
    });
}

} // namespace

void ReadElements(lua_State* lua, int index, const MapOperations& operations, void* map)
{
    const ScriptObject* head = ScriptObject::At(lua, index);
    if (head ? !head->type->map : !lua_istable(lua, index)) WrongValue::Throw(lua, index, "map");
    ForEachEntry(lua, index, [&] { ReadElement(index, [&] { operations.assign(lua, -1, map, -2); }); });
}

void ReplaceElements(lua_State* lua, int index)
{
    const bool isList = ScriptObject::At(lua, -1)->type->list;
    if (lua_istable(lua, index))
        ClearTable(lua, index);
    else
        CallMethod(lua, index, "Clear");

    if (isList && !lua_istable(lua, index))
        CallMethod(lua, index, "AddRange");
    else
        ForEachEntry(lua, -1, [&] {
            isList ? lua_seti(lua, index, lua_tointeger(lua, -2) + 1) : lua_settable(lua, index);
        });
    lua_pop(lua, 1);
}

void WriteInto(lua_State* lua, int index, std::span<const int> numbers)
{
    lua_Integer place = ElementPlaces(lua, index).first;
    for (const int number : numbers) {
        lua_pushinteger(lua, number);
        lua_seti(lua, index, place++);
    }
}

} // namespace zolt
