#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}

/// Lets CommonObjPoolMgr keep copies of a template, by its name. The function makes one from the template's
/// root.
void RegisterTemplatePool(std::string_view folder, const std::string& name,
                          std::function<host::Node&(host::Node& original)> copy);

} // namespace zolt
