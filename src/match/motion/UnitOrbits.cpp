#include "match/motion/UnitOrbits.h"

#include "feed/model/MatchFacts.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/MatchUnits.h"

namespace zolt {

namespace {

enum FaceLock
{
    kFacesCenter = 1,
    kFacesOutwards = 2
};

/// An object's place in this frame.
struct OrbitPose
{
    Vector3 place;
    std::optional<float> face;
};

/// The movement of an orbit in one frame.
struct OrbitStep
{
    const UnitAttacthToEddy& orbit;
    const GeUnit& center;
    float turn;
};

/// Begins a value that changes from its base to its maximum in a time.
void Begin(float& value, float& change, float base, float maximum, int time)
{
    value = base;
    change = (maximum - base) / static_cast<float>(std::max(time, 1));
}

float Within(float value, float base, float maximum)
{
    return std::clamp(value, std::min(base, maximum), std::max(base, maximum));
}

GeUnit* LivingUnit(int id)
{
    GeUnit* unit = FindUnit(id);
    return unit && !unit->IsDead() ? unit : nullptr;
}

/// The angle at which an object starts. A single object starts at its current position.
float StartAngle(const OrbitStep& step, size_t index, Vector2 position)
{
    const size_t count = step.orbit.kVecObjIDs.size();
    if (count == 1) return AngleOf(position - step.center.GetPosition());
    const float spacing = step.orbit.fOffRadius != 0 ? step.orbit.fOffRadius * kPi / 180
                                                     : kFullTurn / static_cast<float>(count);
    return spacing * static_cast<float>(index);
}

OrbitPose Advance(const OrbitStep& step, size_t index, Vector2 position, float& angle)
{
    if (angle == 0) angle = StartAngle(step, index, position);
    angle += step.turn;
    const Vector2 point = step.center.Mover.Shown() + Heading(angle) * step.orbit.fDis;
    OrbitPose pose{AtHeight(point, step.orbit.fPosZ + GroundHeight(point)), std::nullopt};
    if (step.orbit.iTargetFaceLock == kFacesCenter) pose.face = angle + kPi;
    if (step.orbit.iTargetFaceLock == kFacesOutwards) pose.face = angle;
    return pose;
}

void Put(GeUnit& unit, const OrbitPose& pose)
{
    BeShareUnitData record{.iChangeFlag = BSUDCF_POSX,
                           .iChangeFlag1 = BSUDCF_POSZ,
                           .fPosX = pose.place.x,
                           .fPosY = pose.place.y,
                           .fPosZ = pose.place.z};
    if (pose.face) {
        record.iChangeFlag |= BSUDCF_FACE | BSUDCF_TARGET_FACE;
        record.fFace = record.fTarFace = *pose.face;
    }
    unit.LogicUpdateUnitDataWithContext(UpdateUnitDataContext::Init(), record, false);
}

void Put(GeEffect& effect, const OrbitPose& pose)
{
    BeShareEffectData record{.iChangeFlag = BECF_POS,
                             .iEffectLogicID = effect.GetID(),
                             .eRace = BET_ORIGIN,
                             .fPosX = pose.place.x,
                             .fPosY = pose.place.y,
                             .fPosZ = pose.place.z};
    if (pose.face) {
        record.iChangeFlag |= BECF_FACE;
        record.fFace = *pose.face;
    }
    effect.UpdateEffectData(record, false);
}

void Turn(UnitAttacthToEddy& orbit, const GeUnit& center, float milliseconds)
{
    orbit.fSpeed = Within(orbit.fSpeed + orbit.fASpeed * milliseconds, orbit.fBaseSpeed, orbit.fMaxSpeed);
    orbit.fDis = Within(orbit.fDis + orbit.fADis * milliseconds, orbit.fBaseDis, orbit.fMaxDis);
    orbit.fPosZ = Within(orbit.fPosZ + orbit.fAPosZ * milliseconds, orbit.fBasePosZ, orbit.fMaxPosZ);
    if (orbit.fDis <= 0) orbit.fDis = 1;

    const OrbitStep step{orbit, center, orbit.fSpeed * milliseconds / 1000 / orbit.fDis};
    for (size_t i = 0; i < orbit.kVecObjIDs.size(); ++i) {
        const int id = orbit.kVecObjIDs[i];
        if (GeUnit* unit = orbit.bUnit ? LivingUnit(id) : nullptr)
            Put(*unit, Advance(step, i, unit->GetPosition(), unit->m_eddy));
        if (GeEffect* effect = orbit.bUnit ? nullptr : GeEffectMgr::Instance().GetEffectByID(id))
            Put(*effect, Advance(step, i, OnGround(effect->GetEffectPos()), effect->m_eddy));
    }
}

} // namespace

void UnitOrbits::Add(UnitAttacthToEddy orbit)
{
    Remove(orbit.iInstaneID);
    Begin(orbit.fSpeed, orbit.fASpeed, orbit.fBaseSpeed, orbit.fMaxSpeed, orbit.iSpeedTime);
    Begin(orbit.fDis, orbit.fADis, orbit.fBaseDis, orbit.fMaxDis, orbit.iDisTime);
    Begin(orbit.fPosZ, orbit.fAPosZ, orbit.fBasePosZ, orbit.fMaxPosZ, orbit.iPosZTime);
    for (const int id : orbit.kVecObjIDs) {
        if (GeUnit* unit = orbit.bUnit ? LivingUnit(id) : nullptr) unit->m_eddy = 0;
        if (GeEffect* effect = orbit.bUnit ? nullptr : GeEffectMgr::Instance().GetEffectByID(id))
            effect->m_eddy = 0;
    }
    m_eddies.push_back(std::move(orbit));
}

void UnitOrbits::Remove(int instanceId)
{
    std::erase_if(m_eddies, [=](const auto& orbit) { return orbit.iInstaneID == instanceId; });
}

void UnitOrbits::Update(float milliseconds)
{
    for (UnitAttacthToEddy& orbit : m_eddies)
        if (const GeUnit* center = LivingUnit(orbit.iUnitID); center && orbit.iRemoveTime > MatchTime())
            Turn(orbit, *center, milliseconds);
}

} // namespace zolt
