#pragma once

#include "base/Singleton.h"

#include <functional>

namespace zolt {

class UISystem;
struct BeShareUIWindowData;

/// The functions of the floors above that the UI framework calls.
struct UIServices : Singleton<UIServices>
{
    /// Declares the windows that this kind of match has.
    std::function<void(UISystem&)> declareMatchWindows = [](UISystem&) {};
    /// Passes a window message for this player to the window that handles it.
    std::function<void(BeShareUIWindowData&)> routeMessage = [](BeShareUIWindowData&) {};

    // The minimap: its window reads the map. Its controller exists from the load to the end of a match.
    std::function<void()> readMapIntoMinimap = [] {};
    std::function<void()> initMinimap = [] {};
    std::function<void(int map)> startMinimap = [](int) {};
    std::function<void(float milliseconds)> updateMinimap = [](float) {};
    std::function<void(int map)> stopMinimap = [](int) {};
    std::function<void()> releaseMinimap = [] {};

    // The bars and numbers over the units
    std::function<void()> initWorldHud = [] {};
    std::function<void(bool)> showWorldHud = [](bool) {}; // its camera is off during a fade
    std::function<void()> releaseWorldHud = [] {};
    std::function<void()> releasePopMessages = [] {};
    std::function<void()> releaseHeroDamage = [] {};

    std::function<void(bool)> showWinCondition = [](bool) {};
    std::function<bool()> hasSkillButtons = [] { return false; };
};

} // namespace zolt
