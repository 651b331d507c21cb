#pragma once

#include "host/ui/Graphic.h"

#include <array>
#include <span>

namespace zolt {

/// The five values of a RadarChart, as a fan round the pentagon's middle. It lies on the chart's rectangle.
class SubRadarChart : public host::Graphic
{
public:
    /// Shares of the way from the middle to the corners, against the clock from the lower left one. Takes
    /// its rectangle and colour as they are now. Throws a FormatError unless there are five.
    void SetRadarVertext(std::span<const float> vertArray, float edges);

    void FillMesh(host::MeshBuilder& mesh) override;

private:
    std::array<Vector2, 6> m_points; // the middle last
    Color m_pointColor;
};

/// A regular pentagon that stands on the lower edge of its rectangle, from the left corner on.
class RadarChart : public host::Graphic
{
public:
    static void Describe(host::ComponentType& type);

    float edges = 100; // the length of a side
    Ref<SubRadarChart> subRadarChart;
    float vert1 = 0, vert2 = 0, vert3 = 0, vert4 = 0, vert5 = 0;

    /// Shows the values as they are now.
    void RebuildSubRadar();

    void FillMesh(host::MeshBuilder& mesh) override;
};

} // namespace zolt
