#include "core/settings/QualityControllerMgr.h"

#include "base/Singleton.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/settings/FeGameConfig.h"
#include "host/draw/RenderQuality.h"

namespace zolt {

namespace {

struct Chosen : Singleton<Chosen>
{
    EGameQuality quality = EGameQuality::Medium;
};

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

EGameQuality QualityControllerMgr::GetGameQuality() { return Chosen::Instance().quality; }

void QualityControllerMgr::SetGameQuality(EGameQuality quality)
{
    Chosen::Instance().quality = quality;
    EventManager::DispatchEvent(events::UpdateQualityLevel);
    host::renderQuality = host::kRenderQualities[RenderLevel(quality)];
}

void QualityControllerMgr::SetRealShadow(bool isOpen)
{
    const ShadowType open = isOpen ? ShadowType::Runtim : ShadowType::Blob;
    const int shadow =
        static_cast<int>(Chosen::Instance().quality == EGameQuality::VeryLow ? ShadowType::None : open);
    FeGameConfig::SetShadowConfig(shadow);
    EventManager::DispatchEvent(events::ModiefShaodw, shadow);
    EventManager::DispatchEvent(events::UpdateQualityLight, isOpen);
}

} // namespace zolt
