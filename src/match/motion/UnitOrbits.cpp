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
    const UnitAttachToEddy& orbit;
    const GeUnit& center;
    float turn;
};

float Ramp(float value, float base, float maximum, int time, float milliseconds)
{
    value += (maximum - base) / static_cast<float>(std::max(time, 1)) * milliseconds;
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
    const size_t count = step.orbit.objectIds.size();
    if (count == 1) return AngleOf(position - step.center.GetPosition());
    const float spacing =
        step.orbit.offRadius != 0 ? step.orbit.offRadius * kPi / 180 : kFullTurn / static_cast<float>(count);
    return spacing * static_cast<float>(index);
}

OrbitPose Advance(const OrbitStep& step, size_t index, Vector2 position, float& angle)
{
    if (angle == 0) angle = StartAngle(step, index, position);
    angle += step.turn;
    const Vector2 point = step.center.Mover.Shown() + Heading(angle) * step.orbit.dis;
    OrbitPose pose{AtHeight(point, step.orbit.posZ + GroundHeight(point)), std::nullopt};
    if (step.orbit.targetFaceLock == kFacesCenter) pose.face = angle + kPi;
    if (step.orbit.targetFaceLock == kFacesOutwards) pose.face = angle;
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

void Turn(UnitAttachToEddy& orbit, const GeUnit& center, float milliseconds)
{
    orbit.speed = Ramp(orbit.speed, orbit.baseSpeed, orbit.maxSpeed, orbit.speedTime, milliseconds);
    orbit.dis = Ramp(orbit.dis, orbit.baseDis, orbit.maxDis, orbit.disTime, milliseconds);
    orbit.posZ = Ramp(orbit.posZ, orbit.basePosZ, orbit.maxPosZ, orbit.posZTime, milliseconds);
    if (orbit.dis <= 0) orbit.dis = 1;

    const OrbitStep step{orbit, center, orbit.speed * milliseconds / 1000 / orbit.dis};
    for (size_t i = 0; i < orbit.objectIds.size(); ++i) {
        const int id = orbit.objectIds[i];
        if (GeUnit* unit = orbit.unit ? LivingUnit(id) : nullptr)
            Put(*unit, Advance(step, i, unit->GetPosition(), unit->m_eddy));
        if (GeEffect* effect = orbit.unit ? nullptr : GeEffectMgr::Instance().GetEffectByID(id))
            Put(*effect, Advance(step, i, OnGround(effect->GetEffectPos()), effect->m_eddy));
    }
}

} // namespace

void UnitOrbits::Add(UnitAttachToEddy orbit)
{
    Remove(orbit.instanceID);
    orbit.speed = orbit.baseSpeed;
    orbit.dis = orbit.baseDis;
    orbit.posZ = orbit.basePosZ;
    for (const int id : orbit.objectIds) {
        if (GeUnit* unit = orbit.unit ? LivingUnit(id) : nullptr) unit->m_eddy = 0;
        if (GeEffect* effect = orbit.unit ? nullptr : GeEffectMgr::Instance().GetEffectByID(id))
            effect->m_eddy = 0;
    }
    m_eddies.push_back(std::move(orbit));
}

void UnitOrbits::Remove(int instanceId)
{
    std::erase_if(m_eddies, [=](const auto& orbit) { return orbit.instanceID == instanceId; });
}

void UnitOrbits::Update(float milliseconds)
{
    for (UnitAttachToEddy& orbit : m_eddies)
        if (const GeUnit* center = LivingUnit(orbit.unitID); center && orbit.removeTime > MatchTime())
            Turn(orbit, *center, milliseconds);
}

} // namespace zolt
