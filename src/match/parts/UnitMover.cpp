#include "match/parts/UnitMover.h"

#include "actors/table/FeActorManager.h"
#include "base/flow/Clock.h"
#include "base/math/Angles.h"
#include "feed/model/MatchFacts.h"
#include "match/motion/Ground.h"
#include "match/units/GeUnit.h"

namespace zolt {

namespace {

constexpr float kWalkAhead = 12000;
constexpr float kSmallestJump = 30;           // centimetres; a record that moves a unit so far isn't smoothed
constexpr float kLongestStep = 50;            // along each axis
constexpr int kFlying = 3;                    // a value of the move type
constexpr float kUsualTurnRate = 0.02094395f; // radians a millisecond
constexpr float kJoystickTolerance = 15 * kPi / 180;

float SecondsOfFrames(int frames) { return static_cast<float>(frames) * kLogicFrame / 1000; }

} // namespace

void UnitMover::ShowAtLogicPosition()
{
    m_path.reset(m_unit->GetPosition());
    m_steps.SetPos(m_unit->GetPosition());
}

void UnitMover::SetUnitPos(float x, float y, float z, bool direct)
{
    Place({x, y, z}, direct, m_unit->IsLocalPlayer());
}

void UnitMover::Place(Vector3 position, bool direct, bool isLocalPlayer)
{
    BeShareUnitData& data = m_unit->Data;
    const bool isFar =
        std::abs(data.fPosX - position.x) > kLongestStep || std::abs(data.fPosY - position.y) > kLongestStep;
    data.fPosX = position.x;
    data.fPosY = position.y;
    data.fPosZ = position.z;

    if (!isOnPath && (direct || isFar)) {
        m_steps.SetPos(OnGround(position));
        FeActorManager::SetPos(m_unit->Body.GetOrgActor(), position);
    } else if (!isOnPath) {
        m_steps.SetTarget(OnGround(position));
    }

    if (!isLocalPlayer) return;
    const Vector2 center = m_unit->IsDeathOk() ? Vector2() : OnGround(position);
    RaceData().SetSelfShowFowPosX(center.x);
    RaceData().SetSelfShowFowPosY(center.y);
}

void UnitMover::CorrectPosition(Vector2 position, bool isNew, bool isLocalPlayer)
{
    const bool jumps = isNew || Distance(m_unit->GetPosition(), position) >= kSmallestJump;
    if (jumps) m_unit->SetPureFlag(GePureFlag::NoPathFinderCurFrame);
    Place(AtHeight(position, m_unit->GetZ()), jumps, isLocalPlayer);
    if (!isLocalPlayer && isOnPath) m_path.reset(position);
    m_unit->SetNeedForceUpdateShow(true);
    needsFiling = true;
}

void UnitMover::SetUnitFace(float face)
{
    if (std::exchange(m_unit->Data.fFace, face) != face)
        FeActorManager::SetFace(m_unit->Body.GetOrgActor(), face);
}

void UnitMover::ResetFace(float face)
{
    SetUnitFace(face);
    m_path.resetFrameChangedFace();
}

void UnitMover::SetTargetFace(float face)
{
    if (m_showTargetFace == m_unit->GetTargetFace()) m_showTargetFace = face;
    m_unit->Data.fTarFace = face;
}

void UnitMover::FaceAsSimulated() { m_showTargetFace = m_unit->GetTargetFace(); }

void UnitMover::SetWalkTarget(float x, float y)
{
    m_unit->Data.fTargetX = x;
    m_unit->Data.fTargetY = y;
}

void UnitMover::WalkAheadFrom(Vector2 from)
{
    const double face = m_unit->GetTargetFace();
    SetWalkTarget(from.x + static_cast<float>(std::cos(face)) * kWalkAhead,
                  from.y + static_cast<float>(std::sin(face)) * kWalkAhead);
}

void UnitMover::SetWalking(bool isWalking)
{
    if (isWalking)
        m_unit->SetPureFlag(GePureFlag::StartPathFinder);
    else
        m_unit->ClrPureFlag(GePureFlag::StartPathFinder);
}

void UnitMover::Predict(const UnitUpdateContext& context, int milliseconds)
{
    const bool wasPlaced = m_unit->HasPureFlag(GePureFlag::NoPathFinderCurFrame);
    m_unit->ClrPureFlag(GePureFlag::LastUpdatePos | GePureFlag::NoPathFinderCurFrame);
    if (!m_unit->IsMoving() || wasPlaced || m_unit->HasPureFlag(GePureFlag::NotInVision)) return;
    m_unit->SetPureFlag(GePureFlag::LastUpdatePos);
    ClientUpdatePosWithContext(context, milliseconds);
}

void UnitMover::ClientUpdatePosWithContext(const UnitUpdateContext& context, int milliseconds)
{
    const BeShareUnitData& data = m_unit->Data;
    const Vector2 from = m_unit->GetPosition(), target{data.fTargetX, data.fTargetY};
    const float distance = Distance(from, target);
    if (distance < 1) return;

    const float step = static_cast<float>(milliseconds) * data.fMoveSpeed / 1000;
    const Vector2 to = distance > step ? from + (target - from) * (step / distance) : target;
    if (!DllInterfaceMgr::IsInMapArea(to.x, to.y)) return;
    const int flyHeight = data.iMoveType == kFlying ? m_unit->Row().iFlyHeight : 0;
    Place(AtHeight(to, GroundHeight(to) + static_cast<float>(flyHeight)), false,
          m_unit->GetID() == context.iLocalPlayerLogicID);
    needsFiling = true;
}

void UnitMover::UpdateUnitPosByFrame(int frame, int frames)
{
    m_isPreparingMove = false;
    const SmoothComponent::Step step{m_unit->GetPosition(), m_unit->GetTargetFace(), SecondsOfFrames(frame),
                                     SecondsOfFrames(frames)};
    if (m_unit->IsMoving())
        m_path.pushMove(step);
    else
        m_path.pushStop(step);
}

void UnitMover::SimulateMove(float direction)
{
    const bool isReleased = direction == SmoothComponent::kNoDirection;
    if (isReleased) FaceAsSimulated(); // also while the unit can't move
    if (!isOnPath || !m_unit->GetUnitCanMove()) return;
    if (!isReleased) m_showTargetFace = direction;
    const bool stands = m_unit->Action.GetCurAction() == BAN_stand;
    if (stands) m_path.pushSimulateMove(direction, m_unit->GetMoveSpeed());
    m_isPreparingMove = !stands && m_path.prepareSimulateMove(direction);
}

void UnitMover::Show(bool isLocalPlayer, float milliseconds)
{
    if (isLocalPlayer && m_isPreparingMove && m_unit->Action.GetCurAction() == BAN_stand) {
        m_isPreparingMove = false;
        m_path.activePrepareSimualte(m_unit->GetMoveSpeed());
    }
    if (isLocalPlayer || !m_unit->IsBuilding()) {
        const bool hasMoved = isLocalPlayer || isOnPath ? FollowPath(milliseconds) : FollowSteps();
        if (hasMoved) FeActorManager::SetPos(m_unit->Body.GetOrgActor(), m_unit->GetDisplayPosition());
        needsFiling |= hasMoved;
    }
    // A held stick doesn't turn a standing unit away from where the match has turned it.
    const float goal = m_unit->IsMoving() ? FaceToTurnTo() : WantedFace();
    if (goal != kNoValue && goal != m_unit->GetFace()) PreExeTurn(milliseconds);
}

bool UnitMover::FollowSteps()
{
    const Vector2 before = m_steps.GetCurrent();
    m_steps.Update(DllInterfaceMgr::GeServerModle_GetRemainTime());
    return m_steps.GetCurrent() != before;
}

bool UnitMover::FollowPath(float milliseconds)
{
    m_path.update(milliseconds / 1000);
    const float turnedTo = m_path.getFrameChangedFace();
    m_targetFace = turnedTo != kNoValue ? turnedTo : m_unit->GetTargetFace();
    return m_path.takePosition(m_unit->GetZ());
}

float UnitMover::WantedFace() const { return isOnPath ? m_targetFace : m_unit->GetTargetFace(); }

bool UnitMover::CanTurn() const
{
    const bool isBusy = m_unit->GetActionType() == BUA_ATTACK || m_unit->GetActionType() == BUA_SPELL;
    if (isBusy && (m_unit->HasProperty(UNIT_PROPERTY_TWOACTION) || m_unit->HasClientFlag(BUCF_TWO_ACTION)))
        return false;
    return !(m_unit->GetCarryFlag() & (BUCF_LOCK_DIRECT | BUCF_CANNOT_TURN));
}

/// The controlled unit turns with the joystick before the simulation does.
float UnitMover::FaceToTurnTo() const
{
    const GeRaceData& race = RaceData();
    if (!m_unit->IsControlled() || race.IsWatching()) return WantedFace();
    if (m_unit->HasUnitCarryFlag(BUCF_ACTION_DELAY) || Clock::time * 1000 < race.GetUseLogicTargetFaceTime())
        return WantedFace();
    const bool isClose = std::abs(AntiClockWiseDelta(WantedFace(), m_showTargetFace)) <= kJoystickTolerance;
    return isClose ? WantedFace() : m_showTargetFace;
}

void UnitMover::PreExeTurn(float milliseconds)
{
    if (!CanTurn()) return;
    const float goal = FaceToTurnTo();
    const float delta = AntiClockWiseDelta(m_unit->GetFace(), goal);
    if (std::abs(delta) <= 0.01f) return SetUnitFace(goal);

    const float timeOfTurn = m_unit->Row().fTurnSpeed;
    const float rate = timeOfTurn < 1 ? kUsualTurnRate : 6.2831855f / timeOfTurn;
    if (std::isnan(delta) || rate <= 1e-5f) return;
    const bool arrives = milliseconds >= std::abs(delta) / rate;
    SetUnitFace(arrives ? goal : m_unit->GetFace() + std::copysign(milliseconds * rate, delta));
}

} // namespace zolt
