#include "script/binding/ScriptObject.h"
#include "base/text/TypeName.h"
#include "script/binding/ClassMembers.h"

namespace zolt {

namespace {

const char kMark = 0;
const char kKnownObjects = 0; // the registry's key of the table of objects with an identity

std::string Describe(lua_State* lua, int index)
{
    if (const ScriptObject* object = ScriptObject::At(lua, index)) return object->type->Name();
    return lua_isnone(lua, index) ? "nothing" : luaL_typename(lua, index);
}

void PushKnownObjects(lua_State* lua)
{
    if (lua_rawgetp(lua, LUA_REGISTRYINDEX, &kKnownObjects) == LUA_TTABLE) return;
    lua_pop(lua, 1);
    lua_newtable(lua);
    lua_newtable(lua);
    lua_pushliteral(lua, "v");
    lua_setfield(lua, -2, "__mode");
    lua_setmetatable(lua, -2);
    lua_pushvalue(lua, -1);
    lua_rawsetp(lua, LUA_REGISTRYINDEX, &kKnownObjects);
}

/// Pushes the value that stands for an object already, if it fits. Says whether there is one.
template<class Fits>
bool PushKnown(lua_State* lua, const void* key, const ClassInfo& type, Fits fits)
{
    PushKnownObjects(lua);
    lua_rawgetp(lua, -1, key);
    lua_remove(lua, -2);
    const ScriptObject* known = ScriptObject::At(lua, -1);
    if (known && known->type->Is(type) && fits(*known)) return true;
    lua_pop(lua, 1);
    return false;
}

void Remember(lua_State* lua, const void* key)
{
    PushKnownObjects(lua);
    lua_pushvalue(lua, -2);
    lua_rawsetp(lua, -2, key);
    lua_pop(lua, 1);
}

/// A part may begin at the address of its holder, and that at the address of its own.
const void* KeyOfPart(const void* object, bool isConstant, const ScriptObject* holder)
{
    uintptr_t depth = 1;
    for (; holder; holder = holder->holder)
        ++depth;
    constexpr int kFirstUnusedBit = 56; // of an address
    return reinterpret_cast<const void*>(reinterpret_cast<uintptr_t>(object) ^ (2 * depth + isConstant)
                                                                                   << kFirstUnusedBit);
}

/// Ties the new value on top of the stack to the object that it lies in.
ScriptObject& Attach(lua_State* lua, const void* object, bool isConstant, int owner)
{
    ScriptObject& head = *ScriptObject::At(lua, -1);
    head.holder = ScriptObject::At(lua, owner);
    head.isConstant = isConstant || head.holder->isConstant;
    lua_pushvalue(lua, owner);
    lua_setiuservalue(lua, -2, 1);
    Remember(lua, KeyOfPart(object, head.isConstant, head.holder));
    return head;
}

} // namespace

bool ClassInfo::Is(const ClassInfo& other) const
{
    const ClassInfo* info = this;
    while (info && info != &other)
        info = info->base;
    return info;
}

bool ClassInfo::IsDescribed() const
{
    return list || map || addMembers || ClassMembers::FindPublished(*type);
}

std::string ClassInfo::Name(const char* unpublished) const
{
    if (addMembers) return "event"; // one class has many names
    if (const PublishedClass* published = ClassMembers::FindPublished(*type)) return published->name;
    if (list || map) return list ? "list" : "map";
    return unpublished ? unpublished : ReadableName(type->name());
}

WrongValue::WrongValue(lua_State* lua, int index, const std::string& expected)
    : Error(expected + " expected, got " + Describe(lua, index)), m_index(index)
{
}

void WrongValue::Throw(lua_State* lua, int index, const char* expected)
{
    throw WrongValue(lua, index, expected);
}

ScriptObject* ScriptObject::At(lua_State* lua, int index)
{
    if (lua_rawlen(lua, index) < sizeof(ScriptObject)) return nullptr;
    auto* object = static_cast<ScriptObject*>(lua_touserdata(lua, index));
    return object && object->mark == &kMark ? object : nullptr;
}

bool ScriptObject::Is(lua_State* lua, int index, const ClassInfo& type)
{
    const ScriptObject* head = At(lua, index);
    return head && head->type->Is(type);
}

void* ScriptObject::Address() const
{
    if (!holder) return isLiving && !life.IsAlive() ? nullptr : object;
    void* around = holder->Address();
    if (!around) return nullptr;
    return locate ? locate(around, this + 1) : static_cast<char*>(around) + offset;
}

void* ScriptObject::Get(lua_State* lua, int index, const ClassInfo& type, bool toWrite)
{
    const ScriptObject* head = At(lua, index);
    if (!head || !head->type->Is(type)) throw WrongValue(lua, index, type.Name());
    void* object = head->Address();
    if (!object) throw MissingObject(type.Name() + " that is gone");
    if (head->isConstant && toWrite) throw InvalidOperation(type.Name() + " can only be read");
    for (const ClassInfo* from = head->type; from != &type; from = from->base)
        object = from->toBase(object);
    return object;
}

void* ScriptObject::Find(lua_State* lua, int index, const ClassInfo& type, bool toWrite)
{
    const ScriptObject* head = At(lua, index);
    const bool isNull = head ? head->type->Is(type) && head->IsGone() : lua_isnoneornil(lua, index);
    return isNull ? nullptr : Get(lua, index, type, toWrite);
}

ScriptObject& ScriptObject::New(lua_State* lua, const ClassInfo& type, size_t size, bool hasDestructor)
{
    if (!lua_checkstack(lua, LUA_MINSTACK)) throw Error("the script's stack is full");
    void* place = lua_newuserdatauv(lua, sizeof(ScriptObject) + size, 1);
    ScriptObject& head = *new (place) ScriptObject{&kMark, &type};
    ClassMembers::PushMetatable(lua, type, hasDestructor);
    lua_setmetatable(lua, -2);
    return head;
}

void ScriptObject::PushReference(lua_State* lua, const ClassInfo& type, void* object, WholeObject whole,
                                 const std::shared_ptr<void>& keeper, bool isConstant)
{
    const bool isShared = keeper != nullptr;
    const auto fits = [&](const ScriptObject& known) {
        return known.object && known.life == whole.life && known.isShared >= isShared;
    };
    if (PushKnown(lua, whole.address, type, fits)) return;

    const PublishedClass* real = ClassMembers::FindPublished(*whole.type);
    if (real && !real->info->Is(type)) real = nullptr;
    ScriptObject& head = New(lua, real ? *real->info : type, isShared ? sizeof keeper : 0, isShared);
    if (isShared) {
        new (&head + 1) std::shared_ptr<void>(keeper);
        head.destroy = [](ScriptObject* dying) { std::destroy_at(&dying->Keeper()); };
    }
    head.object = real ? whole.address : object;
    head.life = whole.life;
    head.isLiving = whole.isLiving;
    head.isShared = isShared;
    head.isConstant = isConstant;
    Remember(lua, whole.address);
}

void ScriptObject::PushLasting(lua_State* lua, const ClassInfo& type, void* object, bool isConstant)
{
    const void* key = KeyOfPart(object, isConstant, nullptr);
    if (PushKnown(lua, key, type, [](const ScriptObject&) { return true; })) return;
    ScriptObject& head = New(lua, type, 0, false);
    head.object = object;
    head.isConstant = isConstant;
    Remember(lua, key);
}

bool ScriptObject::PushKnownInside(lua_State* lua, const ClassInfo& type, void* object, bool isConstant,
                                   int owner)
{
    const ScriptObject* holder = At(lua, owner);
    return PushKnown(
        lua, KeyOfPart(object, isConstant || holder->isConstant, holder), type,
        [&](const ScriptObject& known) { return known.holder == holder && known.Address() == object; });
}

bool ScriptObject::PushPart(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, int owner)
{
    const ScriptObject* holder = owner ? At(lua, owner) : nullptr;
    if (!holder) return false;
    const auto offset = reinterpret_cast<uintptr_t>(object) - reinterpret_cast<uintptr_t>(holder->Address());
    if (offset >= holder->type->size) return false;
    if (PushKnownInside(lua, type, object, isConstant, owner)) return true;
    New(lua, type, 0, false);
    Attach(lua, object, isConstant, owner).offset = static_cast<uint32_t>(offset);
    return true;
}

void ScriptObject::MakeElement(lua_State* lua, void* object, Locate locate)
{
    Attach(lua, object, false, 1).locate = locate;
}

void ScriptObject::PushLent(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, LifeId life)
{
    ScriptObject& head = New(lua, type, 0, false);
    head.object = object;
    head.life = life;
    head.isLiving = true;
    head.isConstant = isConstant;
}

} // namespace zolt
