#pragma once

#include "host/draw/Renderer.h"
#include "host/ui/Canvas.h"

namespace zolt {

/// A mask that also writes its rectangle into the shared materials of the renderers below it, once, for
/// shaders that clip particles and meshes.
class CommonMask : public host::Mask
{
public:
    void OnStart() override
    {
        const std::array<Vector3, 4> corners = GetRect().WorldCorners();
        for (const host::Renderer* renderer : Owner().GetAllInChildren<host::Renderer>()) {
            const std::shared_ptr<host::Material> material = renderer->SharedMaterial();
            if (!material) continue;
            material->Set("_MinX", corners[0].x);
            material->Set("_MinY", corners[0].y);
            material->Set("_MaxX", corners[2].x);
            material->Set("_MaxY", corners[2].y);
        }
    }
};

} // namespace zolt
