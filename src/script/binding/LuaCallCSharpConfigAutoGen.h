#pragma once

#include "base/Singleton.h"

#include <typeinfo>
#include <vector>

namespace zolt {

/// Collects the types of which scripts hold objects and ask for members although nobody has listed
/// any, for those who list them.
class LuaCallCSharpConfigAutoGen : public Singleton<LuaCallCSharpConfigAutoGen>
{
public:
    void add(const std::type_info& type);
    /// Logs those that are still not listed, one a line.
    void Output() const;

private:
    std::vector<const std::type_info*> m_luaCallCSharpTypes;
};

} // namespace zolt
