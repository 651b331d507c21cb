// Sound and the external services.
#include "app/wiring/Wiring.h"

#include "core/CoreServices.h"
#include "feed/FeedServices.h"
#include "host/HostServices.h"
#include "host/outside/Outside.h"
#include "platform/PlatformBinding.h"
#include "platform/PlatformComponents.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/sdk/ZoltPlugin.h"

namespace zolt {

void WirePlatform(LuaMachine& lua)
{
    // The audio manager is asked for when a sound is played, so storing this function doesn't
    // create it.
    host::HostServices::Instance().playSound = [](uint32_t id) {
        GeFModAudioManager::Instance().PlaySound(id);
    };
    CoreServices::Instance().usedMegabytes = &ZoltPlugin::GetUsedMemory;
    // The crash service is looked up at each call and its pointer is followed without a test, so
    // it has to exist by the time the feed reports a player.
    FeedServices::Instance().setCrashUser = [](const std::string& player) {
        host::Outside::Instance().crash->userId = player;
    };
    RegisterPlatformComponents();
    BindPlatform(lua);
}

} // namespace zolt
