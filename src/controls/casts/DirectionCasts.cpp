#include "controls/casts/DirectionCasts.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "base/math/Shapes.h"
#include "controls/operates/AimMarks.h"
#include "controls/targets/Directions.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

void DirectionCast::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    RaceOperate::OnTouchBegin(operateIndex, attackFromType);
    if (const GeUnit* self = ControlledUnit()) UpdateEffect(*self, true);
}

void DirectionCast::Update()
{
    if (const GeUnit* self = ControlledUnit(); self && IsOperated()) UpdateEffect(*self, false);
}

void DirectionCast::OnTouchEnd()
{
    if (const GeUnit* self = ControlledUnit(); self && IsOperated() && m_isValid) AttackTarget(*self);
    Reset();
}

void DirectionCast::CastAhead(const GeUnit& self, float distance) const
{
    if (m_skillAutoTarget >= 1)
        CastAtUnit(m_skillAutoTarget, true);
    else
        CastAtPoint(self.GetPosition() + Heading(m_targetDirection) * distance, true, m_skillAutoTarget);
}

float LinearCastDoubleStickOperate::GetSpellDistance() const
{
    const float distance = RaceOperate::GetSpellDistance();
    if (distance <= kMaxDistance) return distance;
    const SkillTable* skill = SlotSkill();
    const float length = skill ? skill->fValueG.At(LevelIndex(), kDefaultDistance) : kDefaultDistance;
    return length < 0 ? kDefaultDistance : length;
}

void LinearCastDoubleStickOperate::UpdateEffect(const GeUnit& self, bool isFirstTime)
{
    const float face = GetOrientation(self, true), length = GetSpellDistance(), width = GetEffectScope();
    if (RaceOperate::GetSpellDistance() <= kMaxDistance) {
        Mark(E_CIRCLE).SetPosition(self.GetDisplayPosition());
        Mark(E_CIRCLE).SetScale(Vector3{2, 2, 2} * length);
        if (isFirstTime) Mark(E_CIRCLE).Show();
    }
    PlaceMark(E_RECT, self.GetDisplayPosition(), face);
    Mark(E_RECT).SetScale({width, 1, length});
    if (isFirstTime) Mark(E_RECT).Show();

    MoveCamera(ShownPoint(self), length);
    ColorMarks({E_RECT, E_CIRCLE}, AimColor());
    m_showsArrow = true;
    Raise(events::MiniMapIndicator, face, m_logicIndex);
}

void LinearCastDoubleStickOperate::MoveCamera(Vector2 from, float length)
{
    constexpr float kFurthestLook = 800;
    if (!m_isStickControl || !HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVE, false)) return;
    if (HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVEPOSOPTIMIZE, false))
        return m_camera.LookAt(GetCastCameraFocusPos(from, CalculateTargetPos(from, length)));
    m_camera.LookAt(CalculateTargetPos(from, std::min(length * 0.5f, kFurthestLook)));
}

void LinearCastDoubleStickOperate::AttackTarget(const GeUnit& self)
{
    const bool isAimed = m_skillAutoTarget >= 1 || m_isStickControl;
    if (isAimed || !HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_DONOTHING))
        CastAhead(self, GetSpellDistance());
}

void LinearCastDoubleStickOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    HideMarks({E_RECT, E_CIRCLE});
    m_camera.Release();
    if (std::exchange(m_showsArrow, false)) Raise(events::CancelMiniMapIndicator);
}

void FanCastDoubleStickOperate::UpdateEffect(const GeUnit& self, bool isFirstTime)
{
    constexpr int kUsualAngle = 120;
    const SkillTable* skill = SlotSkill();
    const int degrees = skill ? skill->iEffectAngle.At(std::max(LevelIndex(), 0), kUsualAngle) : kUsualAngle;
    if (!m_fan) m_fan = degrees == kUsualAngle ? E_FAN_SECTOR120 : E_FAN_SECTOR;

    const float face = GetOrientation(self, false), scope = GetEffectScope();
    PlaceMark(*m_fan, self.GetDisplayPosition(), face);
    if (isFirstTime) ShowMark(*m_fan, scope);
    Mark(*m_fan).SetColor(AimColor());
}

void FanCastDoubleStickOperate::AttackTarget(const GeUnit& self)
{
    constexpr float kAhead = 400; // only the direction matters
    CastAhead(self, kAhead);
}

void FanCastDoubleStickOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    if (const auto fan = std::exchange(m_fan, std::nullopt)) Mark(*fan).Hide();
}

float SprintCastDoubleStickOperate::ChargedLength() const
{
    const GeRaceData& race = RaceData();
    const float length = GetSpellDistance();
    if (race.GetXuLiStartTime() <= 0) return length;

    const float charged = static_cast<float>(toInt(Clock::time * 1000) - race.GetXuLiStartTime());
    const float needed = static_cast<float>(race.GetXuLiPerfectTime(m_logicIndex, -1));
    const float share = needed > 0 ? std::min(charged / needed, 1.0f) : 1;
    return length + (static_cast<float>(race.GetXuLiMaxHeight(m_logicIndex, -1)) - length) * share;
}

bool SprintCastDoubleStickOperate::HitsAnyone(const GeUnit& self, float width, float length)
{
    if (!m_isValid || !RaceData().IsShowDamageTips()) return false;
    const Units& units = GetAreaUnits(self, self.GetPosition(), Length(Vector2{width, length}));
    return std::ranges::any_of(units, [&](const GeUnit* unit) {
        return IsInRect(unit->GetX(), unit->GetY(), self.GetX(), self.GetY(), width, length,
                        m_targetDirection, static_cast<float>(unit->GetCollision()));
    });
}

void SprintCastDoubleStickOperate::UpdateEffect(const GeUnit& self, bool isFirstTime)
{
    const float face = GetOrientation(self, true), length = ChargedLength(), width = GetEffectScope();
    PlaceMark(E_RECT, self.GetDisplayPosition(), face);
    Mark(E_CIRCLE).SetPosition(self.GetDisplayPosition());
    if (isFirstTime) {
        Mark(E_RECT).SetScale({width, 1, length});
        Mark(E_RECT).Show();
        ShowMark(E_CIRCLE, 2 * length);
    }
    Mark(E_RECT).SetColor(AimColor());
    Mark(E_CIRCLE).SetColor(HitsAnyone(self, width, length) ? kTargetSelfColor : AimColor());
}

void SprintCastDoubleStickOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    HideMarks({E_RECT, E_CIRCLE});
    SetStickControl(false);
}

} // namespace zolt
