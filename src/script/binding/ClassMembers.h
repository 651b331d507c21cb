#pragma once

#include "script/binding/ScriptSignature.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// How scripts read and write fields of one type.
struct FieldType
{
    /// `owner` is the index of the object that the field lies in, or 0.
    void (*push)(lua_State* lua, void* field, int owner);
    void (*assign)(lua_State* lua, int value, void* field); // null where scripts can't write
    const ScriptType* scriptType = nullptr;
};

enum class Membership : bool
{
    OfObject,
    OfClass
};

/// A function of the client that scripts call. What reads its arguments and pushes its results is made
/// once for all functions of one type, which keeps long lists cheap.
struct CalledFunction
{
    int (*run)(lua_State* lua, const void* function);
    const void* function;
    Membership membership;
    std::span<const ScriptSignature> signatures{}; // none where only the source tells them
};

/// One member of a class's list. These are constants, so that a long list makes no code.
struct ListedMember
{
    enum class Kind : uint8_t
    {
        Constant,
        Function,
        Field,
        FieldOfClass
    };

    std::string_view name;
    Kind kind;
    int64_t value = 0; // of a constant; of a function, how many arguments it takes
    const CalledFunction* function = nullptr;
    const FieldType* type = nullptr;
    const void* field = nullptr;   // the address of a pointer to it
    void* (*instance)() = nullptr; // the singleton whose field it is
};

struct PublishedClass
{
    const ClassInfo* info;
    std::string name;
};

/// The members that scripts see of one class, however they were listed. Functions and constants
/// stand in the class's own table, where scripts may add more.
class ClassMembers
{
public:
    ClassMembers(lua_State* lua, const ClassInfo& info) : m_lua(lua), m_info(info) {}

    /// Makes the class's table global. The name may lead through other tables: "UIShopPanel.ShopType".
    void Publish(std::string_view name);
    /// The published class of a run-time type, or null.
    static const PublishedClass* FindPublished(const std::type_info& type);
    /// Takes over the members of another class.
    void Inherit(const ClassInfo& base);

    void Add(std::span<const ListedMember> members);
    /// `defaults` are as for AddFunction.
    void Add(const ListedMember& member, std::string_view name, int defaults);

    /// A name that begins with two underlines is an operator: "__add". With defaults, the values on
    /// top of Lua's stack stand in for as many last arguments that a call leaves out.
    void AddFunction(std::string_view name, const CalledFunction& function, int arguments = 0,
                     int defaults = 0);
    /// One that reads its arguments itself.
    void AddFunction(std::string_view name, lua_CFunction function);
    void AddConstructor(const CalledFunction& function);
    void AddConstant(std::string_view name, int64_t value);
    void AddProperty(std::string_view name, const CalledFunction& get, const CalledFunction* set,
                     Membership membership);
    void AddField(std::string_view name, uintptr_t offset, const FieldType& type);

    /// Pushes what the objects of a class have in common.
    static void PushMetatable(lua_State* lua, const ClassInfo& info, bool hasDestructor);
    // The operators that read and write a member, for those who put their own in front.
    static int Index(lua_State* lua);
    static int NewIndex(lua_State* lua);

    struct Accessor;
    /// How scripts use the member that stands at an index of the stack: ":Find(string) Node".
    static std::string Describe(lua_State* lua, int index, const std::string& name);

private:
    void AddAccessor(std::string_view name, const Accessor& accessor);

    lua_State* m_lua;
    const ClassInfo& m_info;
};

/// Turns an exception into an error of the running script.
[[noreturn]] void RaiseInScript(lua_State* lua, const std::exception& error);

/// Says what the functions of a name take when none takes a script's arguments.
[[noreturn]] void ThrowNoneFits(std::span<const ScriptSignature> signatures);

/// A function of the client as Lua calls it.
template<int (*Function)(lua_State*)>
int CalledByScript(lua_State* lua)
{
    try {
        return Function(lua);
    } catch (const std::exception& error) {
        RaiseInScript(lua, error);
    }
}

/// One that handles its arguments itself.
template<int (*Function)(lua_State*), Membership Owner = Membership::OfObject>
inline constexpr CalledFunction kRawFunction{[](lua_State* lua, const void*) { return Function(lua); },
                                             nullptr, Owner};

} // namespace zolt
