#pragma once

#include "host/art/Material.h"
#include "host/scene/Component.h"
#include "host/terrain/GroundPlan.h"

#include <memory>
#include <vector>

namespace zolt::host {

/// Shows the ground of a map, so that what is seen is what blocks the way. It makes patches of it as nodes
/// below its own, which stands at the origin.
///
///     Terrain { plan = Map/M003/Ground, floor = Materials/Floor, relief = Materials/Relief }
class Terrain : public Component
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<GroundPlan> plan;
    std::shared_ptr<Material> floor;
    std::shared_ptr<Material> relief;

    struct Plant
    {
        enum class Kind
        {
            Fir,
            Tree,
            Bush,
            Boulder
        };
        Kind kind;
        Vector3 position;
        float degrees; // about the upright axis
        float scale;
    };
    /// What stands on the rock, for whoever draws such things. Nothing tall stands where it would hide the
    /// way behind it from a camera in the south.
    std::vector<Plant> Plants() const;

    void OnCreate() override;

private:
    void AddPatch(int firstColumn, int firstRow, const std::shared_ptr<Material>& paintedFloor);
};

/// Makes the terrain and its plan known.
void RegisterTerrain();

} // namespace zolt::host
