#pragma once

#include "town/units/TownUnitActing.h"
#include "town/units/TownUnitLook.h"
#include "town/units/TownUnitPet.h"

#include <string_view>

namespace zolt {

class UnitComponent;
struct ModelResTable;

enum TownUnitStatus : int32_t
{
    TOWN_UNIT_STAND,
    TOWN_UNIT_WALK
};

/// A hero outside the match. Weapons and wings are attached to its body, the body to a mount, and in the room
/// everything to a carrier.
class TownUnit : public UnitBase
{
public:
    using Loaded = EventManager::EventHandler;

    TownUnit(uint32_t unitType, uint32_t weapon, uint32_t wingOrRider, uint32_t pet, uint32_t tps);
    ~TownUnit() override;

    /// The type decides whether the id is a player's or a person's. Only a person uses the scale.
    bool AddNewActor(uint32_t id, uint32_t unitType, uint32_t skin, float x, float y, float z, float face,
                     float scale, TownUnitType type, const Loaded& loaded = {});
    /// Creates the body and its equipment. Returns false when the tables don't have it.
    bool CreateActor(uint32_t unitType, uint32_t skin, const Loaded& loaded = {});
    // These keep the unit's effects, and its place in the town.
    void ChangeActor(uint32_t hero, uint32_t skin, const Loaded& loaded = {});
    void ChangeSkin(uint32_t skin, const Loaded& loaded = {});
    /// Removes the unit's actors and takes it out of the town. It may be created again afterwards.
    void Dispose(bool deletesEffects);
    /// Adds the component that updates walks, turns and timed effects. The player and the people have one
    /// already.
    void AddUnitComponent();

    void ChangeWeapon(uint32_t item, const Loaded& loaded = {});
    void ChangeWingOrRider(uint32_t item, const Loaded& loaded = {});
    void ChangeRider(uint32_t item, const Loaded& loaded = {});
    void ChangeWing(uint32_t item, const Loaded& loaded = {});
    void ChangeTps(uint32_t item, const Loaded& loaded = {});
    void ChangePet(uint32_t pet);
    /// A coordinate of 0 means the unit's own.
    void SetPetPos(float x, float y, float z);

    bool SetUnitAction(BeActionName action, float speed, float blendTime, bool loops) override;
    /// Also works for a mount that is still loading. Doesn't change the pet.
    bool SetUnitActionForceWithRider(BeActionName action, float speed, float blendTime, bool loops) override;
    void SetStatus(TownUnitStatus status, float speed, float blendTime);
    bool IsMoving() const { return m_status == TOWN_UNIT_WALK; }
    float GetActionTime(BeActionName action) const;
    /// Also moves the pet.
    void Move(float milliseconds) override;

    int AddEffect(int model, bool isMultiple, EffectData::EffectLifeType type, float seconds);
    /// A rider without a mount keeps them on the body, but gets no new ones.
    void ReAttachAllEffects() { m_effects.AttachTo(m_look.IsRider() ? CarriedActor() : m_mainActor); }

    void SetVisible(bool isVisible);
    void SetScale(float scale);

    bool IsLocalTownPlayer() const { return HasOwnPlayersId() && GetUnitType() == TOWNUNIT_TOWN; }
    const TownUnitLook& Look() const { return m_look; }
    TownUnitActing& Acting() { return m_acting; }
    TownUnitPet* Pet() const { return m_unitPet.get(); }

    int GetEngineActor() const override { return m_tpsActor ? m_tpsActor.Handle() : CarriedActor(); }
    int GetRiderActorID() const { return m_rideActor; }
    int WeaponActorID() const { return m_weaponActor; }
    int OtherWeaponActorID() const { return m_otherWeaponActor; }
    int WingActorID() const { return m_wingActor; }

private:
    int CarriedActor() const { return m_rideActor ? m_rideActor : m_mainActor; }
    int EffectParent() const { return m_look.IsRider() ? m_rideActor : m_mainActor; }
    bool UsesShowModel(const ModelResTable& model) const;
    BeActionName FirstAction(const ModelResTable& model) const;
    const ModelResTable* EquipModel(uint32_t item, GeUnitDefaultEquipType slot) const;
    OwnedActor MakeActor(const ModelResTable& model, Vector3 place, float scale, const Loaded& loaded) const;

    void MakeBody(const ModelResTable& model, const Loaded& loaded);
    void MakeMount(const ModelResTable& model, const Loaded& loaded);
    void Wear(OwnedActor& part, uint32_t item, GeUnitDefaultEquipType slot, std::string_view node,
              const Loaded& loaded);
    void WearWeapons(const Loaded& loaded);
    void WearWing(const Loaded& loaded);
    void TakeMount(const Loaded& loaded);
    void ApplyScale(int actor) const;
    void SeatOnRoot();
    template<class Driver>
    void AddDriver();
    void Rebuild(uint32_t unitType, uint32_t skin, const Loaded& loaded);
    void DeleteActors();
    void DropPet();

    bool Act(BeActionName wanted, float blendTime, bool loops, bool forcesMount);

    TownUnitLook m_look;
    TownUnitActing m_acting;
    TownUnitStatus m_status = TOWN_UNIT_STAND;
    bool m_isVisible = true;
    OwnedActor m_tpsActor, m_rideActor, m_wingActor, m_otherWeaponActor, m_weaponActor;
    Ref<UnitComponent> m_driver;
    std::shared_ptr<TownUnitPet> m_unitPet;
};

} // namespace zolt
