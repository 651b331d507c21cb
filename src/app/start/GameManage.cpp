#include "app/start/GameManage.h"

#include "actors/materials/PlayShaderHelper.h"
#include "app/match/load/GePreLoadMgr.h"
#include "app/scripts/Launch.h"
#include "app/wiring/UIWiring.h"
#include "base/flow/CoroutineMgr.h"
#include "base/flow/Timer.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/sticks/XiaoJiInput.h"
#include "core/events/EventManager.h"
#include "core/events/UIEventManager.h"
#include "core/files/DownHandler.h"
#include "core/frame/GameThreadMgr.h"
#include "core/frame/UpdateMgr.h"
#include "core/log/LowFpsCapture.h"
#include "core/log/Q7Debug.h"
#include "core/pools/MemoryProtect.h"
#include "core/settings/GameAppConfigs.h"
#include "devtools/inspect/ObjectPoolStatistic.h"
#include "devtools/menu/DevMenu.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "host/system/Input.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/pops/PopMessageManager.h"
#include "match/dispatch/GeMain.h"
#include "panels/spectator/PausedMatch.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/reports/DebugHelper.h"
#include "platform/reports/LogReportEnum.h"
#include "platform/sdk/ZQSDKHandler.h"
#include "platform/status/BatteryInfo.h"
#include "platform/status/WifiInfo.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tables/TableMgr.h"
#include "tables/texts/Localization.h"
#include "tables/texts/LocalizeManage.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIEffect.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

/// Logs the duration of each part of the start.
class StartTimer
{
public:
    void Log(std::string_view what)
    {
        const double now = SteadySeconds();
        Q7Debug::LogFormat(what, DLogType::Log, static_cast<float>(now - m_last));
        m_last = now;
    }

private:
    double m_last = SteadySeconds();
};

void ShowLoginBackground()
{
    host::Node* root = host::Scenes::FindActive("RootBG");
    const auto background = host::Assets::Load<host::Template>("UI/UILogin/BG");
    if (!root || !background) return Q7Debug::LogWarning("the login has no background");
    background->Root().Clone(root).SetName("BG");
}

void AddUpdater(UpdateFramerate tier, std::string_view name, const Handler<float>& updater)
{
    UpdateMgr::Instance().Add(name, updater, tier);
}

void UpdateTimers(float milliseconds)
{
    host::Host::FreeBuried(); // otherwise the timers of an ended match would still run
    TimerManager::Instance().Update(milliseconds);
}

/// Called every frame. While time stands still, the slower updaters stop, but timers and other threads go on.
void UpdateWithoutTime(float)
{
    if (Clock::deltaSeconds != 0) return;
    GameThreadMgr::Instance().Update(0);
    UpdateTimers(Clock::realDeltaSeconds * 1000);
}

} // namespace

Routine GameManage::GameInit()
{
    const double start = Clock::realtime;
    DebugHelper::ReportToSDKLog(false, "", LogReportEnum::ClientInitStart);
    ShowLoginBackground();
    AddUpdater(UpdateFramerate::Fast, "GameThreadMgr.Update",
               [](float ms) { GameThreadMgr::Instance().Update(ms); });
    Q7Debug::Log("11111111111111 show login ui backgroud");
    co_yield Wait::EndOfFrame();

    StartTimer timer;
    GameAppConfig::Init();
    ZQSDKHandler::GetZQSDKStaticInfo();
    PlayShaderHelper::initGpuAnimationInstancingShader();
    FPS::Instance().Init();
    LowFpsCapture::Init();
    GeDataMgr::Instance().Initialize();
    timer.Log("GeDataMgr.Instance.Race.Initialize {0}");
    DllInterfaceMgr::Init();
    timer.Log("DllInterfaceMgr.Instance.Init {0}");
    TimerManager::Instance().Init();
    timer.Log("TimerManager.Instance.Init {0}");
    co_yield Wait::EndOfFrame();

    co_yield TableMgr::Instance().Init();
    co_yield Wait::EndOfFrame();

    LocalizeManage::Instance().Init();
    timer.Log("TableMgr.Instance.Init {0}");
    Localization::Instance().Init();
    timer.Log("Localization.Init {0}");
    co_yield Wait::EndOfFrame();

    UIManager::Instance().Init();
    timer.Log("UIManager.Instance.Init {0}");
    if (Launch::Instance().wishes.hasDevTools) DevMenu::Instance().Start();
    if (Launch::Instance().wishes.savesPools) ObjectPoolStatistic::Instance().savesAtGameOver = true;
    co_yield Wait::EndOfFrame();

    GeFModAudioManager::Instance().Init();
    co_yield Wait::EndOfFrame();

    timer.Log("GeFModAudioManager.Instance.Init {0}");
    GePreLoadMgr::Instance().Init();
    timer.Log("GePreLoadMgr.Instance.Init {0}");
    co_yield Wait::EndOfFrame();

    RegistForObjPoolMgr();
    if (XiaoJiInput::IsOffered()) XiaoJiInput::Instance().Init();
    MemoryProtect::Instance().Init();
    AddUpdater(UpdateFramerate::Fastest, "CoroutineMgr.Update",
               [](float) { CoroutineMgr::Instance().Update(); });
    AddUpdater(UpdateFramerate::Fast, "TimerManager.Update", &UpdateTimers);
    Q7Debug::LogFormat("game start, use seconds {0:0}", DLogType::Log, Clock::realtime - start);
    co_yield InitStep2Async();

    GameInitIsOver = true;
}

Routine GameManage::InitStep2Async()
{
    IsInited = true;
    co_yield LuaManage::Instance().Init();

    CallLuaFunctions::Init();
    std::optional<Routine> awake = CallLuaFunctions::AwakeStep2Async();
    if (awake && *awake)
        co_yield Wait(std::move(*awake));
    else
        co_yield Wait::NextFrame();

    co_yield CallLuaFunctions::Init2();

    ReadUIConfig();
    AddUpdaters();
    DebugHelper::ReportToSDKLog(false, "", LogReportEnum::ClientInitEnd);
}

void GameManage::RegistForObjPoolMgr()
{
    PopMessageManager::RegisterPools();
    UIEffect::CommonRegistRes();
}

void GameManage::AddUpdaters()
{
    using enum UpdateFramerate;
    AddUpdater(Fastest, "DllInterfaceMgr.Update", &DllInterfaceMgr::Update);
    AddUpdater(Fastest, "GeMain.EndDueMatch", [](float) { GeMain::Instance().EndDueMatch(); });
    AddUpdater(Fastest, "GeMain.UpdateLogicTime", [](float ms) { GeMain::Instance().UpdateLogicTime(ms); });
    AddUpdater(Fastest, "GeMain.UpdateFast", [](float ms) { GeMain::Instance().UpdateFast(ms); });
    AddUpdater(Fastest, "RaceOperateMgr.Update", [](float ms) { RaceOperateMgr::Instance().Update(ms); });
    AddUpdater(Fastest, "LuaManage.Update", [](float ms) { LuaManage::Instance().Update(ms); });
    AddUpdater(Fastest, "GameManage.MonitorQuitKey", [this](float ms) { MonitorQuitKey(ms); });
    AddUpdater(Fastest, "UpdatePausedMatch", &UpdatePausedMatch);
    AddUpdater(Fastest, "UpdateWithoutTime", &UpdateWithoutTime);
    AddUpdater(Fast, "FeMapFow.RefreshFowData", [](float ms) { FeMapFow::Instance().RefreshFowData(ms); });
    AddUpdater(Slow, "UIManager.Update", [](float ms) { UIManager::Instance().Update(ms); });
    AddUpdater(Slow, "GeMain.Update", [](float ms) { GeMain::Instance().Update(ms); });
    AddUpdater(Slow, "UIEventManager.UpdateEvents", &UIEventManager::UpdateEvents);
    AddUpdater(Slowest, "GeFModAudioManager.Update",
               [](float ms) { GeFModAudioManager::Instance().Update(ms); });
    AddUpdater(Slowest, "EventManager.Update", &EventManager::Update);
    AddUpdater(Slowest, "WifiInfo.Update", [](float ms) { WifiInfo::Instance().Update(ms); });
    AddUpdater(Slowest, "BatteryInfo.Update", [](float ms) { BatteryInfo::Instance().Update(ms); });
}

void GameManage::MonitorQuitKey(float)
{
    constexpr double kSecondsToPressAgain = 2;
    if (!host::Input::IsReleased(host::Key::Escape) || !CallLuaFunctions::IsChannel()) return;
    if (Clock::time - m_lastPressQuitKeyTime > kSecondsToPressAgain) {
        m_lastPressQuitKeyTime = Clock::time;
        CallLuaFunctions::ShowNotice(GetText("LR721"));
        return;
    }
    host::EngineLog::Write(host::LogType::Log, "quit app 000000000000000000000000000000000000000000000");
    CallLuaFunctions::QuitApp(false);
}

void GameManage::GamePause(bool isPaused)
{
    if (GlobalData().GetClientState() != GCS_RACE) return;
    if (!isPaused) return CallLuaFunctions::OnGuanQiaCheat(1, 0, "REFRESHSTATUS");
    if (!UIConfig::Instance().IsGamePauseDisconnectRS) return;
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    NetMgr::Instance().OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
}

void GameManage::GameFocus(bool hasFocus)
{
    UIManager::Instance().OnFocus(hasFocus);
    LuaManage::Instance().OnApplicationFocus(hasFocus);
}

void GameManage::GameEnd()
{
    if (XiaoJiInput::IsOffered()) guarded("XiaoJiInput.DeInit", [] { XiaoJiInput::Instance().DeInit(); });
    guarded("MemoryProtect.DeInit", [] { MemoryProtect::Instance().DeInit(); });
    guarded("DownHandler.DeInit", &DownHandler::DeInit);
    guarded("GameThreadMgr.DeInit", [] { GameThreadMgr::Instance().DeInit(); });
    guarded("UIManager.FinializeGameUI", [] { UIManager::Instance().FinializeGameUI(); });
    guarded("GeMain.Finialize", [] { GeMain::Instance().Finialize(); });
    guarded("DllInterfaceMgr.UnInit", [] { DllInterfaceMgr::UnInit(); });
    guarded("LuaManage.Destroy", [] { LuaManage::Instance().Destroy(); });
    guarded("GeFModAudioManager.DeInit", [] { GeFModAudioManager::Instance().DeInit(); });
    guarded("EventManager.ClearAllListeners", [] { EventManager::ClearAllListeners(); });
}

} // namespace zolt
