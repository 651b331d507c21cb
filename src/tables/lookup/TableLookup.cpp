#include "tables/lookup/TableLookup.h"

#include "base/text/Ids.h"
#include "tables/NamedTables.h"
#include "tables/TableServices.h"
#include "tables/lookup/TableCells.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/GuanQiaRecommendTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/UnitTable.h"

#include <algorithm>

namespace zolt {

namespace {

/// Returns the row that replaces the skill's usual row on the current kind of map, or null.
const SkillTable* FindSkillOfMap(uint32_t id)
{
    const MapKind map = TableServices::Instance().currentMap();
    if (map.raceType == MAPINFO_RACEMAPTYPE_INBA) return SkillImbaTableMgr::Get().GetTable(id);
    if (map.type == MAPINFO_TYPE_RACE)
        return map.raceType == MAPINFO_RACEMAPTYPE_YULE ? SkillFunTableMgr::Get().GetTable(id) : nullptr;

    const SkillTable* row = nullptr;
    if (map.type == MAPINFO_TYPE_GUANQIA) row = SkillGuanQiaTableMgr::Get().GetTable(id);
    if (map.type == MAPINFO_TYPE_BATTLE) row = SkillZhanChangTableMgr::Get().GetTable(id);
    return row ? row : SkillEquipTableMgr::Get().GetTable(id);
}

bool IsRaceMap() { return TableServices::Instance().currentMap().type == MAPINFO_TYPE_RACE; }

const UnitTable* FindUnitByName(TableManager<UnitTable>& table, std::string_view name)
{
    for (const UnitTable* row : table.GetTableVec())
        if (row->kName_China == name) return row;
    return nullptr;
}

/// Units and manuals have the same sound columns.
template<class Row>
void AddVoices(const Row& row, bool withStand, std::set<int32_t>& voices)
{
    voices.insert({row.iAttackedSound, row.iAttackSound, row.iAttackVoice, row.iDeathSound});
    if (withStand) voices.insert(row.iStandSound);
}

} // namespace

const SkillTable* GetSkillTable(uint32_t id)
{
    if (id == 0) return nullptr;
    if (const SkillTable* row = FindSkillOfMap(id)) return row;
    if (const SkillTable* row = SkillTableMgr::Get().GetTable(id)) return row;
    return SkillSkinTableMgr::Get().GetTable(id);
}

const SkillTable* FindSkill(std::string_view id)
{
    size_t count = 0;
    const uint64_t packed = PackCharacters(id, count);
    return count < 4 ? nullptr : GetSkillTable(static_cast<uint32_t>(packed));
}

const UnitTable* GetUnitTable(uint32_t id)
{
    if (id == 0) return nullptr;
    const UnitTable* row = IsRaceMap() ? nullptr : UnitGuanQiaTableMgr::Get().GetTable(id);
    return row ? row : UnitTableMgr::Get().GetTable(id);
}

uint32_t GetUnitIDByName(std::string_view name)
{
    const UnitTable* row = IsRaceMap() ? nullptr : FindUnitByName(UnitGuanQiaTableMgr::Get(), name);
    if (!row) row = FindUnitByName(UnitTableMgr::Get(), name);
    return row ? row->uiUnitTypeID : 0;
}

bool IsSkillTP(uint32_t id) { return GetOriginTypeID(GetSkillTable(id)) == String2ID("IA01"); }

std::string_view GetModelResPathG(uint32_t id)
{
    const ModelResTable* row = ModelResTableMgr::Get().GetTable(id);
    if (!row) return {};
    return row->kPathG.empty() ? row->kPath : row->kPathG;
}

const RacehelpTable* GetRacehelpTableByMap(uint32_t hero, uint32_t map)
{
    const std::string mapID = ID2String(map);
    for (const RacehelpTable* row : RacehelpTableMgr::Get().GetTableVec()) {
        if (row->uiTypeID != hero) continue;
        const auto maps = SplitTableStr(row->kMapTypeIDs, "|");
        if (std::find(maps.begin(), maps.end(), mapID) != maps.end()) return row;
    }
    return nullptr;
}

const GuanQiaRecommendTable* GetGuanQiaRecommendTableByHeroTypeId(uint32_t hero, uint32_t map)
{
    const GuanQiaRecommendTable* last = nullptr;
    for (const GuanQiaRecommendTable* row : GuanQiaRecommendTableMgr::Get().GetTableVec())
        if (row->uiMapID == map && row->uiHeroID == hero) last = row;
    return last;
}

std::vector<const ManualTable*> GetSkinManual(uint32_t hero)
{
    std::vector<const ManualTable*> skins;
    for (const ManualTable* row : ManualTableMgr::Get().GetTableVec())
        if (row->uiLinkHero == hero) skins.push_back(row);
    return skins;
}

void GetVoicesUnitTable(uint32_t unit, bool withStand, std::set<int32_t>& voices)
{
    const UnitTable* row = GetUnitTable(unit);
    if (!row) return;
    AddVoices(*row, withStand, voices);
    for (const int32_t id : row->iSkillList) {
        const SkillTable* skill = id > 0 ? SkillTableMgr::Get().GetTable(static_cast<uint32_t>(id)) : nullptr;
        if (skill)
            voices.insert(
                {skill->iPrepareSound, skill->iEffectSound, skill->iSpecialSound, skill->iDstSound});
    }
}

void GetVoicesManualTable(uint32_t hero, bool withStand, std::set<int32_t>& voices)
{
    if (const ManualTable* row = ManualTableMgr::Get().GetTable(hero)) AddVoices(*row, withStand, voices);
}

} // namespace zolt
