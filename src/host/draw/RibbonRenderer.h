#pragma once

#include "host/draw/Renderer.h"

#include <span>
#include <vector>

namespace zolt::host {

/// A band along a row of points that turns its broad side to the camera. Base of lines and trails.
class RibbonRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    float startWidth = 1;
    float endWidth = 1;
    std::vector<float> innerWidths; // between these two, at even steps
    Color startColor;
    Color endColor;
    /// The length after which the texture repeats; 0 stretches it over the whole band.
    float tileLength = 0;

    Bounds WorldBounds() const override;
    Shape GetShape() override;

protected:
    /// Builds the mesh. Successive points at the same place count once.
    void FillBand(std::span<const Vector3> points);

private:
    float WidthAt(float share) const;

    std::shared_ptr<Mesh> m_mesh = std::make_shared<Mesh>();
};

/// A line through given points.
class LineRenderer : public RibbonRenderer
{
public:
    static void Describe(ComponentType& type);

    /// The positions are in the world, or else in the space of the node.
    bool usesWorldSpace = true;

    const std::vector<Vector3>& Positions() const { return m_positions; }
    void SetPositions(const std::vector<Vector3>& positions) { m_positions = positions; }

    Bounds WorldBounds() const override;
    void Prepare() override;
    Shape GetShape() override;

private:
    Matrix4 Place() const;

    std::vector<Vector3> m_positions;
};

/// Shows where its node has been in the last seconds. The band starts at the node and ends at the oldest
/// point.
class TrailRenderer : public RibbonRenderer
{
public:
    static void Describe(ComponentType& type);

    float lifetime = 5;       // seconds until a point is gone
    float minDistance = 0.1f; // between two points
    bool isEmitting = true;

    void Clear() { m_points.clear(); }
    size_t PointCount() const { return m_points.size(); }

    void Prepare() override;
    void OnDisable() override;

private:
    struct Point
    {
        Vector3 position;
        double time; // when the node was there
    };
    std::vector<Point> m_points; // the oldest first
    std::vector<Vector3> m_band;
};

} // namespace zolt::host
