#include "controls/casts/RangeCastDoubleStickOperate.h"

#include "base/math/Numbers.h"
#include "controls/ControlsServices.h"
#include "controls/operates/AimMarks.h"
#include "controls/targets/Directions.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/registry/MatchUnits.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

namespace {

constexpr uint32_t kAtHero = TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCEANYWAY;
constexpr uint32_t kAtHeroWithoutTarget = TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCECAST;
constexpr uint32_t kBeforeTarget = TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETFRONT;
constexpr uint32_t kBehindTarget = TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETBEHIND;

} // namespace

void RangeCastDoubleStickOperate::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    RaceOperate::OnTouchBegin(operateIndex, attackFromType);
    m_attachedUnit = 0;
    m_getBestArea = false;
    RaceData().SetRangeCastStopMove(false);
    RaceData().SetRangeCast(2);
    if (!ControlledUnit()) return;

    Update();
    m_positionRatio = std::min(ratio(Length(m_offset), GetSpellDistance()), 1.0f);
    SetTargetDirection(AngleOf(m_offset));
    ShowMark(E_CIRCLE, 2 * GetSpellDistance());
    ShowMark(E_CIRCLE_RANGE, 2 * GetEffectScope());
}

void RangeCastDoubleStickOperate::Update()
{
    const GeUnit* self = ControlledUnit();
    if (!self || !IsOperated()) return;
    const float reach = GetSpellDistance();
    const Vector3 place = GetCenterPosition(*self);
    const Vector2 center = OnGround(place);

    m_getBestArea = GetAreaBestPos(*self);
    if (!m_getBestArea) AimAtTarget(*self, center, reach);
    UpdateTargetPos(*self, center, reach);
    m_offset = m_aim - center;

    Mark(E_CIRCLE).SetPosition(place);
    Mark(E_CIRCLE_RANGE).SetPosition(AtHeight(m_aim, self->GetZ()));
    ColorMarks({E_CIRCLE, E_CIRCLE_RANGE}, AimColor());
    MoveCamera(center);
}

bool RangeCastDoubleStickOperate::GetAreaBestPos(const GeUnit& self)
{
    if (!SeeksBestArea()) return false;
    const Vector2 hero = self.GetPosition();
    const float reach = std::trunc(GetSpellDistance()), radius = std::trunc(GetEffectScope());
    const Units& group = FindTargets(self, SlotSkillID(), hero, reach + radius);
    const GeUnit* target = group.empty() ? nullptr : GetAutoTarget(self, group, toInt(reach), 0);
    if (!target || target->IsHero()) return false;

    m_bestArea.Begin(target->GetPosition(), radius);
    for (const GeUnit* unit : group)
        m_bestArea.Add(unit->GetPosition());
    const std::span<const Vector2> crowd = m_bestArea.FindCrowd(hero);
    if (crowd.empty()) return false;

    m_attachedUnit = 0;
    m_skillAutoTarget = -1;
    const Vector2 way = target->GetPosition() - hero;
    if (const std::optional<Vector2> middle = BestArea::MiddleOf(crowd, hero, reach))
        m_aim = *middle;
    else if (Length(way) >= reach)
        m_aim = hero + Normalized(way) * reach;
    else
        AttachAim(*target);
    return true;
}

void RangeCastDoubleStickOperate::AimAtTarget(const GeUnit& self, Vector2 center, float reach)
{
    const GeUnit* target = GetSkillTarget(self);
    if (target && target != &self) return AttachAim(*target);

    m_attachedUnit = 0;
    m_aim = center;
    if (HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECAST))
        m_aim += Heading(GetCastFace(self)) * GetAutoSpellDistance(reach);
}

void RangeCastDoubleStickOperate::AttachAim(const GeUnit& unit)
{
    m_attachedUnit = unit.GetID();
    m_aim = ShownPoint(unit);
}

void RangeCastDoubleStickOperate::UpdateTargetPos(const GeUnit& self, Vector2 center, float reach)
{
    if (m_isStickControl) {
        if (HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_JOYMAXDISTANCECAST, false))
            m_positionRatio = 1;
        m_aim = CalculateTargetPos(center, reach);
    } else if (HasTargetPosType(kAtHero)) {
        m_aim = center;
    } else if (m_skillAutoTarget == self.GetID()) {
        m_aim = ShownPoint(self);
    }
}

void RangeCastDoubleStickOperate::MoveCamera(Vector2 center)
{
    if (!m_isStickControl || !HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVE, false)) return;
    const bool isLazy = HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVEPOSOPTIMIZE, false);
    m_camera.LookAt(isLazy ? GetCastCameraFocusPos(center, m_aim) : m_aim);
}

void RangeCastDoubleStickOperate::OnTouchEnd()
{
    if (!IsOperated()) return;
    if (const GeUnit* self = ControlledUnit(); self && m_isValid && Fires())
        CastAtPoint(CastPoint(*self), false);
    Reset();
}

Vector2 RangeCastDoubleStickOperate::CastPoint(const GeUnit& self) const
{
    constexpr float kBesideHero = 20, kBesideTarget = 200;
    if (m_isStickControl) return m_aim;

    const Vector2 center = OnGround(GetCenterPosition(self));
    const GeUnit* target = FindUnit(m_attachedUnit);
    if (HasTargetPosType(kAtHero) || (!target && HasTargetPosType(kAtHeroWithoutTarget)))
        return center + Heading(self.GetFace()) * kBesideHero;
    if (!target || !HasTargetPosType(kBeforeTarget | kBehindTarget)) return m_aim;

    const Vector2 way = ShownPoint(*target) - ShownPoint(self);
    const float distance = Length(way) + (HasTargetPosType(kBeforeTarget) ? -kBesideTarget : kBesideTarget);
    return center + Heading(AngleOf(way)) * std::min(distance, GetSpellDistance());
}

bool RangeCastDoubleStickOperate::Fires() const
{
    const bool hasTarget = m_attachedUnit > 0 || m_getBestArea;
    if (!hasTarget && HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_DONOTHING)) return false;
    return std::abs(m_offset.x) + std::abs(m_offset.y) >= 1 ||
           HasTargetPosType(kAtHero | kAtHeroWithoutTarget) ||
           GeRaceCamera::Instance().HasCommand(CameraPriority::BindPosition);
}

void RangeCastDoubleStickOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    RaceData().SetRangeCast(0);
    m_camera.Release();
    HideMarks({E_CIRCLE, E_CIRCLE_RANGE});
    m_attachedUnit = 0;
    m_getBestArea = false;
    SetStickControl(false);
}

float RangeCastDoubleStickOperate::GetSpellDistance() const
{
    const SkillTable* skill = GetCastCenterID() > 0 && m_logicIndex > 0 ? SlotSkill() : nullptr;
    const float aroundOther = skill ? skill->fValueA.At(LevelIndex(), kDefaultDistance) : 0;
    return aroundOther > 0 ? aroundOther : RaceOperate::GetSpellDistance();
}

Vector3 RangeCastDoubleStickOperate::GetCenterPosition(const GeUnit& self) const
{
    const GeUnit* other = FindUnit(GetCastCenterID());
    return (other ? *other : self).GetDisplayPosition();
}

void MapCastRangeOperate::SetStickControl(bool isControlled)
{
    if (isControlled && !m_isStickControl && m_showTipCounts >= 1) {
        --m_showTipCounts;
        AddOperateTip(OperateTipConditionType::MapCastRangeOperateHelpTip, 5);
    }
    RaceOperate::SetStickControl(isControlled);
}

float MapCastRangeOperate::GetSpellDistance() const
{
    const SkillTable* skill = m_logicIndex > 0 ? SlotSkill() : nullptr;
    return skill ? skill->fValueG.At(LevelIndex(), kDefaultDistance) : kDefaultDistance;
}

Vector3 MapCastRangeOperate::GetCenterPosition(const GeUnit&) const
{
    return FeGamera::Instance().GetFocusedPoint();
}

} // namespace zolt
