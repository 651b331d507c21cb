#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

/// What several tables write into one text cell.
namespace zolt {

/// The parts between any of the separators; empty ones are left out.
std::vector<std::string_view> SplitTableStr(std::string_view text, std::string_view separators);

struct IDLevel
{
    uint32_t id = 0; // 0 when the text holds none
    int level = 0;   // at least 1
};
/// A skill and its level, as "IA01#3". Throws FormatError for a level that is no number.
IDLevel SplitIDLevel(std::string_view text);

} // namespace zolt
