#pragma once

#include <string>

namespace zolt {

/// The name of a type or function as it is written in the source, from typeid(...).name() or a
/// program's symbol.
std::string ReadableName(const char* symbol);

} // namespace zolt
