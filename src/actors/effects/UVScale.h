#pragma once

#include "host/scene/Node.h"

namespace zolt {

enum class UVScaleType
{
    Circle,
    Rect,
    Sector
};

std::span<const std::string_view> NamesOf(UVScaleType);

/// Enlarges the two layers of a mark on the ground that warns of a skill. Times are milliseconds. Enabling
/// the component resets all values.
class UVScale : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    UVScaleType Type = UVScaleType::Circle;
    Ref<host::Node> Inside;
    Ref<host::Node> Outside;

    void SetCircle_Inside(float beginSize, float endSize, float duration)
    {
        m_inside.Set({beginSize, beginSize}, {endSize, endSize}, duration);
    }
    void SetCircle_Outside(float beginSize, float endSize, float duration)
    {
        m_outside.Set({beginSize, beginSize}, {endSize, endSize}, duration);
    }
    void SetRect_Inside(float beginWidth, float endWidth, float beginHeight, float endHeight, float duration)
    {
        m_inside.Set({beginWidth, beginHeight}, {endWidth, endHeight}, duration);
    }
    void SetRect_Outside(float beginWidth, float endWidth, float beginHeight, float endHeight, float duration)
    {
        m_outside.Set({beginWidth, beginHeight}, {endWidth, endHeight}, duration);
    }
    void SetSector_Inside(float angle, float beginRadius, float endRadius, float duration)
    {
        m_inside.Set({angle, beginRadius}, {angle, endRadius}, duration);
    }
    void SetSector_Outside(float angle, float beginRadius, float endRadius, float duration)
    {
        m_outside.Set({angle, beginRadius}, {angle, endRadius}, duration);
    }

    void OnEnable() override { m_inside = m_outside = {}; }
    void OnFrame() override;

private:
    /// The growth of two values at the same time.
    struct Growth
    {
        Vector2 begin, end;
        float duration = 0;
        float time = 0;

        void Set(Vector2 from, Vector2 to, float milliseconds);
    };

    void Grow(Growth& growth, host::Node* layer) const;

    Growth m_inside;
    Growth m_outside;
};

} // namespace zolt
