#pragma once

#include "native/Client.h"
#include "native/map/Map.h"
#include "native/map/Vision.h"
#include "native/match/Links.h"
#include "native/match/Match.h"
#include "native/text/Des.h"
#include "native/world/Tables.h"

#include <chrono>
#include <optional>

namespace zolt::native {

/// Everything that the library holds between the client's first call and its last.
struct Library
{
    Client client;
    Links links{client};
    Map map;
    Vision vision;
    Des des;

    std::shared_ptr<Match> match;
    int racePort = 0;
    double speed = 1;
    int mostFrames = 10; // in one update

    /// One frame of the client: links first, then the match.
    void Update();
    bool Connect(int link, int port, int route);
    void ViewReplay(const std::string& path);

private:
    using Clock = std::chrono::steady_clock;

    void EnterMatch();
    void Load(std::shared_ptr<Match> next);
    void RunMatch(double milliseconds);

    std::optional<Tables> m_tables;
    Clock::time_point m_lastUpdate = Clock::now();
};

} // namespace zolt::native
