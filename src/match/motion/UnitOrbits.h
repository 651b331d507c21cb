#pragma once

#include <vector>

namespace zolt {

/// Units or effects that circle a unit. Speed, radius and height each change from a base value to a maximum.
struct UnitAttacthToEddy
{
    int iInstaneID = 0;
    bool bUnit = true;       // else the objects are effects
    int iTargetFaceLock = 0; // 1: they face the centre; 2: away from it
    int iRemoveTime = 0;
    float fBaseSpeed = 0, fMaxSpeed = 0; // centimetres a second
    int iSpeedTime = 0;
    float fBaseDis = 0, fMaxDis = 0;
    int iDisTime = 0;
    float fBasePosZ = 0, fMaxPosZ = 0; // above the ground
    int iPosZTime = 0;
    float fOffRadius = 0; // degrees between two objects; 0 spreads them evenly
    int iUnitID = 0;      // the centre
    std::vector<int> kVecObjIDs{};

    // The current values, and their change in a millisecond
    float fSpeed = 0, fASpeed = 0;
    float fDis = 0, fADis = 0;
    float fPosZ = 0, fAPosZ = 0;
};

/// Moves the objects of all orbits. It changes their logic positions, as records of the simulation do.
class UnitOrbits
{
public:
    /// Replaces an orbit with the same id.
    void Add(UnitAttacthToEddy orbit);
    void Remove(int instanceId);
    void Clear() { m_eddies.clear(); }
    void Update(float milliseconds);

private:
    std::vector<UnitAttacthToEddy> m_eddies;
};

} // namespace zolt
