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

/// What the HUD asks of the panels above it. The application fills it in.
struct HudServices : Singleton<HudServices>
{
    /// A short notice in the middle of the screen.
    std::function<void(std::string_view text, float seconds)> addTip = [](std::string_view, float) {};
    /// The notice that explains how items change places.
    std::function<void()> addSwapItemTip = [] {};
    /// A line of the feed: somebody has picked up an item that matters to all.
    std::function<void(bool isOwnCamp, std::string_view player, std::string_view hero, std::string_view item)>
        addPickItemRaceInfo = [](bool, std::string_view, std::string_view, std::string_view) {};

    /// What the hub opens, where the match has that window, and who lives in its template.
    struct
    {
        std::function<void()> openShop = [] {};
        std::function<void()> openScoreboard = [] {};
        std::function<void()> openStageFight = [] {};
        std::function<void()> openPeachForestRecord = [] {};
        std::function<std::unique_ptr<HubGuests>(host::Node& hub, const HubLayout&)> makeGuests =
            [](host::Node&, const HubLayout&) { return nullptr; };
    } hub;
};

} // namespace zolt
