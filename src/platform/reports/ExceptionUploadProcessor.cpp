#include "platform/reports/ExceptionUploadProcessor.h"

#include "core/log/Q7Debug.h"
#include "core/settings/GameAppConfigs.h"
#include "feed/model/GeDataMgr.h"
#include "host/outside/Outside.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

constexpr int kClientCategory = 4;
constexpr int kScriptCategory = 6;

int CategoryOf(std::string_view report)
{
    const auto names = [report](std::string_view error) { return report.find(error) != report.npos; };
    const bool isScripts = !names("c# exception") && (names("LuaException") || names("ScriptError"));
    return isScripts ? kScriptCategory : kClientCategory;
}

/// The version of the game; empty until the scripts are loaded.
std::string GameVersion()
{
    if (!CallLuaFunctions::Ovra_GetGameVersion) return {};
    return Format("GameVersion {0}_{1}", CallLuaFunctions::Ovra_GetGameVersion(), "PRODUCTION");
}

std::string GameState()
{
    const GeDataMgr& data = GeDataMgr::Instance();
    const GE_CLIENT_STATE state = data.Global.GetClientState();
    return Format(",GameState {0}_{1}", NameOf(state),
                  state == GCS_RACE || state == GCS_VIEW ? data.Race.GetRaceMapID() : 0);
}

} // namespace

void ExceptionUploadProcessor::Init(ThreadCommunicateQueue& queue, std::string dumpServerUrl)
{
    m_msgQueue = &queue;
    m_dumpServerUrl = std::move(dumpServerUrl);
    m_events.Clear();
    if (!GameAppRegion::Instance().ReportsFailures()) return;
    for (const EventType type : {EventType::Exception, EventType::Crash})
        m_events.Add(type, bind<&ExceptionUploadProcessor::OnException>(this));
}

void ExceptionUploadProcessor::OnException(const EventData& eventData)
{
    if (eventData.type != EventType::Exception) return;
    const std::string& report = need(eventData.Get<std::string>(), "the text of an exception report");
    std::string message;
    for (const auto describe : {GameVersion, GameState}) {
        try {
            message += describe();
        } catch (const std::exception& error) {
            Q7Debug::LogError(Describe(error));
        }
    }
    host::Outside::Instance().crash->Report({CategoryOf(report), "", message, report});
}

} // namespace zolt
