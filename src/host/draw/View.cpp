#include "host/draw/View.h"

#include "base/Log.h"
#include "host/art/MeshText.h"
#include "host/art/Picture.h"
#include "host/art/Shader.h"
#include "host/draw/Camera.h"
#include "host/draw/CullingGroup.h"
#include "host/draw/DebugLines.h"
#include "host/draw/DetailLevels.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/Light.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/ParticleRenderer.h"
#include "host/draw/RibbonRenderer.h"
#include "host/draw/SpriteRenderer.h"
#include "host/store/Assets.h"
#include "host/terrain/GroundPicture.h"

namespace zolt::host {

namespace {

std::shared_ptr<Texture> ReadTexture(const AssetFile& file)
{
    if (file.path.ends_with(".minimap")) return ground::ReadMinimap(file.bytes, file.path);
    std::shared_ptr<Texture> texture = ReadPicture(file.bytes);
    texture->repeats = file.path.ends_with(".tile.png");
    return texture;
}

} // namespace

void RegisterDrawing()
{
    Assets::Register<Texture>({".png", ".jpg", ".tile.png", ".minimap"}, ReadTexture);
    Assets::Register<Sprite>({".sprite", ".png", ".jpg"}, Sprite::Read, Sprite::FindInAtlas);
    Assets::Register<SpriteAtlas>({".atlas"}, SpriteAtlas::Read);
    Assets::Register<Shader>({".shader"}, [](AssetFile file) { return Shader::Read(file.bytes, file.path); });
    Assets::Register<Material>({".material"},
                               [](AssetFile file) { return Material::Read(file.bytes, file.path); });
    RegisterMeshText();

    ComponentType::Register<MeshRenderer>("MeshRenderer");
    ComponentType::Register<SkinnedMeshRenderer>("SkinnedMeshRenderer");
    ComponentType::Register<SpriteRenderer>("SpriteRenderer");
    ComponentType::Register<LineRenderer>("LineRenderer");
    ComponentType::Register<TrailRenderer>("TrailRenderer");
    ComponentType::Register<ParticleRenderer>("ParticleRenderer");
    ComponentType::Register<DetailLevels>("DetailLevels");
    ComponentType::Register<Camera>("Camera");
    ComponentType::Register<Light>("Light");
}

void UpdateView()
{
    for (Renderer* renderer : Renderer::All()) {
        renderer->m_isSeen = false;
        guarded(renderer->Type().Name().c_str(), [&] { renderer->Prepare(); });
    }
    const auto look = [](Camera& camera) {
        camera.Look();
        for (const Ref<Renderer>& renderer : camera.Seen())
            renderer->m_isSeen = true;
    };
    for (Camera* camera : Camera::InDrawOrder())
        look(*camera);
    for (const PictureDraw& picture : FrameDraws::Pictures())
        if (Camera* camera = picture.camera.Get(); camera && !camera->IsActiveAndEnabled()) look(*camera);
    CullingGroup::UpdateAll();
    DebugLines::Instance().Draw();
}

} // namespace zolt::host
