#pragma once

#include "items/rules/ItemRecords.h"

/// How much a thing adds to a hero's strength, as one number. Scripts see the floats, so the precision and
/// the order of the operations count.
namespace zolt {

float GetAttributeFightScore(ItemDataKind kind, float value);
float FightScoreOf(const ItemProperties& properties);

// Null scores 0.
float GetEquipPureFightScore(const TownItemRes* item);
float GetEquipPureFightScore(const TigerShapedRes* tally);
float GetPetFightScore(const PetRes* pet);

/// Ids and levels.
std::vector<std::pair<int, int>> GetTownItemSkillDataInFightScore(const TownItemRes* item);
/// A skill that no table has is logged.
float GetSkillEquipScore(uint32_t skill, int level);

} // namespace zolt
