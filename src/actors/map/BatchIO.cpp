#include "actors/map/BatchIO.h"

#include "base/math/Numbers.h"
#include "host/store/WordReader.h"

#include <algorithm>

namespace zolt {

std::shared_ptr<BatchIO> BatchIO::Bake(std::vector<std::string> templates, std::span<const LeafNode> objects,
                                       float radius)
{
    constexpr float kMostCells = 1024; // on a side
    const auto grid = std::make_shared<BatchIO>();
    grid->ListAssetName = grid->ListOrgPreFabName = std::move(templates);
    grid->Radius = radius;
    if (objects.empty()) return grid;

    Bounds bounds{objects.front().vPos, {}};
    for (const LeafNode& object : objects)
        bounds.Encapsulate(object.vPos);
    if (!(radius > 0 && std::max(bounds.extents.x, bounds.extents.z) / radius < kMostCells))
        throw InvalidArgument("the cells of a grid are too small for its objects");

    const Vector3 corner = bounds.Min();
    const int columns = grid->BoundingSphereXCount = toInt(bounds.extents.x / radius) + 1;
    const int rows = grid->BoundingSphereYCount = toInt(bounds.extents.z / radius) + 1;
    grid->vBSPos = {corner.x + radius, bounds.center.y, corner.z + radius};
    for (int cell = 0; cell < columns * rows; ++cell)
        grid->NodeArray.push_back({cell % columns, cell / columns});
    for (const LeafNode& object : objects) {
        const Vector3 place = (object.vPos - corner) / (2 * radius);
        const int cell =
            std::clamp(toInt(place.z), 0, rows - 1) * columns + std::clamp(toInt(place.x), 0, columns - 1);
        grid->NodeArray[static_cast<size_t>(cell)].LN.push_back(object);
    }
    return grid;
}

std::shared_ptr<BatchIO> BatchIO::Read(std::string_view text, std::string_view file)
{
    float radius = 8;
    std::vector<std::string> templates;
    std::vector<LeafNode> objects;
    for (host::WordReader words(text, file); !words.IsEnd();) {
        if (words.Word() != "place") {
            host::NamedValues().Add("radius", radius).ReadNext(words);
            continue;
        }
        words.Take();
        LeafNode& object = objects.emplace_back();
        std::string name;
        Vector3 degrees;
        host::NamedValues()
            .Add("template", name)
            .Add("position", object.vPos)
            .Add("degrees", degrees)
            .Add("scale", object.vScale)
            .ReadBlock(words);
        object.Rot = Quaternion::FromDegrees(degrees);
        object.iAssetIndex = static_cast<int>(std::ranges::find(templates, name) - templates.begin());
        if (object.iAssetIndex == std::ssize(templates)) templates.push_back(name);
    }
    return Bake(std::move(templates), objects, radius);
}

} // namespace zolt
