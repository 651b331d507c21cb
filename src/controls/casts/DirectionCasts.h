#pragma once

#include "controls/casts/AimCamera.h"
#include "controls/operates/MiaoBianBaseOperate.h"
#include "match/effects/IndicatorMgr.h"

#include <optional>

/// Base of the casts from the hero in a direction: at the auto target after a tap, along the stick after a
/// drag.
namespace zolt {

class DirectionCast : public MiaoBianBaseOperate
{
public:
    void OnTouchBegin(int operateIndex, AttackFromType attackFromType) override;
    void OnTouchEnd() override;
    void Update() override;

protected:
    virtual void UpdateEffect(const GeUnit& self, bool isFirstTime) = 0;
    virtual void AttackTarget(const GeUnit& self) = 0;

    /// Casts at the auto target, or else at the point this far ahead.
    void CastAhead(const GeUnit& self, float distance) const;
};

/// Casts something that flies along a line.
class LinearCastDoubleStickOperate : public DirectionCast
{
public:
    void Reset() override;

private:
    /// A skill with a longer range has no circle, and a special length for its line.
    static constexpr float kMaxDistance = 10000;
    static constexpr float kDefaultDistance = 2000;

    float GetSpellDistance() const override;
    void UpdateEffect(const GeUnit& self, bool isFirstTime) override;
    void AttackTarget(const GeUnit& self) override;
    void MoveCamera(Vector2 from, float length);

    AimCamera m_camera;
    bool m_showsArrow = false; // on the minimap
};

class FanCastDoubleStickOperate : public DirectionCast
{
public:
    void Reset() override;

private:
    void UpdateEffect(const GeUnit& self, bool isFirstTime) override;
    void AttackTarget(const GeUnit& self) override;

    std::optional<IndicatorType> m_fan; // chosen in the first frame of aiming
};

/// A dash of the hero. Charging makes it longer.
class SprintCastDoubleStickOperate : public DirectionCast
{
public:
    void Reset() override;

private:
    void UpdateEffect(const GeUnit& self, bool isFirstTime) override;
    void AttackTarget(const GeUnit& self) override { CastAhead(self, GetSpellDistance()); }
    float ChargedLength() const;
    bool HitsAnyone(const GeUnit& self, float width, float length);
};

} // namespace zolt
