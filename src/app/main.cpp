#include "app/Options.h"
#include "app/Wiring.h"
#include "base/Clock.h"
#include "base/Singleton.h"
#include "host/Device.h"
#include "host/EngineLog.h"
#include "host/Host.h"
#include "host/Scene.h"

#include <chrono>
#include <cstdio>
#include <thread>

namespace zolt::app {
namespace {

void Run(const Options& options)
{
    using Seconds = std::chrono::duration<double>;
    const Seconds frame(1.0 / host::Host::targetFrameRate);
    auto before = std::chrono::steady_clock::now();
    while (!host::Host::IsQuitting() && (options.frames == 0 || Clock::frameCount < options.frames)) {
        if (options.headless) {
            host::Host::Step(frame.count());
            continue;
        }
        std::this_thread::sleep_until(before + std::chrono::duration_cast<std::chrono::nanoseconds>(frame));
        const auto now = std::chrono::steady_clock::now();
        host::Host::Step(Seconds(now - before).count());
        before = now;
    }
    std::printf("ran %d frames\n", Clock::frameCount);
}

} // namespace
} // namespace zolt::app

int main(int count, char** arguments)
{
    using namespace zolt;
    try {
        const auto options = app::Options::Read({arguments + 1, static_cast<size_t>(count - 1)});
        if (options.help) {
            std::fputs(app::Options::Help(), stdout);
            return 0;
        }
        host::thisDevice = host::Device::Detect();
        host::EngineLog::InstallAsLogger();
        host::EngineLog::SetOutput(stdout);
        host::Host::Start();
        ConnectFloors();
        host::Scenes::Load("Login");
        app::Run(options);
        host::Host::End();
        Singletons::EndAll();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
