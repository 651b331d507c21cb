#include "town/units/UnitBase.h"

#include "actors/map/FeMap.h"
#include "base/flow/Clock.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "town/movement/Steps.h"
#include "town/units/TownSurroundings.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kHurry = 1.2f;
constexpr float kArrived = 20; // centimetres from the end of a walk
constexpr float kTurned = 0.01f;
constexpr float kClose = 15;       // centimetres to the followed target, on each axis
constexpr float kLongestWait = 30; // milliseconds close to the target

/// Like std::clamp, but accepts reversed limits.
float Limit(float value, float low, float high) { return value < low ? low : std::min(value, high); }

} // namespace

UnitBase::UnitBase() : m_updatePosStep(ScriptNumber("SendDelta")) {}

bool UnitBase::SetUnitPos(float x, float y, float z)
{
    if (m_curUnitType == TOWNUNIT_TOWN) {
        const TownMapInfo& map = TownSurroundings::Instance().teMapdata;
        x = Limit(x, map.fOffX, map.fWidth);
        y = Limit(y, map.fOffY, map.fHeight);
    }
    m_kUnitData.fPosX = x;
    m_kUnitData.fPosY = y;
    m_kUnitData.fPosZ = z;
    UpdateHeight();
    FeActorManager::SetPos(GetEngineActor(), PlaceOnGround());
    return true;
}

void UnitBase::UpdateHeight() { m_curAbsZ = FeMap::Instance().GetMapPointHeight(GetX(), GetY()); }

void UnitBase::SetCameraFollow() const { FeGamera::Instance().SetFoucsPos(GetX(), GetY()); }

bool UnitBase::SetUnitFace(float face)
{
    if (face == GetFace() || face == MAX_DEGREE) return true;
    m_kUnitData.fFace = face;
    FeActorManager::SetFace(GetEngineActor(), face);
    return true;
}

void UnitBase::TurnAlong(Vector2 direction, float mostDegrees)
{
    if (direction != Vector2()) TurnTo(std::atan2(direction.y, direction.x), mostDegrees);
}

void UnitBase::TurnToDirection(Vector3 direction, float seconds)
{
    if (direction != kNoDirection) TurnAlong({direction.x, direction.z}, m_fRotateSpeed * seconds);
}

void UnitBase::TurnTo(float face, float mostDegrees)
{
    SetUnitFace(TurnTowards(GetFace(), face, mostDegrees));
}

float UnitBase::HurriedStep(float seconds) const { return GetMoveSpeed() * kHurry * seconds; }

void UnitBase::Move(float milliseconds)
{
    UpdateHeight();
    if (HasOwnPlayersId()) return;
    const float seconds = milliseconds / 1000;
    const Vector2 target{GetTargetX(), GetTargetY()};
    const Vector2 away{std::nearbyint(target.x - GetX()), std::nearbyint(target.y - GetY())};
    if (std::abs(away.x) < kClose && std::abs(away.y) < kClose) {
        Settle(milliseconds);
    } else {
        TurnAlong(away, m_fRotateSpeed * seconds);
        m_standWait = 0;
        Loop(BAN_walk);
    }
    if (away != Vector2()) SetPlace(StepTowards(Place(), target, HurriedStep(seconds)));
}

void UnitBase::Settle(float milliseconds)
{
    m_standWait += milliseconds;
    if (m_standWait <= kLongestWait) return;
    if (m_curActionName == BAN_walk || m_curActionName == BAN_fly) Loop(BAN_stand);
    m_standWait = 0;
    SetPlace({GetTargetX(), GetTargetY()});
}

void UnitBase::AutoMove()
{
    Loop(BAN_walk);
    const Vector2 next = StepTowards(Place(), m_walk.goal, HurriedStep(Clock::deltaSeconds));
    TurnAlong(m_walk.goal - Place(), m_fRotateSpeed * Clock::deltaSeconds);
    SetPlace(next);
    if (Distance(next, m_walk.goal) >= kArrived) return;
    SetPlace(m_walk.goal);
    const Handler<> onArrival = m_walk.onEnd;
    StopAutoMove();
    onArrival();
}

void UnitBase::AutoTurn()
{
    if (std::abs(AngleBetween(GetFace(), m_turn.goal)) <= kTurned) return std::exchange(m_turn, {}).onEnd();
    SetTarFace(GetFace());
    TurnTo(m_turn.goal, m_fRotateSpeed * Clock::deltaSeconds);
}

void UnitBase::StopAutoMove()
{
    if (std::exchange(m_walk, {}).isOn) Loop(BAN_stand);
}

host::Node* UnitBase::GetEngineActorObj() const { return FeActorManager::GetActor(GetEngineActor()); }

bool UnitBase::HasOwnPlayersId() const { return m_logicID == GlobalData().GetPlayerID(); }

void UnitBase::EnterTown()
{
    auto& standing = TownSurroundings::Instance().standing;
    const auto self = shared_from_this();
    if (std::ranges::count(standing, self) == 0) standing.push_back(self);
}

void UnitBase::LeaveTown()
{
    const auto kept = shared_from_this();
    std::erase(TownSurroundings::Instance().standing, kept);
    m_walk = {};
    m_turn = {};
    TownSurroundings::Instance().forget(*this);
}

} // namespace zolt
