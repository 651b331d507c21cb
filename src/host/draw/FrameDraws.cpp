#include "host/draw/FrameDraws.h"

#include "base/Singleton.h"

namespace zolt::host {

namespace {

struct Draws : Singleton<Draws>
{
    std::vector<MeshDraw> meshes; // the first meshCount are used; the others keep their memory
    size_t meshCount = 0;
    std::vector<PictureDraw> pictures;
};

} // namespace

MeshDraw& FrameDraws::DrawInstances(std::shared_ptr<const Mesh> mesh, size_t group,
                                    std::shared_ptr<const Material> material, std::span<const Matrix4> places,
                                    std::shared_ptr<const Material> values)
{
    Draws& draws = Draws::Instance();
    if (draws.meshCount == draws.meshes.size()) draws.meshes.emplace_back();
    MeshDraw& draw = draws.meshes[draws.meshCount++];
    draw.mesh = std::move(mesh);
    draw.group = group;
    draw.material = std::move(material);
    draw.places.assign(places.begin(), places.end());
    draw.values = std::move(values);
    draw.layer = Layers::kDefault;
    draw.castsShadows = false;
    return draw;
}

void FrameDraws::Fill(std::shared_ptr<RenderTexture> target, std::shared_ptr<const Material> material)
{
    Add({.material = std::move(material), .target = std::move(target)});
}

void FrameDraws::Add(PictureDraw picture) { Draws::Instance().pictures.push_back(std::move(picture)); }

std::span<const MeshDraw> FrameDraws::Meshes()
{
    return {Draws::Instance().meshes.data(), Draws::Instance().meshCount};
}

std::span<const PictureDraw> FrameDraws::Pictures() { return Draws::Instance().pictures; }

void FrameDraws::Clear()
{
    Draws& draws = Draws::Instance();
    for (MeshDraw& draw : draws.meshes)
        draw.mesh = nullptr, draw.material = nullptr, draw.values = nullptr;
    draws.meshCount = 0;
    draws.pictures.clear();
}

} // namespace zolt::host
