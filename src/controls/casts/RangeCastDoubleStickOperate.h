#pragma once

#include "controls/casts/AimCamera.h"
#include "controls/operates/MiaoBianBaseOperate.h"
#include "controls/targets/BestArea.h"

namespace zolt {

/// Aims a circle at a point within range. Without a drag that is the point where it covers the most units,
/// else the auto target, else a point at the hero or ahead of it.
class RangeCastDoubleStickOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchEnd() override;
    void Update() override;
    void Reset() override;

    /// Aims at the point where the circle covers the most units, including the auto target. Returns false
    /// when the skill's rule doesn't want that, the target is a hero, or it is alone.
    bool GetAreaBestPos(const GeUnit& self);
    Vector2 AimedPoint() const { return m_aim; }

protected:
    static constexpr float kDefaultDistance = 2000;

    float GetSpellDistance() const override;
    virtual Vector3 GetCenterPosition(const GeUnit& self) const;

private:
    void AimAtTarget(const GeUnit& self, Vector2 center, float reach);
    void AttachAim(const GeUnit& unit);
    void UpdateTargetPos(const GeUnit& self, Vector2 center, float reach);
    void MoveCamera(Vector2 center);
    Vector2 CastPoint(const GeUnit& self) const;
    bool Fires() const;

    Vector2 m_aim;
    Vector2 m_offset;       // the offset of the aim from the centre
    int m_attachedUnit = 0; // the unit that the aim follows
    bool m_getBestArea = false;
    AimCamera m_camera;
    BestArea m_bestArea;
};

/// The same around the camera's focus. If the camera follows the aim, the stick moves both across the map.
class MapCastRangeOperate : public RangeCastDoubleStickOperate
{
public:
    void SetStickControl(bool isControlled) override;

private:
    float GetSpellDistance() const override;
    Vector3 GetCenterPosition(const GeUnit& self) const override;

    int m_showTipCounts = 3;
};

} // namespace zolt
