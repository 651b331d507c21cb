#pragma once

#include <cstdint>

namespace zolt {

struct ManualTable;
struct UnitTable;
enum GeUnitDefaultEquipType : int32_t;

/// The type and equipment of a town unit, and the models that result from them: keys of the table ModelRes,
/// with 0 for none.
struct TownUnitLook
{
    uint32_t m_iUnitTypeID = 0, m_iSkinID = 0;
    uint32_t m_iWeaponTypeID = 0, m_iWingOrRiderTypeID = 0, m_iPetTypeID = 0, m_iTpsTypeID = 0;
    const UnitTable* m_kTableData = nullptr;
    const ManualTable* m_kManualTable = nullptr;
    const ManualTable* m_skinManualTable = nullptr;

    /// Sets type and skin. Returns false when the table has no row for the type. The id is for the log.
    bool Become(uint32_t unitType, uint32_t skin, uint32_t logicId);

    uint32_t GetManualTypeID() const { return m_iSkinID != 0 ? m_iSkinID : m_iUnitTypeID; }
    /// Whether the unit has a mount instead of wings.
    bool IsRider() const;
    bool CanChangeWeapon() const;
    bool CanChangeRiderOrWing() const;
    // The items that it wears; 0, for the default equipment, where the scripts have fixed that.
    uint32_t WornWeapon() const { return CanChangeWeapon() ? m_iWeaponTypeID : 0; }
    uint32_t WornWingOrRider() const { return CanChangeRiderOrWing() ? m_iWingOrRiderTypeID : 0; }

    int BodyModel() const;
    int GetDefaultEquip(GeUnitDefaultEquipType slot) const;
    int GetEquip(uint32_t unitType, uint32_t item, GeUnitDefaultEquipType slot) const;
    int GetEquipMoeleFile(uint32_t item, GeUnitDefaultEquipType slot) const
    {
        return GetEquip(GetManualTypeID(), item, slot);
    }
    int CarrierModel() const;
};

} // namespace zolt
