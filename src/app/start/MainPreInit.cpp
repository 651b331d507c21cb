/*
 * Prepares what the later start-up steps read, all within OnCreate, and then stays alive to pass
 * on log messages. The order of the steps matters: the log is installed before the first entry is
 * written, the region is asked about failure reports only after its Init, and the uploader gets
 * its queue after GameThreadMgr has been initialised. If the configuration fails, the client is
 * told to quit with a failure code.
 */
#include "app/start/MainPreInit.h"

#include "app/start/StartFacts.h"
#include "core/events/EventManager.h"
#include "core/frame/GameThreadMgr.h"
#include "core/log/LocalArchive.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameAppConfigs.h"
#include "host/Host.h"
#include "host/outside/Outside.h"
#include "host/scene/Node.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "platform/reports/ExceptionUploadProcessor.h"

#include <cstdlib>

namespace zolt {

using host::EngineLog;
using host::Files;
using host::LogType;

void MainPreInit::Describe(host::ComponentType& type)
{
    type.Add<&MainPreInit::szDumpServerUrl>("szDumpServerUrl");
}

void MainPreInit::OnCreate()
{
    Owner().SurviveSceneLoads(); // it listens to the log for the whole run
    EngineLog::InstallAsLogger();
    // An EnableLog file in either folder is enough. MainApp::OnStart later derives the log filter
    // from this flag, and OnLogMessage checks it for each entry.
    StartFacts::Instance().bEnableProductionLog =
        Files::Exists(Files::persistent + "/EnableLog") || Files::Exists(Files::streaming + "/EnableLog");
    StartFacts::Instance().screenSize = {static_cast<float>(host::thisDevice.screenWidth),
                                         static_cast<float>(host::thisDevice.screenHeight)};
    EngineLog::Write(LogType::Log, "MainPreInitAwake");
    const bool isConfigured = guarded("MainPreInit", [] {
        GameAppRuntimeConfigs::Init();
        GameAppRegion::Init();
    });
    if (!isConfigured) host::Host::Quit(EXIT_FAILURE);
    // OnLogMessage is subscribed only here, so in a region without failure reports it neither
    // writes to the archive nor sends the Exception event.
    if (GameAppRegion::Instance().ReportsFailures()) {
        EngineLog::onMessage.Add(bind<&MainPreInit::OnLogMessage>(this));
        host::CrashService& crashes = *host::Outside::Instance().crash;
        crashes.EnableExceptionHandler();
        crashes.appVersion = GameAppRuntimeConfigs::Instance().fullVersion();
    }
    GameThreadMgr::Instance().Init();
    ExceptionUploadProcessor::Instance().Init(GameThreadMsgMgr::Instance().WorkerThreadQueue,
                                              szDumpServerUrl);
}

void MainPreInit::OnLogMessage(const host::LogEntry& entry)
{
    const std::string report = entry.text + "\n" + entry.stackTrace;
    if (StartFacts::Instance().bEnableProductionLog) LocalArchive::Instance().WriteString(report);
    // Entries of other types end here: they reach the archive at most, while an exception is also
    // logged and sent as an event.
    if (entry.type != LogType::Exception) return;
    Q7Debug::Log(report);
    EventManager::dispatchEvent(EventType::Exception, report);
}

} // namespace zolt
