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

/// One effect that plays for a stretch of one action, on a node of its own below the model. Times are seconds
/// of the action's clip.
class AnimationEffectInfo : public ShakeSource
{
public:
    static void Describe(host::ComponentType& description);

    AnimationEffectType type = AnimationEffectType::None;
    std::string actionName;
    float actonAllTime = -1;
    float startTime = -1;
    float endTime = -1;
    bool playOnce = true; // until the action changes

    std::shared_ptr<host::Template> particleAsset;
    Ref<host::Node> parent;      // of the particles, if not the model
    float customDestroyTime = 0; // above 0, each start has particles of its own, which last so long
    uint32_t soundId = 0;
    Ref<host::Node> weaponNode;
    bool bStartWeaponHide = true; // else the weapon shows only while the effect plays

    Ref<AnimationEffectComponent> comp; // which runs it
    bool valid = false;
    bool isPlayed = false;
    bool isPlaying = false;

    /// Puts its events into the clip. False when it lacks something that it needs.
    bool Init();
    void Clear();
    /// Says whether anything was started or stopped.
    bool UpdateEffect(bool play, bool force);

private:
    bool HasWhatItPlays() const;
    host::Node& AddParticles();
    void UpdateParticle(bool play, bool force);
    void UpdateSound(bool play) const;

    std::vector<Ref<host::Node>> m_particleInfos;
    std::shared_ptr<host::AnimationClip> m_clip; // which has its events
    host::AnimationEvent m_avStart, m_avEnd;
};

} // namespace zolt
