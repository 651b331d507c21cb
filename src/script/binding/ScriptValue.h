#pragma once

#include "base/Ref.h"
#include "base/math/Geometry.h"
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

// A class chooses how scripts hold its objects by a marker, such as `static constexpr bool kIsValue = true;`.

/// The marker kStaysInPlace: the objects neither move nor are destroyed while scripts run. This is true of
/// singletons and of the rows of tables.
template<class T>
concept StaysInPlace =
    requires { requires T::kStaysInPlace; } || requires { T::GetSingle(); } || std::is_empty_v<T>;

/// The marker kIsValue: scripts always get a copy of the object, as they do of a number.
template<class T>
concept CopiedValue = requires { requires T::kIsValue; } || std::same_as<T, Vector2> ||
                      std::same_as<T, Vector3> || std::same_as<T, Vector4> || std::same_as<T, Quaternion> ||
                      std::same_as<T, Color> || std::same_as<T, Rect> || std::same_as<T, Bounds>;

/// The marker kScriptsMayChange: scripts may change the objects even when they get them as constants.
template<class T>
inline constexpr bool kIsReadOnly = std::is_const_v<T> && !requires { requires T::kScriptsMayChange; };

/// Converts values between C++ and Lua. Numbers, texts, enumerations, optional values, functions and routines
/// become plain Lua values.
///
/// This general form is for objects of a class. A script may keep such an object as long as it likes: once
/// the client has destroyed it, each use is an error that says so.
///  - A script refers to an object that derives from Living, and shares one that comes as a std::shared_ptr.
///  - A record, list or map inside another object stays part of that object, and is gone when that object is.
///    An element of a list or map stands for whatever is at its index or key.
///  - An object with the marker kStaysInPlace is referred to where it is.
///  - When a function returns a reference to any other object, the script gets a copy that it can only read.
///  - An object that is returned by value belongs to the script.
template<class T>
struct ScriptValue
{
    static constexpr bool kIsObject = true;

    static const T& Get(lua_State* lua, int index) { return ScriptObject::Get<const T>(lua, index); }
    static bool Is(lua_State* lua, int index) { return ScriptObject::Is(lua, index, ClassInfo::Of<T>()); }
    template<class Value>
    static void Push(lua_State* lua, Value&& value)
    {
        constexpr bool kIsReferredTo = std::is_base_of_v<Living, T> || StaysInPlace<T>;
        if constexpr (std::is_lvalue_reference_v<Value> &&
                      (kIsReferredTo || !std::is_copy_constructible_v<T>))
            ScriptValue<std::remove_reference_t<Value>*>::Push(lua, &value);
        else
            ScriptObject::PushNew<T>(lua, ClassInfo::Of<T>(), std::forward<Value>(value));
    }
};

template<class T>
concept ScriptedObject = requires { requires ScriptValue<std::remove_const_t<T>>::kIsObject; };

/// An object that is no Living and no plain value, so that scripts refer to it inside its owner.
template<class T>
concept ScriptedRecord =
    ScriptedObject<T> && !std::is_base_of_v<Living, T> && !CopiedValue<std::remove_const_t<T>>;

/// Null becomes nil. Nil and a destroyed object become null.
template<ScriptedObject T>
struct ScriptValue<T*>
{
    static T* Get(lua_State* lua, int index)
    {
        return static_cast<T*>(ScriptObject::Find(lua, index, ClassInfo::Of<T>(), !std::is_const_v<T>));
    }
    static bool Is(lua_State* lua, int index)
    {
        return lua_isnil(lua, index) || ScriptObject::Is(lua, index, ClassInfo::Of<T>());
    }
    /// `owner` is the index of the object that may contain the pushed one, or 0.
    static void Push(lua_State* lua, T* pointer, [[maybe_unused]] int owner = 0)
    {
        using Object = std::remove_const_t<T>;
        auto* object = const_cast<Object*>(pointer);
        const ClassInfo& type = ClassInfo::Of<T>();
        if (!object) return lua_pushnil(lua);
        if constexpr (std::is_base_of_v<Living, T>)
            ScriptObject::PushReference(lua, type, object, WholeObject(object));
        else if constexpr (CopiedValue<Object>)
            ScriptObject::PushNew<Object>(lua, type, *object);
        else if (ScriptObject::PushPart(lua, type, object, kIsReadOnly<T>, owner))
            return;
        else if constexpr (StaysInPlace<Object>)
            ScriptObject::PushLasting(lua, type, object, kIsReadOnly<T>);
        else {
            static_assert(std::is_copy_constructible_v<Object>,
                          "Scripts could keep it beyond its end. Derive the class from Living or, if its "
                          "objects last for the run, give it `static constexpr bool kStaysInPlace = true;`.");
            ScriptObject::PushNew<Object>(lua, type, *object).isConstant = true;
        }
    }
};

template<class T>
struct ScriptValue<std::shared_ptr<T>>
{
    static std::shared_ptr<T> Get(lua_State* lua, int index)
    {
        T* object = ScriptValue<T*>::Get(lua, index);
        if (!object) return nullptr;
        ScriptObject& head = *ScriptObject::At(lua, index);
        if (!head.isShared) throw WrongValue(lua, index, "shared " + ClassInfo::Of<T>().Name());
        return std::shared_ptr<T>(head.Keeper(), object);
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

/// Accepts numbers that fit with or without a sign, and keeps their bits: 0xFFFFFFFF becomes -1 in an int.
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
    static_assert(requires { T{0}; }, "Scripts may pass any number: name the enumeration's type.");
    using Number = ScriptValue<std::underlying_type_t<T>>;
    static T Get(lua_State* lua, int index) { return static_cast<T>(Number::Get(lua, index)); }
    static bool Is(lua_State* lua, int index) { return Number::Is(lua, index); }
    static void Push(lua_State* lua, T value)
    {
        Number::Push(lua, static_cast<std::underlying_type_t<T>>(value));
    }
};

/// The view is valid while the text is on Lua's stack.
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

/// A text that may be absent, as in the rows of tables. An absent text becomes nil.
template<class T>
concept OptionalText = std::is_convertible_v<T, std::string_view> && requires(T text) { text.IsAbsent(); };
template<OptionalText T>
struct ScriptValue<T>
{
    using Text = ScriptValue<std::string_view>;

    static T Get(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) ? T() : T(Text::Get(lua, index));
    }
    static bool Is(lua_State* lua, int index) { return lua_isnil(lua, index) || Text::Is(lua, index); }
    static void Push(lua_State* lua, const T& text)
    {
        text.IsAbsent() ? lua_pushnil(lua) : Text::Push(lua, text);
    }
};

/// Null becomes nil, and nil null.
template<>
struct ScriptValue<const char*> : ScriptValue<std::string_view>
{
    static const char* Get(lua_State* lua, int index)
    {
        return lua_isnoneornil(lua, index) ? nullptr : ScriptValue<std::string_view>::Get(lua, index).data();
    }
    static void Push(lua_State* lua, const char* text) { lua_pushstring(lua, text); }
};

/// A value that can be formatted into a text. It is valid until the called function returns.
template<>
struct ScriptValue<FormatArg>
{
    static FormatArg Get(lua_State* lua, int index);
    /// All arguments from an index on, for functions with any number of arguments.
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

/// Pushes the result of a function. `owner` is the index of the object that may contain the result, or 0.
template<class Result>
void PushResult(lua_State* lua, Result&& result, [[maybe_unused]] int owner)
{
    using Type = std::remove_cvref_t<Result>;
    if constexpr (std::is_pointer_v<Type> && ScriptedObject<std::remove_pointer_t<Type>>)
        ScriptValue<Type>::Push(lua, result, owner);
    else if constexpr (std::is_lvalue_reference_v<Result> && ScriptedRecord<Type>)
        ScriptValue<std::remove_reference_t<Result>*>::Push(lua, &result, owner);
    else
        ScriptValue<Type>::Push(lua, std::forward<Result>(result));
}

/// Pushes a field of the object at the index `owner`, or a field of a class when `owner` is 0.
template<class Type>
void PushField(lua_State* lua, void* field, [[maybe_unused]] int owner)
{
    if constexpr (!ScriptedRecord<Type>)
        ScriptValue<std::remove_const_t<Type>>::Push(lua, *static_cast<Type*>(field));
    else if (!ScriptObject::PushPart(lua, ClassInfo::Of<Type>(), field, kIsReadOnly<Type>, owner))
        ScriptObject::PushLasting(lua, ClassInfo::Of<Type>(), field, kIsReadOnly<Type>);
}

} // namespace zolt
