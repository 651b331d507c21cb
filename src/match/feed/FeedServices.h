#pragma once

#include "match/feed/link/NetPing.h"
#include "match/feed/race/GeRacePlayerData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// What the feed needs of the floors above beside the scene of the match. They put their values and
/// functions in at start-up.
struct FeedServices
{
    static FeedServices& Current();

    // Settings of the windows, which the scripts define
    int newPlayerMapId = 0;
    bool showsNearbyTarget = false;
    int reinforcementSkillSlot = -1;
    int enemyDisappearTime = 0; // in milliseconds
    std::vector<std::string> quickMessages;

    std::function<SeEquipCote(uint32_t itemType)> equipSlot = [](uint32_t) { return SEQ_NUM; };
    std::function<void(int skill)> preloadSkill = [](int) {};
    std::function<void(const std::string& command)> cheat = [](const std::string&) {};
    std::function<void(const std::string& player)> setCrashUser = [](const std::string&) {};
    std::function<void(int seat)> showPlayerInfo = [](int) {};
    /// Nothing where pings aren't possible.
    std::function<std::unique_ptr<HostPing>(const std::string& ip)> startPing = [](const std::string&) {
        return nullptr;
    };
};

} // namespace zolt
