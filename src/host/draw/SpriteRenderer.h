#pragma once

#include "host/art/Sprite.h"
#include "host/draw/Renderer.h"

namespace zolt::host {

/// Shows a sprite in the scene, upright on its node's x and y axes.
class SpriteRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<Sprite> sprite;
    Color color;

    Bounds WorldBounds() const override;
    void Prepare() override;
    Shape GetShape() override;

private:
    std::shared_ptr<Mesh> m_mesh;
    std::shared_ptr<Sprite> m_drawnSprite;
    Color m_drawnColor;
};

} // namespace zolt::host
