#pragma once

#include "actors/table/ActorTypes.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"
#include "host/scene/RecordField.h"
#include "host/scene/Template.h"

namespace zolt {

class MaterialFiniteStateMachine;
struct MaterialStateParam;

/// How much of its look a renderer takes from the configuration, and whether its shader may be changed.
enum class PlayShaderMode : int32_t
{
    PlayWithGlobalVal = 0,
    PlayWithSelfVal = 1,
    PlayWithSelfBasicVal = 2,   // keeps its colour and brightness
    UseSpecifyShader = 100,     // takes no colours
    UseSelfSpecifyShader = 101, // takes colours, and keeps its shader
};

struct RendererData
{
    PlayShaderMode shaderMode = PlayShaderMode::PlayWithGlobalVal;
    Ref<host::Renderer> renderer;
};

template<>
struct host::FieldValue<PlayShaderMode> : host::detail::PlainValue<PlayShaderMode>
{
    static constexpr const char* kExpects = "the name of a shader mode";
    static bool Read(const FieldText& text, PlayShaderMode& value);
};

template<>
struct host::FieldValue<RendererData> : host::RecordValue<&RendererData::shaderMode, &RendererData::renderer>
{
    static constexpr const char* kExpects = "a shader mode and the path of a renderer";
};

/// Whether it shows a mesh, skinned or not, rather than particles or a ribbon.
bool IsMeshRenderer(const host::Renderer& renderer);

/// Makes a model an actor's: says what animates it, gives it a blob shadow and materials of its own, and
/// changes its looks.
class Play : public host::Component
{
public:
    static constexpr std::string_view kBlobShadow = "BlobShadow(Clone)";
    static void Describe(host::ComponentType& type);

    Play();
    ~Play() override;

    /// The renderers whose looks change. Where a template names none, they are all its meshes.
    std::vector<RendererData> SkinnedMeshList;
    std::shared_ptr<host::Template> ShadowPlane;
    float ShadowPlaneScale = 1;
    AnimationType Animation = AnimationType::None;

    /// Throws for an event that leads nowhere.
    void Trigger(std::string_view event, const MaterialStateParam& parameter);
    /// Back to how it looked at first.
    void PutOffLooks();

    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    host::Node* MakeShadow() const;

    std::unique_ptr<MaterialFiniteStateMachine> m_materials;
};

} // namespace zolt
