#pragma once

#include "actors/materials/MaterialFiniteStateMachine.h"
#include "core/events/Subscriptions.h"
#include "core/settings/FeGameConfig.h"

#include <optional>

namespace zolt {

class MaterialStateBase : public IState
{
public:
    explicit MaterialStateBase(const MaterialFiniteStateMachine& machine) : m_machine(machine) {}
    virtual void PutOff() = 0;

protected:
    const MaterialFiniteStateMachine& m_machine;
};

/// A look with its parameter. A parameter is applied only if it differs from the last one.
template<class Parameter>
class MaterialState : public MaterialStateBase
{
public:
    using Param = Parameter;
    using MaterialStateBase::MaterialStateBase;

    void OnEnter(std::string_view, const StateParam* entered) override
    {
        const auto* param = dynamic_cast<const Param*>(entered);
        if (param && !(m_held && m_held->isSame(*param))) Apply(m_held.emplace(*param));
    }
    void PutOff() override
    {
        if (!m_held || !m_held->isEnable) return;
        m_held->isEnable = false;
        Apply(*m_held);
    }

private:
    virtual void Apply(const Param& param) = 0;

    std::optional<Param> m_held;
};

/// Doesn't change the materials.
class DefaultMaterial : public MaterialState<DefaultMaterialParam>
{
    using MaterialState::MaterialState;
    void Apply(const Param&) override {}
};

class ColorChangeMaterial : public MaterialState<ColorChangeMaterialParam>
{
    using MaterialState::MaterialState;
    void Apply(const Param& param) override;
};

class AlphaMaterial : public MaterialState<AlphaMaterialParam>
{
    using MaterialState::MaterialState;
    void Apply(const Param& param) override;
};

class RimLight : public MaterialState<RimLightParam>
{
    using MaterialState::MaterialState;
    void Apply(const Param& param) override;
};

class FreezeMaterial : public MaterialState<FreezeMaterialParm>
{
    using MaterialState::MaterialState;
    void Apply(const Param& param) override;
};

class OutLineMaterial : public MaterialState<OutLineMaterialParam>
{
    using MaterialState::MaterialState;
    void Apply(const Param& param) override;
};

/// Switches the shadow of a model between the kinds that the player can choose. Only for models with a shadow
/// object.
class ShadowMaterial : public MaterialState<ShadowMaterialParam>
{
public:
    explicit ShadowMaterial(const MaterialFiniteStateMachine& machine);

private:
    void Apply(const Param& param) override;
    void SwitchShadow(ShadowType type);
    void ShowPlaneShadow(bool isShown) const;

    ShadowType m_type;
    Subscriptions m_events;
};

} // namespace zolt
