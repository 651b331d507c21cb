#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

struct ItemTable;

/// The descriptions of items and equipment.
namespace ItemTexts {

/// The level of the skill whose values an item's description shows. Levels count from 0.
constexpr int DefaultLevel = 1;

/// The value of a placeholder in a text: "H101,CoolDown", "item:I501".
std::string GetValue(std::string_view name);
std::string GetEquipSkillValue(std::string_view column, int level);
/// An item's description, with the values of this moment. Nothing when it names an unknown skill.
std::optional<std::string> Describe(uint64_t key);
/// The same, but created once: it doesn't follow later changes.
std::string GenerateItemOriginData(uint64_t key);
std::string GenerateItemDesData(const ItemTable& item);
std::string GenerateWishLevelData(int wishLevel, int equipValue, int wishLevelFlag);

} // namespace ItemTexts
} // namespace zolt
