#pragma once

#include "base/Singleton.h"

#include <string>

namespace zolt {

class LuaMachine;

/// What the scripts do after the login, as the command line says.
struct LaunchWishes
{
    std::string match;        // a setup of Resources/Match
    std::string hero;         // the four characters of the player's hero, instead of the setup's
    bool isAutomatic = false; // auto-play controls the hero
    int seed = 0;             // 0 for a random one
    std::string replay;       // a recording
    bool endsWithResult = false;
    bool hasDevTools = false;
    bool savesPools = false; // writes the pools that the match used into the content

    bool HasGoal() const { return !match.empty() || !replay.empty(); }
};

struct Launch : Singleton<Launch>
{
    LaunchWishes wishes;
};

void BindLaunch(LuaMachine& lua);

} // namespace zolt
