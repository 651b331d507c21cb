#pragma once

#include "host/draw/RibbonRenderer.h"
#include "host/scene/Node.h"

namespace zolt {

/// Clears the trail when its node jumps, so that no line crosses the map.
class Q7TrailRender : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    float maxDisappearDistance = 10;

    void OnEnable() override;
    void OnLateFrame() override;
    void OnDisable() override;

private:
    Ref<host::TrailRenderer> m_trail;
    Vector3 m_lastPosition;
};

/// The trail of a blade: a band between the paths of its two ends.
class WeaponTrail : public host::Renderer
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Node> StartPointer;
    Ref<host::Node> EndPointer;
    float MinVertexDistance = 0.1f;
    int MaxNumberOfPoints = 50;

    float Lifetime = 1; // seconds
    Color StartColor;
    Color EndColor{1, 1, 1, 0};
    bool StretchColorToFit = false; // fades over the band's current length, else by the age of its points
    float MaterialTileLength = 0;   // 0 stretches the texture over the whole band

    /// While false no points are added, and the band fades.
    bool Emit = true;

    size_t PointCount() const { return m_points.size(); }

    void OnLateFrame() override;
    void OnDisable() override;
    void Prepare() override;
    Bounds WorldBounds() const override { return m_mesh->bounds; }
    host::Shape GetShape() override;

private:
    struct Point
    {
        Vector3 position, StartPos, EndPos;
        float distanceFromStart;
        double time; // when the point was added
    };
    /// One end of the blade, with the distance that it has moved since the last point.
    struct End
    {
        Vector3 position;
        float moved = 0;

        void MoveTo(Vector3 next) { moved += Distance(std::exchange(position, next), next); }
    };

    void FollowBlade();
    void AddPoint();
    void GenerateMesh();

    std::vector<Point> m_points; // the oldest first
    End m_start, m_end;
    bool m_wasEmitting = false;
    std::shared_ptr<host::Mesh> m_mesh = std::make_shared<host::Mesh>();
};

} // namespace zolt
