#include "actors/materials/MaterialStates.h"

#include "actors/animation/AnimationInstancing.h"
#include "actors/animation/GPUSkinning.h"
#include "actors/materials/EffectConfig.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"

namespace zolt {

namespace {

using Machine = MaterialFiniteStateMachine;
using enum PlaySahderMode;

bool TakesPlayShaders(PlaySahderMode mode)
{
    return mode != UseSpecifyShader && mode != UseSelfSpecifyShader && mode != SeeThrough;
}

/// The skin of a model that is drawn together with another and therefore doesn't use its own materials.
GPUSkinning* MergedSkin(const Machine& machine)
{
    GPUSkinning* skin = machine.Object().Get<GPUSkinning>();
    return skin && skin->Merge ? skin : nullptr;
}

/// Switches a part of the play shaders on or off, and calls set(material) for its values.
template<class Set>
void SwitchEffect(const Machine& machine, std::string_view property, bool isOn, Set set)
{
    machine.ForEachMaterial([&](PlaySahderMode mode, host::Material& material) {
        if (isOn && TakesPlayShaders(mode) && !material.HasProperty(property))
            machine.UsePlayShader(material, false);
        material.Set(property, isOn ? 1.0f : 0.0f);
        set(material);
    });
}

} // namespace

AlphaMaterialParam::AlphaMaterialParam() : alpha(EffectConfig::Instance().Alpha) {}

RimLightParam::RimLightParam()
    : rimPower(EffectConfig::Instance().RimPower), rimColor(EffectConfig::Instance().RimColor)
{
}

void ColorChangeMaterial::Apply(const Param& param)
{
    const Color color = param.isEnable ? param.color : Color();
    const float brightness = param.isEnable ? param.brightness : 1;

    const bool isInstanced = m_machine.Type() == AnimationType::GPU_InstanceSkin;
    if (auto* instance = isInstanced ? m_machine.Object().Get<AnimationInstancing>() : nullptr) {
        instance->_color = color * Color{brightness, brightness, brightness, 1};
    } else if (GPUSkinning* skin = MergedSkin(m_machine)) {
        skin->SetColor(color);
        skin->Brightness = brightness;
    } else {
        m_machine.ForEachMaterial([&](PlaySahderMode mode, host::Material& material) {
            if (mode == UseSpecifyShader) return;
            if (TakesPlayShaders(mode) && (!param.isEnable || color.a < 1))
                m_machine.UsePlayShader(material, color.a < 1 || material.Get("_Alpha", 1.0f) < 1);
            material.SetColor(color * material.Get<Color>(Machine::kOwnColor));
            material.Set("_Brightness", brightness);
        });
    }
}

void AlphaMaterial::Apply(const Param& param)
{
    const float alpha = param.isEnable ? param.alpha : 1;
    if (GPUSkinning* skin = MergedSkin(m_machine)) {
        skin->Alpha = alpha;
        return;
    }
    m_machine.ForEachMaterial([&](PlaySahderMode mode, host::Material& material) {
        if (mode == UseSpecifyShader) return;
        if (TakesPlayShaders(mode))
            m_machine.UsePlayShader(material, param.isEnable || material.GetColor().a < 1);
        material.Set("_Alpha", alpha);
    });
}

void RimLight::Apply(const Param& param)
{
    SwitchEffect(m_machine, "_IsRim", param.isEnable, [&](host::Material& material) {
        material.Set("_RimColor", param.rimColor);
        material.Set("_RimPower", param.rimPower);
    });
}

void FreezeMaterial::Apply(const Param& param)
{
    SwitchEffect(m_machine, "_IsFreeze", param.isEnable, [&](host::Material& material) {
        material.Set("_Tone", param.tone);
        material.Set("_Blue", param.blueValue);
    });
}

void OutLineMaterial::Apply(const Param& param)
{
    const auto shader = Machine::Load<host::Shader>(Machine::kOutlineShader);
    if (!shader) return;
    const auto outline = std::make_shared<host::Material>(shader->name);
    outline->path = Machine::kOutlineShader;
    outline->Set("_OutLineColor", EffectConfig::Instance().OutLineColor);
    outline->Set("_OutLineWidth", EffectConfig::Instance().OutlineWidth);
    m_machine.SetOverlay(outline, param.isEnable);
}

ShadowMaterial::ShadowMaterial(const Machine& machine)
    : MaterialState(machine), m_type(static_cast<ShadowType>(FeGameConfig::GetShadowConfig()))
{
    m_events.Add(events::ModiefShaodw, [this](int level) {
        SwitchShadow(static_cast<ShadowType>(level));
        FeGameConfig::SetShadowConfig(level);
    });
    const host::Node* shadow = machine.GetShadowPlane();
    if (!shadow) return;
    host::Renderer* renderer = shadow->Get<host::Renderer>();
    if (!renderer) {
        Q7Debug::LogError("ShadowPlane don't find Renderer Component");
        return;
    }
    renderer->SetSharedMaterial(Machine::Load<host::Material>(Machine::kBlobShadow));
    SwitchShadow(m_type);
}

void ShadowMaterial::Apply(const Param& param)
{
    if (param.isEnable)
        SwitchShadow(m_type);
    else
        ShowPlaneShadow(false);
}

void ShadowMaterial::SwitchShadow(ShadowType type)
{
    if (type < ShadowType::None || type > ShadowType::Runtim) return;
    const bool wasPlane = std::exchange(m_type, type) == ShadowType::Plane;
    if (wasPlane && type == ShadowType::Plane)
        return; // the first setting: the model stays as its template has it

    if (host::Node* blob = m_machine.GetShadowPlane()) blob->SetActive(type == ShadowType::Blob);
    if (wasPlane || type == ShadowType::Plane) ShowPlaneShadow(type == ShadowType::Plane);
    for (const RendererData& entry : m_machine.Renderers())
        if (entry.renderer) entry.renderer->castsShadows = type == ShadowType::Runtim;
}

void ShadowMaterial::ShowPlaneShadow(bool isShown) const
{
    const auto material = Machine::Load<host::Material>(Machine::kPlaneShadow);
    if (!material) return;
    const Vector3 light = EffectConfig::Instance().ShadowLight;
    material->Set("_ShadowingLightDir", Vector4{light.x, light.y, light.z, 0});
    material->Set("_ShadowColor", EffectConfig::Instance().ShadowColor);
    m_machine.SetOverlay(material, isShown);
}

} // namespace zolt
