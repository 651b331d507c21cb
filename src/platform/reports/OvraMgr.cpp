#include "platform/reports/OvraMgr.h"

#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "base/probe/ZoltProfiler.h"
#include "base/text/Ids.h"
#include "base/text/ZString.h"
#include "core/log/Q7Debug.h"
#include "core/settings/QualityControllerMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/link/NetPing.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/system/Device.h"
#include "host/system/Network.h"
#include "platform/reports/HttpClient.h"
#include "platform/sdk/ServiceSettings.h"
#include "platform/sdk/ZQSDKHandler.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/texts/LocalizeManage.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kFirstSampleTime = 900 * kLogicFrame;
constexpr float kSecondsBetweenPings = 6;
constexpr int kKeptPings = 10;
constexpr int kHighFrameRate = 60;

/// The server's paths by E_OVRA_LOGTYPE; there is none for HERO_DEAD.
constexpr std::string_view kPaths[] = {
    "/update_failed?", "/login_failed?",     "/reconnect?", "/delay?",  "/fps?",          "",
    "/feedback?",      "/connectSeverfail?", "/hollex?",    "/netpas?", "/button_click?", "/play_delayavg?",
    "/newbie_map_5v5?"};

std::string MapCode() { return ID2String(static_cast<uint32_t>(RaceData().GetRaceMapID())); }
bool IsHighFrameRate() { return host::Host::targetFrameRate == kHighFrameRate; }

std::unique_ptr<NetPing> MakePing(std::string ip)
{
    return std::make_unique<NetPing>(std::move(ip), kKeptPings, nullptr);
}

std::unique_ptr<NetPing> StartPing(std::string ip)
{
    auto ping = MakePing(std::move(ip));
    ping->StartPing(kSecondsBetweenPings);
    return ping;
}

/// Sends a tracking event that starts with data about the player and the match.
void Track(const std::string& name, NamedTexts values)
{
    const TextMap event = MakeTextMap(values, MakeTextMap({{"zid", GlobalData().GetAreaID()},
                                                           {"server_id", "1"},
                                                           {"role_id", GlobalData().GetPlayerID()},
                                                           {"user_id", GlobalData().GetPlayerID()},
                                                           {"scene", MapCode()},
                                                           {"scene_id", RaceData().GetRaceID()}}));
    ZQSDKHandler::Track(name, event);
}

template<class Work>
void LogFailure(Work work)
{
    try {
        work();
    } catch (const std::exception& error) {
        Q7Debug::LogError(error);
    }
}

std::string Dashed(std::span<const int> numbers) { return ArrayToString(numbers, "-").ToString(); }

/// Joins fields with commas. Commas inside a field are replaced, because they would shift the fields behind
/// it.
std::string JoinFields(std::initializer_list<FormatArg> fields)
{
    std::string record;
    for (const FormatArg& field : fields) {
        std::string text = Format("{0}", field);
        std::ranges::replace(text, ',', ' ');
        record += text + ',';
    }
    record.pop_back();
    return record;
}

std::string AddressOf(std::string_view path, std::string_view message)
{
    const ServiceSettings& settings = ServiceSettings::Instance();
    const std::string& server = settings.statisticsServer;
    return Format("{0}{1}{2}appid={3}&data={4}", server.find("://") == server.npos ? "https://" : "", server,
                  path, settings.statisticsAppId, host::PercentEncode(message));
}

} // namespace

OvraMgr::OvraMgr() = default;

OvraMgr::~OvraMgr() = default;

void OvraMgr::Start()
{
    if (RaceData().IsSingleGame()) return;
    EndPings();
    const ServiceSettings& settings = ServiceSettings::Instance();
    const bool hasOwnHosts = LocalizeManage::Instance().GetCountry() == AREACONFIG_COUNTRY_TW;
    const auto& [hostA, hostB] = hasOwnHosts ? settings.pingedHostsOfCountry3 : settings.pingedHosts;
    for (const auto& [host, ping] : {std::pair(hostA, &m_pingPublicA), {hostB, &m_pingPublicB}}) {
        *ping = MakePing(kNoAddress); // for the record of a match that ends before the address is known
        CoroutineMgr::Instance().Global.StartCoroutine(PingHost(host, ping), this);
    }
    if (GlobalData().IsUseNetPas()) {
        m_pingNetPas = StartPing(GlobalData().GetNetPasTargetIP());
        Q7Debug::Log("NetPas Ping Start!");
    }

    // The windows use match time, so they start again with each match.
    m_matchDelays = {};
    m_delayWindow = {};
    m_fpsWindow = {};
    m_timer = Timer::Register(
        {.onUpdateFrame = bind<&OvraMgr::Update>(this), .onUpdateSecond = bind<&OvraMgr::UpdateSec>(this)});
}

void OvraMgr::Stop()
{
    PostRaceNetStat();
    kOvraNewbieMap5v5.Upload();
    kOvraNewbieMap5v5.Clear();
    EndPings();
    m_matchDelays = {};
    m_timer.Cancel();
}

Routine OvraMgr::PingHost(std::string host, std::unique_ptr<NetPing>* ping)
{
    const auto lookup = std::make_shared<AddressLookup>(std::move(host));
    co_yield Wait::Until(lookup);
    *ping = StartPing(lookup->Address());
}

void OvraMgr::EndPings()
{
    CoroutineMgr::Instance().Global.StopAllCoroutines(this); // the look-ups
    for (std::unique_ptr<NetPing>* ping : {&m_pingPublicA, &m_pingPublicB, &m_pingNetPas}) {
        if (*ping) (*ping)->PingOver();
        ping->reset();
    }
}

void OvraMgr::Update(float)
{
    if (MatchTime() < kFirstSampleTime) return;
    CalculateFPS();
    CalculatePing();
}

void OvraMgr::UpdateSec(float)
{
    if (MatchTime() < kFirstSampleTime) return;
    CheckSendFpsData();
    ReceiveDelay();
}

int OvraMgr::GetLimitFPS() const { return IsHighFrameRate() ? 15 : 10; }

void OvraMgr::CalculateFPS()
{
    const int fps = GlobalData().GetFPS();
    if (fps < GetLimitFPS()) ++m_fpsWindow.lowSamples;
    m_fpsExtremes.Add(fps);
    m_fpsWindow.samples.Add(fps);
}

void OvraMgr::CalculatePing()
{
    const int delay = RaceData().GetPingValue();
    m_delayExtremes.Add(delay);
    m_runDelays.Add(delay);
    m_delayWindow.AddPass(delay);
}

bool OvraMgr::IsTimeCanSendFps() const { return MatchTime() - m_fpsWindow.startTime > FpsWindow::kLength; }

void OvraMgr::CheckSendFpsData()
{
    if (!IsTimeCanSendFps()) return;
    if (m_fpsWindow.lowSamples >= FpsWindow::kLowSamplesToReport) PostFPS();
    m_fpsWindow = {.startTime = MatchTime()};
}

void OvraMgr::PostFPS()
{
    if (RaceData().IsSingleGame()) return;
    const ProfilerSample sample("Vantor_OvraMgr_PostFPS");
    LogFailure([&] {
        Tally& fps = m_fpsWindow.samples;
        fps.count = std::max(fps.count, 1);
        Track("ovra_fps", {{"under30_cnt", fps.count},
                           {"under30_fps_avg", fps.Average()},
                           {"under30_fps_max", fps.max},
                           {"under30_fps_min", fps.min}});
        Q7Debug::LogFormat("under30_cnt: {0} ， under30_fps_avg:  {1} ，under30_fps_max: {2} ， "
                           "under30_fps_min：{3} ， CaptureFrame：{4}",
                           DLogType::Log, fps.count, fps.Average(), fps.max, fps.min, Clock::frameCount);
    });
}

void OvraMgr::ReceiveDelay()
{
    const int delay = RaceData().GetPingValue();
    m_matchDelays.Add(delay);
    const std::optional<DelayReport> report = m_delayWindow.AddSecond(delay, MatchTime());
    if (!report) return;
    PostPingData(report->average, report->average,
                 {report->min, report->max, report->slowSeconds, report->min, report->maxOfSeconds});
}

void OvraMgr::PostPingData(int avgPing, int socketAvgPing, const std::vector<int>& pingData)
{
    if (pingData.empty() || RaceData().IsSingleGame()) return;
    const ProfilerSample sample("Vantor_OvraMgr_PostPingData");
    LogFailure([&] {
        if (pingData.size() < 5) throw OutOfRange("kPingData");
        Track("ovra_delay", {{"server_ip", GlobalData().GetRaceIP()},
                             {"server_port", GlobalData().GetRaceIport()},
                             {"avg_ping", avgPing},
                             {"min_ping", pingData[0]},
                             {"max_ping", pingData[1]},
                             {"server_respond_avg", socketAvgPing},
                             {"server_respond_max", pingData[4]},
                             {"server_respond_min", pingData[3]},
                             {"netspeed_state", GlobalData().GetNetPasConnectStatus()},
                             {"netspeed_ip", GlobalData().GetNetPasTargetIP()},
                             {"netspeed_type", int{GlobalData().IsUseNetPas()}}});
        Q7Debug::LogFormat(" scene: {0}  avg_ping: {1} min_ping: {2} max_ping: {3} CaptureFrame：{4}",
                           DLogType::Log, MapCode(), avgPing, pingData[0], pingData[1], Clock::frameCount);
    });
}

void OvraMgr::PostRaceNetStat()
{
    if (RaceData().IsSingleGame() || !m_pingPublicA || !m_pingPublicB) return;
    LogFailure([&] {
        if (NetMgr::Instance().IsCurRSLinkSock(GNET_SOCK_FIRST))
            RaceData().AddLinkUseTime(GNET_SOCK_FIRST);
        else if (NetMgr::Instance().IsCurRSLinkSock(GNET_SOCK_SECOND))
            RaceData().AddLinkUseTime(GNET_SOCK_SECOND);

        const std::string publicA = m_pingPublicA->ToString(); // ToString of a ping works only once
        const std::string publicB = m_pingPublicB->ToString();
        PostData(E_OVRA_LOGTYPE::RACESTAT, RaceRecord(publicA, publicB));
        Q7Debug::LogWarning("ping A: " + publicA);
        Q7Debug::LogWarning("ping B: " + publicB);
    });
}

std::string OvraMgr::RaceRecord(const std::string& publicA, const std::string& publicB)
{
    const GeRaceData& race = RaceData();
    const GeGlobalData& account = GlobalData();
    const host::Device& device = host::thisDevice;
    const std::string delays = Dashed(
        std::array{m_matchDelays.count, m_matchDelays.Average(9999), m_matchDelays.max, m_matchDelays.min});
    const EGameQuality quality = QualityControllerMgr::GetGameQuality();
    return JoinFields({
        account.GetAreaID(),
        static_cast<uint32_t>(race.GetSelfCurPlayerID()),
        MapCode(),
        race.GetRaceID(),
        account.GetRaceIP(),
        account.GetRaceIport(),
        GetNetWorkState(GetNetWorkType()),
        account.GetNetPasConnectStatus(),
        account.GetNetPasTargetIP(),
        int{account.IsUseNetPas()},
        "0",
        publicA,
        publicB,
        delays,
        account.IsUseNetPas() && m_pingNetPas ? m_pingNetPas->ToString() : delays,
        MatchTime(),
        Dashed(std::array{race.GetSwitchTimes(GNET_SOCK_FIRST), race.GetSwitchTimes(GNET_SOCK_SECOND)}),
        Dashed(std::array{race.GetLinkUseTime(GNET_SOCK_FIRST) / 1000,
                          race.GetLinkUseTime(GNET_SOCK_SECOND) / 1000}),
        Dashed(m_fpsExtremes.highest),
        Dashed(m_fpsExtremes.lowest),
        Dashed(m_delayExtremes.highest),
        Dashed(m_delayExtremes.lowest),
        m_fpsWindow.samples.Average(),
        m_runDelays.Average(),
        NamesOf(quality)[static_cast<size_t>(quality)],
        int{IsHighFrameRate()},
        device.model,
        device.name,
        device.systemName,
        "1",
    });
}

void OvraMgr::PostData(E_OVRA_LOGTYPE logType, const std::string& data)
{
    const auto index = static_cast<size_t>(logType);
    if (index >= std::size(kPaths) || kPaths[index].empty())
        Q7Debug::LogWarningFormat("the statistics server takes no message of kind {0}", logType);
    else if (!ServiceSettings::Instance().statisticsServer.empty())
        SendHttpMessage(AddressOf(kPaths[index], data));
}

void OvraMgr::SendHttpMessage(const std::string& url, const HttpRequest::Callback& callback)
{
    const HttpClient& client = HttpClient::Instance();
    const std::shared_ptr<HttpRequest> request = client.CreatRequest(url);
    request->SetResponseCallback(callback);
    client.Send(request);
}

std::string OvraMgr::GetNetWorkType() const
{
    if (host::thisDevice.network == host::Network::Carrier) return "4G";
    return host::thisDevice.network == host::Network::Local ? "WiFi" : "None";
}

int OvraMgr::GetNetWorkState(std::string_view state) const
{
    constexpr std::pair<std::string_view, int> kStates[] = {{"WWAN", 2}, {"2G", 3},   {"3G", 5},
                                                            {"4G", 13},  {"WiFi", 1}, {"unknow", 2}};
    for (const auto& [name, code] : kStates)
        if (name == state) return code;
    return -1;
}

} // namespace zolt
