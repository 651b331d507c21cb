#include "script/binding/LuaCallCSharpConfigAutoGen.h"

#include "base/text/TypeName.h"
#include "core/log/Q7Debug.h"
#include "script/binding/ClassMembers.h"

#include <algorithm>

namespace zolt {

namespace {

std::string FullName(const std::type_info& type)
{
    std::string name = ReadableName(type.name());
    for (size_t at = 0; (at = name.find("::", at)) != name.npos;)
        name.replace(at, 2, ".");
    return name;
}

} // namespace

void LuaCallCSharpConfigAutoGen::add(const std::type_info& type)
{
    const auto isSame = [&](const std::type_info* known) { return *known == type; };
    if (std::none_of(m_luaCallCSharpTypes.begin(), m_luaCallCSharpTypes.end(), isSame))
        m_luaCallCSharpTypes.push_back(&type);
}

void LuaCallCSharpConfigAutoGen::Output() const
{
    std::string lines;
    for (const std::type_info* type : m_luaCallCSharpTypes)
        if (!ClassMembers::FindPublished(*type)) lines += "typeof(" + FullName(*type) + "),\n";
    Q7Debug::Log(lines);
}

} // namespace zolt
