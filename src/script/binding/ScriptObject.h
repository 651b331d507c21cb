#pragma once

#include "base/Error.h"
#include "base/Life.h"

#include <lua.hpp>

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
/// Lists the members of a class that scripts know without a name.
template<class T>
inline constexpr void (*kAddMembers)(ClassMembers&) = nullptr;

/// What the binding knows about a C++ class, whether it is published or not.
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
    /// Somebody has listed its members.
    bool IsDescribed() const;
    /// The name that scripts know, or the one in the source.
    std::string Name() const;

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

/// A value that a script passed doesn't fit.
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

/// The complete object that a pointer leads to, which may be of a derived class.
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

/// What a script holds of an object of the client: the head of its userdata.
///
/// As long as a script holds a reference to an object, pushing it again gives the same value, which
/// is also the same key of a table.
struct ScriptObject
{
    /// Finds an element in its container, by the key that is kept behind the head. Null when it is gone.
    using Locate = void* (*)(void* container, const void* key);

    const void* mark; // tells our userdata from others
    const ClassInfo* type;
    void* object = nullptr;                   // null where there is a holder
    void (*destroy)(ScriptObject*) = nullptr; // ends what is kept behind the head
    ScriptObject* holder = nullptr;           // of a part or an element, which keeps it from the collector
    Locate locate = nullptr;                  // of an element
    LifeId life{};
    uint32_t offset = 0;     // of a part in its holder
    uint8_t changes = 0;     // counts what scripts add to a container and remove from it
    bool isLiving = false;   // gone when its life ends
    bool isShared = false;   // a std::shared_ptr<void> is kept behind the head
    bool isConstant = false; // scripts only read it

    /// Where the object is now; null when it is gone.
    void* Address() const;
    bool IsGone() const { return !Address(); }
    /// It stands in a container, or is part of what does.
    bool MayMove() const { return holder && (locate || holder->MayMove()); }
    std::shared_ptr<void>& Keeper() { return *reinterpret_cast<std::shared_ptr<void>*>(this + 1); }

    /// Null when the value is no object of the client.
    static ScriptObject* At(lua_State* lua, int index);
    static bool Is(lua_State* lua, int index, const ClassInfo& type);
    /// The object as a wanted class; throws when it is another one, or gone.
    static void* Get(lua_State* lua, int index, const ClassInfo& type, bool toWrite);
    template<class T>
    static T& Get(lua_State* lua, int index)
    {
        return *static_cast<T*>(Get(lua, index, ClassInfo::Of<T>(), !std::is_const_v<T>));
    }

    /// The same, but null for nil and for an object that is gone.
    static void* Find(lua_State* lua, int index, const ClassInfo& type, bool toWrite);

    /// An object that has a life, or that the shared pointer keeps.
    static void PushReference(lua_State* lua, const ClassInfo& type, void* object, WholeObject whole,
                              const std::shared_ptr<void>& keeper = nullptr, bool isConstant = false);
    /// An object that stays where it is for as long as scripts run.
    static void PushLasting(lua_State* lua, const ClassInfo& type, void* object, bool isConstant = false);
    /// An object that lies inside the one at the index `owner` and is gone with it. Returns false, with
    /// nothing pushed, when it lies elsewhere or the index is 0.
    static bool PushPart(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, int owner);
    /// What the container at index 1 has under a key, wherever it moves. `object` is where it is now.
    template<class Key>
    static void PushElement(lua_State* lua, const ClassInfo& type, void* object, Locate locate,
                            const Key& key)
    {
        if (PushKnownInside(lua, type, object, false, 1)) return;
        Emplace<Key>(lua, type, key);
        MakeElement(lua, object, locate);
    }

    /// An object that counts as gone when the life ends, which isn't its own.
    static void PushLent(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, LifeId life);

    /// An object of the script's own, made here.
    template<class T, class... Args>
    static ScriptObject& PushNew(lua_State* lua, const ClassInfo& type, Args&&... args)
    {
        ScriptObject& head = Emplace<T>(lua, type, std::forward<Args>(args)...);
        head.object = &head + 1;
        return head;
    }

private:
    static ScriptObject& New(lua_State* lua, const ClassInfo& type, size_t size, bool hasDestructor);
    /// Pushes a head with a T behind it.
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
