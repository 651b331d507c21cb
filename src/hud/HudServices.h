#pragma once

#include "base/Singleton.h"
#include "hud/status/HubGuests.h"

#include <functional>
#include <memory>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}
struct HubLayout;

/// The functions of the panels above that the HUD calls. The application fills them in.
struct HudServices : Singleton<HudServices>
{
    /// Shows a short notice in the middle of the screen.
    std::function<void(std::string_view text, float seconds)> addTip = [](std::string_view, float) {};
    /// Shows the notice that explains how items change places.
    std::function<void()> addSwapItemTip = [] {};
    /// Adds a line to the feed: a player has picked up an important item.
    std::function<void(bool isOwnCamp, std::string_view player, std::string_view hero, std::string_view item)>
        addPickItemRaceInfo = [](bool, std::string_view, std::string_view, std::string_view) {};

    /// The windows that the hub's buttons open, if the match has them, and the panels that live in the hub's
    /// template.
    struct
    {
        std::function<void()> openShop = [] {};
        std::function<void()> openScoreboard = [] {};
        std::function<void()> openStageFight = [] {};
        std::function<void()> openPeachForestRecord = [] {};
        std::function<std::unique_ptr<HubGuests>(host::Node& hub, const HubLayout&)> makeGuests =
            [](host::Node&, const HubLayout&) { return std::make_unique<HubGuests>(); };
    } hub;
};

} // namespace zolt
