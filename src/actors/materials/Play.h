#pragma once

#include "actors/table/ActorTypes.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"
#include "host/scene/RecordField.h"
#include "host/scene/Template.h"

namespace zolt {

class MaterialFiniteStateMachine;
struct MaterialStateParam;

/// Says which settings of the configuration a renderer uses, and whether its shader may change.
enum class PlaySahderMode : int32_t
{
    PlayWithGlobalVal = 0,
    PlayWithSelfVal = 1,
    PlayWithSelfBasicVal = 2,   // keeps its colour and brightness
    UseSpecifyShader = 100,     // ignores colours
    UseSelfSpecifyShader = 101, // uses colours, but keeps its shader
    SeeThrough = 102,           // keeps its shader, and its own colour under that of the look
};

struct RendererData
{
    PlaySahderMode shaderMode = PlaySahderMode::PlayWithGlobalVal;
    Ref<host::Renderer> renderer;
};

template<>
struct host::FieldValue<PlaySahderMode> : host::detail::PlainValue<PlaySahderMode>
{
    static constexpr const char* kExpects = "the name of a shader mode";
    static bool Read(const FieldText& text, PlaySahderMode& value);
};

template<>
struct host::FieldValue<RendererData> : host::RecordValue<&RendererData::shaderMode, &RendererData::renderer>
{
    static constexpr const char* kExpects = "a shader mode and the path of a renderer";
};

/// Whether the renderer shows a mesh, skinned or not, and not particles or a line.
bool IsMeshRenderer(const host::Renderer& renderer);

/// Prepares a model for use as an actor: has the type of its animation, adds a blob shadow, gives it its own
/// materials, and changes its looks.
class Play : public host::Component
{
public:
    static constexpr std::string_view kBlobShadow = "BlobShadow(Clone)";
    static void Describe(host::ComponentType& type);

    Play();
    ~Play() override;

    /// The renderers whose look can change. If a template lists none, all meshes are used; those that can be
    /// seen through, such as a halo, stay so.
    std::vector<RendererData> SkinedMeshList;
    std::shared_ptr<host::Template> ShadowPlane;
    float ShadowPlaneScale = 1;
    AnimationType Animation = AnimationType::None;

    /// Throws for an unknown event.
    void Trigger(std::string_view event, const MaterialStateParam& parameter);
    /// Restores the original look.
    void PutOffLooks();

    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    host::Node* MakeShadow() const;

    std::unique_ptr<MaterialFiniteStateMachine> m_materials;
};

} // namespace zolt
