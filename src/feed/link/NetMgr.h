#pragma once

#include "base/Singleton.h"
#include "base/flow/Clock.h"

#include <ClientDLL.h>

#include <cstdint>
#include <span>
#include <string>

namespace zolt {

class SeNetStream;

/// The links to the login, town and race servers, which the match library holds. Scripts open the links, send
/// messages and receive them; this class restores lost links. `link` is an E_NETTYPE. The race link can use
/// two routes at once; `route` is an eSockRouteType.
class NetMgr : public Singleton<NetMgr>
{
public:
    bool Connect(int link, const std::string& ip, int port, bool isTcp);
    bool ConnectToRS(const std::string& ip, int port, bool isTcp, int route);
    bool Disconnect(int link);
    bool DisconnectRS(int route);
    bool SwitchRSLink(int route);
    bool IsCurRSLinkSock(int route);
    bool IsRSConnected(int route);
    void SetUseTwoLink(bool useTwoLink);
    bool bIsUsseTwoLink() const { return m_usesTwoLinks; }
    void SetCurSockType(int route) { m_curSockType = route; }
    int GetCurSockType() const { return m_curSockType; }

    /// Sends what was written into the stream so far. False when the library refuses it.
    bool SendDataFromLua(int link, int message, const SeNetStream& stream, int route);
    bool Send(int link, int message, std::span<const uint8_t> data, int route);

    void OnNetConnected(int link, int route);
    void OnNetDisconnected(int link, int route);
    void OnNetTimeOut(int link, int route);
    void OnData(int link, int message, std::span<const uint8_t> data, int route);

    /// Tries to restore lost links, a step every 5 seconds. Called 15 times a second.
    void Update();
    void StopQuickReconRace() { m_race.isLost = false; }

private:
    struct Recovery
    {
        bool isLost = false;
        double lastStep = Clock::realtime;
        int steps = 0;

        /// Marks the link as lost. The next step is due after so many seconds, at the earliest.
        void Lose(double seconds);
        bool TakeStep();
    };

    void OnRaceLost();
    void RecoverRace();
    void RecoverTown(bool isLimited);

    Recovery m_race;
    Recovery m_town;
    bool m_usesTwoLinks = false;
    int m_curSockType = GNET_SOCK_NULL;
};

} // namespace zolt
