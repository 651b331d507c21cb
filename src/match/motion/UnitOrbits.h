#pragma once

#include <vector>

namespace zolt {

/// Units or effects that circle a unit. Speed, radius and height each change from a base value to a maximum.
struct UnitAttachToEddy
{
    int instanceID = 0;
    bool unit = true;       // else the objects are effects
    int targetFaceLock = 0; // 1: they face the centre; 2: away from it
    int removeTime = 0;
    float baseSpeed = 0, maxSpeed = 0; // centimetres a second
    int speedTime = 0;
    float baseDis = 0, maxDis = 0;
    int disTime = 0;
    float basePosZ = 0, maxPosZ = 0; // above the ground
    int posZTime = 0;
    float offRadius = 0; // degrees between two objects; 0 spreads them evenly
    int unitID = 0;      // the centre
    std::vector<int> objectIds{};

    // The current values
    float speed = 0, dis = 0, posZ = 0;
};

/// Moves the objects of all orbits. It changes their logic positions, as records of the simulation do.
class UnitOrbits
{
public:
    /// Replaces an orbit with the same id.
    void Add(UnitAttachToEddy orbit);
    void Remove(int instanceId);
    void Clear() { m_eddies.clear(); }
    void Update(float milliseconds);

private:
    std::vector<UnitAttachToEddy> m_eddies;
};

} // namespace zolt
