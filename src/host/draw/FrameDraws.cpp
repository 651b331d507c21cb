#include "host/draw/FrameDraws.h"

namespace zolt::host {

namespace {

std::vector<MeshDraw> s_meshes; // the used ones in front; the others keep their memory
size_t s_meshCount = 0;
std::vector<PictureDraw> s_pictures;

} // namespace

void FrameDraws::Draw(std::shared_ptr<const Mesh> mesh, const Matrix4& place,
                      std::shared_ptr<const Material> material, int layer)
{
    DrawInstances(std::move(mesh), 0, std::move(material), {&place, 1}).layer = layer;
}

MeshDraw& FrameDraws::DrawInstances(std::shared_ptr<const Mesh> mesh, size_t group,
                                    std::shared_ptr<const Material> material, std::span<const Matrix4> places,
                                    std::shared_ptr<const Material> values)
{
    if (s_meshCount == s_meshes.size()) s_meshes.emplace_back();
    MeshDraw& draw = s_meshes[s_meshCount++];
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

void FrameDraws::Add(PictureDraw picture) { s_pictures.push_back(std::move(picture)); }

std::span<const MeshDraw> FrameDraws::Meshes() { return {s_meshes.data(), s_meshCount}; }

std::span<const PictureDraw> FrameDraws::Pictures() { return s_pictures; }

void FrameDraws::Clear()
{
    for (MeshDraw& draw : s_meshes)
        draw.mesh = nullptr, draw.material = nullptr, draw.values = nullptr;
    s_meshCount = 0;
    s_pictures.clear();
}

} // namespace zolt::host
