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

/// Pushes the value that stands for an object already. Says whether there is one.
bool PushKnown(lua_State* lua, const void* key, const ClassInfo& type, LifeId life, bool isShared)
{
    PushKnownObjects(lua);
    lua_rawgetp(lua, -1, key);
    lua_remove(lua, -2);
    const ScriptObject* known = ScriptObject::At(lua, -1);
    if (known && known->object && known->life == life && known->isShared >= isShared && known->type->Is(type))
        return true;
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

/// A part may begin at the address of its owner.
const void* KeyOfPart(const void* object, bool isConstant)
{
    return static_cast<const char*>(object) + 1 + isConstant;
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

std::string ClassInfo::Name() const
{
    const PublishedClass* published = ClassMembers::FindPublished(*type);
    return published ? published->name : ReadableName(type->name());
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

void* ScriptObject::Get(lua_State* lua, int index, const ClassInfo& type, bool toWrite)
{
    const ScriptObject* head = At(lua, index);
    if (!head || !head->type->Is(type)) throw WrongValue(lua, index, type.Name());
    if (head->IsGone()) throw MissingObject(type.Name() + " that is gone");
    if (head->isConstant && toWrite) throw InvalidOperation(type.Name() + " can only be read");
    void* object = head->object;
    for (const ClassInfo* from = head->type; from != &type; from = from->base)
        object = from->toBase(object);
    return object;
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
    if (PushKnown(lua, whole.address, type, whole.life, isShared)) return;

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

void ScriptObject::PushPart(lua_State* lua, const ClassInfo& type, void* object, bool isConstant, int owner)
{
    const ScriptObject* holder = owner ? At(lua, owner) : nullptr;
    const LifeId life = holder ? holder->life : LifeId();
    isConstant = isConstant || (holder && holder->isConstant);
    const void* key = KeyOfPart(object, isConstant);
    if (PushKnown(lua, key, type, life, false)) return;

    ScriptObject& head = New(lua, type, 0, false);
    head.object = object;
    head.life = life;
    head.isLiving = holder && holder->isLiving;
    head.isConstant = isConstant;
    if (holder) {
        lua_pushvalue(lua, owner);
        lua_setiuservalue(lua, -2, 1);
    }
    Remember(lua, key);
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
