#pragma once

#include "base/HandlerList.h"
#include "base/Singleton.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The engine's small console, which has the commands for the engine's settings at first. A command gets the
/// rest of its line and returns a text. Names are case-sensitive.
class GConsole : public Singleton<GConsole>
{
public:
    using Method = std::function<std::string(std::string_view argument)>;

    struct Command
    {
        std::string name;
        std::string description;
        Method method;
        std::string helpText;
    };

    GConsole();

    /// Logs an error and returns false for a name that is empty or in use.
    bool AddCommand(std::string_view name, std::string_view description, Method method,
                    std::string_view helpText = {});
    void Eval(std::string_view line);
    /// The commands whose names begin with a text, ignoring case, sorted by name.
    std::vector<const Command*> Suggestions(std::string_view start) const;

    HandlerList<std::string_view> onOutput;

private:
    std::map<std::string, Command, std::less<>> m_commands;
};

} // namespace zolt
