#include "tables/lookup/TableIndexes.h"

#include "base/Log.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableCells.h"
#include "tables/rows/DamageBonusTable.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkinEffectTable.h"
#include "tables/rows/TargetSelectionTable.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace zolt {

namespace {

/// Packs two keys into one.
constexpr uint64_t Pair(uint32_t a, uint32_t b) { return uint64_t(a) << 32 | b; }

struct Indexes : Singleton<Indexes>
{
    OrderedMap<std::string, MapBGMInfo> mapBGM;
    OrderedMap<uint32_t, ColorEffectInfo> colorEffects; // by model
    OrderedMap<uint64_t, int> skinEffects;              // by skin and plain effect
    OrderedMap<int, const HeroSkinConfigTable*> heroSkins;
    OrderedMap<std::string, float> extraConfig;
    OrderedMap<uint64_t, const DamageBonusTable*> damageBonuses; // by map type and skill
};

void InitMapBGMInfo()
{
    Indexes& indexes = Indexes::Instance();
    indexes.mapBGM.Clear();
    for (const MapInfoTable* row : MapInfoTableMgr::Get().GetTableVec()) {
        const MapBGMInfo music{static_cast<uint32_t>(std::max(row->iDayBGM, 0)),
                               static_cast<uint32_t>(std::max(row->iNightBGM, 0))};
        if (music.day || music.night) indexes.mapBGM.Add(row->kPath, music);
    }
}

/// Reads the numbers of bits, such as "1|9", into a set of flags. Unknown bits are left out.
uint32_t ReadShowTypes(std::string_view text)
{
    uint32_t flags = 0;
    for (const std::string_view part : SplitTableStr(text, "|")) {
        const std::optional<int> bit = ParseNumber<int>(part);
        if (!bit) continue;
        for (const EnumerationValue& known : DescriptionOf<M_MODELRESTABLE_ISHOWTYPE>().values)
            if (known.value == 1u << (*bit & 31)) flags |= known.value;
    }
    return flags;
}

std::optional<uint32_t> ReadColor(std::string_view text)
{
    if (text.starts_with("0x") || text.starts_with("0X")) text.remove_prefix(2);
    uint32_t color;
    const auto end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, color, 16);
    if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
    return color;
}

/// Reads cells such as "1|9:FF0000:500:0.5": the units that show the colour, the colour, its duration and its
/// brightness.
void InitColorEffect()
{
    Indexes& indexes = Indexes::Instance();
    indexes.colorEffects.Clear();
    for (const ModelResTable* row : ModelResTableMgr::Get().GetTableVec()) {
        const auto parts = SplitTableStr(row->kshowColor, ":");
        if (parts.size() < 3) continue;
        const uint32_t flags = ReadShowTypes(parts[0]);
        const int time = ParseNumber<int>(parts[2]).value_or(0);
        if (flags == 0 || time < 1) continue;
        const std::optional<uint32_t> color = ReadColor(parts[1]);
        if (!color) {
            Q7Debug::LogError(Format("ModelResTable Init failed, color format is invalid :{0}", parts[1]));
            continue;
        }
        const float brightness = parts.size() == 4 ? ParseNumber<float>(parts[3]).value_or(1) : 1;
        indexes.colorEffects.Add(row->uiID, {flags, *color, time, brightness});
    }
}

void InitSkinEffect()
{
    Indexes& indexes = Indexes::Instance();
    indexes.skinEffects.Clear();
    for (const SkinEffectTable* row : SkinEffectTableMgr::Get().GetTableVec()) {
        const uint64_t key = Pair(row->uiSkinID, static_cast<uint32_t>(row->iOrgEffectID));
        if (indexes.skinEffects.Add(key, row->iReplaceEffectID)) continue;
        Q7Debug::LogWarning(
            Format("重复项, SkinEffectTable, id {0}, skillID {1}, orgEffectID {2}, replaceEffectID {3}",
                   row->uiID, row->uiSkinID, row->iOrgEffectID, row->iReplaceEffectID));
    }
}

/// Reads cells such as "firstRange:300|angle:60". All rows write into the same index. A faulty entry ends its
/// cell.
void InitTargetSelectExtraConfig()
{
    Indexes& indexes = Indexes::Instance();
    indexes.extraConfig.Clear();
    for (const TargetSelectionTable* row : TargetSelectionTableMgr::Get().GetTableVec()) {
        for (const std::string_view entry : SplitTableStr(row->kExtrConfig, "|")) {
            const auto parts = SplitTableStr(entry, ":");
            if (parts.size() != 2) continue;
            const std::optional<float> value = ParseNumber<float>(parts[1]);
            if (value && indexes.extraConfig.Add(parts[0], *value)) continue;
            Q7Debug::LogError(Format("解析TargetSelection额外配置异常:{0}\n{1}: {2}",
                                     ID2String(row->uiSpellSelectionID),
                                     value ? "a repeated key" : "not a number", entry));
            break;
        }
    }
}

} // namespace

void InitHeroSkinConfig()
{
    Indexes& indexes = Indexes::Instance();
    indexes.heroSkins.Clear();
    for (const HeroSkinConfigTable* row : HeroSkinConfigTableMgr::Get().GetTableVec())
        if (!indexes.heroSkins.Add(row->iIndex, row))
            Q7Debug::LogWarning(
                Format("重复项, HeroSkinConfigTable, id {0}, index {1}", row->uiTypeID, row->iIndex));
}

void InitInitDamageBonus()
{
    Indexes& indexes = Indexes::Instance();
    indexes.damageBonuses.Clear();
    for (const DamageBonusTable* row : DamageBonusTableMgr::Get().GetTableVec()) {
        if (row->uiTypeID == 0 || !(row->fDamageBonusPer > 0)) continue;
        if (!indexes.damageBonuses.Add(Pair(row->uiType, row->uiTypeID), row))
            Q7Debug::LogWarning(Format("重复项, DamageBonusTable, id {0}, type {1}, skillID {2}", row->uiID,
                                       row->uiType, row->uiTypeID));
    }
}

void BuildTableIndexes()
{
    guarded("InitMapBGMInfo", InitMapBGMInfo);
    guarded("InitColorEffect", InitColorEffect);
    guarded("InitSkinEffect", InitSkinEffect);
    guarded("InitHeroSkinConfig", InitHeroSkinConfig);
    guarded("InitTargetSelectExtraConfig", InitTargetSelectExtraConfig);
    guarded("InitInitDamageBonus", InitInitDamageBonus);
}

MapBGMInfo GetMapBGMInfo(std::string_view mapPath)
{
    const MapBGMInfo* music = Indexes::Instance().mapBGM.Find(mapPath);
    return music ? *music : MapBGMInfo();
}

const ColorEffectInfo* GetColorEffect(uint32_t model) { return Indexes::Instance().colorEffects.Find(model); }

int GetReplaceEffectIDBySkin(uint32_t skin, int effect)
{
    const int* replacement = Indexes::Instance().skinEffects.Find(Pair(skin, static_cast<uint32_t>(effect)));
    return replacement ? *replacement : effect;
}

const HeroSkinConfigTable* GetHeroSkinConfigTableByIndex(int index)
{
    const HeroSkinConfigTable* const* row = Indexes::Instance().heroSkins.Find(index);
    if (!row) return nullptr;
    host::EngineLog::Write(host::LogType::Log, Format("HeroSkinConfigTable{0}", index));
    return *row;
}

float GetTargetSelectExtraConfig(std::string_view key, float fallback)
{
    const float* value = Indexes::Instance().extraConfig.Find(key);
    return value ? *value : fallback;
}

float GetExtraConfig(const TargetSelectionTable* rule, std::string_view key, float fallback)
{
    return rule ? GetTargetSelectExtraConfig(key, fallback) : fallback;
}

const DamageBonusTable* GetDamageBonusTable(uint32_t skill, uint32_t mapType)
{
    const DamageBonusTable* const* row = Indexes::Instance().damageBonuses.Find(Pair(mapType, skill));
    return row ? *row : nullptr;
}

float GetDamageBonusValue(uint32_t skill, uint32_t mapType)
{
    const DamageBonusTable* row = GetDamageBonusTable(skill, mapType);
    return row ? row->fDamageBonusPer : 0;
}

} // namespace zolt
