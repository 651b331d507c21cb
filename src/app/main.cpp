// The program: reads its options, runs frames, and ends the run on every way out.
#include "app/Options.h"
#include "app/wiring/Wiring.h"
#include "base/Error.h"
#include "base/flow/Clock.h"
#include "devtools/showcase/Preview.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/scene/Scene.h"
#include "host/sound/Speakers.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "host/system/StatusWatch.h"
#include "host/window/FramePacer.h"
#include "host/window/Window.h"
#include "match/feed/MatchScene.h"

#include <chrono>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <optional>
#include <thread>

namespace zolt::app {
namespace {

void WriteShot(const std::string& file)
{
    const auto picture = host::readScreen();
    if (!picture) throw InvalidOperation("no frame was painted that a picture could show");
    host::Files::Write(file, host::WritePng(*picture));
}

using Seconds = std::chrono::duration<double>;

/// What a frame takes. Settings and scripts change it at any time.
Seconds FrameLength()
{
    constexpr int kFastest = 60; // where no rate is wanted
    const int rate = host::Host::targetFrameRate;
    return Seconds(1.0 / (rate > 0 ? rate : kFastest));
}

volatile std::sig_atomic_t s_isSignalled = false;

/// The first signal asks for an end in order; a second one ends the process at once.
void OnSignal(int signal)
{
    s_isSignalled = true;
    std::signal(signal, SIG_DFL);
}

bool IsOver(const Options& options)
{
    return s_isSignalled || host::Host::IsQuitting() ||
           (options.frames > 0 && Clock::frameCount >= options.frames) ||
           (options.second > 0 && MatchScene::Current().GetGameTime() / 1000 >= options.second);
}

bool s_hasMatchFailed = false;

/// Nobody watches a match without a window: an error fails the run, and ends it unless a picture is wanted.
void WatchForErrors(bool endsAtOnce)
{
    host::EngineLog::onMessage.Add([endsAtOnce](const host::LogEntry& entry) {
        if (entry.type == host::LogType::Log || entry.type == host::LogType::Warning) return;
        s_hasMatchFailed = true;
        if (endsAtOnce) host::Host::Quit();
    });
}

void Run(const Options& options)
{
    std::optional<host::Window> window;
    if (!options.headless || !options.shot.empty())
        window.emplace(host::Window::Settings{.title = "Client",
                                              .width = options.width,
                                              .height = options.height,
                                              .isHidden = options.headless,
                                              .paintsEveryFrame = !options.headless});

    std::optional<host::Speakers> speakers;
    std::optional<host::StatusWatch> status;
    if (!options.headless) {
        speakers.emplace();
        status.emplace();
    }

    auto before = std::chrono::steady_clock::now();
    host::FramePacer pacer(before);
    while (!IsOver(options)) {
        if (options.headless) {
            host::Host::Step(FrameLength().count());
            continue;
        }
        std::this_thread::sleep_until(pacer.Next(std::chrono::steady_clock::now(), FrameLength()));
        const auto now = std::chrono::steady_clock::now();
        host::Host::Step(Seconds(now - before).count());
        before = now;
    }
    std::printf("ran %d frames\n", Clock::frameCount);
    if (!options.shot.empty()) WriteShot(options.shot);
}

int Play(const Options& options)
{
    std::signal(SIGINT, OnSignal);
    std::signal(SIGTERM, OnSignal);
    host::EngineLog::SetOutput(stdout);
    host::Host::Start();
    if (!std::filesystem::is_directory(host::Files::data))
        throw Error("there is no folder \"" + host::Files::data +
                    "\" here: start the client from the folder that has it");
    host::thisDevice = host::Device::Detect();
    host::thisDevice.screenWidth = options.width;
    host::thisDevice.screenHeight = options.height;
    if (options.language) host::thisDevice.language = *options.language;
    ConnectFloors();
    Launch::Instance().wishes = options.launch;
    if (options.launch.endsWithResult) WatchForErrors(options.shot.empty());
    if (options.show.empty())
        host::Scenes::Load(options.scene);
    else
        ShowTemplate(options.show);
    if (host::Scenes::Active().Roots().empty()) throw Error("there is no scene to begin with");
    Run(options);
    return host::Host::ExitCode();
}

} // namespace
} // namespace zolt::app

int main(int count, char** arguments)
{
    using namespace zolt;
    int exitCode = EXIT_SUCCESS;
    try {
        const auto options = app::Options::Read({arguments + 1, static_cast<size_t>(count - 1)});
        if (options.help)
            std::fputs(app::Options::Help(), stdout);
        else
            exitCode = app::Play(options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        exitCode = EXIT_FAILURE;
    }
    host::Host::End();
    return app::s_hasMatchFailed ? EXIT_FAILURE : exitCode;
}
