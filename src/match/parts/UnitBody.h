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

/// The actors that show a unit: its body with weapons and wings, and its mount.
class UnitBody
{
public:
    explicit UnitBody(GeUnit& unit) : Models(unit), m_unit(&unit) {}

    UnitModels Models;

    /// Creates the actors, hidden. Returns false when the table has no row for the type.
    bool CreateActor(uint32_t type);
    void DelActor();
    /// Pauses or continues the animation.
    void Pause(bool isPaused) const;
    /// Switches off the effects of a fallen building. Its model switches them on whenever it is shown.
    void PutOutEffects() const;

    int GetActor() const { return m_mainActor; }
    int GetRideActor() const { return m_rideActor; }
    /// The actor that has the unit's position, direction and scale: the mount, or the body without one.
    int GetOrgActor() const { return m_rideActor ? m_rideActor.Handle() : m_mainActor.Handle(); }
    /// All actors, in the order in which they are coloured. Missing ones are kNoActor.
    std::array<int, 5> Actors() const;
    /// Null for units other than heroes and bosses, and until the body is loaded.
    AnimationEffectComponent* AnimationEffects() const;

    /// The logic position of a node of the model, or of the model itself if it has no such node.
    Vector3 GetAttachPos(std::string_view node) const;
    /// The same in the scene's space.
    Vector3 GetAttachPosition(std::string_view node) const;
    host::Node* GetAttachTransform(std::string_view node) const;
    /// The position at which a chain ends: at the node, else at the chest, else at the unit's own position.
    Vector3 GetChainAttach(std::string_view node) const;

    /// Adds the component for developers to the loaded body.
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
