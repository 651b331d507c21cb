#pragma once

#include <cstdint>
#include <set>
#include <string_view>
#include <vector>

/// Rows that take more than a look at one table: those that the kind of the current map decides, and
/// those that are found by something else than their key.
namespace zolt {

struct GuanQiaRecommendTable;
struct ManualTable;
struct RacehelpTable;
struct SkillTable;
struct UnitTable;

/// The skill and unit as the current map has them. Null when no table has one.
const SkillTable* GetSkillTable(uint32_t id);
const UnitTable* GetUnitTable(uint32_t id);
uint32_t GetUnitIDByName(std::string_view name); // 0 for an unknown name
/// Whether a skill is the teleport home or derives from it.
bool IsSkillTP(uint32_t id);

/// The path for the town where the model has one, else the plain one; empty for an unknown model.
std::string_view GetModelResPathG(uint32_t id);
/// The recommended build of a hero on a map.
const RacehelpTable* GetRacehelpTableByMap(uint32_t hero, uint32_t map);
/// The recommended build on a stage map. Of several the last one holds.
const GuanQiaRecommendTable* GetGuanQiaRecommendTableByHeroTypeId(uint32_t hero, uint32_t map);
/// The skins of a hero.
std::vector<const ManualTable*> GetSkinManual(uint32_t hero);

/// Add the sounds of a unit with its skills, and of a hero's manual. Standing sounds are only wanted
/// now and then.
void GetVoicesUnitTable(uint32_t unit, bool withStand, std::set<int32_t>& voices);
void GetVoicesManualTable(uint32_t hero, bool withStand, std::set<int32_t>& voices);

} // namespace zolt
