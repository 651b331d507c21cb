// The three objects through which scripts ask the item rules.
#include "items/ItemsBinding.h"

#include "items/faces/SeShareResMgr.h"
#include "items/faces/SeTableUtil.h"
#include "items/faces/TownItemUtil.h"
#include "items/rules/FightScore.h"
#include "items/rules/HeroAttribute.h"
#include "script/binding/Class.h"
#include "tables/TableManager.h"
#include "tables/TablesBinding.h"
#include "tables/rows/MaterialComposeTable.h"
#include "tables/rows/MaterialSplitTable.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

namespace {

int InitSkill_Func(lua_State* lua)
{
    TownItemUtil& rules = ScriptObject::Get<TownItemUtil>(lua, 1);
    const TableManagerBase& table = TableOfDict(lua, 2);
    if (&table.Layout() != &LayoutOf<SkillTable>()) throw InvalidArgument("not a table of skills");
    for (const auto& [id, row] : table.AllRows())
        if (row) rules.AddSkill(*static_cast<const SkillTable*>(row));
    return 0;
}

/// Geniuses change no attribute, nor do the title and the skin that scripts pass behind the flag.
float GetPlayerAttribute(const SeShareResMgr& self, ItemDataKind kind, uint32_t unit,
                         const std::vector<SePtlItem>& items, const std::optional<std::vector<SePtlGenius>>&,
                         bool countsSuits)
{
    return self.GetPlayerAttribute(kind, unit, items, countsSuits);
}

template<class Record>
float PureFightScore(const TownItemUtil&, const Record* record)
{
    return GetEquipPureFightScore(record);
}

void BindTownItemUtil(LuaMachine& lua)
{
    using Util = TownItemUtil;
    Class<Util>(lua, "TownItemUtil")
        .Members<&Util::Init, &Util::DeInit, &Util::Clear, &Util::InitTownItemRes, &Util::InitStrengthenRes,
                 &Util::InitTigerShapedRes, &Util::InitCombine, &Util::InitSuitingRes, &Util::InitSkill,
                 &InitSkill_Func, &Util::InitPetRes>()
        .Members<&Util::GetTownItemRes, &Util::GetSuitingRes, &Util::GetResSkill, &Util::GetSuitID,
                 &Util::GetTigerShapedRes, &Util::GetPetRes, &Util::GetItemStrengthenResByLevelAndQuality,
                 &Util::GetStrengthenID, &Util::GetProperty, &Util::GetPropertyList,
                 &Util::GetCombineResultList, &Util::GetOutwardItemPos, &Util::GetTownItemEquipScore,
                 &Util::GetTownItemFightScoreSkill, &Util::m_aiHeroItemPos, &Util::m_aiOutwardItemPos>()
        .Overloads<overload<uint32_t>(&Util::GetItemStrengthenRes),
                   overload<uint32_t, uint32_t, uint32_t>(&Util::GetItemStrengthenRes)>(
            "GetItemStrengthenRes")
        .Methods<&GetSubclass, &GetClassBySubClass, &GetEquipCoteByTypeID, &GetEquipCoteByDefaultType,
                 &GetEquipModle, &IsEquipSuitable, &GetCombineTableList, &GetMaterialSplit,
                 &SetStrengthenPropertyResult, &GetAttributeFightScore, &GetPetFightScore,
                 &GetTownItemSkillDataInFightScore, &GetSkillEquipScore>()
        .Overloads<&PureFightScore<TownItemRes>, &PureFightScore<TigerShapedRes>>("GetEquipPureFightScore");
}

} // namespace

void BindItemFaces(LuaMachine& lua)
{
    BindTownItemUtil(lua);
    using Hero = SeShareResMgr;
    Class<Hero>(lua, "SeShareResMgr")
        .Property<&Hero::Instance>("Get")
        .Statics<&Hero::SePtlItemLuaList, &Hero::GetRealWeaponType, &Hero::extraAttr>()
        .Members<&SeSkillRes::MAX_CONTENT_DATA, &Hero::InitRealWeaponType, &Hero::LuaSetStruct,
                 &Hero::GetLuaStruct, &Hero::ClearSePtlItemLuaList, &Hero::GetItemLuaList,
                 &Hero::AddExtraAttr, &Hero::ClearExtraAttr, &GetPlayerAttribute>()
        .Methods<&GetRealLevel>();
    using Owned = SeTableUtil;
    Class<Owned>(lua, "SeTableUtil")
        .Property<&Owned::Instance>("Get")
        .Statics<&Owned::luaList, &Owned::skillDictionary, &Owned::petWashPropertyDic>()
        .Members<&Owned::LuaSetStruct, &Owned::GetLuaStruct, &Owned::AddSkillInfo, &Owned::AddPetWashProperty,
                 &Owned::CalcPetWashPropertyEquipValue, &Owned::CalculateOtherSkillEquipScore,
                 &Owned::GetScore, &Owned::CalcEquipScore>();
}

} // namespace zolt
