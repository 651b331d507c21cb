#include "host/draw/SpriteRenderer.h"

#include "host/scene/Node.h"

namespace zolt::host {

namespace {

std::shared_ptr<Mesh> MakeQuad(const Sprite& sprite, Color color)
{
    const Vector2 size = sprite.rect.Size() / sprite.pixelsPerUnit;
    const Vector2 low = -(size * sprite.pivot);
    const Rect uv = sprite.UvRect();
    const auto mesh = std::make_shared<Mesh>();
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}}) {
        MeshVertex vertex;
        vertex.position = {low.x + size.x * corner.x, low.y + size.y * corner.y, 0};
        vertex.normal = {0, 0, -1};
        vertex.uv = {uv.x + uv.width * corner.x, uv.y + uv.height * corner.y};
        vertex.color = color;
        mesh->vertices.push_back(vertex);
    }
    mesh->groups = {{0, 1, 2, 2, 3, 0}};
    mesh->UpdateBounds();
    return mesh;
}

} // namespace

void SpriteRenderer::Describe(ComponentType& type)
{
    Renderer::Describe(type);
    type.Add<&SpriteRenderer::sprite>("sprite").Add<&SpriteRenderer::color>("color");
}

void SpriteRenderer::Prepare()
{
    if (sprite == m_drawnSprite && color == m_drawnColor) return;
    m_mesh = sprite ? MakeQuad(*sprite, color) : nullptr;
    m_drawnSprite = sprite;
    m_drawnColor = color;
}

Bounds SpriteRenderer::WorldBounds() const
{
    return Moved(m_mesh ? m_mesh->bounds : Bounds(), Owner().LocalToWorld());
}

Shape SpriteRenderer::GetShape()
{
    if (!m_mesh) return {};
    return {.mesh = m_mesh, .place = Owner().LocalToWorld(), .texture = m_drawnSprite->texture};
}

} // namespace zolt::host
