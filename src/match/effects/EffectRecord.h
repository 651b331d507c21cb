#pragma once

#include "match/effects/GeEffect.h"

namespace zolt {

/// Applies one record to an effect: only the values that its change flags name. Later steps read what earlier
/// steps have stored.
class EffectRecord
{
public:
    EffectRecord(GeEffect& effect, const BeShareEffectData& record, bool isNew)
        : m_effect(effect), m_flight(effect.m_flight), m_data(m_flight.data), m_record(record), m_isNew(isNew)
    {
    }

    void Apply();

private:
    bool Has(BeEffectChangeFlag flag) const { return m_record.iChangeFlag & flag; }
    /// For values that are only stored.
    template<class... T>
    void Store(BeEffectChangeFlag flag, T BeShareEffectData::*... fields)
    {
        if (Has(flag)) ((m_data.*fields = m_record.*fields), ...);
    }

    void ApplyCommon();
    void ApplyToPoint();
    void LaunchAtTarget();
    void LaunchAhead();

    void ChangePosition();
    void ChangeModel();
    void ChangeOwner();
    void ChangeTarget();
    void ReplaceActor();
    void SpaceInOrbit();
    void Bump();
    void Derive();

    const ModelResTable* UseModel(int model);
    void Launch(const GeUnit& owner);

    GeEffect& m_effect;
    Flight& m_flight;
    BeShareEffectData& m_data;
    const BeShareEffectData& m_record;
    const bool m_isNew;
};

} // namespace zolt
