#pragma once

#include "base/Singleton.h"
#include "feed/records/TownRecords.h"
#include "items/rules/ItemRecords.h"

namespace zolt {

/// For scripts, which list a hero's items here and then read its attributes.
class SeShareResMgr : public Singleton<SeShareResMgr>
{
public:
    SeShareResMgr() { InitRealWeaponType(); }
    void InitRealWeaponType();

    SePtlItem LuaSetStruct() const { return {}; }
    void GetLuaStruct(const SePtlItem& item) { SePtlItemLuaList.push_back(item); }
    void ClearSePtlItemLuaList() { SePtlItemLuaList.clear(); }
    std::vector<SePtlItem>& GetItemLuaList() { return SePtlItemLuaList; }

    /// Throws if the kind already has a value.
    void AddExtraAttr(ItemDataKind kind, float value) { AddNew(extraAttr, kind, value); }
    void ClearExtraAttr() { extraAttr.Clear(); }

    float GetPlayerAttribute(ItemDataKind kind, uint32_t unit, const std::vector<SePtlItem>& items,
                             bool countsSuits) const;

    std::vector<SePtlItem> SePtlItemLuaList;
    OrderedMap<uint32_t, uint32_t> GetRealWeaponType; // the sub-class of items, by a unit's type of weapon
    ItemProperties extraAttr;
};

} // namespace zolt
