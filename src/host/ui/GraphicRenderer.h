#pragma once

#include "host/draw/Renderer.h"
#include "host/ui/Graphic.h"

namespace zolt::host {

/// Shows the graphic on the same node in the scene instead of on a canvas, such as a number over a hero.
class GraphicRenderer : public Renderer
{
public:
    GraphicRenderer() { castsShadows = receivesShadows = false; }

    Bounds WorldBounds() const override;
    void Prepare() override;
    Shape GetShape() override;

private:
    Ref<Graphic> m_graphic;
    std::shared_ptr<Mesh> m_mesh = std::make_shared<Mesh>();
};

} // namespace zolt::host
