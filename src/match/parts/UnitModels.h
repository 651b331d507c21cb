#pragma once

#include "match/effects/ModelRes.h"

#include <cstdint>

namespace zolt {

class GeUnit;
struct HeroSkinConfigTable;
struct ManualTable;
enum GeUnitDefaultEquipType : int32_t;

/// Which models a unit shows, by its row, its seat's skin and what the seat wears. They are keys of the
/// table ModelRes; 0 is none.
class UnitModels
{
public:
    explicit UnitModels(GeUnit& unit) : m_unit(&unit) {}

    /// Takes on the skin for a type whose row the unit has, and gives the model of the body.
    int ChooseBody(uint32_t type);
    /// What is worn with that body.
    int ChooseEquip(GeUnitDefaultEquipType slot) const;

    int GetDefaultEquip(GeUnitDefaultEquipType slot) const;
    int GetEquip(int seat, uint32_t key, GeUnitDefaultEquipType slot) const;
    /// One of the looks that the seat has brought for this type, by chance.
    int ParseRaceShowInfo(uint32_t type) const;

    uint32_t GetSkinId() const { return m_skinID; }
    const HeroSkinConfigTable* GetHeroSkinConfig() const { return m_heroSkinRes; }
    const ManualTable* Manual() const { return m_manualTable; }

    int GetMissleModel() const;
    /// What shows on those that it hits.
    int GetBeDamageEffectID() const;
    void SetBeDamageEffectID(int model) { m_beDamageEffectID = model; }

private:
    int WearSkin(uint32_t type, int model);

    GeUnit* m_unit;
    uint32_t m_skinID = 0;
    uint32_t m_equipKey = 0; // the skin or the type
    const HeroSkinConfigTable* m_heroSkinRes = nullptr;
    const ManualTable* m_manualTable = nullptr;
    int m_beDamageEffectID = 0;
};

} // namespace zolt
