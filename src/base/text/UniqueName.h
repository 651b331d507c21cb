#pragma once

#include <string>

namespace zolt {

/// A text that is unique in the world, such as "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewUniqueName();

} // namespace zolt
