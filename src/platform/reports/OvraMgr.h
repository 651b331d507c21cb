#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "base/flow/Timer.h"
#include "platform/reports/MatchSamples.h"
#include "platform/reports/OvraNewbieMap5v5.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

class NetPing;
namespace host {
class WebRequest;
}

/// The kinds of message for the statistics server.
enum class E_OVRA_LOGTYPE : int32_t
{
    UPDATE_FAILED,
    LOGIN_FAILED,
    NET_RECONNECT,
    NET_DELAY,
    FPS,
    HERO_DEAD,
    FEEDBACK,
    CONNECTFAILED,
    HOLLEX,
    NETPAS,
    BUTTON,
    RACESTAT,
    NEWBIE_MAP_5V5
};

/// Measures frame rate and delay during a match. It reports bad phases to the publisher, and the whole match
/// to the statistics server at its end. Single-player matches aren't measured.
class OvraMgr : public Singleton<OvraMgr>, public Living
{
public:
    OvraMgr();
    ~OvraMgr();

    void Start();
    void Stop();

    OvraNewbieMap5v5 kOvraNewbieMap5v5;

    /// Called at every update of the timers.
    void Update(float delta);
    void UpdateSec(float delta);
    void CalculateFPS();
    void CalculatePing();
    void CheckSendFpsData();
    bool IsTimeCanSendFps() const;
    /// Frame rates below this limit are low.
    int GetLimitFPS() const;
    void ReceiveDelay();

    /// The list has the lowest and highest delay, the number of slow seconds, and the lowest and highest
    /// delay of the seconds.
    void PostPingData(int avgPing, int socketAvgPing, const std::vector<int>& pingData);
    void PostFPS();
    void PostRaceNetStat();
    void PostData(E_OVRA_LOGTYPE logType, const std::string& data);
    void SendHttpMessage(const std::string& url,
                         const Handler<const std::shared_ptr<host::WebRequest>&>& callback = {});

    /// "4G", "WiFi" or "None".
    std::string GetNetWorkType() const;
    int GetNetWorkState(std::string_view state) const;

private:
    Routine PingHost(std::string host, std::unique_ptr<NetPing>* ping);
    void EndPings();
    std::string RaceRecord(const std::string& publicA, const std::string& publicB);

    std::unique_ptr<NetPing> m_pingPublicA;
    std::unique_ptr<NetPing> m_pingPublicB;
    std::unique_ptr<NetPing> m_pingNetPas; // to the network accelerator, if it is in use
    TimerSlot m_timer;

    Tally m_matchDelays; // one sample per second
    DelayWindow m_delayWindow;
    FpsWindow m_fpsWindow;

    // Over the whole run, with one sample per update
    Extremes m_fpsExtremes;
    Extremes m_delayExtremes;
    Tally m_runDelays;
};

} // namespace zolt
