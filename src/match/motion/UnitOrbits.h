#pragma once

#include <vector>

namespace zolt {

/// Units or effects that circle a unit. Speed, radius and height each go from a base to a maximum.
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

    // Where the three stand now
    float fSpeed = 0, fDis = 0, fPosZ = 0;
};

/// Moves the objects of all orbits, as if the simulation had sent their places.
class UnitOrbits
{
public:
    /// In place of one with the same id.
    void Add(UnitAttacthToEddy orbit);
    void Remove(int instanceId);
    void Clear() { m_kUnitAttacthToEddyList.clear(); }
    void Update(float milliseconds);

private:
    std::vector<UnitAttacthToEddy> m_kUnitAttacthToEddyList;
};

} // namespace zolt
