#include "base/Error.h"

#include "base/text/TypeName.h"

#include <typeinfo>

namespace zolt {

namespace {

std::string WithParameter(std::string_view message, std::string_view parameter)
{
    std::string text(message);
    if (!parameter.empty()) text.append(" (parameter ").append(parameter).append(")");
    return text;
}

} // namespace

MissingObject::MissingObject(std::string_view what) : Error("missing: " + std::string(what)) {}

MissingObject::MissingObject(const std::type_info& type) : MissingObject(ReadableName(type.name())) {}

OutOfRange::OutOfRange(std::string_view parameter, std::string_view message)
    : Error(WithParameter(message.empty() ? "out of range" : message, parameter)), m_parameter(parameter)
{
}

std::string Describe(const std::exception& error)
{
    const std::string kind = ReadableName(typeid(error).name());
    return kind.substr(kind.rfind(':') + 1) + ": " + error.what();
}

} // namespace zolt
