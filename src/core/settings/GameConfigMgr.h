#pragma once

#include "base/Singleton.h"

#include <string>
#include <string_view>

namespace zolt {

/// The player's settings. Scripts make the menu for them.
class GameConfigMgr : public Singleton<GameConfigMgr>
{
public:
    void GameConfigSetItem(std::string_view key, std::string_view value);
    std::string GameConfigGetItem(std::string_view key) const;
    void GameConfigDeleteItem(std::string_view key);

    /// Returns false, and changes nothing, for an unknown quality.
    bool GameQualitySetItem(int level);
    void SetGameRealShadow(bool isOpen);
    void SetDragMovePos(float offset);
    void SetHeroHpLine(bool isShown);

    bool RealShadow = false;
    bool RealTreeShadow = false; // for scripts
    bool HeroHpLineShow = false;
    float mDragMovePos = 0; // offset of the controls that can be dragged
};

} // namespace zolt
