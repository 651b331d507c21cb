#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}

/// Registers a pool of copies of a template in CommonObjPoolMgr, by the template's name. The function `copy`
/// creates a copy of the template's root.
void RegisterTemplatePool(std::string_view folder, const std::string& name,
                          std::function<host::Node&(host::Node& original)> copy);

} // namespace zolt
