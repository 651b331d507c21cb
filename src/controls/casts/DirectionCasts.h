#pragma once

#include "controls/casts/AimCamera.h"
#include "controls/operates/MiaoBianBaseOperate.h"
#include "match/effects/IndicatorMgr.h"

#include <optional>

/// The casts that go from the hero in a direction: at the auto target after a tap, along the stick after a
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

    /// At the auto target, or else at the point so far ahead.
    void CastAhead(const GeUnit& self, float distance) const;
};

/// Something that flies along a line.
class LinearCastDoubleStickOperate : public DirectionCast
{
public:
    void Reset() override;

private:
    /// A skill that reaches further has no circle, and is drawn with a length of its own.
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

    std::optional<IndicatorType> m_fan; // chosen in the first frame
};

/// A dash of the hero, which a charge makes longer.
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
