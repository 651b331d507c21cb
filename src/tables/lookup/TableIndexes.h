#pragma once

#include <cstdint>
#include <string_view>

/// Indexes for data that isn't found by the key of a row, or that lies inside a text cell. Each index is
/// empty until it is built, and doesn't change when its table is loaded again.
namespace zolt {

struct DamageBonusTable;
struct HeroSkinConfigTable;
struct TargetSelectionTable;

/// Builds all indexes. One that fails is logged and doesn't keep the others from being built.
void BuildTableIndexes();
void InitHeroSkinConfig();
void InitInitDamageBonus();

/// The music of a map by the path of its scene.
struct MapBGMInfo
{
    uint32_t day = 0;
    uint32_t night = 0;
};
MapBGMInfo GetMapBGMInfo(std::string_view mapPath);

/// The colour with which an effect model tints its unit.
struct ColorEffectInfo
{
    uint32_t iEffectFlag = 0; // M_MODELRESTABLE_ISHOWTYPE: the units that show it
    uint32_t uiColor = 0;
    int iTime = 0;
    float fBrightness = 1;
};
const ColorEffectInfo* GetColorEffect(uint32_t model);

/// Returns the effect that a skin shows in place of this one, or this one when the skin doesn't replace it.
int GetReplaceEffectIDBySkin(uint32_t skin, int effect);

const HeroSkinConfigTable* GetHeroSkinConfigTableByIndex(int index);

/// Returns a setting that all target selection rules share, or the fall-back when no rule sets it.
float GetTargetSelectExtraConfig(std::string_view key, float fallback);
/// The same, but returns the fall-back when `rule` is null.
float GetExtraConfig(const TargetSelectionTable* rule, std::string_view key, float fallback);

const DamageBonusTable* GetDamageBonusTable(uint32_t skill, uint32_t mapType);
float GetDamageBonusValue(uint32_t skill, uint32_t mapType);

} // namespace zolt
