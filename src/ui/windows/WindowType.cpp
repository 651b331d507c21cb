#include "ui/windows/WindowType.h"

#include "base/text/TypeName.h"

namespace zolt {

std::string WindowType::NameOf(const std::type_info& type)
{
    const std::string name = ReadableName(type.name());
    return name.substr(name.rfind(':') + 1);
}

} // namespace zolt
