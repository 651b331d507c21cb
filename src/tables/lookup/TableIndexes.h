#pragma once

#include <cstdint>
#include <string_view>

/// What the tables hold under something else than a row's key, or inside a text cell. Each index is
/// empty until it is built, and stays as it was built when its table is loaded again.
namespace zolt {

struct DamageBonusTable;
struct HeroSkinConfigTable;
struct TargetSelectionTable;

/// Builds all of them. One that fails is logged and doesn't keep the others from being built.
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

/// The colour that a model gives to the units on which it lies.
struct ColorEffectInfo
{
    uint32_t iEffectFlag = 0; // M_MODELRESTABLE_ISHOWTYPE: the units that show it
    uint32_t uiColor = 0;
    int iTime = 0;
    float fBrightness = 1;
};
const ColorEffectInfo* GetColorEffect(uint32_t model);

/// The effect that a skin shows in place of the plain one, which can be the plain one.
int GetReplaceEffectIDBySkin(uint32_t skin, int effect);

const HeroSkinConfigTable* GetHeroSkinConfigTableByIndex(int index);

/// The settings that the target selection rules have in common.
float GetTargetSelectExtraConfig(std::string_view key, float fallback);
/// The same for who has a rule; the fall-back without one.
float GetExtraConfig(const TargetSelectionTable* rule, std::string_view key, float fallback);

const DamageBonusTable* GetDamageBonusTable(uint32_t skill, uint32_t mapType);
float GetDamageBonusValue(uint32_t skill, uint32_t mapType);

} // namespace zolt
