// Cameras, renderers and materials for scripts.
#include "host/art/Picture.h"
#include "host/draw/Camera.h"
#include "host/draw/Light.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/ParticleRenderer.h"
#include "host/draw/RibbonRenderer.h"
#include "host/draw/SpriteRenderer.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

std::shared_ptr<Texture> ReadScreen() { return readScreen ? readScreen() : nullptr; }

void BindRenderers(LuaMachine& lua)
{
    Class<Renderer, Component>(lua, "Renderer")
        .Property<&Renderer::Materials, &Renderer::SetMaterials>("materials")
        .Property<&Renderer::SharedMaterial, &Renderer::SetSharedMaterial>("sharedMaterial")
        .Member<&Renderer::OwnMaterial>("OwnMaterial", 0)
        .Members<&Renderer::castsShadows, &Renderer::receivesShadows, &Renderer::sortingOrder,
                 &Renderer::WorldBounds, &Renderer::IsSeen>();
    Class<MeshRenderer, Renderer>(lua, "MeshRenderer").Members<&MeshRenderer::mesh>();
    Class<SkinnedMeshRenderer, Renderer>(lua, "SkinnedMeshRenderer")
        .Members<&SkinnedMeshRenderer::mesh, &SkinnedMeshRenderer::FindBones>();
    Class<SpriteRenderer, Renderer>(lua, "SpriteRenderer")
        .Members<&SpriteRenderer::sprite, &SpriteRenderer::color>();
    Class<RibbonRenderer, Renderer>(lua, "RibbonRenderer")
        .Members<&RibbonRenderer::startWidth, &RibbonRenderer::endWidth, &RibbonRenderer::startColor,
                 &RibbonRenderer::endColor>();
    Class<LineRenderer, RibbonRenderer>(lua, "LineRenderer")
        .Property<&LineRenderer::Positions, &LineRenderer::SetPositions>("positions");
    using Mode = ParticleRenderer::Mode;
    Class<Mode>(lua, "ParticleRenderer.Mode").Values(NamesOf(Mode()));
    Class<ParticleRenderer, Renderer>(lua, "ParticleRenderer")
        .Members<&ParticleRenderer::mode, &ParticleRenderer::sprite, &ParticleRenderer::stretch>();
    Class<TrailRenderer, RibbonRenderer>(lua, "TrailRenderer")
        .Members<&TrailRenderer::lifetime, &TrailRenderer::isEmitting, &TrailRenderer::Clear>();
}

} // namespace

void BindDrawing(LuaMachine& lua)
{
    BindRenderers(lua);
    Class<LayerMask>(lua, "LayerMask")
        .Constructors<LayerMask(), LayerMask(uint32_t)>()
        .Members<&LayerMask::Has, &LayerMask::Add, &LayerMask::Remove>();
    Class<Ray>(lua, "Ray")
        .Constructors<Ray(), Ray(Vector3, Vector3)>()
        .Members<&Ray::origin, &Ray::direction, &Ray::At>();
    Class<Camera::Clear>(lua, "Camera.Clear").Values(NamesOf(Camera::Clear()));
    Class<Camera, Component>(lua, "Camera")
        .Members<&Camera::Main, &Camera::depth, &Camera::sees, &Camera::fieldOfView, &Camera::isOrthographic,
                 &Camera::orthographicSize, &Camera::nearest, &Camera::farthest, &Camera::clear,
                 &Camera::clearColor, &Camera::target, &Camera::WorldToScreen, &Camera::ScreenToWorld,
                 &Camera::WorldToViewport, &Camera::ViewportToWorld, &Camera::ScreenToRay>()
        .Member<&Camera::Render>("Render", "")
        .Member<&ReadScreen>("ReadScreen");
    Class<Light, Component>(lua, "Light").Members<&Light::color, &Light::intensity, &Light::range>();
}

} // namespace zolt
