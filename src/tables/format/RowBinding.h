#pragma once

#include "script/binding/ScriptList.h"
#include "tables/format/Row.h"

#include <vector>

/// How rows and their values cross the border to scripts. Whoever publishes a function that takes or
/// returns rows includes this.
namespace zolt {

template<class T>
concept TableRow = requires
{
    RowTraits<T>::Layout;
};

/// Rows live for the whole run.
template<TableRow T>
inline constexpr bool kStaysInPlace<T> = true;

/// Scripts may change every row.
template<TableRow T>
struct ScriptValue<const T*> : ScriptValue<T*>
{
    static void Push(lua_State* lua, const T* row, int owner = 0)
    {
        ScriptValue<T*>::Push(lua, const_cast<T*>(row), owner);
    }
};

/// An absent text is nil.
template<>
struct ScriptValue<RowText>
{
    using Text = ScriptValue<std::string_view>;

    static RowText Get(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) ? RowText() : RowText(Text::Get(lua, index));
    }
    static bool Is(lua_State* lua, int index) { return lua_isnil(lua, index) || Text::Is(lua, index); }
    static void Push(lua_State* lua, const RowText& text)
    {
        text.IsAbsent() ? lua_pushnil(lua) : Text::Push(lua, text);
    }
};

/// Scripts change an array in place. It has its elements in one piece, so each change makes a new one.
template<class T, class Change>
void ChangeArray(RowArray<T>& array, Change change)
{
    std::vector<T> elements(array.begin(), array.end());
    change(elements);
    array = RowArray<T>(std::span<const T>(elements));
}

template<class T>
struct ListAccess<RowArray<T>>
{
    using Element = T;
    static int Count(const RowArray<T>& array) { return static_cast<int>(array.size()); }
    static void Insert(RowArray<T>& array, int index, T element)
    {
        ChangeArray(array, [&](auto& all) { all.insert(all.begin() + index, std::move(element)); });
    }
    static void Remove(RowArray<T>& array, int index)
    {
        ChangeArray(array, [&](auto& all) { all.erase(all.begin() + index); });
    }
};

template<class T>
inline constexpr ListOperations kOperationsOfList<RowArray<T>> = [] {
    ListOperations operations = OperationsOfList<RowArray<T>>();
    operations.assign = [](lua_State* lua, int value, void* array, int index) {
        ChangeArray(*static_cast<RowArray<T>*>(array),
                    [&](auto& all) { all[static_cast<size_t>(index)] = ScriptValue<T>::Get(lua, value); });
    };
    return operations;
}();

} // namespace zolt
