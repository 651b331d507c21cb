#pragma once

#include "base/containers/OrderedMap.h"
#include "base/containers/ZoltList.h"
#include "script/binding/ScriptValue.h"

#include <algorithm>
#include <array>
#include <list>
#include <vector>

namespace zolt {

/// The operations of scripts on a C++ list. Its elements are counted from 0: `list[i]`, `list.Count` or
/// `#list`, `pairs(list)`, and the functions of AddListMembers.
struct ListOperations
{
    int (*count)(const void* list);
    void (*push)(lua_State* lua, void* list, int index); // the list is at index 1 of the stack
    uint32_t (*version)(const void* list);               // null where the list doesn't count its changes
    // Null when scripts can't change the elements, or their number.
    void (*assign)(lua_State* lua, int value, void* list, int index);
    void (*insert)(lua_State* lua, int value, void* list, int index);
    void (*remove)(void* list, int index);
    /// Sorts the list: each place gets the element whose index is given for it.
    void (*reorder)(void* list, std::span<const int> order);
    void (*pushCopy)(lua_State* lua, const void* list); // null when the elements can't be copied
};

/// The same for a map. `map[key]` is nil when the map lacks the key.
struct MapOperations
{
    int (*count)(const void* map);
    bool (*push)(lua_State* lua, void* map, int key); // returns false when the map lacks the key
    void (*pushEntry)(lua_State* lua, void* map, int place);
    void (*assign)(lua_State* lua, int value, void* map, int key);
    bool (*remove)(lua_State* lua, void* map, int key);
    void (*clear)(void* map);
};

/// Sorts stably. Unlike std::stable_sort, merging lists is safe when a script's comparer contradicts itself,
/// as one that shuffles does.
template<class Item, class Before>
void SortByScript(std::vector<Item>& items, Before isBefore)
{
    std::list<Item> sorted(items.begin(), items.end());
    sorted.sort(isBefore);
    std::ranges::copy(sorted, items.begin());
}

void AddListMembers(ClassMembers& members);
void AddMapMembers(ClassMembers& members);

/// The access to one kind of list. Other kinds need a specialisation.
template<class List>
struct ListAccess;

template<class T>
struct ListAccess<std::vector<T>>
{
    using Element = T;
    static int Count(const std::vector<T>& list) { return static_cast<int>(list.size()); }
    static void Insert(std::vector<T>& list, int index, T element)
    {
        list.insert(list.begin() + index, std::move(element));
    }
    static void Remove(std::vector<T>& list, int index) { list.erase(list.begin() + index); }
};

template<class T>
struct ListAccess<ZoltList<T>>
{
    using Element = T;
    static int Count(const ZoltList<T>& list) { return list.Count(); }
    static void Insert(ZoltList<T>& list, int index, T element) { list.Insert(index, std::move(element)); }
    static void Remove(ZoltList<T>& list, int index) { list.RemoveAt(index); }
};

template<class T, size_t Length>
struct ListAccess<std::array<T, Length>>
{
    using Element = T;
    static int Count(const std::array<T, Length>&) { return Length; }
};

template<class T, size_t Length>
struct ListAccess<T[Length]>
{
    using Element = T;
    static int Count(const T (&)[Length]) { return Length; }
};

/// The marker WholeListOf: the list can only be made as a whole, from a span, so each change makes a new
/// list.
template<class List>
requires requires { typename List::WholeListOf; }
struct ListAccess<List>
{
    using Element = typename List::WholeListOf;
    static int Count(const List& list) { return static_cast<int>(list.size()); }
    static void Assign(List& list, int index, Element element)
    {
        Change(list, [&](auto& all) { all[static_cast<size_t>(index)] = std::move(element); });
    }
    static void Insert(List& list, int index, Element element)
    {
        Change(list, [&](auto& all) { all.insert(all.begin() + index, std::move(element)); });
    }
    static void Remove(List& list, int index)
    {
        Change(list, [&](auto& all) { all.erase(all.begin() + index); });
    }

private:
    static void Change(List& list, auto change)
    {
        std::vector<Element> elements(list.begin(), list.end());
        change(elements);
        list = List(std::span<const Element>(elements));
    }
};

template<class T>
concept ScriptedList = requires { typename ListAccess<T>::Element; };

template<class T>
struct MapAccess;
template<class K, class V>
struct MapAccess<OrderedMap<K, V>>
{
    using Key = K;
    using Value = V;
};
template<class T>
concept ScriptedMap = requires { typename MapAccess<T>::Key; };

template<class List>
void* LocateInList(void* address, const void* key)
{
    List& list = *static_cast<List*>(address);
    const int index = *static_cast<const int*>(key);
    return index < ListAccess<List>::Count(list) ? &list[index] : nullptr;
}

template<class Map>
void* LocateInMap(void* map, const void* key)
{
    return static_cast<Map*>(map)->Find(*static_cast<const typename MapAccess<Map>::Key*>(key));
}

template<class List>
void PushOfList(lua_State* lua, void* address, int index)
{
    using Element = typename ListAccess<List>::Element;
    List& list = *static_cast<List*>(address);
    if constexpr (ScriptedRecord<Element>)
        ScriptObject::PushElement(lua, ClassInfo::Of<Element>(), &list[index], &LocateInList<List>, index);
    else
        ScriptValue<Element>::Push(lua, list[index]);
}

template<class Map, class Key, class Value>
void PushOfMap(lua_State* lua, [[maybe_unused]] const Key& key, Value& value)
{
    if constexpr (ScriptedRecord<Value>)
        ScriptObject::PushElement(lua, ClassInfo::Of<Value>(), &value, &LocateInMap<Map>, key);
    else
        ScriptValue<Value>::Push(lua, value);
}

template<class List>
void ReorderList(void* address, std::span<const int> order)
{
    List& list = *static_cast<List*>(address);
    std::vector<typename ListAccess<List>::Element> ordered;
    ordered.reserve(order.size());
    for (const int index : order)
        ordered.push_back(std::move(list[index]));
    for (size_t i = 0; i < order.size(); ++i)
        list[static_cast<int>(i)] = std::move(ordered[i]);
}

/// What a list or map may hold for scripts, who may keep it longer than its objects live.
template<class T>
concept SafeToKeep = !std::is_pointer_v<T> || StaysInPlace<std::remove_pointer_t<T>>;

template<class List>
constexpr ListOperations OperationsOfList()
{
    using Access = ListAccess<List>;
    using Element = typename Access::Element;
    static_assert(SafeToKeep<Element>, "Make it a list of Ref.");
    ListOperations operations{};
    operations.count = [](const void* list) { return Access::Count(*static_cast<const List*>(list)); };
    operations.push = &PushOfList<List>;
    if constexpr (requires { &List::Version; })
        operations.version = [](const void* list) { return static_cast<const List*>(list)->Version(); };
    if constexpr (requires { &Access::Assign; })
        operations.assign = [](lua_State* lua, int value, void* list, int index) {
            Access::Assign(*static_cast<List*>(list), index, ScriptValue<Element>::Get(lua, value));
        };
    else if constexpr (std::is_assignable_v<decltype(std::declval<List&>()[0]), Element>)
        operations.assign = [](lua_State* lua, int value, void* list, int index) {
            (*static_cast<List*>(list))[index] = ScriptValue<Element>::Get(lua, value);
        };
    if constexpr (requires { &Access::Insert; }) {
        operations.insert = [](lua_State* lua, int value, void* list, int index) {
            Access::Insert(*static_cast<List*>(list), index, ScriptValue<Element>::Get(lua, value));
        };
        operations.remove = [](void* list, int index) { Access::Remove(*static_cast<List*>(list), index); };
    }
    if constexpr (std::is_assignable_v<decltype(std::declval<List&>()[0]), Element>)
        operations.reorder = &ReorderList<List>;
    if constexpr (std::is_copy_constructible_v<List> && std::is_copy_constructible_v<Element>)
        operations.pushCopy = [](lua_State* lua, const void* list) {
            ScriptValue<List>::Push(lua, *static_cast<const List*>(list));
        };
    return operations;
}

template<class Map>
constexpr MapOperations OperationsOfMap()
{
    using Key = typename MapAccess<Map>::Key;
    using Value = typename MapAccess<Map>::Value;
    static_assert(SafeToKeep<Value>, "Make it a map of Ref.");
    MapOperations operations{};
    operations.count = [](const void* map) {
        return static_cast<int>(static_cast<const Map*>(map)->Count());
    };
    operations.push = [](lua_State* lua, void* map, int index) {
        const Key key = ScriptValue<Key>::Get(lua, index);
        Value* value = static_cast<Map*>(map)->Find(key);
        if (value) PushOfMap<Map>(lua, key, *value);
        return value != nullptr;
    };
    operations.pushEntry = [](lua_State* lua, void* map, int place) {
        auto& [key, value] = static_cast<Map*>(map)->begin()[place];
        ScriptValue<Key>::Push(lua, key);
        PushOfMap<Map>(lua, key, value);
    };
    operations.assign = [](lua_State* lua, int value, void* map, int key) {
        Value copy = ScriptValue<Value>::Get(lua, value); // the map may contain it, and move it
        (*static_cast<Map*>(map))[ScriptValue<Key>::Get(lua, key)] = std::move(copy);
    };
    operations.remove = [](lua_State* lua, void* map, int key) {
        return static_cast<Map*>(map)->Remove(ScriptValue<Key>::Get(lua, key));
    };
    operations.clear = [](void* map) { static_cast<Map*>(map)->Clear(); };
    return operations;
}

template<class T>
inline constexpr ListOperations kOperationsOfList = OperationsOfList<T>();
template<class T>
inline constexpr MapOperations kOperationsOfMap = OperationsOfMap<T>();
template<ScriptedList T>
inline constexpr const ListOperations* kListOperations<T> = &kOperationsOfList<T>;
template<ScriptedMap T>
inline constexpr const MapOperations* kMapOperations<T> = &kOperationsOfMap<T>;

/// The indexes of a list's elements, or of a Lua table, where they begin at 1.
struct ElementPlaces
{
    lua_Integer first, end;

    /// Throws for other values.
    ElementPlaces(lua_State* lua, int index);
};

/// Fills an empty container with the elements of another one, or of a table.
void ReadElements(lua_State* lua, int index, const ListOperations& operations, void* list);
void ReadElements(lua_State* lua, int index, const MapOperations& operations, void* map);
/// Replaces the elements of the container or table at an index by those of the one on top of the stack, and
/// pops that.
void ReplaceElements(lua_State* lua, int index);

/// Writes numbers into the first places of the list or table at an index, as a C++ function does with an
/// array.
void WriteInto(lua_State* lua, int index, std::span<const int> numbers);

template<class T>
concept ScriptedContainer = ScriptedList<T> || ScriptedMap<T>;

/// A container that is passed by value. Scripts may pass a table or another kind of container for it.
template<ScriptedContainer T>
struct ScriptValue<T>
{
    static constexpr bool kIsObject = true;

    static auto Get(lua_State* lua, int index)
    requires(!std::is_array_v<T>)
    {
        if (ScriptObject::Is(lua, index, ClassInfo::Of<T>()))
            return T(ScriptObject::Get<const T>(lua, index));
        T container{};
        if constexpr (ScriptedList<T>)
            ReadElements(lua, index, *kListOperations<T>, &container);
        else
            ReadElements(lua, index, *kMapOperations<T>, &container);
        return container;
    }
    static bool Is(lua_State* lua, int index)
    {
        const ScriptObject* head = ScriptObject::At(lua, index);
        if (!head) return lua_istable(lua, index);
        return ScriptedList<T> ? head->type->list != nullptr : head->type->map != nullptr;
    }
    template<class Value>
    static void Push(lua_State* lua, Value&& value)
    {
        ScriptObject::PushNew<T>(lua, ClassInfo::Of<T>(), std::forward<Value>(value));
    }
};

} // namespace zolt
