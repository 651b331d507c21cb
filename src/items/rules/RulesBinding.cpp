// The records of the item rules for scripts.
#include "items/ItemsBinding.h"

#include "items/rules/EquipScore.h"
#include "script/binding/Class.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/PetTable.h"
#include "tables/rows/TigerShapedTable.h"

namespace zolt {

namespace {

template<class Record>
void BindPropertyRes(LuaMachine& lua, std::string_view name, std::string_view mapGetter)
{
    Class<Record>(lua, name)
        .template Constructors<Record()>()
        .template Members<&Record::table, &Record::kPropertyResult, &Record::GetTable, &Record::SetTable,
                          &Record::GetResultByProperty>()
        .template Member<&Record::Properties>(mapGetter);
}

} // namespace

void BindItemRecords(LuaMachine& lua)
{
    using Item = TownItemRes;
    Class<Item>(lua, "TownItemRes")
        .Members<&Item::kTownItemTable, &Item::GetTable, &Item::SetTable, &Item::aeData, &Item::akValue,
                 &Item::aiValue, &Item::afValue>();
    Class<SeSuitingRes>(lua, "SeSuitingRes")
        .Members<&SeSuitingRes::aeData, &SeSuitingRes::akValue, &SeSuitingRes::aiEquipScore>();
    using Level = SeSkillRes::SeSkillLvlData;
    Class<Level>(lua, "SeSkillLvlData").Members<&Level::afValue, &Level::GetDataValue>();
    Class<SeSkillRes>(lua, "SeSkillRes")
        .Members<&SeSkillRes::MAX_CONTENT_DATA, &SeSkillRes::aeContentType, &SeSkillRes::akLevelData>();
    BindPropertyRes<ItemStrengthenRes>(lua, "ItemStrengthenRes", "GetItemStrengthenResult");
    BindPropertyRes<TigerShapedRes>(lua, "TigerShapedRes", "GetTigerShapedResult");
    BindPropertyRes<PetRes>(lua, "PetRes", "GetPetResult");
    Class<SeEquipScore>(lua, "SeEquipScore")
        .Constructors<SeEquipScore()>()
        .Members<&SeEquipScore::fEquipScore, &SeEquipScore::fMaxRealEquipScore>();
    Class<GeUnitDefaultEquipType>(lua, "GeUnitDefaultEquipType")
        .Members<GUDET_WEAPON_R, GUDET_WEAPON_L, GUDET_RIDER, GUDET_WING, GUDET_PET>();
}

} // namespace zolt
