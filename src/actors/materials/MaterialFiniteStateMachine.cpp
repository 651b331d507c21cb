#include "actors/materials/MaterialFiniteStateMachine.h"

#include "actors/materials/EffectConfig.h"
#include "actors/materials/MaterialStates.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"

namespace zolt {

namespace {

/// The opaque and the transparent shader.
std::pair<std::string_view, std::string_view> ShadersFor(AnimationType type)
{
    switch (type) {
    case AnimationType::GPU_Skin:
        return {"Materials/Shaders/GPUSkinning", "Materials/Shaders/GPUSkinning_alpha"};
    case AnimationType::GPU_InstanceSkin:
        return {"Materials/Shaders/Normal-DiffuseInstancing", "Materials/Shaders/Normal-DiffuseInstancing"};
    default:
        return {"Materials/Shaders/Play", "Materials/Shaders/Play_alpha"};
    }
}

} // namespace

MaterialFiniteStateMachine::MaterialFiniteStateMachine(host::Node& object,
                                                       std::vector<RendererData>& renderers,
                                                       host::Node* shadow, AnimationType type)
    : m_object(object), m_renderers(renderers), m_shadow(shadow), m_type(type),
      m_playShader(Load<host::Shader>(ShadersFor(type).first)),
      m_playAlphaShader(Load<host::Shader>(ShadersFor(type).second))
{
    DropEmptyEntries();
    CopyMaterials();
    RegisterStates();
}

std::shared_ptr<host::Asset> MaterialFiniteStateMachine::LoadAsset(std::string_view path)
{
    const auto asset = GameResource::LoadResourceSynchronize(path, true);
    if (!asset) Q7Debug::LogErrorFormat("{0}didn't find ", path);
    return asset;
}

void MaterialFiniteStateMachine::DropEmptyEntries()
{
    for (auto entry = m_renderers.begin(); entry != m_renderers.end();) {
        if (entry->renderer) {
            ++entry;
            continue;
        }
        Q7Debug::LogErrorFormat("[Play]配置错误，节点名:{0}, SkinedMesh列表第（{1}）个为空", m_object.Name(),
                                entry - m_renderers.begin());
        entry = m_renderers.erase(entry);
    }
}

void MaterialFiniteStateMachine::CopyMaterials()
{
    ForEachMaterial([this](PlaySahderMode mode, host::Material& copy) {
        using enum PlaySahderMode;
        const Color color = copy.GetColor();
        if (mode == SeeThrough && !copy.HasProperty(kOwnColor)) // a clone of a tinted model has it already
            copy.Set(kOwnColor, color);
        if (mode == PlayWithSelfVal || mode == UseSpecifyShader || mode == SeeThrough) return;
        const float brightness = copy.Get("_Brightness", 1.0f);
        setDefaultMaterialProperty(copy);
        if (mode != PlayWithSelfBasicVal) return;
        copy.SetColor(color);
        copy.Set("_Brightness", brightness);
    });
}

void MaterialFiniteStateMachine::setDefaultMaterialProperty(host::Material& material) const
{
    const EffectConfig& config = EffectConfig::Instance();
    material.SetColor({});
    if (m_type != AnimationType::GPU_InstanceSkin) material.Set("_Brightness", 1.0f);
    material.Set("_RimPower", config.RimPower);
    material.Set("_RimColor", config.RimColor);
    material.Set("_Tone", config.Tone);
    material.Set("_Blue", config.BlueValue);
}

void MaterialFiniteStateMachine::RegisterStates()
{
    std::vector<std::pair<std::string_view, std::string_view>> eventToStateMapping;
    const auto add = [&]<class Look>(std::string_view name, std::unique_ptr<Look> look) {
        eventToStateMapping.emplace_back(Look::Param::kEventName, name);
        m_looks.push_back(look.get());
        Register(name, std::move(look));
    };
    add("DefaultMaterial", std::make_unique<DefaultMaterial>(*this));
    Register("Shadow", std::make_unique<ShadowMaterial>(*this)); // follows the setting; no event leads to it
    add("Color", std::make_unique<ColorChangeMaterial>(*this));
    add("Alpha", std::make_unique<AlphaMaterial>(*this));
    add("RimLight", std::make_unique<RimLight>(*this));
    add("OutLine", std::make_unique<OutLineMaterial>(*this));
    add("FREEZE", std::make_unique<FreezeMaterial>(*this));

    for (const auto& from : eventToStateMapping)
        for (const auto& [event, target] : eventToStateMapping)
            State(from.second).EnterOn(event, target);
}

void MaterialFiniteStateMachine::PutOffLooks()
{
    for (MaterialStateBase* look : m_looks)
        look->PutOff();
}

void MaterialFiniteStateMachine::UsePlayShader(host::Material& material, bool isTransparent) const
{
    if (const auto& shader = isTransparent ? m_playAlphaShader : m_playShader)
        material.SetShader(shader->name);
}

bool MaterialFiniteStateMachine::IsOverlay(const host::Material& material)
{
    return material.path == kPlaneShadow || material.path == kOutlineShader;
}

void MaterialFiniteStateMachine::SetOverlay(const std::shared_ptr<host::Material>& overlay, bool isOn) const
{
    if (!overlay || m_type == AnimationType::GPU_Skin || m_type == AnimationType::GPU_InstanceSkin) return;
    for (const RendererData& entry : m_renderers) {
        if (!entry.renderer || entry.shaderMode == PlaySahderMode::SeeThrough) continue;
        auto materials = entry.renderer->Materials();
        std::erase_if(materials,
                      [&](const auto& material) { return material && material->path == overlay->path; });
        if (isOn) materials.push_back(overlay);
        entry.renderer->SetMaterials(std::move(materials));
    }
}

} // namespace zolt
