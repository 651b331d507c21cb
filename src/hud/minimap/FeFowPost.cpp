#include "hud/minimap/FeFowPost.h"

#include "core/resources/GameResource.h"
#include "host/art/Shader.h"
#include "host/draw/Camera.h"
#include "host/scene/ComponentType.h"
#include "hud/minimap/FeMapFow.h"

namespace zolt {

namespace {

/// The rows of the matrix are the vectors from the camera to the corners of the picture at a depth of 1,
/// anticlockwise from the lower left.
Matrix4 FrustumCornersRay(const host::Camera& camera)
{
    const host::Node& eye = camera.Owner();
    const float halfHeight = std::tan(camera.fieldOfView / 2 / kDegreesPerRadian);
    const Vector3 ahead = eye.Forward(), up = eye.Up() * halfHeight;
    const Vector3 right = eye.Right() * (halfHeight * camera.PictureSize().x / camera.PictureSize().y);
    const Vector3 rays[] = {ahead - up - right, ahead - up + right, ahead + up + right, ahead + up - right};

    Matrix4 rows{{}};
    for (size_t row = 0; row < std::size(rays); ++row) {
        rows.m[row] = rays[row].x;
        rows.m[4 + row] = rays[row].y;
        rows.m[8 + row] = rays[row].z;
    }
    return rows;
}

} // namespace

void FeFowPost::Describe(host::ComponentType& type) { type.Add<&FeFowPost::bClose>("bClose"); }

std::shared_ptr<host::Material>
FeFowPost::CheckShaderAndCreateMaterial(const host::Shader* shader, std::shared_ptr<host::Material> material)
{
    if (!shader) return nullptr;
    if (material && material->GetShader().get() == shader) return material;
    return std::make_shared<host::Material>(shader->name);
}

void FeFowPost::OnStart()
{
    m_fogShader = GameResource::Load<host::Shader>("Materials/Shaders/Q7MapFowPost");
}

void FeFowPost::OnLateFrame()
{
    OnDisable();
    host::Camera* camera = Owner().Get<host::Camera>();
    FeMapFow& fog = FeMapFow::Instance();
    m_fogMaterial = CheckShaderAndCreateMaterial(m_fogShader.get(), m_fogMaterial);
    if (bClose || !camera || !m_fogMaterial || !fog.GetRenderTexture()) return;

    fog.RenderFow();
    const Matrix4 rays[] = {FrustumCornersRay(*camera)};
    m_fogMaterial->SetList<Matrix4>("_FrustumCornersRay", rays);
    m_fogMaterial->Set("_BaseTexture0", std::shared_ptr<host::Texture>(fog.GetRenderTexture()));
    const Vector3 eye = Owner().Position();
    m_fogMaterial->Set("_Eye", Vector4{eye.x, eye.y, eye.z, 0});
    m_fogMaterial->Set("_DepthRange", Vector4{camera->nearest, camera->farthest, 0, 0});
    camera->effects.push_back(m_fogMaterial);
}

void FeFowPost::OnDisable()
{
    if (host::Camera* camera = Owner().Get<host::Camera>()) std::erase(camera->effects, m_fogMaterial);
}

} // namespace zolt
