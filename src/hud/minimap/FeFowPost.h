#pragma once

#include "host/art/Material.h"
#include "host/scene/Component.h"

namespace zolt {

/// For developers: draws the fog over the picture of its node's camera, by the depth of each pixel.
class FeFowPost : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    /// When true, the component doesn't change the picture.
    bool bClose = true;

    /// Returns null without a shader, and the given material if it has this shader already.
    static std::shared_ptr<host::Material>
    CheckShaderAndCreateMaterial(const host::Shader* shader, std::shared_ptr<host::Material> material);

    void OnStart() override;
    void OnLateFrame() override;
    void OnDisable() override;

private:
    std::shared_ptr<host::Shader> m_fogShader;
    std::shared_ptr<host::Material> m_fogMaterial;
};

} // namespace zolt
