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

    void SetCircle_Inside(float fBSize, float fESize, float fAniTime)
    {
        m_inside.Set({fBSize, fBSize}, {fESize, fESize}, fAniTime);
    }
    void SetCircle_Outside(float fBSize, float fESize, float fAniTime)
    {
        m_outside.Set({fBSize, fBSize}, {fESize, fESize}, fAniTime);
    }
    void SetRect_Inside(float fWBSize, float fWESize, float fHBSize, float fHESize, float fAniTime)
    {
        m_inside.Set({fWBSize, fHBSize}, {fWESize, fHESize}, fAniTime);
    }
    void SetRect_Outside(float fWBSize, float fWESize, float fHBSize, float fHESize, float fAniTime)
    {
        m_outside.Set({fWBSize, fHBSize}, {fWESize, fHESize}, fAniTime);
    }
    void SetSector_Inside(float fAngle, float fRBSize, float fRESize, float fAniTime)
    {
        m_inside.Set({fAngle, fRBSize}, {fAngle, fRESize}, fAniTime);
    }
    void SetSector_Outside(float fAngle, float fRBSize, float fRESize, float fAniTime)
    {
        m_outside.Set({fAngle, fRBSize}, {fAngle, fRESize}, fAniTime);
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
