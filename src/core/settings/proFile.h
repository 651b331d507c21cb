#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "host/scene/Node.h"

#include <span>
#include <string>
#include <string_view>

namespace zolt {

class TaskFreeMemrey;

/// Engine settings that developers change at run time, from the console or from scripts. They aren't stored.
/// Each function takes the text behind its command, and returns a message, which may be empty. Those for
/// water and shadow only check the text.
struct proFile : Singleton<proFile>
{
    static std::string ShowFps(std::string_view argument);
    static std::string ConfigWater(std::string_view level);
    static std::string ConfigShadow(std::string_view type);
    static std::string DynamicResolutionRendering(std::string_view scales);
    static std::string LockFps(std::string_view onOrOff);
    static std::string SetThreadPriority(std::string_view priority);
    static std::string AutoFreeMemory(std::string_view seconds);

    struct Command
    {
        std::string_view name;
        std::string_view description;
        std::string (*method)(std::string_view argument);
    };
    static std::span<const Command> Commands();

    /// Opens or closes the console.
    static void OnClick();

    Ref<host::Node> Parent;  // of the frame-rate display
    Ref<host::Node> Console; // as long as it is open
    std::shared_ptr<TaskFreeMemrey> freeMemoryTask;
};

} // namespace zolt
