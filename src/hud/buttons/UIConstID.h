#pragma once

#include "base/text/Ids.h"

/// The items and skills that the HUD treats specially.
namespace zolt::UIConstID {

constexpr uint32_t Item_I101 = String2ID("I101"), Item_I408 = String2ID("I408"); // both take the hero home
constexpr uint32_t Item_I401 = String2ID("I401"), Item_I402 = String2ID("I402"); // potions of health and mana
constexpr uint32_t Item_II48 = String2ID("II48"), Item_II49 = String2ID("II49"); // weapons that grow
constexpr uint32_t Item_I221 = String2ID("I221");

constexpr uint32_t Skill_IA01 = String2ID("IA01"); // takes the hero home
constexpr uint32_t Skill_TA06 = String2ID("TA06"); // costs gold
constexpr uint32_t Skill_SX10 = String2ID("SX10");

// Skills, each with the skin that changes its numbers
constexpr uint32_t Skill_S042 = String2ID("S042"), Skill_N002 = String2ID("N002");
constexpr uint32_t Skill_S072 = String2ID("S072"), Skill_N006 = String2ID("N006");
constexpr uint32_t Skill_S128 = String2ID("S128"), Skill_N128 = String2ID("N128");
constexpr uint32_t Skill_S129 = String2ID("S129"), Skill_N163 = String2ID("N163");

constexpr const char* kValueA = "ValueA";
constexpr const char* kValueB = "ValueB";

constexpr bool IsItemID_HP_I401(uint32_t item) { return item == Item_I401; }
constexpr bool IsItemID_MP_I402(uint32_t item) { return item == Item_I402; }
constexpr bool IsItemID_I408(uint32_t item) { return item == Item_I408; }
constexpr bool IsItemID_I101(uint32_t item) { return item == Item_I101; }
constexpr bool IsBackCityItem(uint32_t item) { return IsItemID_I408(item) || IsItemID_I101(item); }

} // namespace zolt::UIConstID
