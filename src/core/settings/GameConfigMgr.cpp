#include "core/settings/GameConfigMgr.h"

#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/settings/FeGameConfig.h"
#include "core/settings/QualityControllerMgr.h"

namespace zolt {

void GameConfigMgr::GameConfigSetItem(std::string_view key, std::string_view value)
{
    FeGameConfig::SetString(key, value);
}

std::string GameConfigMgr::GameConfigGetItem(std::string_view key) const
{
    return FeGameConfig::GetString(key, "");
}

void GameConfigMgr::GameConfigDeleteItem(std::string_view key) { FeGameConfig::DeleteValue(key); }

bool GameConfigMgr::GameQualitySetItem(int level)
{
    if (level < 0 || level > static_cast<int>(EGameQuality::VeryLow)) return false;
    QualityControllerMgr::SetGameQuality(static_cast<EGameQuality>(level));
    return true;
}

void GameConfigMgr::SetGameRealShadow(bool isOpen)
{
    RealShadow = isOpen;
    QualityControllerMgr::SetRealShadow(isOpen);
}

void GameConfigMgr::SetDragMovePos(float offset)
{
    mDragMovePos = offset;
    EventManager::DispatchEvent(events::UpdateDragPosOffet);
}

void GameConfigMgr::SetHeroHpLine(bool isShown)
{
    if (isShown == HeroHpLineShow) return;
    HeroHpLineShow = isShown;
    EventManager::DispatchEvent(events::SetHeroHpLine);
}

} // namespace zolt
