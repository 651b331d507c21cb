#include "host/scene/ComponentType.h"

#include "base/containers/OrderedMap.h"
#include "host/scene/Component.h"

#include <algorithm>

namespace zolt::host {

namespace {

OrderedMap<std::string, const ComponentType*>& TypesByName()
{
    static OrderedMap<std::string, const ComponentType*> types;
    return types;
}

} // namespace

void ComponentType::Register(ComponentType& type, std::string_view fullName)
{
    type.m_name = fullName.substr(fullName.rfind('.') + 1);
    TypesByName().Add(type.m_name, &type);
    TypesByName().Add(fullName, &type);
}

const ComponentType* ComponentType::Find(std::string_view name)
{
    const auto found = TypesByName().Find(name);
    return found ? *found : nullptr;
}

const ComponentType& ComponentType::Get(std::string_view name)
{
    const ComponentType* type = Find(name);
    if (!type) throw InvalidArgument("no such component: " + std::string(name));
    return *type;
}

std::unique_ptr<Component> ComponentType::Make() const { return m_make(); }

const Field* ComponentType::FindField(std::string_view name) const
{
    const auto found = std::ranges::find(m_fields, name, &Field::name);
    return found == m_fields.end() ? nullptr : &*found;
}

const Method* ComponentType::FindMethod(std::string_view name) const
{
    const auto found = std::ranges::find(m_methods, name, &Method::name);
    return found == m_methods.end() ? nullptr : &*found;
}

} // namespace zolt::host
