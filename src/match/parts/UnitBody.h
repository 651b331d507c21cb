#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Ref.h"
#include "base/math/Geometry.h"
#include "match/parts/UnitModels.h"

#include <array>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}
class AnimationEffectComponent;

/// The actors that draw a unit: its body with weapons and wing, and the mount that it may sit on.
class UnitBody
{
public:
    explicit UnitBody(GeUnit& unit) : Models(unit), m_unit(&unit) {}

    UnitModels Models;

    /// Makes them hidden. False for a type without a row.
    bool CreateActor(uint32_t type);
    void DelActor();

    int GetActor() const { return m_mainActor; }
    int GetRideActor() const { return m_rideActor; }
    /// The one that carries place, face and scale: the mount, else the body.
    int GetOrgActor() const { return m_rideActor ? m_rideActor.Handle() : m_mainActor.Handle(); }
    /// In the order in which they are coloured; kNoActor for those that it hasn't.
    std::array<int, 5> Actors() const;
    /// Heroes and bosses have one once their body is loaded.
    AnimationEffectComponent* AnimationEffects() const;

    /// The logic place of a node of the model, or without such a node of the model itself.
    Vector3 GetAttachPos(std::string_view node) const;
    /// The same in the scene's space.
    Vector3 GetAttachPosition(std::string_view node) const;
    host::Node* GetAttachTransform(std::string_view node) const;
    /// Where a chain ends: at the node, else at the chest, else at the feet.
    Vector3 GetChainAttach(std::string_view node) const;

    /// Gives the loaded body the component that tells developers whose it is.
    void OnUnitLoadListener() const;

private:
    void BindAnimationEffects();
    OwnedActor AddPart(GeUnitDefaultEquipType slot, std::string_view node) const;
    void Mount();

    GeUnit* m_unit;
    OwnedActor m_mainActor;
    OwnedActor m_weaponActor;
    OwnedActor m_otherWeaponActor;
    OwnedActor m_rideActor;
    OwnedActor m_wingActor;
    Ref<AnimationEffectComponent> m_animEffectComp;
};

} // namespace zolt
