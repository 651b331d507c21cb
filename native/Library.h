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
    double replaySpeed = 1;
    int mostFrames = 10; // in one update

    /// One frame of the client: links first, then the match.
    void Update();
    /// The race link's address is the name of a setup, followed by lines that add to it; its port is the
    /// seed. "continue FILE" continues the match that was kept beside that recording. After a match has
    /// failed, connecting to the same address and port is refused.
    bool Connect(int link, std::string address, int port, int route);
    void ViewReplay(const std::string& path);

private:
    using Time = std::chrono::steady_clock::time_point;
    static constexpr int kRefusal = 1; // the race link's message with the reason

    double FrameTime();
    void SufferOutage();
    void TellRefusal() const;
    void EnterMatch();
    void Load(std::shared_ptr<Match> next);
    void RunMatch(double milliseconds);
    const Rows& TableRows();

    std::optional<Tables> m_tables;
    std::string m_raceAddress;
    int m_racePort = 0;
    Time m_lastUpdate = std::chrono::steady_clock::now();
    bool m_isTimeTold = false; // from then on 0 is a pause
    std::string m_refusal;     // of the match at that address: why it can't be played
};

} // namespace zolt::native
