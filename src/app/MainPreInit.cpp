#include "app/MainPreInit.h"

#include "engine/core/EventManager.h"
#include "engine/core/GameAppConfigs.h"
#include "engine/core/GameThreadMgr.h"
#include "engine/core/LocalArchive.h"
#include "engine/core/Q7Debug.h"
#include "host/Device.h"
#include "host/Files.h"
#include "host/Host.h"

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
    EngineLog::InstallAsLogger();
    bEnableProductionLog =
        Files::Exists(Files::persistent + "/EnableLog") || Files::Exists(Files::streaming + "/EnableLog");
    screenSize = {static_cast<float>(host::thisDevice.screenWidth),
                  static_cast<float>(host::thisDevice.screenHeight)};
    EngineLog::Write(LogType::Log, "MainPreInitAwake");
    const bool isConfigured = guarded("MainPreInit", [] {
        GameAppRuntimeConfigs::Init();
        GameAppRegion::Init();
    });
    if (!isConfigured) host::Host::Quit(EXIT_FAILURE);
    if (GameAppRegion::Instance().ReportsFailures())
        EngineLog::onMessage.Add(bind<&MainPreInit::OnLogMessage>(this));
    GameThreadMgr::Instance().Init();
}

void MainPreInit::OnLogMessage(const host::LogEntry& entry)
{
    const std::string report = entry.text + "\n" + entry.stackTrace;
    if (bEnableProductionLog) LocalArchive::Instance().WriteString(report);
    if (entry.type != LogType::Exception) return;
    Q7Debug::Log(report);
    EventManager::dispatchEvent(EventType::Exception, report);
}

} // namespace zolt
