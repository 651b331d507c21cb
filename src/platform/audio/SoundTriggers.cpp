#include "platform/audio/SoundTriggers.h"

#include "platform/audio/GeFModAudioManager.h"

namespace zolt {

std::span<const std::string_view> NamesOf(SoundHandleEvent)
{
    static constexpr std::string_view kNames[] = {"None",         "ObjectStart",   "ObjectDestroy",
                                                  "ObjectEnable", "ObjectDisable", "ObjectOnDown",
                                                  "ObjectOnUp"};
    return kNames;
}

bool host::FieldValue<PlaySoundParam>::Read(const FieldText& text, PlaySoundParam& value)
{
    return text.words.size() == kWords &&
           FieldValue<SoundHandleEvent>::Read({text.words.subspan(0, 1)}, value.PlayEvent) &&
           FieldValue<SoundHandleEvent>::Read({text.words.subspan(1, 1)}, value.StopEvent) &&
           FieldValue<uint32_t>::Read({text.words.subspan(2, 1)}, value.SoundID);
}

Routine SoundTrigger::EnableInNextFrame()
{
    co_yield Wait::NextFrame();
    if (!m_isQuitting && IsActiveAndEnabled()) HandleGameEvent(SoundHandleEvent::ObjectEnable);
}

void SoundTrigger::OnDestroy()
{
    if (!m_isQuitting) HandleGameEvent(SoundHandleEvent::ObjectDestroy);
}

void PlaySoundComponent::Describe(host::ComponentType& type)
{
    type.Add<&PlaySoundComponent::SoundList>("SoundList");
}

void PlaySoundComponent::OnCreate()
{
    if (SoundList.empty()) return SetEnabled(false);
    if (!GeFModAudioManager::Instance().Initialized()) return;
    for (const PlaySoundParam& sound : SoundList) {
        ListenTo(sound.PlayEvent);
        ListenTo(sound.StopEvent);
    }
}

void PlaySoundComponent::ListenTo(SoundHandleEvent moment)
{
    if (moment != SoundHandleEvent::ObjectOnDown && moment != SoundHandleEvent::ObjectOnUp) return;
    if (!m_listener) m_listener = &SoundClickEventListener::Get(Owner());
    if (moment == SoundHandleEvent::ObjectOnDown)
        m_listener->onDown.Add(bind<&PlaySoundComponent::OnDown>(this));
    else
        m_listener->onUp.Add(bind<&PlaySoundComponent::OnUp>(this));
}

void PlaySoundComponent::OnDestroy()
{
    SoundTrigger::OnDestroy();
    if (m_listener) m_listener->Destroy();
}

void PlaySoundComponent::HandleGameEvent(SoundHandleEvent moment)
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    for (const PlaySoundParam& sound : SoundList) {
        if (moment == sound.PlayEvent) audio.PlaySound(sound.SoundID);
        if (moment == sound.StopEvent) audio.StopSound(sound.SoundID);
    }
}

void PlayMusicComponent::Describe(host::ComponentType& type)
{
    type.Add<&PlayMusicComponent::PlayEvent>("PlayEvent")
        .Add<&PlayMusicComponent::StopEvent>("StopEvent")
        .Add<&PlayMusicComponent::SoundID>("SoundID");
}

void PlayMusicComponent::HandleGameEvent(SoundHandleEvent moment)
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    if (moment == PlayEvent) audio.PlayMusic(SoundID);
    if (moment == StopEvent) audio.StopMusic(SoundID);
}

} // namespace zolt
