#pragma once

#include "match/effects/ModelRes.h"

#include <cstdint>

namespace zolt {

class GeUnit;
struct HeroSkinConfigTable;
struct ManualTable;
enum GeUnitDefaultEquipType : int32_t;

/// Chooses the models of a unit by its row, and by the skin and the equipment of its seat. Models are keys of
/// the table ModelRes; 0 is none.
class UnitModels
{
public:
    explicit UnitModels(GeUnit& unit) : m_unit(&unit) {}

    /// Chooses the skin for a type, and returns the model of the body. The unit must have the type's row
    /// already.
    int ChooseBody(uint32_t type);
    /// The model of a weapon or wing for that body.
    int ChooseEquip(GeUnitDefaultEquipType slot) const;

    int GetDefaultEquip(GeUnitDefaultEquipType slot) const;
    int GetEquip(int seat, uint32_t key, GeUnitDefaultEquipType slot) const;
    /// A random one of the looks that the seat has for this type; 0 without any.
    int ParseRaceShowInfo(uint32_t type) const;

    uint32_t GetSkinId() const { return m_skinID; }
    const HeroSkinConfigTable* GetHeroSkinConfig() const { return m_heroSkinRes; }
    const ManualTable* Manual() const { return m_manualTable; }

    int GetMissleModel() const;
    /// The model of the effect on units that this unit hits.
    int GetBeDamageEffectID() const;
    void SetBeDamageEffectID(int model) { m_beDamageEffectID = model; }

private:
    int WearSkin(uint32_t type, int model);

    GeUnit* m_unit;
    uint32_t m_skinID = 0;
    uint32_t m_equipKey = 0; // the skin, or the type without one
    const HeroSkinConfigTable* m_heroSkinRes = nullptr;
    const ManualTable* m_manualTable = nullptr;
    int m_beDamageEffectID = 0;
};

} // namespace zolt
