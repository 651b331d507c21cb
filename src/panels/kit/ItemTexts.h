#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace zolt {

struct ItemTable;

/// The descriptions of items and equipment.
namespace ItemTexts {

/// Of the skill whose values stand in an item's description; they count from 0.
constexpr int DefaultLevel = 1;

/// What a name in a text's placeholder stands for: "H101,CoolDown", "item:I501".
std::string GetValue(std::string_view name);
std::string GetEquipSkillValue(std::string_view column, int level);
/// An item's description. It is made once, whatever changes later.
std::string GenerateItemOriginData(uint64_t key);
std::string GenerateItemDesData(const ItemTable& item);
std::string GenerateWishLevelData(int wishLevel, int equipValue, int wishLevelFlag);

} // namespace ItemTexts
} // namespace zolt
