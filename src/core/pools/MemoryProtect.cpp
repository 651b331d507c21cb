#include "core/pools/MemoryProtect.h"

#include "core/CoreServices.h"
#include "core/log/Q7Debug.h"
#include "core/pools/ObjectPoolingManager.h"
#include "core/settings/OSInfo.h"

namespace zolt {

namespace {

constexpr float kSecondsBetweenLooks = 5;
constexpr float kMegabytesAllowed = 600;

} // namespace

void MemoryProtect::Init()
{
    Q7Debug::LogFormat("system memory size: {0}", DLogType::Log, host::thisDevice.memoryMegabytes);
    if (OSInfo::IsIOSLowMemory()) m_timer = Timer::RunByTime(kSecondsBetweenLooks, &Update, true);
}

void MemoryProtect::Update()
{
    const float used = CoreServices::Instance().usedMegabytes();
    Q7Debug::LogFormat("used memory: {0}", DLogType::Log, used);
    if (used > kMegabytesAllowed && CoreServices::Instance().isInRace())
        ObjectPoolingManager::Instance().FreeSmart();
}

} // namespace zolt
