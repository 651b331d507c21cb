#include "town/units/TownUnitLook.h"

#include "core/log/Q7Debug.h"
#include "items/rules/ItemLookup.h"
#include "tables/NamedTables.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/UnitTable.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr uint32_t kFixedWeapon = 4, kFixedRiderOrWing = 8;

/// The equipment that a skin, or else its hero, always shows in its default look, as the scripts define it.
uint32_t FixedEquipment(const TownUnitLook& look)
{
    const ScriptTable& fixed = UIConfig::Instance().OnlyUseDefaultPrefernceIDList;
    uint32_t flags = 0;
    guarded("fixed equipment", [&] {
        const uint32_t key = fixed && fixed.Has(look.m_iSkinID) ? look.m_iSkinID : look.m_iUnitTypeID;
        if (fixed) flags = fixed.Get<std::optional<uint32_t>>(key).value_or(0);
    });
    return flags;
}

bool Fits(uint32_t item, GeUnitDefaultEquipType slot)
{
    const uint32_t kind = GetSubclass(item);
    if (kind == TOWNITEM_SUBCLASS_WING) return slot == GUDET_WING;
    return kind != TOWNITEM_SUBCLASS_CAVALRY || slot == GUDET_RIDER;
}

} // namespace

bool TownUnitLook::Become(uint32_t unitType, uint32_t skin, uint32_t logicId)
{
    m_kManualTable = ManualTableMgr::Get().GetTable(unitType);
    if (!m_kManualTable)
        Q7Debug::LogFormat("<color=yellow> The Unit doesn't have the manualTalbe data,LogicID = "
                           "{0}，UnitTypeID = {1} </color>",
                           DLogType::Log, logicId, unitType);
    const UnitTable* row = UnitTableMgr::Get().GetTable(unitType);
    if (!row) {
        Q7Debug::LogErrorFormat("UnitTable Error:Error Unit LogicID = {0}TypeID = {1}", logicId, unitType);
        return false;
    }
    m_kTableData = row;
    m_iUnitTypeID = unitType;
    m_iSkinID = skin;
    m_skinManualTable = skin != 0 ? ManualTableMgr::Get().GetTable(skin) : nullptr;
    return true;
}

bool TownUnitLook::IsRider() const
{
    return m_kManualTable && m_kManualTable->uiSepcailType == MANUAL_SEPCAILTYPE_RIDER;
}

bool TownUnitLook::CanChangeWeapon() const { return !(FixedEquipment(*this) & kFixedWeapon); }

bool TownUnitLook::CanChangeRiderOrWing() const { return !(FixedEquipment(*this) & kFixedRiderOrWing); }

int TownUnitLook::BodyModel() const
{
    const ManualTable* skin = m_skinManualTable;
    if (skin && skin->uiLinkHero == m_iUnitTypeID) return skin->iModelFile;
    if (skin && skin->uiMorphOPUnitID == m_iUnitTypeID && skin->iMorphOPModelFile != 0)
        return skin->iMorphOPModelFile;
    return m_kTableData ? m_kTableData->iModelFile : 0;
}

int TownUnitLook::GetDefaultEquip(GeUnitDefaultEquipType slot) const
{
    if (slot < GUDET_WEAPON_R || slot > GUDET_WING) return 0;
    const ManualTable* manual = m_skinManualTable ? m_skinManualTable : m_kManualTable;
    if (manual && manual->iDeafultEquip.At(slot) > 0) return manual->iDeafultEquip.At(slot);
    return m_kTableData ? std::max(m_kTableData->iDeafultEquip.At(slot), 0) : 0;
}

int TownUnitLook::GetEquip(uint32_t unitType, uint32_t item, GeUnitDefaultEquipType slot) const
{
    const bool isWorn = item != 0 && IsEquipSuitable(unitType, slot) && Fits(item, slot);
    const uint32_t model = isWorn ? GetEquipModle(item, slot) : 0;
    return model != 0 ? static_cast<int>(model) : GetDefaultEquip(slot);
}

int TownUnitLook::CarrierModel() const
{
    const TownItemTable* item = TownItemTableMgr::Get().GetTable(m_iTpsTypeID);
    return item ? static_cast<int>(item->uiAttachModel1) : 0;
}

} // namespace zolt
