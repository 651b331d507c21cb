#pragma once

#include "items/rules/ItemRecords.h"

/// The contribution of items and skills to a hero's strength, as a number. Scripts read the floats, so the
/// precision and the order of the operations matter.
namespace zolt {

float GetAttributeFightScore(ItemDataKind kind, float value);
float FightScoreOf(const ItemProperties& properties);

// The score of null is 0.
float GetEquipPureFightScore(const TownItemRes* item);
float GetEquipPureFightScore(const TigerShapedRes* tally);
float GetPetFightScore(const PetRes* pet);

/// The ids and levels of the item's skills.
std::vector<std::pair<int, int>> GetTownItemSkillDataInFightScore(const TownItemRes* item);
/// Logs an error for an unknown skill.
float GetSkillEquipScore(uint32_t skill, int level);

} // namespace zolt
