#pragma once

#include <cstdint>
#include <set>
#include <string_view>
#include <vector>

/// Finds rows that depend on the kind of the current map, or that are found by something other than their
/// key.
namespace zolt {

struct GuanQiaRecommendTable;
struct ManualTable;
struct RacehelpTable;
struct SkillTable;
struct UnitTable;

/// The row of a skill or unit on the current map, which may replace the usual one; null when there is none.
const SkillTable* GetSkillTable(uint32_t id);
const SkillTable* FindSkill(std::string_view id); // written out, such as "K501"
const UnitTable* GetUnitTable(uint32_t id);
uint32_t GetUnitIDByName(std::string_view name); // 0 for an unknown name
/// Whether a skill is the teleport home or derives from it.
bool IsSkillTP(uint32_t id);

/// A model's path for the town, or its usual path when it has none for the town; empty for an unknown model.
std::string_view GetModelResPathG(uint32_t id);
/// The recommended build of a hero on a map.
const RacehelpTable* GetRacehelpTableByMap(uint32_t hero, uint32_t map);
/// The recommended build on a stage map: the last row, when there are several.
const GuanQiaRecommendTable* GetGuanQiaRecommendTableByHeroTypeId(uint32_t hero, uint32_t map);
/// The skins of a hero.
std::vector<const ManualTable*> GetSkinManual(uint32_t hero);

/// Add the sounds of a unit and its skills, or of a hero's manual; with `withStand` also the sounds that it
/// makes while it stands.
void GetVoicesUnitTable(uint32_t unit, bool withStand, std::set<int32_t>& voices);
void GetVoicesManualTable(uint32_t hero, bool withStand, std::set<int32_t>& voices);

} // namespace zolt
