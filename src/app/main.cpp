// The program: reads its options, runs the frames, and ends the run however it exits.
#include "app/FrameLoop.h"
#include "app/Options.h"
#include "app/scripts/Setups.h"
#include "app/wiring/Wiring.h"
#include "base/Error.h"
#include "base/flow/Clock.h"
#include "base/text/Texts.h"
#include "devtools/inspect/ObjectPoolStatistic.h"
#include "devtools/showcase/Preview.h"
#include "devtools/tour/Tour.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/scene/Scene.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "host/system/LogErrors.h"

#include <csignal>
#include <cstdio>
#include <filesystem>

namespace zolt::app {
namespace {

/// Prints errors. The start-up shows more if a file requests it.
void PrintErrors()
{
    host::EngineLog::SetFilter(host::LogType::Error);
    host::EngineLog::SetOutput(stdout);
}

/// Makes the run fail after an error, because nobody would see it without a window. The run ends at once
/// unless a picture is wanted.
void WatchForErrors(bool endsAtOnce, bool& hasFailed)
{
    host::EngineLog::onMessage.Add([endsAtOnce, &hasFailed](const host::LogEntry& entry) {
        if (!host::IsError(entry) || entry.text.starts_with(ObjectPoolStatistic::kSavedReport)) return;
        hasFailed = true;
        if (endsAtOnce) host::Host::Quit();
    });
}

/// Uses an empty folder for the client's data, so that a tour starts like a new installation. The log is
/// there too.
void UseFreshFolder(const std::string& folder)
{
    host::Files::persistent = folder + "/tour-data";
    std::filesystem::remove_all(host::Files::persistent);
    host::Files::Write(host::Files::persistent + "/EnableLog", "");
}

void WalkTour(const Options& options, FrameLoop& loop, bool& hasFailed)
{
    Tour tour(options.tour, options.launch.seed, [&](double haste) { return loop.RunFrame(haste); });
    for (const std::string_view leg : Split(options.legs, ','))
        tour.Walk(leg);
    PrintErrors(); // the errors at the end, which the tour doesn't see
    WatchForErrors(false, hasFailed);
}

/// Ends the match, if there is one. Otherwise the library would keep it for the player.
void LeaveMatch()
{
    try {
        DllInterfaceMgr::FinilizeRace();
    } catch (const Error&) {
        // A library without this entry keeps no match.
    }
}

void Run(const Options& options, bool& hasFailed)
{
    FrameLoop loop(options);
    if (!options.tour.empty()) return WalkTour(options, loop, hasFailed);
    while (loop.RunFrame()) {
    }
    if (options.headless) std::printf("ran %d frames\n", Clock::frameCount);
    if (!options.shot.empty()) host::WriteScreen(options.shot);
    const bool isTrial = options.headless || options.frames > 0 || options.second > 0;
    if (isTrial) LeaveMatch();
}

int Play(const Options& options, bool& hasFailed)
{
    EndOnSignals();
    // Otherwise the run ends with the program that reads its output.
    if (!options.headless || options.HasEnd()) std::signal(SIGPIPE, SIG_IGN);
    host::Host::Start();
    options.tour.empty() ? PrintErrors() : UseFreshFolder(options.tour);
    if (!std::filesystem::is_directory(host::Files::data))
        throw Error("there is no folder \"" + host::Files::data +
                    "\" here: start the client from the folder that has it");
    host::thisDevice = host::Device::Detect();
    host::thisDevice.screenWidth = options.width;
    host::thisDevice.screenHeight = options.height;
    if (options.language) host::thisDevice.language = *options.language;
    ConnectFloors();
    LaunchWishes& wishes = Launch::Instance().wishes = options.launch;
    if (!wishes.match.empty()) wishes.match = FindSetup(wishes.match);
    if (host::Files::Exists(wishes.replay)) wishes.replay = std::filesystem::absolute(wishes.replay);
    if (options.headless && options.tour.empty()) WatchForErrors(options.shot.empty(), hasFailed);
    if (options.show.empty())
        host::Scenes::Load(options.scene);
    else
        ShowTemplate(options.show);
    if (host::Scenes::Active().Roots().empty()) throw Error("there is no scene to begin with");
    Run(options, hasFailed);
    return host::Host::ExitCode();
}

} // namespace
} // namespace zolt::app

int main(int count, char** arguments)
{
    using namespace zolt;
    int exitCode = EXIT_SUCCESS;
    bool hasFailed = false; // errors at the end count too
    try {
        const auto options = app::Options::Read({arguments + 1, static_cast<size_t>(count - 1)});
        if (options.help)
            std::fputs(app::Options::Help(), stdout);
        else
            exitCode = app::Play(options, hasFailed);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        exitCode = EXIT_FAILURE;
    }
    host::Host::End();
    return hasFailed ? EXIT_FAILURE : exitCode;
}
