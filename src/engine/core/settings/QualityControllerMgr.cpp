#include "engine/core/settings/QualityControllerMgr.h"

#include "engine/core/events/EventManager.h"
#include "engine/core/events/Events.h"
#include "engine/core/settings/FeGameConfig.h"
#include "host/draw/RenderQuality.h"

namespace zolt {

namespace {

EGameQuality s_quality = EGameQuality::Medium;

size_t RenderLevel(EGameQuality quality)
{
    switch (quality) {
    case EGameQuality::Medium:
        return 2;
    case EGameQuality::High:
        return 5;
    default:
        return 0;
    }
}

} // namespace

std::span<const std::string_view> NamesOf(EGameQuality)
{
    static constexpr std::string_view kNames[] = {"Low", "Medium", "High", "VeryLow"};
    return kNames;
}

EGameQuality QualityControllerMgr::GetGameQuality() { return s_quality; }

void QualityControllerMgr::SetGameQuality(EGameQuality quality)
{
    s_quality = quality;
    EventManager::DispatchEvent(events::UpdateQualityLevel);
    host::renderQuality = host::kRenderQualities[RenderLevel(quality)];
}

void QualityControllerMgr::SetRealShadow(bool isOpen)
{
    const ShadowType open = isOpen ? ShadowType::Runtim : ShadowType::Blob;
    const int shadow = static_cast<int>(s_quality == EGameQuality::VeryLow ? ShadowType::None : open);
    FeGameConfig::SetShadowConfig(shadow);
    EventManager::DispatchEvent(events::ModiefShaodw, shadow);
    EventManager::DispatchEvent(events::UpdateQualityLight, isOpen);
}

} // namespace zolt
