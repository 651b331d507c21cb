#pragma once

#include "base/Singleton.h"
#include "match/motion/UnitOrbits.h"
#include "match/registry/DenseRegistry.h"
#include "match/registry/UnitAreas.h"
#include "match/units/GeUnit.h"

#include <array>
#include <bitset>
#include <optional>

namespace zolt {

/// The heroes and buildings of a camp, in the order of their arrival.
class UnitCamp
{
public:
    void PushUnit(GeUnit& unit);
    void RemoveUnit(GeUnit& unit);

    const std::vector<GeUnit*>& GetCampBuildings() const { return m_buildings; }
    int GetCampHerosSize() const { return static_cast<int>(m_heroes.size()); }
    /// Null when the index is out of range.
    GeUnit* GetCampHeroAt(int index) const;

private:
    std::vector<GeUnit*> m_heroes;
    std::vector<GeUnit*> m_buildings;
};

/// The units of the match. The first record of an id creates its GeUnit, which is updated once a logic frame
/// and once a display frame until the simulation removes the unit.
class GeUnitMgr : public Singleton<GeUnitMgr>, public UnitAreas
{
public:
    // Not inline, or each file that asks for the instance would compile the whole unit.
    GeUnitMgr();
    ~GeUnitMgr();

    // The life of a match

    /// Called when the map is loaded.
    bool Initialize();
    void StartRace() { RefreshUnitInAreaByTime(); }
    void FinializeRace();
    /// PureReLinkEnd deletes the units that have had no record since PureReLinkBegin.
    void PureReLinkBegin();
    void PureReLinkEnd();

    // Records

    void LogicUpdateUnitDataWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record);
    void PureDelUnit(int logicId, bool deletes);
    /// Null for an unknown type, and for an id that is taken or outside 1 to 65,534.
    GeUnit* AddUnit(int logicId, uint32_t type, float x, float y, float z, float face, int player);
    void DeleteUnit(GeUnit& unit);
    void AddUnitAttacthToEddyData(const UnitAttacthToEddy& orbit) { m_orbits.Add(orbit); }
    void DelUnitAttacthToEddyData(int instanceId) { m_orbits.Remove(instanceId); }

    // Frames

    void LogicUpdate(int milliseconds);
    void LogicUpdate_UpdateOnce(int milliseconds);
    void AdjustPosition(int frames);
    void ShowUpdateUnit(float milliseconds);

    // Finding units; these return null when there is none

    const std::vector<GeUnit*>& AllUnits() const { return m_units.All(); }
    GeUnit* GetUnitByID(int logicId) const { return m_units.Find(logicId); }
    /// The first one that is alive.
    GeUnit* GetUnitByTypeID(uint32_t type) const;
    /// Finds a unit by its mount's actor, or by its body's when it has no mount.
    GeUnit* GetUnitByActorID(int actor) const;
    static bool IsCamp(int camp) { return camp >= 0 && camp < kCamps; }
    /// Throws for a camp outside 0 to 15.
    UnitCamp& GetUnitCamp(int camp);
    /// All shops and buildings.
    const std::vector<GeUnit*>& GetShopUnits() const { return m_shopUnits; }

    void AddUnitCamp(GeUnit& unit);
    void RemoveUnitCamp(GeUnit& unit);

private:
    static constexpr int kIdLimit = 65535;
    static constexpr int kCamps = 16;

    GeUnit* AddUnitOf(const BeShareUnitData& record);
    void Announce(GeUnit& unit);
    bool IsRegistered(const GeUnit& unit) const { return GetUnitByID(unit.GetID()) == &unit; }
    template<class Visit>
    void ForEach(Visit visit);
    template<class Visit>
    void ForEachBackwards(Visit visit);

    DenseRegistry<GeUnit> m_units{kIdLimit, 20};
    std::array<UnitCamp, kCamps> m_unitCamps;
    std::vector<GeUnit*> m_shopUnits;
    UnitOrbits m_orbits;
    std::optional<int> m_knownDeath;             // when the controlled unit died, if it was before the relink
    std::bitset<kIdLimit> m_reLinkShowUnitCache; // ids with a record since the last relink began
};

} // namespace zolt
