#pragma once

#include "base/math/Geometry.h"
#include "host/store/Asset.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt {

/// One placed object.
struct LeafNode
{
    int iAssetIndex = 0;
    Vector3 vPos;
    Quaternion Rot;
    Vector3 vScale{1, 1, 1};
};

/// One cell of the ground.
struct QuadtreeNode
{
    int xIndex = 0;
    int yIndex = 0;
    std::vector<LeafNode> LN{};
};

/// The many small objects of a map, such as trees, sorted into square cells.
///
/// A file "*.grid" lists the objects; loading the file bakes them:
///
///     radius = 4                           # half the side of a cell
///     place { template = Map/Plants/Fir, position = 3 0 7, degrees = 0 40 0, scale = 1 1 1 }
struct BatchIO : host::Asset
{
    bool IsPreFab = true; // when false, nothing is drawn
    int BoundingSphereXCount = 0;
    int BoundingSphereYCount = 0; // along z
    float Radius = 0;
    Vector3 vBSPos;                             // the middle of the first cell
    std::vector<std::string> ListOrgPreFabName; // the templates, by iAssetIndex
    std::vector<std::string> ListAssetName;     // the same for devices without instancing
    std::vector<QuadtreeNode> NodeArray;        // row by row
    int BatchCount = 32;                        // objects in one draw on devices without instancing

    static std::shared_ptr<BatchIO> Bake(std::vector<std::string> templates,
                                         std::span<const LeafNode> objects, float radius);
    static std::shared_ptr<BatchIO> Read(std::string_view text, std::string_view file);
};

} // namespace zolt
