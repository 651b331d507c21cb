#pragma once

#include "base/Singleton.h"

#include <string>

namespace zolt {

class LuaMachine;

/// Where the command line wants the scripts to go after the login.
struct LaunchWishes
{
    std::string match;        // a setup of Resources/Match
    std::string hero;         // the four characters of the player's own, in place of the setup's
    bool isAutomatic = false; // it plays by itself
    int seed = 0;             // 0 is any
    std::string replay;       // a recording
    bool endsWithResult = false;
    bool hasDevTools = false;
    bool savesPools = false; // what the match took from pools goes into the content

    bool HasGoal() const { return !match.empty() || !replay.empty(); }
};

struct Launch : Singleton<Launch>
{
    LaunchWishes wishes;
};

void BindLaunch(LuaMachine& lua);

} // namespace zolt
