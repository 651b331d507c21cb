#pragma once

#include "base/Error.h"
#include "base/Life.h"

// Not lua.hpp, which declares C's functions: newer builds of Lua as C++ export those of C++.
#include <lauxlib.h>
#include <lua.h>
#include <lualib.h>

#include <memory>
#include <new>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace zolt {

class ClassMembers;
struct ListOperations;
struct MapOperations;

// Set for containers, see ScriptList.h.
template<class T>
inline constexpr const ListOperations* kListOperations = nullptr;
template<class T>
inline constexpr const MapOperations* kMapOperations = nullptr;
/// Lists the members of a class that has no global name in scripts.
template<class T>
inline constexpr void (*kAddMembers)(ClassMembers&) = nullptr;

/// The binding's description of a C++ class, published or not.
struct ClassInfo
{
    const std::type_info* type;
    size_t size;
    const ListOperations* list = nullptr;
    const MapOperations* map = nullptr;
    void (*addMembers)(ClassMembers&) = nullptr;

    const ClassInfo* base = nullptr;
    void* (*toBase)(void*) = nullptr;

    template<class T>
    static constexpr ClassInfo& Of()
    {
        return s_of<std::remove_const_t<T>>;
    }
    template<class T, class Base>
    constexpr void SetBase()
    {
        base = &Of<Base>();
        toBase = [](void* object) -> void* { return static_cast<Base*>(static_cast<T*>(object)); };
    }

    bool Is(const ClassInfo& other) const;
    /// Whether the members of the class are listed.
    bool IsDescribed() const;
    /// The name in scripts. An unpublished class has the given one, or its C++ name.
    std::string Name(const char* unpublished = nullptr) const;

private:
    template<class T>
    static constexpr ClassInfo Make()
    {
        ClassInfo info{&typeid(T), sizeof(T), kListOperations<T>, kMapOperations<T>, kAddMembers<T>};
        if constexpr (std::is_base_of_v<Living, T> && !std::is_same_v<Living, T>)
            info.template SetBase<T, Living>();
        return info;
    }
    template<class T>
    static ClassInfo s_of;
};

template<class T>
constinit inline ClassInfo ClassInfo::s_of = ClassInfo::Make<T>();

/// The error for a script's value of the wrong type.
class WrongValue : public Error
{
public:
    WrongValue(lua_State* lua, int index, const std::string& expected);
    int Index() const { return m_index; }
    /// The same about the argument that the value stands in.
    WrongValue Inside(int argument) const
    {
        WrongValue wrong = *this;
        wrong.m_index = argument;
        return wrong;
    }

    /// The same about what a function of the scripts gave.
    WrongValue From(const std::string& function) const
    {
        return {"result of " + function + ": " + what(), m_index};
    }

    /// Out of line, which keeps the many functions small that check their arguments.
    [[noreturn]] static void Throw(lua_State* lua, int index, const char* expected);

private:
    WrongValue(const std::string& message, int index) : Error(message), m_index(index) {}

    int m_index;
};

/// The address and type of a complete object, which may be of a class derived from the pointer's.
struct WholeObject
{
    void* address;
    const std::type_info* type;
    LifeId life{};
    bool isLiving;

    template<class T>
    explicit WholeObject(T* object)
        : address(object), type(&typeid(*object)), isLiving(std::is_base_of_v<Living, T>)
    {
        if constexpr (std::is_polymorphic_v<T>) address = dynamic_cast<void*>(object);
        if constexpr (std::is_base_of_v<Living, T>) life = object->Life();
    }
};

/// The header of the userdata that stands for a C++ object in Lua.
///
/// While a script keeps such a userdata, pushing the same object again gives the same Lua value. So scripts
/// can compare objects and use them as keys of tables.
struct ScriptObject
{
    /// Finds an element in its container, by the key behind this header. Null when the element is gone.
    using Locate = void* (*)(void* container, const void* key);

    const void* mark; // identifies the userdata of this binding
    const ClassInfo* type;
    void* object = nullptr;                   // null when there is a holder
    void (*destroy)(ScriptObject*) = nullptr; // destroys the value behind this header
    ScriptObject* holder = nullptr;           // the object that contains this one; not collected before it
    Locate locate = nullptr;                  // of an element
    LifeId life{};
    uint32_t offset = 0;     // of a part in its holder
    uint8_t changes = 0;     // counts what scripts add to a container and remove from it
    bool isLiving = false;   // valid until `life` ends
    bool isShared = false;   // a std::shared_ptr<void> lies behind this header
    bool isConstant = false; // scripts can't change it

    /// The current address of the object; null when it is gone.
    void* Address() const;
    bool IsGone() const { return !Address(); }
    /// Whether the object is in a container, directly or as a part of an element.
    bool MayMove() const { return holder && (locate || holder->MayMove()); }
    std::shared_ptr<void>& Keeper() { return *reinterpret_cast<std::shared_ptr<void>*>(this + 1); }

    /// Null when the Lua value is no C++ object.
    static ScriptObject* At(lua_State* lua, int index);
    static bool Is(lua_State* lua, int index, const ClassInfo& type);
    /// The object, if it has the given class; throws when it has another class or is gone.
    static void* Get(lua_State* lua, int index, const ClassInfo& type, bool toWrite);
    template<class T>
    static T& Get(lua_State* lua, int index)
    {
        return *static_cast<T*>(Get(lua, index, ClassInfo::Of<T>(), !std::is_const_v<T>));
    }

    /// The same, but returns null for nil and for an object that is gone.
    static void* Find(lua_State* lua, int index, const ClassInfo& type, bool toWrite);

    /// Pushes an object that is a Living, or that the shared pointer keeps.
    static void PushReference(lua_State* lua, const ClassInfo& type, void* object, WholeObject whole,
                              const std::shared_ptr<void>& keeper = nullptr, bool isConstant = false);
    /// Pushes an object that exists at the same address as long as scripts run.
    static void PushLasting(lua_State* lua, const ClassInfo& type, void* object, bool isConstant = false);
    /// Pushes an object that is part of the one at the index `owner`, and gone when that is. Returns false
    /// and pushes nothing when it isn't part of that object, or the index is 0.
    static bool PushPart(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, int owner);
    /// Pushes the element that the container at index 1 has under a key. `object` is its current address.
    template<class Key>
    static void PushElement(lua_State* lua, const ClassInfo& type, void* object, Locate locate,
                            const Key& key)
    {
        if (PushKnownInside(lua, type, object, false, 1)) return;
        Emplace<Key>(lua, type, key);
        MakeElement(lua, object, locate);
    }

    /// Pushes an object that scripts may use until the given life, that of another object, ends.
    static void PushLent(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, LifeId life);

    /// Creates an object that belongs to the script.
    template<class T, class... Args>
    static ScriptObject& PushNew(lua_State* lua, const ClassInfo& type, Args&&... args)
    {
        ScriptObject& head = Emplace<T>(lua, type, std::forward<Args>(args)...);
        head.object = &head + 1;
        return head;
    }

private:
    static ScriptObject& New(lua_State* lua, const ClassInfo& type, size_t size, bool hasDestructor);
    /// Pushes a header with a T behind it.
    template<class T, class... Args>
    static ScriptObject& Emplace(lua_State* lua, const ClassInfo& type, Args&&... args)
    {
        static_assert(alignof(T) <= alignof(ScriptObject));
        constexpr bool kIsTrivial = std::is_trivially_destructible_v<T>;
        ScriptObject& head = New(lua, type, sizeof(T), !kIsTrivial);
        new (&head + 1) T(std::forward<Args>(args)...);
        if constexpr (!kIsTrivial)
            head.destroy = [](ScriptObject* dying) { reinterpret_cast<T*>(dying + 1)->~T(); };
        return head;
    }
    static bool PushKnownInside(lua_State* lua, const ClassInfo& type, void* object, bool isConstant,
                                int owner);
    static void MakeElement(lua_State* lua, void* object, Locate locate);
};

} // namespace zolt
