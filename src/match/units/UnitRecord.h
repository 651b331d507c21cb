#pragma once

#include "match/units/GeUnit.h"

namespace zolt {

/// Applies one record of the simulation to a unit: only the values that its change flags name, in an order
/// that event listeners rely on.
class UnitRecord
{
public:
    UnitRecord(GeUnit& unit, const UpdateUnitDataContext& context, const BeShareUnitData& record, bool isNew)
        : m_unit(unit), m_context(context), m_record(record), m_isNew(isNew)
    {
    }

    void Apply();

private:
    bool Has(BeShareUnitDataChangeFlag flag) const { return m_record.iChangeFlag & flag; }
    bool Has(BeShareUnitDataChangeFlag1 flag) const { return m_record.iChangeFlag1 & flag; }
    bool IsLocalPlayer() const { return m_unit.GetID() == m_context.iLocalPlayerLogicID; }
    /// For a value that is only stored.
    template<class Flag, class T>
    void Store(Flag flag, T BeShareUnitData::* field)
    {
        if (Has(flag)) m_unit.Data.*field = m_record.*field;
    }

    void ApplyDeeds();
    void ApplyValues();
    void ApplySecondWord();

    void FollowGround();
    void JoinCamp();
    void ChangeFlags();
    void Die();
    void Respawn();
    void ChangeTargetFace();
    void Morph();
    void TakeHit();
    void ChangePath();
    void PlayTimedAction();
    void ChangeExp();
    void ChangeFace();
    void ChangeCarryFlags();
    void ChangeName();
    void ChangeMoveSpeed();
    void LevelUp();
    void ChangeScale();
    void AddBuffColors();
    void ChangeShield(float BeShareUnitData::* shield);
    void ShowBriefly(int model);
    void PlaceAtHeight(float z);
    Vector2 WalkStart() const;

    GeUnit& m_unit;
    const UpdateUnitDataContext& m_context;
    const BeShareUnitData& m_record;
    const bool m_isNew;
};

} // namespace zolt
