#pragma once

#include "base/flow/Timer.h"
#include "core/events/EventManager.h"
#include "town/units/UnitBase.h"

namespace zolt {

/// A pet that follows a unit of the town.
class TownUnitPet : public UnitBase
{
public:
    using Loaded = EventManager::EventHandler;

    TownUnitPet(uint32_t pet, UnitBase& owner) : m_petTypeID(pet), m_targetUnit(&owner) {}

    /// Creates the pet a metre beside the point.
    bool AddPetActor(uint32_t pet, float x, float y, float z, float face, float scale, TownUnitType type,
                     const Loaded& loaded);
    /// Returns false for a pet without a row or a model.
    bool CreatePetActor(uint32_t pet, const Loaded& loaded);
    void Dispose(bool deletesEffects);

    bool SetUnitAction(BeActionName action, float speed, float blendTime, bool loops) override;
    BeActionName GetInitActionName() const { return BAN_stand; }

    /// Starts to walk to its owner when it has fallen behind.
    void CheckCanMove();
    /// Starts that check every 3 seconds.
    void RegisteTimer();
    void UpdatePetPos();
    /// Only changes where the pet is shown, with its face to the camera.
    void ChangePetPos(float x, float y, float z, float face);

private:
    uint32_t m_petTypeID;
    Ref<UnitBase> m_targetUnit;
    TimerSlot m_timer;
};

} // namespace zolt
