#pragma once

#include "host/scene/Template.h"
#include "match/camera/ShakeSource.h"

namespace zolt {

namespace host {
class AnimationClip;
}
class AnimationEffectComponent;

enum class AnimationEffectType
{
    None,
    Particle,
    Sound,
    CameraShake,
    Weapon,
    DeathAlpha
};

std::span<const std::string_view> NamesOf(AnimationEffectType);

/// One effect that plays during a part of an action. It is a component of a node below the model. Times are
/// seconds of the action's clip.
class AnimationEffectInfo : public ShakeSource
{
public:
    static void Describe(host::ComponentType& description);

    AnimationEffectType type = AnimationEffectType::None;
    std::string actionName;
    float actonAllTime = -1;
    float startTime = -1;
    float endTime = -1;
    bool playOnce = true; // plays again only after the action has changed

    std::shared_ptr<host::Template> particleAsset;
    Ref<host::Node> parent;      // of the particles, if not the model
    float customDestroyTime = 0; // above 0, each start shows particles of its own, for so many seconds
    uint32_t soundId = 0;
    Ref<host::Node> weaponNode;
    bool bStartWeaponHide = true; // the effect hides the weapon; false: the effect shows it

    Ref<AnimationEffectComponent> comp; // the component that runs this effect
    bool valid = false;
    bool isPlayed = false;
    bool isPlaying = false;

    /// Adds the events that start and end the effect to the clip. Returns false when something that it needs
    /// is missing.
    bool Init();
    void Clear();
    /// Returns whether anything was started or stopped.
    bool UpdateEffect(bool play, bool force);
    void HideParticles() const;

private:
    bool HasWhatItPlays() const;
    host::Node& AddParticles();
    void UpdateParticle(bool play, bool force);
    void UpdateSound(bool play) const;

    std::vector<Ref<host::Node>> m_particleInfos;
    std::shared_ptr<host::AnimationClip> m_clip; // the clip that has the events
    host::AnimationEvent m_avStart, m_avEnd;
};

} // namespace zolt
