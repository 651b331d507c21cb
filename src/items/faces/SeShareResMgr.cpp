#include "items/faces/SeShareResMgr.h"

#include "items/faces/TownItemUtil.h"
#include "items/rules/HeroAttribute.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/UnitTable.h"

namespace zolt {

void SeShareResMgr::InitRealWeaponType()
{
    GetRealWeaponType[1] = TOWNITEM_SUBCLASS_SINGERHANDLE;
    GetRealWeaponType[2] = TOWNITEM_SUBCLASS_DOUBLEHANDLE;
    GetRealWeaponType[3] = TOWNITEM_SUBCLASS_LONGHANDLE;
    GetRealWeaponType[4] = TOWNITEM_SUBCLASS_BOW;
    GetRealWeaponType[5] = TOWNITEM_SUBCLASS_BOXCLAW;
}

float SeShareResMgr::GetPlayerAttribute(ItemDataKind kind, uint32_t unit, const std::vector<SePtlItem>& items,
                                        bool countsSuits) const
{
    EquippedHero hero{
        TownItemUtil::Instance(), GetUnitTable(unit), std::nullopt, items, countsSuits, extraAttr};
    if (const uint32_t* weapon = hero.unit ? GetRealWeaponType.Find(hero.unit->uiWeaponType) : nullptr)
        hero.weapon = *weapon;
    return AttributeOf(hero, kind);
}

} // namespace zolt
