#include "app/FrameLoop.h"

#include "app/match/load/RaceLoadMgr.h"
#include "app/start/GameManage.h"
#include "app/start/MainApp.h"
#include "base/Error.h"
#include "base/flow/Clock.h"
#include "feed/MatchScene.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/system/Device.h"

#include <algorithm>
#include <csignal>
#include <thread>
#include <utility>

namespace zolt::app {

namespace {

using Seconds = std::chrono::duration<double>;

/// The length of a frame. Settings and scripts may change it at any time.
Seconds FrameLength() { return Seconds(1.0 / host::Host::FramesPerSecond()); }

/// Whether the client is starting or loading. Both do one step per frame, so these frames must not wait.
bool IsPreparing()
{
    if (MainApp::Instance && !GameManage::Instance().GameInitIsOver) return true;
    return RaceLoadMgr::Instance().IsAtWork() || host::Scenes::IsLoading();
}

volatile std::sig_atomic_t s_isSignalled = false;

void OnSignal(int signal)
{
    s_isSignalled = true;
    std::signal(signal, SIG_DFL);
}

} // namespace

void EndOnSignals()
{
    for (const int signal : {SIGINT, SIGTERM, SIGHUP})
        std::signal(signal, OnSignal);
}

FrameLoop::FrameLoop(const Options& options) : m_options(options)
{
    if (!options.headless || !options.shot.empty() || !options.tour.empty()) {
        const bool isChinese = host::thisDevice.language == host::Language::Chinese;
        m_window = std::make_unique<host::Window>(
            host::Window::Settings{.title = isChinese ? "双河谷" : "Twin River Valley",
                                   .width = options.width,
                                   .height = options.height,
                                   .isHidden = options.headless});
    }
    if (options.headless) return;
    m_speakers.emplace();
    m_status.emplace();
    m_lastFrame = std::chrono::steady_clock::now();
}

bool FrameLoop::RunFrame(double haste)
{
    if (IsOver()) return false;
    if (m_options.headless && (m_options.second > 0 || m_options.launch.HasGoal())) ExpectMatch();
    host::Host::Step(haste * (m_options.headless ? FrameLength().count() : WaitForFrame()));
    return true;
}

void FrameLoop::ExpectMatch()
{
    constexpr double kLongestWait = 60;
    if (IsPreparing() || GlobalData().GetClientState() == GCS_RACE) m_waitsSince = Clock::realtime;
    if (Clock::realtime - m_waitsSince > kLongestWait)
        throw Error(
            "no match for a minute: a link doesn't answer, or the scripts don't quit after the result");
}

bool FrameLoop::IsOver() const
{
    return s_isSignalled || host::Host::IsQuitting() ||
           (m_options.frames > 0 && Clock::frameCount >= m_options.frames) ||
           (m_options.second > 0 && MatchScene::Current().GetGameTime() / 1000 >= m_options.second);
}

/// Returns the seconds since the last frame. Frames that load something follow each other without a pause.
/// They are painted at most thirty times a second and in a quarter of the time, because a software renderer
/// is slow.
double FrameLoop::WaitForFrame()
{
    using namespace std::chrono_literals;
    const bool isPreparing = IsPreparing();
    if (!isPreparing) std::this_thread::sleep_until(m_pacer.Next(Time::clock::now(), FrameLength()));
    const Time now = Time::clock::now();
    const Time::duration length = now - std::exchange(m_lastFrame, now);
    if (m_window->showsFrames) m_nextPicture = now + std::max<Time::duration>(33ms, 3 * length);
    m_window->showsFrames = !isPreparing || now >= m_nextPicture;
    return Seconds(length).count();
}

} // namespace zolt::app
