#pragma once

#include "host/art/Shader.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"
#include "host/scene/RecordField.h"

namespace zolt {

struct ShaderChangeInfo
{
    Ref<host::Renderer> renderer;
    std::shared_ptr<host::Shader> shaderForChange;
};

template<>
struct host::FieldValue<ShaderChangeInfo>
    : host::RecordValue<&ShaderChangeInfo::renderer, &ShaderChangeInfo::shaderForChange>
{
    static constexpr const char* kExpects = "the paths of a renderer and of a shader";
};

/// Changes the shaders of renderers' shared materials when it starts.
class ShaderChanger : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&ShaderChanger::shaderChangeInfo>("shaderChangeInfo");
    }

    std::vector<ShaderChangeInfo> shaderChangeInfo;

    void ChangeShader()
    {
        for (const auto& [renderer, shader] : shaderChangeInfo)
            if (renderer && shader && renderer->SharedMaterial())
                renderer->SharedMaterial()->SetShader(shader->name);
    }
    void OnStart() override { ChangeShader(); }
};

} // namespace zolt
