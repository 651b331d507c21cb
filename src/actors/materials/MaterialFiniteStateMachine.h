#pragma once

#include "actors/materials/MaterialStateParam.h"
#include "actors/materials/Play.h"
#include "host/art/Shader.h"

namespace zolt {

class MaterialStateBase;

/// Changes the look of a model. It gives the model copies of its materials, and passes each request to the
/// state for that look. A look stays until it is removed, even when another state is entered.
class MaterialFiniteStateMachine : public FiniteStateMachine
{
public:
    /// Entries without a renderer are logged and removed from the list.
    MaterialFiniteStateMachine(host::Node& object, std::vector<RendererData>& renderers, host::Node* shadow,
                               AnimationType type);

    void PutOffLooks();

    // For the states
    host::Node& Object() const { return m_object; }
    AnimationType Type() const { return m_type; }
    const std::vector<RendererData>& Renderers() const { return m_renderers; }
    host::Node* GetShadowPlane() const { return m_shadow.Get(); }
    void UsePlayShader(host::Material& material, bool isTransparent) const;

    /// Calls visit(mode, material) for the model's materials. Materials that are shared with other models are
    /// copied first.
    template<class Visit>
    void ForEachMaterial(Visit visit) const
    {
        for (const RendererData& entry : m_renderers) {
            host::Renderer* renderer = entry.renderer.Get();
            for (size_t i = 0; renderer && i < renderer->Materials().size(); ++i)
                if (const host::Material* material = renderer->Materials()[i].get();
                    material && !IsOverlay(*material))
                    visit(entry.shaderMode, *renderer->OwnMaterial(i));
        }
    }
    /// Draws the solid parts of the model a second time with another material, or stops that. Works only for
    /// the host's own skins.
    void SetOverlay(const std::shared_ptr<host::Material>& overlay, bool isOn) const;

    /// The property with the colour that a see-through material has without a look.
    static constexpr std::string_view kOwnColor = "_OwnColor";
    static constexpr std::string_view kOutlineShader = "Materials/Shaders/outline";
    static constexpr std::string_view kBlobShadow = "Materials/Materials/ShadowBlob";
    static constexpr std::string_view kPlaneShadow = "Materials/Materials/PlaneShadow";

    /// Loads an asset, which the resource store keeps. Logs an error when it is missing.
    template<class Kind>
    static std::shared_ptr<Kind> Load(std::string_view path)
    {
        return std::dynamic_pointer_cast<Kind>(LoadAsset(path));
    }

private:
    static std::shared_ptr<host::Asset> LoadAsset(std::string_view path);
    static bool IsOverlay(const host::Material& material);

    void DropEmptyEntries();
    void CopyMaterials();
    void setDefaultMaterialProperty(host::Material& material) const;
    void RegisterStates();

    host::Node& m_object;
    std::vector<RendererData>& m_renderers;
    Ref<host::Node> m_shadow;
    AnimationType m_type;
    std::shared_ptr<host::Shader> m_playShader;
    std::shared_ptr<host::Shader> m_playAlphaShader;
    std::vector<MaterialStateBase*> m_looks;
};

} // namespace zolt
