#pragma once

#include "native/Client.h"
#include "native/Tables.h"
#include "native/map/Map.h"
#include "native/map/Vision.h"
#include "native/match/Links.h"
#include "native/match/Match.h"
#include "native/text/Des.h"

#include <chrono>
#include <optional>

namespace zolt::native {

/// The state of the library, from the client's first call to its last.
struct Library
{
    Client client;
    Links links{client};
    Map map;
    Vision vision;
    Des des;

    std::shared_ptr<Match> match;
    double replaySpeed = 1;
    int mostFrames = 10; // the limit for one update

    /// Called once a frame. Updates the links, then the match.
    void Update();
    /// For the race link, the address is the name of a setup, followed by lines that are added to it. The
    /// port is the seed. The address "continue FILE" continues the match that was saved beside that
    /// recording. After a match has failed, connections to the same address and port are refused.
    bool Connect(int link, std::string address, int port, int route);
    void ViewReplay(const std::string& path);

private:
    using Time = std::chrono::steady_clock::time_point;
    static constexpr int kRefusal = 1; // the message on the race link that has the reason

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
    bool m_isTimeTold = false; // from then on a frame time of 0 is a pause
    std::string m_refusal;     // why the last match failed; empty if it didn't
};

} // namespace zolt::native
