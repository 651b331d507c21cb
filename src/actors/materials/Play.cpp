#include "actors/materials/Play.h"

#include "actors/materials/MaterialFiniteStateMachine.h"
#include "actors/table/AttachPoint.h"
#include "host/art/Shader.h"
#include "host/draw/MeshRenderer.h"

namespace zolt {

namespace {

/// The play shaders would turn a halo into a solid square.
PlaySahderMode ModeFor(const host::Renderer& renderer)
{
    const auto material = renderer.SharedMaterial();
    const auto shader = material ? material->GetShader() : nullptr;
    const bool isSolid = !shader || shader->blend == host::Shader::Blend::None;
    return isSolid ? PlaySahderMode::PlayWithSelfBasicVal : PlaySahderMode::SeeThrough;
}

} // namespace

bool host::FieldValue<PlaySahderMode>::Read(const FieldText& text, PlaySahderMode& value)
{
    using enum PlaySahderMode;
    constexpr std::pair<std::string_view, PlaySahderMode> kModes[] = {
        {"PlayWithGlobalVal", PlayWithGlobalVal},
        {"PlayWithSelfVal", PlayWithSelfVal},
        {"PlayWithSelfBasicVal", PlayWithSelfBasicVal},
        {"UseSpecifyShader", UseSpecifyShader},
        {"UseSelfSpecifyShader", UseSelfSpecifyShader}};
    for (const auto& [name, mode] : kModes) {
        if (text.words.size() != 1 || text.words[0] != name) continue;
        value = mode;
        return true;
    }
    return false;
}

void Play::Describe(host::ComponentType& type)
{
    type.Add<&Play::SkinedMeshList>("SkinedMeshList").Add<&Play::Animation>("Animation");
    type.Add<&Play::ShadowPlane>("ShadowPlane").Add<&Play::ShadowPlaneScale>("ShadowPlaneScale");
}

Play::Play() = default;
Play::~Play() = default;

void Play::OnCreate()
{
    if (SkinedMeshList.empty())
        for (host::Renderer* renderer : Owner().GetAllInChildren<host::Renderer>(true))
            if (IsMeshRenderer(*renderer)) SkinedMeshList.push_back({ModeFor(*renderer), renderer});
    m_materials =
        std::make_unique<MaterialFiniteStateMachine>(Owner(), SkinedMeshList, MakeShadow(), Animation);
}

host::Node* Play::MakeShadow() const
{
    if (!ShadowPlane) return nullptr;
    host::Node* origin = Owner().Find(AttachPoint::Origin_Ref);
    host::Node& anchor = origin ? *origin : Owner();
    if (host::Node* copied = anchor.Find(kBlobShadow)) return copied;

    host::Node& shadow = ShadowPlane->Root().Clone(&anchor);
    shadow.SetName(kBlobShadow);
    shadow.SetLocalScale(shadow.LocalScale() * ShadowPlaneScale);
    return &shadow;
}

void Play::OnFrame()
{
    if (m_materials) m_materials->Update();
}

void Play::OnDestroy() { m_materials.reset(); }

void Play::Trigger(std::string_view event, const MaterialStateParam& parameter)
{
    need(m_materials.get(), "the material states of a model").Trigger(event, &parameter);
}

void Play::PutOffLooks()
{
    if (m_materials) m_materials->PutOffLooks();
}

bool IsMeshRenderer(const host::Renderer& renderer)
{
    return dynamic_cast<const host::MeshRenderer*>(&renderer) ||
           dynamic_cast<const host::SkinnedMeshRenderer*>(&renderer);
}

} // namespace zolt
