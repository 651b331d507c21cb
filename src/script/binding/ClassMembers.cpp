#include "script/binding/ClassMembers.h"
#include "script/binding/LuaCallCSharpConfigAutoGen.h"
#include "script/binding/ScriptFunction.h"

#include <cstring>
#include <typeindex>
#include <unordered_map>

namespace zolt {

namespace {

// What a metatable holds beside the operators, which find it as their upvalues.
constexpr int kFunctions = 1; // with the constants and nested classes: the class's own table
constexpr int kAccessors = 2; // of properties and fields, in userdata

} // namespace

struct ClassMembers::Accessor
{
    const ClassInfo* owner;    // null for a member of the class itself
    const CalledFunction* get; // of a property
    const CalledFunction* set;
    const FieldType* type; // of a field
    uintptr_t place;
    void* (*instance)() = nullptr; // the singleton whose field it is
};

namespace {

using Accessor = ClassMembers::Accessor;

std::unordered_map<std::type_index, PublishedClass>& PublishedClasses()
{
    static auto& classes = *new std::unordered_map<std::type_index, PublishedClass>;
    return classes;
}

/// The accessor of the name at index 2, or null.
const Accessor* FindAccessor(lua_State* lua)
{
    lua_pushvalue(lua, 2);
    lua_rawget(lua, lua_upvalueindex(kAccessors));
    const auto* accessor = static_cast<const Accessor*>(lua_touserdata(lua, -1));
    lua_pop(lua, 1);
    return accessor;
}

[[noreturn]] void Refuse(lua_State* lua, const std::string& reason)
{
    throw InvalidOperation(std::string(luaL_tolstring(lua, 2, nullptr)) + ": " + reason);
}

void* FieldOf(lua_State* lua, const Accessor& accessor, bool toWrite)
{
    void* object = nullptr;
    if (accessor.owner) object = ScriptObject::Get(lua, 1, *accessor.owner, toWrite);
    if (accessor.instance) object = accessor.instance();
    return reinterpret_cast<void*>(reinterpret_cast<uintptr_t>(object) + accessor.place);
}

int Read(lua_State* lua, const Accessor& accessor)
{
    if (accessor.get) return accessor.get->run(lua, accessor.get->function);
    accessor.type->push(lua, FieldOf(lua, accessor, false), accessor.owner ? 1 : 0);
    return 1;
}

int Write(lua_State* lua, const Accessor& accessor)
{
    if (!accessor.set && (accessor.get || !accessor.type->assign)) Refuse(lua, "can only be read");
    const char* name = lua_tostring(lua, 2);
    try {
        if (!accessor.set) {
            accessor.type->assign(lua, 3, FieldOf(lua, accessor, true));
            return 0;
        }
        lua_rotate(lua, 2, -1); // the name stays behind the arguments
        if (!accessor.owner) lua_remove(lua, 1);
        return accessor.set->run(lua, accessor.set->function);
    } catch (const WrongValue& error) {
        throw InvalidOperation(std::string(name) + ": " + error.what());
    }
}

/// Null when only the source tells it.
const ScriptType* TypeOf(const Accessor& accessor)
{
    if (accessor.type) return accessor.type->scriptType;
    return accessor.get->signatures.empty() ? nullptr : accessor.get->signatures[0].result;
}

int IndexOfClass(lua_State* lua)
{
    const Accessor* accessor = FindAccessor(lua);
    if (!accessor) return 0;
    if (accessor->owner) Refuse(lua, "belongs to the objects, not to the class");
    return Read(lua, *accessor);
}

int NewIndexOfClass(lua_State* lua)
{
    const Accessor* accessor = FindAccessor(lua);
    if (accessor && !accessor->owner) return Write(lua, *accessor);
    lua_rawset(lua, 1); // what scripts add
    return 0;
}

bool IsSame(const ScriptObject& a, const ScriptObject& b)
{
    if (!a.holder && !b.holder) return a.object == b.object && a.life == b.life;
    return a.type == b.type && !a.IsGone() && a.Address() == b.Address();
}

int AreSame(lua_State* lua)
{
    const ScriptObject* a = ScriptObject::At(lua, 1);
    const ScriptObject* b = ScriptObject::At(lua, 2);
    lua_pushboolean(lua, a && b && IsSame(*a, *b));
    return 1;
}

int Destroy(lua_State* lua)
{
    ScriptObject* object = ScriptObject::At(lua, 1);
    if (!object || !object->destroy) return 0;
    object->object = object->holder = nullptr; // a finalizer of the scripts may still come across it
    std::exchange(object->destroy, nullptr)(object);
    return 0;
}

int RunFirstUpvalue(lua_State* lua)
{
    const auto& called = *static_cast<const CalledFunction*>(lua_touserdata(lua, lua_upvalueindex(1)));
    return called.run(lua, called.function);
}

/// Behind the function in the upvalues stand the places of the first and last argument that has a
/// default, and the defaults. They stand in for nil too.
int RunWithDefaults(lua_State* lua)
{
    const auto first = static_cast<int>(lua_tointeger(lua, lua_upvalueindex(2)));
    const auto last = static_cast<int>(lua_tointeger(lua, lua_upvalueindex(3)));
    if (lua_gettop(lua) < last) lua_settop(lua, last);
    for (int argument = first; argument <= last; ++argument)
        if (lua_isnil(lua, argument)) lua_copy(lua, lua_upvalueindex(4 + argument - first), argument);
    return RunFirstUpvalue(lua);
}

/// Lua's own names have no capitals.
bool IsOperator(std::string_view name)
{
    return name.starts_with("__") && name.find_first_not_of("_abcdefghijklmnopqrstuvwxyz") == name.npos;
}

/// Pushes what a class has at one place of its metatable.
void PushPart(lua_State* lua, const ClassInfo& info, int place)
{
    ClassMembers::PushMetatable(lua, info, false);
    lua_rawgeti(lua, -1, place);
    lua_remove(lua, -2);
}

/// Takes the value on top of the stack into the table below it.
void SetNamed(lua_State* lua, std::string_view name)
{
    lua_pushlstring(lua, name.data(), name.size());
    lua_insert(lua, -2);
    lua_rawset(lua, -3);
}

/// Takes the value on top of the stack into one of the tables of a class.
void SetMember(lua_State* lua, const ClassInfo& info, int place, std::string_view name)
{
    PushPart(lua, info, place);
    lua_insert(lua, -2);
    SetNamed(lua, name);
    lua_pop(lua, 1);
}

/// Copies what the table below lacks of the table on top of the stack, and pops that.
void CopyMissing(lua_State* lua)
{
    lua_pushnil(lua);
    while (lua_next(lua, -2)) {
        lua_pushvalue(lua, -2);
        const bool isMissing = lua_rawget(lua, -5) == LUA_TNIL;
        lua_pop(lua, 1);
        if (isMissing) {
            lua_pushvalue(lua, -2);
            lua_insert(lua, -2);
            lua_rawset(lua, -5);
        } else {
            lua_pop(lua, 1);
        }
    }
    lua_pop(lua, 1);
}

/// Pushes a function that finds the class's tables as its upvalues.
void PushOperator(lua_State* lua, const ClassInfo& info, lua_CFunction function)
{
    PushPart(lua, info, kFunctions);
    PushPart(lua, info, kAccessors);
    lua_pushcclosure(lua, function, 2);
}

/// Takes the operator on top of the stack to the objects of a class.
void SetOperator(lua_State* lua, const ClassInfo& info, std::string_view name)
{
    for (const bool hasDestructor : {false, true}) {
        ClassMembers::PushMetatable(lua, info, hasDestructor);
        lua_pushvalue(lua, -2);
        SetNamed(lua, name);
        lua_pop(lua, 1);
    }
    lua_pop(lua, 1);
}

const void* MetatableKey(const ClassInfo& info, bool hasDestructor)
{
    return reinterpret_cast<const char*>(&info) + hasDestructor;
}

/// Pushes the table that a name with points leads to, and returns the last part of the name.
std::string PushScope(lua_State* lua, std::string_view name)
{
    lua_pushglobaltable(lua);
    for (size_t point = name.find('.'); point != name.npos; point = name.find('.')) {
        luaL_getsubtable(lua, -1, std::string(name.substr(0, point)).c_str());
        lua_remove(lua, -2);
        name.remove_prefix(point + 1);
    }
    return std::string(name);
}

/// The table on top of the stack becomes the class's own.
void MakeMetatables(lua_State* lua, const ClassInfo& info)
{
    lua_newtable(lua);
    for (const bool hasDestructor : {false, true}) {
        lua_newtable(lua);
        lua_pushvalue(lua, -3);
        lua_rawseti(lua, -2, kFunctions);
        lua_pushvalue(lua, -2);
        lua_rawseti(lua, -2, kAccessors);
        lua_pushstring(lua, info.Name().c_str());
        lua_setfield(lua, -2, "__name");
        if (hasDestructor) {
            lua_pushcfunction(lua, &Destroy);
            lua_setfield(lua, -2, "__gc");
        }
        lua_rawsetp(lua, LUA_REGISTRYINDEX, MetatableKey(info, hasDestructor));
    }
    lua_pop(lua, 2);

    ClassMembers members(lua, info);
    members.AddFunction("__index", &CalledByScript<&ClassMembers::Index>);
    members.AddFunction("__newindex", &CalledByScript<&ClassMembers::NewIndex>);
    members.AddFunction("__eq", &AreSame);
    if (info.list) AddListMembers(members);
    if (info.map) AddMapMembers(members);
    if (info.addMembers) info.addMembers(members);
}

} // namespace

void ClassMembers::PushMetatable(lua_State* lua, const ClassInfo& info, bool hasDestructor)
{
    const void* key = MetatableKey(info, hasDestructor);
    if (lua_rawgetp(lua, LUA_REGISTRYINDEX, key) == LUA_TTABLE) return;
    lua_pop(lua, 1);
    lua_newtable(lua);
    MakeMetatables(lua, info);
    lua_rawgetp(lua, LUA_REGISTRYINDEX, key);
}

int ClassMembers::Index(lua_State* lua)
{
    lua_pushvalue(lua, 2);
    if (lua_rawget(lua, lua_upvalueindex(kFunctions)) != LUA_TNIL) return 1;
    lua_pop(lua, 1);
    if (const Accessor* accessor = FindAccessor(lua)) return Read(lua, *accessor);
    const ScriptObject* object = ScriptObject::At(lua, 1);
    if (object && !object->type->IsDescribed())
        LuaCallCSharpConfigAutoGen::Instance().add(*object->type->type);
    return 0;
}

int ClassMembers::NewIndex(lua_State* lua)
{
    const Accessor* accessor = FindAccessor(lua);
    if (!accessor) Refuse(lua, "no such member");
    return Write(lua, *accessor);
}

std::string ClassMembers::Describe(lua_State* lua, int index, const std::string& name)
{
    const StackGuard guard(lua);
    if (const auto* accessor = static_cast<const Accessor*>(lua_touserdata(lua, index))) {
        const ScriptType* type = TypeOf(*accessor);
        return (accessor->owner ? "." : "") + name + (type ? " " + type->Write() : "");
    }
    if (!lua_isfunction(lua, index)) return name;
    if (!lua_iscfunction(lua, index) || !lua_getupvalue(lua, index, 1))
        return ":" + name + WriteSignatures({});
    const auto& function = *static_cast<const CalledFunction*>(lua_touserdata(lua, -1));
    int defaults = 0;
    while (lua_getupvalue(lua, index, 4 + defaults)) // see RunWithDefaults
        ++defaults;
    return (function.membership == Membership::OfObject ? ":" : "") + name +
           WriteSignatures(function.signatures, defaults);
}

const PublishedClass* ClassMembers::FindPublished(const std::type_info& type)
{
    const auto found = PublishedClasses().find(type);
    return found == PublishedClasses().end() ? nullptr : &found->second;
}

void ClassMembers::Publish(std::string_view name)
{
    PublishedClasses()[*m_info.type] = {&m_info, std::string(name)};

    const StackGuard guard(m_lua);
    const std::string ownName = PushScope(m_lua, name);
    if (lua_rawgetp(m_lua, LUA_REGISTRYINDEX, MetatableKey(m_info, false)) == LUA_TNIL) {
        luaL_getsubtable(m_lua, -2, ownName.c_str()); // is there when a nested class came first
        MakeMetatables(m_lua, m_info);
    }
    lua_pop(m_lua, 1);

    PushPart(m_lua, m_info, kFunctions);
    if (!lua_getmetatable(m_lua, -1)) lua_newtable(m_lua); // there is one when a later list adds members
    PushOperator(m_lua, m_info, &CalledByScript<&IndexOfClass>);
    lua_setfield(m_lua, -2, "__index");
    PushOperator(m_lua, m_info, &CalledByScript<&NewIndexOfClass>);
    lua_setfield(m_lua, -2, "__newindex");
    lua_setmetatable(m_lua, -2);
    lua_setfield(m_lua, -2, ownName.c_str());
}

void ClassMembers::Inherit(const ClassInfo& base)
{
    for (const int place : {kFunctions, kAccessors}) {
        PushPart(m_lua, m_info, place);
        PushPart(m_lua, base, place);
        CopyMissing(m_lua);
        lua_pop(m_lua, 1);
    }
    PushMetatable(m_lua, base, false);
    lua_pushnil(m_lua);
    while (lua_next(m_lua, -2)) {
        if (lua_iscfunction(m_lua, -1)) {
            if (lua_getupvalue(m_lua, -1, kAccessors)) { // it is to find the tables of its own class
                lua_pop(m_lua, 1);
                PushOperator(m_lua, m_info, lua_tocfunction(m_lua, -1));
            } else {
                lua_pushvalue(m_lua, -1);
            }
            SetOperator(m_lua, m_info, lua_tostring(m_lua, -3));
        }
        lua_pop(m_lua, 1);
    }
    lua_pop(m_lua, 1);
}

void ClassMembers::Add(std::span<const ListedMember> members)
{
    for (const ListedMember& member : members)
        Add(member, member.name, 0);
}

void ClassMembers::Add(const ListedMember& member, std::string_view name, int defaults)
{
    using enum ListedMember::Kind;
    if (member.kind == Constant) return AddConstant(name, member.value);
    if (member.kind == Function)
        return AddFunction(name, *member.function, static_cast<int>(member.value), defaults);

    uintptr_t place = 0; // a pointer to a data member is the offset of the member
    std::memcpy(&place, member.field, sizeof place);
    const ClassInfo* owner = member.kind == Field ? &m_info : nullptr;
    AddAccessor(name, {owner, nullptr, nullptr, member.type, place, member.instance});
}

void ClassMembers::AddFunction(std::string_view name, const CalledFunction& function, int arguments,
                               int defaults)
{
    lua_pushlightuserdata(m_lua, const_cast<CalledFunction*>(&function));
    if (defaults == 0) {
        lua_pushcclosure(m_lua, &CalledByScript<&RunFirstUpvalue>, 1);
    } else {
        lua_pushinteger(m_lua, arguments - defaults + 1);
        lua_pushinteger(m_lua, arguments);
        lua_rotate(m_lua, -3 - defaults, 3);
        lua_pushcclosure(m_lua, &CalledByScript<&RunWithDefaults>, 3 + defaults);
    }
    if (IsOperator(name))
        SetOperator(m_lua, m_info, name);
    else
        SetMember(m_lua, m_info, kFunctions, name);
}

void ClassMembers::AddFunction(std::string_view name, lua_CFunction function)
{
    if (IsOperator(name)) {
        PushOperator(m_lua, m_info, function);
        SetOperator(m_lua, m_info, name);
    } else {
        lua_pushcfunction(m_lua, function);
        SetMember(m_lua, m_info, kFunctions, name);
    }
}

void ClassMembers::AddConstructor(const CalledFunction& function)
{
    PushPart(m_lua, m_info, kFunctions);
    lua_getmetatable(m_lua, -1);
    lua_pushlightuserdata(m_lua, const_cast<CalledFunction*>(&function));
    lua_pushcclosure(m_lua, &CalledByScript<&RunFirstUpvalue>, 1);
    lua_setfield(m_lua, -2, "__call");
    lua_pop(m_lua, 2);
}

void ClassMembers::AddConstant(std::string_view name, int64_t value)
{
    lua_pushinteger(m_lua, value);
    SetMember(m_lua, m_info, kFunctions, name);
}

void ClassMembers::AddProperty(std::string_view name, const CalledFunction& get, const CalledFunction* set,
                               Membership membership)
{
    AddAccessor(name, {membership == Membership::OfObject ? &m_info : nullptr, &get, set, nullptr, 0});
}

void ClassMembers::AddField(std::string_view name, uintptr_t offset, const FieldType& type)
{
    AddAccessor(name, {&m_info, nullptr, nullptr, &type, offset});
}

void ClassMembers::AddAccessor(std::string_view name, const Accessor& accessor)
{
    new (lua_newuserdatauv(m_lua, sizeof accessor, 0)) Accessor(accessor);
    SetMember(m_lua, m_info, kAccessors, name);
}

void ThrowNoneFits(std::span<const ScriptSignature> signatures)
{
    throw InvalidArgument("no function of this name takes these arguments, only " +
                          WriteSignatures(signatures));
}

void RaiseInScript(lua_State* lua, const std::exception& error)
{
    const auto* wrong = dynamic_cast<const WrongValue*>(&error);
    if (wrong && wrong->Index() > 0)
        luaL_argerror(lua, wrong->Index(), wrong->what());
    else
        luaL_error(lua, "%s", error.what());
    std::abort(); // never reached
}

} // namespace zolt
