#pragma once

#include "actors/map/FakeInstance.h"
#include "host/scene/Node.h"
#include "host/terrain/Terrain.h"

namespace zolt {

/// The grid of plants on the Terrain of its node. It is baked when the scene is loaded, so it always matches
/// the ground.
class PlantGrid : public FakeInstance
{
public:
    void OnCreate() override
    {
        constexpr float kCellRadius = 2;
        std::vector<LeafNode> objects;
        for (const host::Terrain::Plant& plant : need(Owner().Get<host::Terrain>(), "a terrain").Plants())
            objects.push_back({static_cast<int>(plant.kind), plant.position,
                               Quaternion::FromDegrees({0, plant.degrees, 0}),
                               Vector3{1, 1, 1} * plant.scale});
        BIO = BatchIO::Bake({"Map/Plants/Fir", "Map/Plants/Tree", "Map/Plants/Bush", "Map/Plants/Boulder"},
                            objects, kCellRadius);
    }
};

} // namespace zolt
