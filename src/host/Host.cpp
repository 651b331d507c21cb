#include "host/Host.h"

#include "base/HandlerList.h"
#include "base/Log.h"
#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/Light.h"
#include "host/draw/RenderQuality.h"
#include "host/draw/View.h"
#include "host/motion/Motion.h"
#include "host/scene/FrameCalls.h"
#include "host/scene/Node.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "host/store/Settings.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "host/system/Input.h"
#include "host/system/WebRequest.h"
#include "host/terrain/Terrain.h"
#include "host/tween/Tween.h"
#include "host/ui/EventSystem.h"
#include "host/ui/Ui.h"

#include <array>
#include <cmath>
#include <functional>

namespace zolt::host {

namespace {

struct HostState
{
    FrameCalls calls;
    RoutineRunner routines{RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started};
    std::array<HandlerList<>, static_cast<size_t>(Host::Stage::Count)> stages;
    HandlerList<> onLowMemory;
    std::vector<std::function<void(Component&)>> events;
    bool lowMemory = false;
    double nextSave = 0; // of the settings
    bool quitting = false;
    int exitCode = 0;
    std::vector<std::shared_ptr<void>> dead, buried;
};

// Host::End creates it again, so that nothing of one run reaches the next.
std::unique_ptr<HostState> s_state = std::make_unique<HostState>();

void CallStage(Host::Stage stage) { s_state->stages[static_cast<size_t>(stage)](); }

void TellAll(const std::function<void(Component&)>& event)
{
    for (Component* component : Scenes::FindAll<Component>())
        if (component->Life().IsAlive() && component->IsActiveAndEnabled())
            guarded("application event", [&] { event(*component); });
}

void SendEvents()
{
    for (const auto& event : std::exchange(s_state->events, {}))
        TellAll(event);
    if (std::exchange(s_state->lowMemory, false)) s_state->onLowMemory();
}

/// Saves the settings every few seconds, because the program may be killed before Host::End saves them.
void SaveSettings()
{
    constexpr double kSecondsBetweenSaves = 2;
    constexpr double kSecondsAfterFailure = 60;
    if (Clock::realtime < s_state->nextSave) return;
    const bool isSaved = guarded("settings", Settings::Save);
    s_state->nextSave = Clock::realtime + (isSaved ? kSecondsBetweenSaves : kSecondsAfterFailure);
}

void FreeTheDead()
{
    while (!s_state->dead.empty() || !s_state->buried.empty()) {
        Host::FreeBuried();
        const auto freed = std::exchange(s_state->dead, {});
    }
}

struct Pass
{
    const char* name;
    void (*run)();
};

constexpr Pass kPasses[] = {
    {"input", [] { CallStage(Host::Stage::Input); }},
    {"EventSystem", &EventSystem::Update},
    {"EngineLog", &EngineLog::Update},
    {"application events", &SendEvents},
    {"Assets", &Assets::Update},
    {"WebRequest", &WebRequest::Update},
    {"Scenes", &Scenes::Update},
    {"first starts", [] { s_state->calls.CallStart(); }},
    {"frame calls", [] { s_state->calls.CallFrame(); }},
    {"routines", [] { s_state->routines.Update(); }},
    {"tweens", &Tween::UpdateAll},
    {"animations", [] { s_state->calls.CallAnimate(); }},
    {"late calls", [] { s_state->calls.CallLateFrame(); }},
    {"layout", [] { CallStage(Host::Stage::Layout); }},
    {"UI", &UpdateUi},
    {"view", &UpdateView},
    {"drawing", [] { CallStage(Host::Stage::Draw); }},
    {"end of the frame", [] { s_state->routines.EndFrame(); }},
};

void DropScenes()
{
    Scenes::Clear();
    WebRequest::Clear();
    s_state->routines.StopAllCoroutines();
    Tween::EndAll();
    FreeTheDead();
}

/// Resets the values that other code sets directly.
void ResetSettings()
{
    Clock::Reset();
    thisDevice = {};
    Host::targetFrameRate = Host::kUsualFrameRate;
    Assets::secondsPerFrame = std::numeric_limits<double>::infinity();
    renderQuality = kRenderQualities[2];
    Surroundings::ambientLight = Surroundings::kUsualAmbientLight;
    Surroundings::lightMaps.clear();
    Input::scroll = {};
    Input::typed = Input::composition = {};
    Input::isTyping = false;
}

} // namespace

void Host::Start()
{
    EngineLog::Reset();
    Template::RegisterLoader();
    RegisterUiComponents();
    RegisterDrawing();
    RegisterMotion();
    RegisterTerrain();
}

void Host::Step(double seconds)
{
    constexpr float kMostTimeScale = 100;
    Clock::timeScale = std::fmin(std::fmax(Clock::timeScale, 0.0f), kMostTimeScale); // scripts may set any
    Clock::Advance(seconds);
    FrameDraws::Clear();
    for (const Pass& pass : kPasses)
        guarded(pass.name, pass.run);
    Input::EndFrame();
    SaveSettings();
    FreeTheDead();
}

void Host::OnStage(Stage stage, const Handler<>& handler)
{
    s_state->stages[static_cast<size_t>(stage)].Add(handler);
}

void Host::SetFocus(bool focused)
{
    if (!focused) Input::ReleaseAll();
    s_state->events.push_back([focused](Component& component) { component.OnApplicationFocus(focused); });
}

void Host::SetPaused(bool paused)
{
    if (paused) guarded("settings", Settings::Save);
    s_state->events.push_back([paused](Component& component) { component.OnApplicationPause(paused); });
}

void Host::SetLowMemory() { s_state->lowMemory = true; }

void Host::OnLowMemory(const Handler<>& handler) { s_state->onLowMemory.Add(handler); }

void Host::Quit(int exitCode)
{
    s_state->quitting = true;
    s_state->exitCode = exitCode;
}

bool Host::IsQuitting() { return s_state->quitting; }

int Host::ExitCode() { return s_state->exitCode; }

RoutineRunner& Host::Routines() { return s_state->routines; }

FrameCalls& Host::Calls() { return s_state->calls; }

void Host::Keep(std::shared_ptr<void> ended) { s_state->dead.push_back(std::move(ended)); }

void Host::Bury(std::shared_ptr<void> ended) { s_state->buried.push_back(std::move(ended)); }

void Host::FreeBuried() { const auto freed = std::exchange(s_state->buried, {}); }

void Host::End()
{
    TellAll([](Component& component) { component.OnApplicationQuit(); });
    do { // what ends may create another singleton or scene
        DropScenes();
    } while (Singletons::EndAll());
    guarded("settings", Settings::Save);
    EngineLog::onMessage.Clear();
    EventSystem::Reset();
    Assets::UnloadAll();
    Settings::Reload();
    s_state = std::make_unique<HostState>();
    ResetSettings();
}

} // namespace zolt::host
