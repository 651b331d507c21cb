#pragma once

#include "host/ui/Graphic.h"

#include <array>
#include <span>

namespace zolt {

/// Shows the five values of a RadarChart as an area round the pentagon's middle. Its rectangle must match the
/// chart's.
class SubRadarChart : public host::Graphic
{
public:
    /// Sets the values as shares of the distance from the middle to the corners, anticlockwise from the lower
    /// left corner. Uses the current rectangle and colour. Throws a FormatError unless there are five values.
    void SetRadarVertext(std::span<const float> vertArray, float edges);

    void FillMesh(host::MeshBuilder& mesh) override;

private:
    std::array<Vector2, 6> m_points; // the middle is the last one
    Color m_pointColor;
};

/// A regular pentagon on the lower edge of its rectangle, starting at the left corner.
class RadarChart : public host::Graphic
{
public:
    static void Describe(host::ComponentType& type);

    float edges = 100; // the length of a side
    Ref<SubRadarChart> subRadarChart;
    float vert1 = 0, vert2 = 0, vert3 = 0, vert4 = 0, vert5 = 0;

    /// Shows the current values.
    void RebuildSubRadar();

    void FillMesh(host::MeshBuilder& mesh) override;
};

} // namespace zolt
