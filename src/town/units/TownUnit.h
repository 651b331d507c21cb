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

/// A hero outside the match. Weapons and wings hang on its body, the body on a mount, and in the room all
/// that on a carrier.
class TownUnit : public UnitBase
{
public:
    using Loaded = EventManager::EventHandler;

    TownUnit(uint32_t unitType, uint32_t weapon, uint32_t wingOrRider, uint32_t pet, uint32_t tps);
    ~TownUnit() override;

    /// The id is a player's or a person's, by the type; only a person takes the scale.
    bool AddNewActor(uint32_t id, uint32_t unitType, uint32_t skin, float x, float y, float z, float face,
                     float scale, TownUnitType type, const Loaded& loaded = {});
    /// The body and all that it wears. False when the tables don't have it.
    bool CreateActor(uint32_t unitType, uint32_t skin, const Loaded& loaded = {});
    // These keep its effects, and its part in the town.
    void ChangeActor(uint32_t hero, uint32_t skin, const Loaded& loaded = {});
    void ChangeSkin(uint32_t skin, const Loaded& loaded = {});
    /// It may be built again afterwards.
    void Dispose(bool deletesEffects);
    /// Has walks, turns and timed effects stepped. The player and the people have that by themselves.
    void AddUnitComponent();

    void ChangeWeapon(uint32_t item, const Loaded& loaded = {});
    void ChangeWingOrRider(uint32_t item, const Loaded& loaded = {});
    void ChangeRider(uint32_t item, const Loaded& loaded = {});
    void ChangeWing(uint32_t item, const Loaded& loaded = {});
    void ChangeTps(uint32_t item, const Loaded& loaded = {});
    void ChangePet(uint32_t pet);
    /// A 0 stands for the unit's own.
    void SetPetPos(float x, float y, float z);

    bool SetUnitAction(BeActionName action, float speed, float blendTime, bool loops) override;
    /// Also for a mount that is still loading; the pet is left alone.
    bool SetUnitActionForceWithRider(BeActionName action, float speed, float blendTime, bool loops) override;
    void SetStatus(TownUnitStatus status, float speed, float blendTime);
    bool IsMoving() const { return m_status == TOWN_UNIT_WALK; }
    float GetActionTime(BeActionName action) const;
    /// Also lets the pet follow.
    void Move(float milliseconds) override;

    int AddEffect(int model, bool isMultiple, EffectData::EffectLifeType type, float seconds);
    void ReAttachAllEffects() { m_effects.AttachTo(EffectParent()); }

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
