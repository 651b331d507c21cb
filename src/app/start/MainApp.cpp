/*
 * Drives the client from the callbacks of its scene component. OnCreate publishes the instance,
 * OnStart launches a coroutine that loads the tables and then runs GameManage's start-up, and
 * OnFrame updates the managers while it watches that coroutine for failure. m_hasInit is set as
 * soon as OnStart begins, so pause, focus and the end of the client are ignored before that.
 * m_hasDestroy lets the end run only once, although both quitting and destruction ask for it.
 */
#include "app/start/MainApp.h"

#include "app/start/GameManage.h"
#include "app/start/MainPreInit.h"
#include "app/start/StartFacts.h"
#include "base/flow/Clock.h"
#include "base/probe/ZoltProfiler.h"
#include "core/frame/UpdateMgr.h"
#include "core/log/LocalArchive.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameAppConfigs.h"
#include "devtools/inspect/HeapDumper.h"
#include "devtools/profiler/RecordHotFrame.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/Host.h"
#include "host/scene/Node.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "platform/audio/RuntimeManager.h"
#include "platform/reports/DebugHelper.h"
#include "platform/reports/LogReportEnum.h"
#include "platform/sdk/ZoltPlugin.h"
#include "script/binding/LuaCallCSharpConfigAutoGen.h"
#include "tables/TableMgr.h"

#include <cstdlib>

namespace zolt {

using host::Device;
using host::EngineLog;
using host::Files;
using host::LogType;

void MainApp::OnCreate()
{
    Instance = this;
    host::Host::OnLowMemory(bind<&MainApp::OnLowMemory>(this));
    DebugHelper::ReportToSDKLog(false, "", LogReportEnum::ClientLaunch);
}

void MainApp::OnStart()
{
    m_hasInit = true;
    for (const LogType type :
         {LogType::Assert, LogType::Log, LogType::Warning, LogType::Error, LogType::Exception})
        EngineLog::SetStackTrace(type, host::StackTraceMode::None);
    // The flag is set in MainPreInit::OnCreate, which has to run before this. Without it only the
    // stricter Error filter applies.
    EngineLog::SetFilter(StartFacts::Instance().bEnableProductionLog ? LogType::Log : LogType::Error);

    StartFacts::Instance().s_bDebugLoginUI = Files::Exists(Files::persistent + "/DebugLoginUI");
    // Only the presence of the file counts, its content isn't read. The same goes for DebugLoginUI
    // above.
    if (Files::Exists(Files::persistent + "/crash")) DllInterfaceMgr::MakeCrash();

    host::thisDevice.sleepTimeout = Device::kNeverSleep;
    if (host::thisDevice.IsPhone()) LocalArchive::Instance().OnInit();
    // The handle is kept because OnFrame looks at it to find out whether the start has failed.
    m_start = StartCoroutine(Start());
    Owner().SurviveSceneLoads();
}

Routine MainApp::Start()
{
    // The tables are loaded before GameInit is even created, so its steps can rely on them.
    TableMgr::Instance().SyncTableInit();
    co_yield GameManage::Instance().GameInit();
}

void MainApp::OnFrame()
{
    // A missing handle counts as a failed start. It is tested first, so that failed isn't read
    // through an empty handle.
    if (!m_start || m_start->failed) host::Host::Quit(EXIT_FAILURE); // the log has the reason
    ZoltProfiler::OnMainUpdateStart(host::Host::targetFrameRate);
    const ProfilerSample sample(ZoltProfiler::kFrameTitle);
    // The two calls enclose just the update of the managers, so the work above isn't part of the
    // recorded span.
    RecordHotFrame::Instance().OnFrameStart();
    UpdateMgr::Instance().Update(Clock::deltaSeconds);
    RecordHotFrame::Instance().OnFrameEnd();
}

void MainApp::OnLowMemory() { Q7Debug::LogWarning("low memory, gc all"); }

void MainApp::OnApplicationPause(bool isPaused)
{
    if (m_hasInit) GameManage::Instance().GamePause(isPaused);
}

void MainApp::OnApplicationFocus(bool hasFocus)
{
    if (m_hasInit) GameManage::Instance().GameFocus(hasFocus);
}

void MainApp::QuitGame() { ZoltPlugin::Quit(); }

void MainApp::TestThrowException() { throw Error("a test of how exceptions are reported"); }

void MainApp::SaveHeapDump() { HeapDumper::DoDump(true); }

void MainApp::SaveWriteLog() { LocalArchive::Instance().WriteString(std::string(85, 'a')); }

void MainApp::DeleteLog() { LocalArchive::Instance().DeleteLogFile(); }

// Instance is still null before OnCreate, so it is tested first. That lets the static helpers be
// called at any time.
bool MainApp::HasStarted() { return Instance && Instance->m_hasInit; }

void MainApp::SaveGameAppConfig()
{
    if (HasStarted()) GameAppConfig::Save();
}

void MainApp::OutputLuaCallCSharpTypes()
{
    if (HasStarted()) LuaCallCSharpConfigAutoGen::Instance().Output();
}

void MainApp::OutputFmodLoadedBanks()
{
    if (!HasStarted()) return;
    const OrderedMap<std::string, int> banks = RuntimeManager::GetLoadedBanks();
    std::string text = Format("All bank num : {0}\n", banks.Count());
    for (const auto& [name, references] : banks)
        text += Format("{0} : {1}\n", name, references);
    Q7Debug::Log(text);
}

void MainApp::End()
{
    if (!m_hasInit || m_hasDestroy) return;
    // Set before GameEnd runs, so that a second call returns at once, even one made while the end
    // is still in progress.
    m_hasDestroy = true;
    GameManage::Instance().GameEnd();
}

} // namespace zolt
