// What scripts see of statistics, HTTP and diagnostic reports.
#include "core/events/EventManager.h"
#include "platform/PlatformBinding.h"
#include "platform/reports/DebugHelper.h"
#include "platform/reports/ExceptionUploadProcessor.h"
#include "platform/reports/HttpClient.h"
#include "platform/reports/LogReportEnum.h"
#include "platform/reports/OvraMgr.h"
#include "platform/sdk/ServiceSettings.h"
#include "script/binding/Class.h"

#include <utility>

namespace zolt {

using host::WebRequest;

namespace {

// Each choice of Texts gives a separate function with fixed parameter types, which can be named as
// a template argument in BindHttp. The texts come by value, so they can be moved into the request.
template<class... Texts>
std::shared_ptr<HttpRequest> MakeRequest(Texts... texts)
{
    return std::make_shared<HttpRequest>(std::move(texts)...);
}

/// Scripts call it, though every message is sent at once.
void UploadMessage(const OvraMgr&) {}

void BindHttp(LuaMachine& lua)
{
    using Request = HttpRequest;
    // A script can make a request from no text, one text or two texts; each form needs its own
    // instance of MakeRequest.
    Class<Request>(lua, "HttpRequest")
        .MadeBy<&MakeRequest<>, &MakeRequest<std::string>, &MakeRequest<std::string, std::string>>()
        .Members<&Request::SetFullUrl, &Request::GetUrl, &Request::SetMethodName, &Request::GetMethodName,
                 &Request::SetRequestData, &Request::pushHeader, &Request::SetResponseCallback,
                 &Request::GetResposeCallBack, &Request::GetRequest, &Request::Send, &Request::Retry>();
    Class<HttpClient>(lua, "HttpClient")
        .Members<&HttpClient::Send, &HttpClient::SendRequest>()
        .Member<&HttpClient::CreatRequest>("CreatRequest", std::string(), std::string("GET"));
}

void BindStatistics(LuaMachine& lua)
{
    using enum E_OVRA_LOGTYPE;
    // The enumerators can be written without their type because of the `using enum` above, which
    // ends with this function.
    Class<E_OVRA_LOGTYPE>(lua, "E_OVRA_LOGTYPE")
        .Members<UPDATE_FAILED, LOGIN_FAILED, NET_RECONNECT, NET_DELAY, FPS, HERO_DEAD, FEEDBACK,
                 CONNECTFAILED, HOLLEX, NETPAS, BUTTON, RACESTAT, NEWBIE_MAP_5V5>();
    using Ovra = OvraMgr;
    // UploadMessage is a free function among the members: its first parameter takes the place of
    // the object. PostPingData is bound apart from the others, because its parameter types are
    // spelled out to pass the list through OrEmpty.
    Class<Ovra>(lua, "OvraMgr")
        .Members<&Ovra::Start, &Ovra::Stop, &Ovra::Update, &Ovra::UpdateSec, &Ovra::CalculateFPS,
                 &Ovra::CalculatePing, &Ovra::CheckSendFpsData, &Ovra::IsTimeCanSendFps, &Ovra::GetLimitFPS,
                 &Ovra::ReceiveDelay, &Ovra::PostFPS, &Ovra::PostRaceNetStat, &Ovra::PostData, &UploadMessage,
                 &Ovra::SendHttpMessage, &Ovra::GetNetWorkType, &Ovra::GetNetWorkState,
                 &Ovra::kOvraNewbieMap5v5>()
        .MemberWith<&Ovra::PostPingData, int, int, OrEmpty<std::vector<int>>>();

    using enum OvraNewbieMap5v5Phase;
    // End is bound too, although AddPhase ignores it: as number 8 it lies just behind the last
    // recorded phase.
    Class<OvraNewbieMap5v5Phase>(lua, "OvraNewbieMap5v5Phase")
        .Members<None, Phase1, Phase2, Phase3, Phase4, Phase5, Phase6, Phase7, End>();
    using Guide = OvraNewbieMap5v5;
    Class<Guide>(lua, "OvraNewbieMap5v5")
        .Constructors<Guide()>()
        .Members<&Guide::AddPhase, &Guide::Upload, &Guide::Clear>();
    using Step = OvraNewbieMap5v5Data;
    // Scripts can build and change such a record, but that doesn't touch a guide's own list:
    // AddPhase takes a phase and fills its record from the race data.
    Class<Step>(lua, "OvraNewbieMap5v5Data")
        .Constructors<Step()>()
        .Members<&Step::ePhase, &Step::strGuideStepID, &Step::iKillNum, &Step::iDeadNum, &Step::iAssistNum,
                 &Step::iGoldNum, &Step::iZhengBu, &Step::iFanBu, &Step::iGameTime>();
}

// The index is a template parameter, so each event gets its own plain function without captured
// state, as a property's getter needs here. The token is looked up at each read.
template<size_t Event>
std::string TrackingToken()
{
    const std::string* token =
        ServiceSettings::Instance().installTrackingTokens.Find(LogReportEnum::kInstallTrackingEvents[Event]);
    // An event without a token in the settings reads as an empty text, not as an error.
    return token ? *token : "";
}

// The index sequence is there to be unpacked: for three events, Event is 0, 1, 2, and the fold at
// the end adds one property for each, named after the event.
template<size_t... Event>
void BindLogReportEnum(LuaMachine& lua, std::index_sequence<Event...>)
{
    // An empty type, because the ids need some class to be bound to.
    struct Ids
    {
    };
    Class<Ids> ids(lua, "LogReportEnum");
// LOG_REPORT_IDS applies this to each of its entries, so a new id there reaches scripts without a
// change here. `template` is required because the type of `ids` depends on the template's
// parameters.
#define LOG_REPORT_ID(Name, id) ids.template Member<&LogReportEnum::Name>();
    LOG_REPORT_IDS(LOG_REPORT_ID)
#undef LOG_REPORT_ID
    (ids.template Property<&TrackingToken<Event>>(LogReportEnum::kInstallTrackingEvents[Event]), ...);
}

} // namespace

void BindReports(LuaMachine& lua)
{
    BindHttp(lua);
    BindStatistics(lua);
    // The length comes from the array itself, so the properties follow it when an event is added
    // or removed.
    BindLogReportEnum(lua, std::make_index_sequence<LogReportEnum::kInstallTrackingEvents.size()>());
    using Text = OrEmpty<std::string_view>;
    Class<DebugHelper>(lua, "DebugHelper")
        .MemberWith<&DebugHelper::ReportToPindrel, bool, Text>()
        .MemberWith<&DebugHelper::ReportToSDKLog, bool, Text, Text>();
    using Processor = ExceptionUploadProcessor;
    Class<Processor>(lua, "ExceptionUploadProcessor").Members<&Processor::OnException>();
}

} // namespace zolt
