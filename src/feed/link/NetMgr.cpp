#include "feed/link/NetMgr.h"

#include "base/probe/ZoltProfiler.h"
#include "core/log/Q7Debug.h"
#include "feed/MatchScene.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/SeNetStream.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

constexpr double kSecondsBetweenSteps = 5;
constexpr int kRetries = 3; // then a pause of one step, then failure

bool IsState(std::initializer_list<GE_CLIENT_STATE> states)
{
    const GE_CLIENT_STATE state = GlobalData().GetClientState();
    return std::find(states.begin(), states.end(), state) != states.end();
}

std::string_view RouteName(int route)
{
    constexpr std::string_view kNames[] = {"GNET_SOCK_NULL", "GNET_SOCK_FIRST", "GNET_SOCK_SECOND"};
    return route >= 0 && route < 3 ? kNames[route] : "";
}

/// With two routes only the scripts are notified, because the other route still works.
void TellOfRoute(const char* event, const GuardedFn<void(int)>& handler, int route)
{
    const ProfilerSample sample(event);
    handler(route);
}

} // namespace

bool NetMgr::Connect(int link, const std::string& ip, int port, bool isTcp)
{
    return DllInterfaceMgr::Connect(link, ip.c_str(), port, isTcp);
}

bool NetMgr::ConnectToRS(const std::string& ip, int port, bool isTcp, int route)
{
    const ProfilerSample sample("ConnectToRS");
    bool isConnecting = false;
    guarded("ConnectToRS",
            [&] { isConnecting = DllInterfaceMgr::ConnectToRS(ip.c_str(), port, isTcp, route); });
    return isConnecting;
}

bool NetMgr::Disconnect(int link)
{
    Q7Debug::LogFormat("NetMgr----------------<<Disconnect:type{0}", DLogType::Log, link);
    return DllInterfaceMgr::Disconnect(link);
}

bool NetMgr::DisconnectRS(int route) { return DllInterfaceMgr::DisconnectRS(route); }
bool NetMgr::SwitchRSLink(int route) { return DllInterfaceMgr::SwitchRSLink(route); }
bool NetMgr::IsCurRSLinkSock(int route) { return DllInterfaceMgr::IsCurRSLinkSock(route); }
bool NetMgr::IsRSConnected(int route) { return DllInterfaceMgr::IsRSConnected(route); }

void NetMgr::SetUseTwoLink(bool useTwoLink)
{
    m_usesTwoLinks = useTwoLink;
    DllInterfaceMgr::SetUseTwoLink(useTwoLink);
}

bool NetMgr::SendDataFromLua(int link, int message, const SeNetStream& stream, int route)
{
    return Send(link, message, stream.GetData(), route);
}

bool NetMgr::Send(int link, int message, std::span<const uint8_t> data, int route)
{
    const int32_t length = static_cast<int32_t>(data.size());
    if (!DllInterfaceMgr::SendDataFromLua(link, message, data.data(), length, route)) return false;
    MatchScene::Current().ParseCmdBeforSend(link, data);
    return true;
}

void NetMgr::OnNetConnected(int link, int route)
{
    switch (link) {
    case NET_TOWNSERVER:
        Q7Debug::Log("--------------------------------------Town OnNetConnected");
        CallLuaFunctions::OnTownNetConnected();
        m_town.isLost = false;
        m_town.steps = 0;
        return;
    case NET_RACESERVER:
        Q7Debug::LogFormat("-------------------------------------Race OnNetConnected {0}", DLogType::Log,
                           RouteName(route));
        m_race.isLost = false;
        m_race.steps = 0;
        if (m_usesTwoLinks)
            return TellOfRoute("Two_link_OnNetConnected", CallLuaFunctions::OnRaceNetConnected, route);
        return CallLuaFunctions::OnRaceNetConnected(route);
    case NET_LOGINSERVER:
        Q7Debug::Log("-------------------------------------Login OnNetConnected");
        CallLuaFunctions::OnLoginNetConnected();
        return;
    }
}

void NetMgr::OnNetDisconnected(int link, int route)
{
    switch (link) {
    case NET_TOWNSERVER:
        Q7Debug::Log("-------------------------------------Town OnNetDisconnected");
        CallLuaFunctions::OnTownNetDisConnected();
        return m_town.Lose(0);
    case NET_RACESERVER:
        Q7Debug::LogFormat("-------------------------------------Race OnNetDisconnected {0}", DLogType::Log,
                           RouteName(route));
        if (!m_usesTwoLinks) return OnRaceLost();
        return TellOfRoute("Two_link_OnNetDisconnected", CallLuaFunctions::OnRaceNetDisConnected, route);
    case NET_LOGINSERVER:
        Q7Debug::Log("-------------------------------------Login OnNetDisconnected");
        CallLuaFunctions::OnLoginNetDisConnected();
        return;
    }
}

void NetMgr::OnRaceLost()
{
    const GeDataMgr& data = GeDataMgr::Instance();
    Q7Debug::LogFormat("Race on disconnected, client state {0}, is single {1}", DLogType::Log,
                       NameOf(data.Global.GetClientState()), data.Race.IsSingleGame());
    if (data.Race.IsSingleGame()) return;
    Q7Debug::Log("Race on disconnected, 222222222222");
    if (!IsState({GCS_SELECTHERO, GCS_LOAD, GCS_RACE}) && !CallLuaFunctions::GetRaceContinueState())
        CallLuaFunctions::OnRaceNetDisConnected(GNET_SOCK_NULL);
    m_race.Lose(0);
}

void NetMgr::OnNetTimeOut(int link, int route)
{
    const ProfilerSample sample("OnNetTimeOut");
    switch (link) {
    case NET_TOWNSERVER:
        Q7Debug::Log("-------------------------------------Town OnNeTimeOut");
        if (!m_town.isLost) m_town.Lose(kSecondsBetweenSteps);
        CallLuaFunctions::OnTownNetTimeOut();
        return;
    case NET_RACESERVER:
        Q7Debug::LogFormat("-------------------------------------Race OnNeTimeOut {0}", DLogType::Log,
                           RouteName(route));
        if (m_usesTwoLinks)
            return TellOfRoute("Two_link_OnNetTimeOut", CallLuaFunctions::OnRaceNetTimeOut, route);
        if (!m_race.isLost && IsState({GCS_RACE})) m_race.Lose(kSecondsBetweenSteps);
        CallLuaFunctions::OnRaceNetTimeOut(route);
        return;
    case NET_LOGINSERVER:
        Q7Debug::Log("-------------------------------------Login OnNeTimeOut");
        CallLuaFunctions::OnLoginNetTimeOut();
        return;
    }
}

void NetMgr::OnData(int link, int message, std::span<const uint8_t> data, int route)
{
    SeNetStream stream;
    stream.Attach(data);
    switch (link) {
    case NET_TOWNSERVER:
        return CallLuaFunctions::OnNetTownMsg(message, stream);
    case NET_RACESERVER: {
        const ProfilerSample sample("ProcessRaceMsg");
        return CallLuaFunctions::OnNetRaceMsg(message, stream, route);
    }
    case NET_LOGINSERVER:
        return CallLuaFunctions::OnNetLoginMsg(message, stream);
    }
}

void NetMgr::Recovery::Lose(double seconds)
{
    isLost = true;
    steps = 0;
    // The next Update comes a little later, when more than 5 seconds have passed.
    lastStep = Clock::realtime + seconds - kSecondsBetweenSteps;
}

bool NetMgr::Recovery::TakeStep()
{
    if (!isLost || Clock::realtime - lastStep <= kSecondsBetweenSteps) return false;
    lastStep = Clock::realtime;
    ++steps;
    return true;
}

void NetMgr::Update()
{
    if (IsState({GCS_RACE, GCS_SELECTHERO, GCS_LOAD}) || CallLuaFunctions::GetRaceContinueState()) {
        RecoverRace();
        if (!m_race.isLost) RecoverTown(false);
    } else if (IsState({GCS_TOWN, GCS_MATCH})) {
        RecoverTown(true);
    }
}

void NetMgr::RecoverRace()
{
    if (!m_race.TakeStep() || m_race.steps == kRetries + 1) return;
    Disconnect(NET_TOWNSERVER);
    Disconnect(NET_RACESERVER);
    if (m_race.steps <= kRetries)
        CallLuaFunctions::OnRaceNetDisConnected(GNET_SOCK_NULL);
    else
        CallLuaFunctions::OnRaceNetReConnectedFaild();
}

void NetMgr::RecoverTown(bool isLimited)
{
    if (!m_town.TakeStep() || (isLimited && m_town.steps == kRetries + 1)) return;
    Disconnect(NET_TOWNSERVER);
    if (!isLimited || m_town.steps <= kRetries)
        CallLuaFunctions::OnTownNetDisConnected();
    else
        CallLuaFunctions::OnTownNetReConnectedFaild();
}

} // namespace zolt
