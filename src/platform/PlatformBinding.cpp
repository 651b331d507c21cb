#include "platform/PlatformBinding.h"

namespace zolt {

void BindPlatform(LuaMachine& lua)
{
    for (const auto bind : {BindAudio, BindSdk, BindReports, BindVoice, BindStatus})
        bind(lua);
}

} // namespace zolt
