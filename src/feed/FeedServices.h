#pragma once

#include "base/Singleton.h"
#include "feed/link/NetPing.h"
#include "feed/race/GeRacePlayerData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

class MatchScene;

/// The functions and values of the floors above that the feed uses.
struct FeedServices : Singleton<FeedServices>
{
    /// The scene that shows the match. It must exist until the end of the run.
    MatchScene* scene = nullptr;

    // Settings of the windows, which the scripts define
    int newPlayerMapId = 0;
    bool showsNearbyTarget = false;
    int reinforcementSkillSlot = -1;
    int enemyDisappearTime = 0; // in milliseconds
    std::vector<std::string> quickMessages;

    std::function<SeEquipCote(uint32_t itemType)> equipSlot = [](uint32_t) { return SEQ_NUM; };
    std::function<void(int skill)> preloadSkill = [](int) {};
    std::function<void()> closeFog = [] {};
    std::function<void(const std::string& player)> setCrashUser = [](const std::string&) {};
    std::function<void(int seat)> showPlayerInfo = [](int) {};
    std::function<std::unique_ptr<HostPing>(const std::string& ip)> startPing = HostPing::Start;
};

} // namespace zolt
