#pragma once

#include "base/Ref.h"
#include "base/text/Format.h"
#include "script/binding/ClassMembers.h"

#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace zolt {

/// Scripts refer to an object of such a class where it lies, in the object that it came from or for
/// as long as the client lives, instead of getting a copy. Set it for a class that can be copied but
/// whose objects stay where they are.
template<class T>
inline constexpr bool kStaysInPlace = !std::is_copy_constructible_v<T>;

/// How a type crosses the border to scripts and back. Numbers, texts, enumerations, optional values,
/// lists, maps, functions and routines are values of Lua's own or look like them.
///
/// This general form is for objects of a class. What derives from Living is referred to by its life:
/// using it after its end is an error of the script. What comes as a std::shared_ptr is shared. What
/// stays in place is referred to there. Everything else is copied.
template<class T>
struct ScriptValue
{
    static constexpr bool kIsObject = true;

    static const T& Get(lua_State* lua, int index) { return ScriptObject::Get<const T>(lua, index); }
    static bool Is(lua_State* lua, int index) { return ScriptObject::Is(lua, index, ClassInfo::Of<T>()); }
    template<class Value>
    static void Push(lua_State* lua, Value&& value)
    {
        constexpr bool kIsReferredTo = std::is_base_of_v<Living, T> || kStaysInPlace<T>;
        if constexpr (std::is_lvalue_reference_v<Value> && kIsReferredTo)
            ScriptValue<std::remove_reference_t<Value>*>::Push(lua, &value);
        else
            ScriptObject::PushNew<T>(lua, ClassInfo::Of<T>(), std::forward<Value>(value));
    }
};

template<class T>
concept ScriptedObject = requires
{
    requires ScriptValue<std::remove_const_t<T>>::kIsObject;
};

/// Nothing is nil.
template<ScriptedObject T>
struct ScriptValue<T*>
{
    static T* Get(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) ? nullptr : &ScriptObject::Get<T>(lua, index);
    }
    static bool Is(lua_State* lua, int index)
    {
        return lua_isnil(lua, index) || ScriptObject::Is(lua, index, ClassInfo::Of<T>());
    }
    static void Push(lua_State* lua, T* pointer, int owner = 0)
    {
        using Object = std::remove_const_t<T>;
        auto* object = const_cast<Object*>(pointer);
        const ClassInfo& type = ClassInfo::Of<T>();
        if (!object)
            lua_pushnil(lua);
        else if constexpr (std::is_base_of_v<Living, T>)
            ScriptObject::PushReference(lua, type, object, WholeObject(object));
        else if constexpr (kStaysInPlace<Object>)
            ScriptObject::PushPart(lua, type, object, std::is_const_v<T>, owner);
        else {
            static_assert(std::is_const_v<T>, "Scripts would change a copy. Derive the class from Living, "
                                              "set kStaysInPlace, or return a shared pointer or a value.");
            ScriptObject::PushNew<Object>(lua, type, *pointer);
        }
    }
};

template<class T>
struct ScriptValue<std::shared_ptr<T>>
{
    static std::shared_ptr<T> Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return nullptr;
        T& object = ScriptObject::Get<T>(lua, index);
        ScriptObject& head = *ScriptObject::At(lua, index);
        if (!head.isShared) throw WrongValue(lua, index, "shared " + ClassInfo::Of<T>().Name());
        return std::shared_ptr<T>(head.Keeper(), &object);
    }
    static bool Is(lua_State* lua, int index) { return ScriptValue<T*>::Is(lua, index); }
    static void Push(lua_State* lua, const std::shared_ptr<T>& pointer)
    {
        if (!pointer) return lua_pushnil(lua);
        auto* object = const_cast<std::remove_const_t<T>*>(pointer.get());
        ScriptObject::PushReference(lua, ClassInfo::Of<T>(), object, WholeObject(object),
                                    std::shared_ptr<void>(pointer, object), std::is_const_v<T>);
    }
};

template<class T>
struct ScriptValue<Ref<T>>
{
    static Ref<T> Get(lua_State* lua, int index) { return ScriptValue<T*>::Get(lua, index); }
    static bool Is(lua_State* lua, int index) { return ScriptValue<T*>::Is(lua, index); }
    static void Push(lua_State* lua, const Ref<T>& reference) { ScriptValue<T*>::Push(lua, reference.Get()); }
};

template<>
struct ScriptValue<bool>
{
    static bool Get(lua_State* lua, int index)
    {
        if (!lua_isnoneornil(lua, index) && !lua_isboolean(lua, index))
            WrongValue::Throw(lua, index, "boolean");
        return lua_toboolean(lua, index);
    }
    static bool Is(lua_State* lua, int index) { return lua_isboolean(lua, index); }
    static void Push(lua_State* lua, bool value) { lua_pushboolean(lua, value); }
};

/// A number that fits with or without a sign is taken by its bits: 0xFFFFFFFF is -1 for an int.
template<std::integral T>
struct ScriptValue<T>
{
    static T Get(lua_State* lua, int index)
    {
        int isInteger = 0;
        const lua_Integer value = lua_tointegerx(lua, index, &isInteger);
        if (!isInteger || !Fits(value)) WrongValue::Throw(lua, index, "integer that fits");
        return static_cast<T>(value);
    }
    static bool Is(lua_State* lua, int index)
    {
        int isInteger = 0;
        const lua_Integer value = lua_tointegerx(lua, index, &isInteger);
        return isInteger && Fits(value) && lua_type(lua, index) == LUA_TNUMBER;
    }
    static void Push(lua_State* lua, T value) { lua_pushinteger(lua, static_cast<lua_Integer>(value)); }

private:
    static bool Fits(lua_Integer value)
    {
        if constexpr (sizeof(T) >= sizeof(lua_Integer)) return true;
        return value >= std::numeric_limits<std::make_signed_t<T>>::min() &&
               value <= static_cast<lua_Integer>(std::numeric_limits<std::make_unsigned_t<T>>::max());
    }
};

template<std::floating_point T>
struct ScriptValue<T>
{
    static T Get(lua_State* lua, int index)
    {
        int isNumber = 0;
        const lua_Number value = lua_tonumberx(lua, index, &isNumber);
        if (!isNumber) WrongValue::Throw(lua, index, "number");
        return static_cast<T>(value);
    }
    static bool Is(lua_State* lua, int index) { return lua_type(lua, index) == LUA_TNUMBER; }
    static void Push(lua_State* lua, T value) { lua_pushnumber(lua, static_cast<lua_Number>(value)); }
};

template<class T>
requires std::is_enum_v<T>
struct ScriptValue<T>
{
    using Number = ScriptValue<std::underlying_type_t<T>>;
    static T Get(lua_State* lua, int index) { return static_cast<T>(Number::Get(lua, index)); }
    static bool Is(lua_State* lua, int index) { return Number::Is(lua, index); }
    static void Push(lua_State* lua, T value)
    {
        Number::Push(lua, static_cast<std::underlying_type_t<T>>(value));
    }
};

/// Good while the text stands on Lua's stack.
template<>
struct ScriptValue<std::string_view>
{
    static std::string_view Get(lua_State* lua, int index)
    {
        size_t length = 0;
        const char* text = lua_tolstring(lua, index, &length);
        if (!text) WrongValue::Throw(lua, index, "string");
        return {text, length};
    }
    static bool Is(lua_State* lua, int index) { return lua_type(lua, index) == LUA_TSTRING; }
    static void Push(lua_State* lua, std::string_view text)
    {
        lua_pushlstring(lua, text.data(), text.size());
    }
};

template<>
struct ScriptValue<std::string> : ScriptValue<std::string_view>
{
    static std::string Get(lua_State* lua, int index)
    {
        return std::string(ScriptValue<std::string_view>::Get(lua, index));
    }
};

/// Nothing is nil.
template<>
struct ScriptValue<const char*> : ScriptValue<std::string_view>
{
    static const char* Get(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) ? nullptr : ScriptValue<std::string_view>::Get(lua, index).data();
    }
    static void Push(lua_State* lua, const char* text) { lua_pushstring(lua, text); }
};

/// Whatever can stand in a text. Good while the script's function runs.
template<>
struct ScriptValue<FormatArg>
{
    static FormatArg Get(lua_State* lua, int index);
    /// The values from an index on, for functions that take any number of them.
    static std::vector<FormatArg> GetFrom(lua_State* lua, int index);
};

template<class T>
struct ScriptValue<std::optional<T>>
{
    static std::optional<T> Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return std::nullopt;
        return ScriptValue<T>::Get(lua, index);
    }
    static bool Is(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) || ScriptValue<T>::Is(lua, index);
    }
    static void Push(lua_State* lua, const std::optional<T>& value)
    {
        value ? ScriptValue<T>::Push(lua, *value) : lua_pushnil(lua);
    }
};

/// Pushes what a field or the result of a function is: `owner` is the index of the object that it
/// belongs to, or 0. Lists and maps that are not handed over as values are seen where they lie.
template<class Result>
void PushMember(lua_State* lua, Result&& member, int owner)
{
    using Type = std::remove_cvref_t<Result>;
    if constexpr (std::is_pointer_v<Type> && ScriptedObject<std::remove_pointer_t<Type>>)
        ScriptValue<Type>::Push(lua, member, owner);
    else if constexpr (std::is_lvalue_reference_v<Result> && kStaysInPlace<Type>)
        ScriptValue<std::remove_reference_t<Result>*>::Push(lua, &member, owner);
    else
        ScriptValue<Type>::Push(lua, std::forward<Result>(member));
}

} // namespace zolt
