#include "platform/PlatformBinding.h"

#include <initializer_list>

namespace zolt {

void BindPlatform(LuaMachine& lua)
{
    for (const auto bind : {BindAudio, BindSdk, BindReports, BindVoice, BindStatus})
        bind(lua);
}

} // namespace zolt
