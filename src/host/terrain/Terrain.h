#pragma once

#include "host/art/Material.h"
#include "host/scene/Component.h"
#include "host/terrain/GroundPlan.h"

#include <memory>
#include <vector>

namespace zolt::host {

/// Shows the ground of a map. It is made from the same text as the match, so what looks blocked is blocked.
/// The ground is divided into patches, which are nodes below this one; this node must be at the origin.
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
    /// The plants and boulders on the rock, for the code that draws them. Tall ones don't stand where they
    /// would hide the way behind them from a camera in the south.
    std::vector<Plant> Plants() const;

    void OnCreate() override;

private:
    void AddPatch(int firstColumn, int firstRow);
};

/// Registers the terrain component and its plan asset.
void RegisterTerrain();

} // namespace zolt::host
