// Sound and the outside services.
#include "app/wiring/Wiring.h"

#include "engine/core/pools/MemoryProtect.h"
#include "host/outside/Outside.h"
#include "match/feed/FeedServices.h"
#include "platform/PlatformBinding.h"
#include "platform/PlatformComponents.h"
#include "platform/sdk/ZoltPlugin.h"

namespace zolt {

void WirePlatform(LuaMachine& lua)
{
    MemoryProtect::usedMegabytes = &ZoltPlugin::GetUsedMemory;
    FeedServices::Instance().setCrashUser = [](const std::string& player) {
        host::Outside::Instance().crash->userId = player;
    };
    RegisterPlatformComponents();
    BindPlatform(lua);
}

} // namespace zolt
