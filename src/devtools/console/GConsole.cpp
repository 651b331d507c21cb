#include "devtools/console/GConsole.h"

#include "core/log/Q7Debug.h"
#include "core/settings/proFile.h"
#include "devtools/console/ConsoleLine.h"

namespace zolt {

namespace {

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view kWhite = " \t";
    const size_t first = text.find_first_not_of(kWhite);
    return first == text.npos ? std::string_view()
                              : text.substr(first, text.find_last_not_of(kWhite) + 1 - first);
}

} // namespace

GConsole::GConsole()
{
    for (const proFile::Command& command : proFile::Commands())
        AddCommand(command.name, command.description, command.method);
}

bool GConsole::AddCommand(std::string_view name, std::string_view description, Method method,
                          std::string_view helpText)
{
    if (name.empty() || m_commands.contains(name)) {
        Q7Debug::LogErrorFormat("Could not add ConsoleCommand \"{0}\" because it {1}", name,
                                name.empty() ? "is empty!" : "already exists.");
        return false;
    }
    m_commands.emplace(
        name, Command{std::string(name), std::string(description), std::move(method), std::string(helpText)});
    return true;
}

void GConsole::Eval(std::string_view line)
{
    onOutput(Format("> {0}", line));
    line = Trimmed(line);
    if (line.empty()) return onOutput("Invalid Command!");

    const std::string_view name = line.substr(0, line.find(' '));
    const auto command = m_commands.find(name);
    if (command == m_commands.end()) return onOutput(Format("Unrecognized command: {0}", name));
    const std::string reply = command->second.method(Trimmed(line.substr(name.size())));
    if (!reply.empty()) onOutput(reply);
}

std::vector<const GConsole::Command*> GConsole::Suggestions(std::string_view start) const
{
    std::vector<const Command*> found;
    for (const auto& [name, command] : m_commands)
        if (CommonPrefix(name, start) == start.size()) found.push_back(&command);
    return found;
}

} // namespace zolt
