#include "match/components/AnimationEffectInfo.h"

#include "core/nodes/AnimEx.h"
#include "core/nodes/Common.h"
#include "core/nodes/GameObjectEx.h"
#include "match/components/AnimationEffectComponent.h"
#include "platform/audio/GeFModAudioManager.h"

namespace zolt {

namespace {

/// Shows or hides the particles; their animations are rewound before they are hidden.
void Play(host::Node* particles, bool plays)
{
    if (!particles || particles->IsActive() == plays) return;
    if (!plays)
        for (host::Animation* animation : particles->GetAllInChildren<host::Animation>(true))
            if (animation->clip) animation->clip->Sample(animation->Owner(), 0);
    particles->SetActive(plays);
}

Routine HideLater(Ref<host::Node> particles, float seconds)
{
    co_yield Wait::Seconds(seconds);
    Play(particles.Get(), false);
}

} // namespace

std::span<const std::string_view> NamesOf(AnimationEffectType)
{
    static constexpr std::string_view kNames[] = {"None",        "Particle", "Sound",
                                                  "CameraShake", "Weapon",   "DeathAlpha"};
    return kNames;
}

void AnimationEffectInfo::Describe(host::ComponentType& description)
{
    using Info = AnimationEffectInfo;
    description.Add<&Info::type>("type")
        .Add<&Info::actionName>("actionName")
        .Add<&Info::actonAllTime>("actonAllTime")
        .Add<&Info::startTime>("startTime")
        .Add<&Info::endTime>("endTime")
        .Add<&Info::playOnce>("playOnce")
        .Add<&Info::particleAsset>("particleAsset")
        .Add<&Info::parent>("parent")
        .Add<&Info::customDestroyTime>("customDestroyTime")
        .Add<&Info::soundId>("soundId")
        .Add<&Info::weaponNode>("weaponNode")
        .Add<&Info::bStartWeaponHide>("bStartWeaponHide");
    ShakeSource::Describe(description);
}

bool AnimationEffectInfo::Init()
{
    Clear();
    host::Animation* animation = comp ? comp->Owner().Get<host::Animation>() : nullptr;
    if (!animation || actonAllTime <= 0 || !HasWhatItPlays()) return false;
    m_clip = animation->GetClip(actionName);
    if (!m_clip) return false;
    if (type == AnimationEffectType::Particle) Play(&AddParticles(), false);

    // All models that play the clip get the events of all; each component handles only its own.
    const auto eventAt = [&](float time, const char* function) {
        return host::AnimationEvent{.time = time,
                                    .functionName = function,
                                    .intParameter = comp->IndexOf(*this),
                                    .objectParameter = comp,
                                    .needsReceiver = false};
    };
    m_avStart = eventAt(startTime, "DoUpdateEffectStart");
    m_avEnd = eventAt(endTime == startTime ? actonAllTime : endTime, "DoUpdateEffectEnd");
    AnimEx::ExAddEvent(m_clip.get(), &m_avStart);
    if (endTime > startTime || (endTime == startTime && !playOnce))
        AnimEx::ExAddEvent(m_clip.get(), &m_avEnd);
    return valid = true;
}

bool AnimationEffectInfo::HasWhatItPlays() const
{
    switch (type) {
    case AnimationEffectType::None:
        return false;
    case AnimationEffectType::Particle:
        return particleAsset != nullptr;
    case AnimationEffectType::Sound:
        return soundId != 0;
    case AnimationEffectType::Weapon:
        return static_cast<bool>(weaponNode);
    default:
        return true;
    }
}

void AnimationEffectInfo::Clear()
{
    UpdateEffect(false, true);
    AnimEx::ExDelEvent(m_clip.get(), &m_avStart);
    AnimEx::ExDelEvent(m_clip.get(), &m_avEnd);
    m_clip = nullptr;
    for (const Ref<host::Node>& particles : std::exchange(m_particleInfos, {}))
        if (particles) particles->Destroy();
    isPlaying = valid = false;
}

bool AnimationEffectInfo::UpdateEffect(bool play, bool force)
{
    if (!valid || std::exchange(isPlaying, play) == play) return false;
    if (play && std::exchange(isPlayed, true) && playOnce) return false;

    switch (type) {
    case AnimationEffectType::Particle:
        UpdateParticle(play, force);
        return true;
    case AnimationEffectType::Sound:
        UpdateSound(play);
        return true;
    case AnimationEffectType::CameraShake:
        play ? CameraShake::Shake(Settings()) : CameraShake::Cancel();
        return true;
    case AnimationEffectType::Weapon:
        GameObjectEx::ExSetActive(weaponNode.Get(), bStartWeaponHide != play);
        return true;
    default:
        return false;
    }
}

void AnimationEffectInfo::HideParticles() const
{
    for (const Ref<host::Node>& particles : m_particleInfos)
        Play(particles.Get(), false);
}

host::Node& AnimationEffectInfo::AddParticles()
{
    return *m_particleInfos.emplace_back(
        &particleAsset->Root().Clone(parent ? parent.Get() : &comp->Owner()));
}

void AnimationEffectInfo::UpdateParticle(bool play, bool force)
{
    if (customDestroyTime <= 0 || force) {
        for (const Ref<host::Node>& particles : m_particleInfos)
            Play(particles.Get(), play);
    } else if (play) {
        const auto idle =
            std::ranges::find_if(m_particleInfos, [](const auto& one) { return one && !one->IsActive(); });
        host::Node& particles = idle != m_particleInfos.end() ? **idle : AddParticles();
        Play(&particles, true);
        comp->StartCoroutine(HideLater(&particles, customDestroyTime));
    }
}

void AnimationEffectInfo::UpdateSound(bool play) const
{
    GeFModAudioManager* audio = GeFModAudioManager::GetSingle();
    if (!audio || !audio->Initialized()) return;
    if (!play) return audio->StopSound(soundId);
    const Vector3 place = Common::CoordinateConversion(comp->Owner().Position());
    audio->PlaySound(soundId, place.x, place.y);
}

} // namespace zolt
