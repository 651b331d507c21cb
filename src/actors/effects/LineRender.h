#pragma once

#include "base/Singleton.h"
#include "host/draw/RibbonRenderer.h"
#include "host/scene/Node.h"
#include "host/scene/RecordField.h"

namespace zolt {

/// A bend of a line: its share of the way from the beginning to the target, and its offset.
struct SegmentInfo
{
    Vector3 VertexOffset;
    float EqualPoints = 0.5f;
};

template<>
struct host::FieldValue<SegmentInfo>
    : host::RecordValue<&SegmentInfo::VertexOffset, &SegmentInfo::EqualPoints>
{
    static constexpr const char* kExpects = "an offset of 3 numbers and a share of the way";
};

/// A line between two points of the world. It is updated when an end has moved by 5 cm.
class ChainLine : public host::Component
{
public:
    static constexpr float kDistanceChangeThreshold = 0.0025f; // squared

    void LineTo(Vector3 begin, Vector3 target);
    const std::vector<Vector3>& Points() const { return m_points; }

    void OnLateFrame() override;
    void OnDisable() override;

protected:
    virtual std::span<const SegmentInfo> Bends() const { return {}; }
    host::LineRenderer& UseRendererOf(host::Node& node);

private:
    Ref<host::LineRenderer> m_renderer;
    std::vector<Vector3> m_points;
    bool m_hasChanged = false;
};

/// A line with bends. Its texture shows the cells of a sprite sheet one after the other.
class LineRender : public ChainLine
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<host::Material> material;
    float StartWidth = 1;
    float EndWidth = 1;
    std::vector<float> WidthAnimationCurve; // the widths between these two, at equal distances
    Color StartColor;
    Color EndColor;
    std::vector<SegmentInfo> Segments;

    float FramesPerSecond = 10;
    int Row = 2;
    int Col = 2;
    float Scalex = 1;
    float Scaley = 1;
    bool IsRandom = true;
    bool IsBlend = false;

    void OnCreate() override;

private:
    std::span<const SegmentInfo> Bends() const override { return Segments; }
};

/// A straight line, drawn by the child "link". Without this child the component disables itself.
class LineRender1 : public ChainLine
{
public:
    void OnCreate() override;
};

/// Creates a pool of lines with the name "Draw3DLine".
class LineRenderManege : public Singleton<LineRenderManege>
{
public:
    static constexpr int kCount = 5;
    static constexpr int kMaxCount = 10;

    LineRenderManege();
};

} // namespace zolt
