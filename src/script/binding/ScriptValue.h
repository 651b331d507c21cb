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

// A class says by markers how scripts hold its objects, such as `static constexpr bool kIsValue = true;`.

/// The marker kStaysInPlace: objects neither move nor end while scripts run, as singletons and the rows
/// of tables.
template<class T>
concept StaysInPlace = requires
{
    requires T::kStaysInPlace;
}
|| requires { T::GetSingle(); }
|| std::is_empty_v<T>;

/// The marker kIsValue: scripts always get a copy of their own, as of a number.
template<class T>
concept CopiedValue = requires
{
    requires T::kIsValue;
}
|| std::same_as<T, Vector2> || std::same_as<T, Vector3> || std::same_as<T, Vector4> ||
    std::same_as<T, Quaternion> || std::same_as<T, Color> || std::same_as<T, Rect> || std::same_as<T, Bounds>;

/// The marker kScriptsMayChange: they do so even where the client only reads.
template<class T>
inline constexpr bool kIsReadOnly = std::is_const_v<T> && !requires
{
    requires T::kScriptsMayChange;
};

/// How a type crosses the border to scripts and back. Numbers, texts, enumerations, optional values,
/// functions and routines are values of Lua's own.
///
/// This general form is for objects of a class. Whatever a script keeps of them is alive, or an error
/// says that it is gone:
///  - What derives from Living is referred to by its life, and what comes as a std::shared_ptr is shared.
///  - A record, list or map that lies inside the object that it came from is that very one, and is gone
///    with that object. In a list or a map it is whatever stands at its index or key.
///  - What stays in place is referred to there.
///  - Of anything else that a function refers to, scripts get a copy that they can only read.
///  - What comes by value, and every plain value, is the script's own.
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
concept ScriptedObject = requires
{
    requires ScriptValue<std::remove_const_t<T>>::kIsObject;
};

/// An object without a life of its own that scripts see where it lies.
template<class T>
concept ScriptedRecord =
    ScriptedObject<T> && !std::is_base_of_v<Living, T> && !CopiedValue<std::remove_const_t<T>>;

/// Null is nil. An object that is gone comes in as null.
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
    /// `owner` is the index of the object that it may lie in, or 0.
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
    static_assert(
        requires { T{0}; }, "Scripts may pass any number: name the enumeration's type.");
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

/// A text that may be absent, as in the rows of tables. It is nil then.
template<class T>
concept OptionalText = std::is_convertible_v<T, std::string_view> && requires(T text)
{
    text.IsAbsent();
};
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

/// Null is nil.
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

/// Pushes the result of a function: `owner` is the index of the object that it may lie in, or 0.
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

/// Pushes a field of the object at the index `owner`, or with 0 of a class.
template<class Type>
void PushField(lua_State* lua, void* field, [[maybe_unused]] int owner)
{
    if constexpr (!ScriptedRecord<Type>)
        ScriptValue<std::remove_const_t<Type>>::Push(lua, *static_cast<Type*>(field));
    else if (!ScriptObject::PushPart(lua, ClassInfo::Of<Type>(), field, kIsReadOnly<Type>, owner))
        ScriptObject::PushLasting(lua, ClassInfo::Of<Type>(), field, kIsReadOnly<Type>);
}

} // namespace zolt
