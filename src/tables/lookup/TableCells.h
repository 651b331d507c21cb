#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

/// Reads text cells that hold several values.
namespace zolt {

/// Splits a text at each of the separator characters. Empty parts are left out.
std::vector<std::string_view> SplitTableStr(std::string_view text, std::string_view separators);

struct IDLevel
{
    uint32_t id = 0; // 0 when the text contains no id
    int level = 0;   // at least 1 when there is an id
};
/// Reads the id of a skill and its level, such as "IA01#3". Throws a FormatError when the level isn't a
/// number.
IDLevel SplitIDLevel(std::string_view text);

} // namespace zolt
