#include "platform/PlatformComponents.h"

#include "platform/audio/SoundTriggers.h"

namespace zolt {

void RegisterPlatformComponents()
{
    host::ComponentType::Register<PlaySoundComponent>("PlaySoundComponent");
    host::ComponentType::Register<PlayMusicComponent>("PlayMusicComponent");
    host::ComponentType::Register<SoundClickEventListener>("SoundClickEventListener");
}

} // namespace zolt
