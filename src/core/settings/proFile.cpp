#include "core/settings/proFile.h"

#include "base/text/ParseNumber.h"
#include "core/frame/TimeTask.h"
#include "core/nodes/Common.h"
#include "core/settings/FeGameConfig.h"
#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/store/Assets.h"

#include <array>
#include <optional>
#include <strings.h>

namespace zolt {

namespace {

/// Reads a whole number from 0 up to, but not including, the end.
std::optional<size_t> ReadLevel(std::string_view text, size_t end)
{
    const auto level = ParseNumber<size_t>(text);
    return level && *level < end ? level : std::nullopt;
}

} // namespace

std::string proFile::ShowFps(std::string_view)
{
    if (host::Node* display = Common::CloneTemplate("EngineConsole/FPS", Instance().Parent.Get()))
        display->SetLocalScale({1, 1, 1});
    return {};
}

std::string proFile::ConfigWater(std::string_view level)
{
    return ReadLevel(level, 3) ? "ConfigWater ok" : "";
}

std::string proFile::ConfigShadow(std::string_view type)
{
    return ReadLevel(type, 4) ? "ConfigShadow  ok" : "";
}

std::string proFile::DynamicResolutionRendering(std::string_view scales)
{
    const auto scale = FeGameConfig::ReadResolution(scales);
    if (!scale) return {};
    if (host::Camera* camera = host::Camera::Main()) camera->resolution = *scale;
    return "DynamicResolutionRendering is Ok";
}

std::string proFile::LockFps(std::string_view onOrOff)
{
    const std::string word(onOrOff);
    if (strcasecmp(word.c_str(), "on") == 0) host::Host::targetFrameRate = 30;
    if (strcasecmp(word.c_str(), "off") == 0) host::Host::targetFrameRate = -1;
    return {};
}

std::string proFile::SetThreadPriority(std::string_view priority)
{
    constexpr std::array kSecondsPerFrame{0.002, 0.004, 0.01, 0.05};
    const auto level = ReadLevel(priority, kSecondsPerFrame.size());
    if (!level) return {};
    host::Assets::secondsPerFrame = kSecondsPerFrame[*level];
    return "SetThreadPriority ok";
}

std::string proFile::AutoFreeMemory(std::string_view seconds)
{
    std::shared_ptr<TaskFreeMemrey>& task = Instance().freeMemoryTask;
    const auto duration = ParseNumber<float>(seconds);
    if (!duration) return {};
    if (!task) task = TaskFreeMemrey::CreateTimeTask(*duration);
    task->Duration = *duration;
    return "AutoFreeMemory ok";
}

std::span<const proFile::Command> proFile::Commands()
{
    static constexpr Command kCommands[] = {
        {"showfps", "showfps", ShowFps},
        {"Water", "Water", ConfigWater},
        {"shadow", "shadow", ConfigShadow},
        {"Resolution", "DYNAMIC RESOLUTION RENDERING", DynamicResolutionRendering},
        {"Lock Fps", "Lock Fps", LockFps},
        {"ThreadPriority", "ThreadPriority", SetThreadPriority},
        {"AutoFree", "AutoFree", AutoFreeMemory}};
    return kCommands;
}

void proFile::OnClick()
{
    Ref<host::Node>& console = Instance().Console;
    if (console)
        console->Destroy();
    else
        console = Common::CloneTemplate("EngineConsole/GConsoleCanvas");
}

} // namespace zolt
