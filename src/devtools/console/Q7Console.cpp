/*
 * Keeps the commands under lower-case names and runs lines typed by the user. EnqueueCommand
 * records a line and queues it; ConsoleUpdate takes the queue in order and passes each line to
 * ExecuteCommand, which splits it and calls the command's function. Output goes to the screen, and
 * is dropped while there is none.
 */
#include "devtools/console/Q7Console.h"

#include "devtools/console/UIDebugConsoleAddCommand.h"
#include "devtools/console/UIDebugConsolePanel.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>
#include <cctype>

namespace zolt {

namespace {

std::string InLowerCase(std::string_view name)
{
    std::string lower(name);
    // The parameter is unsigned because std::tolower is undefined for negative char values.
    std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return std::tolower(c); });
    return lower;
}

} // namespace

void Q7Console::Init()
{
    // The panel comes first, since AddAllCommands prints the welcome text, which would be lost
    // without a screen.
    if (!screen) screen = &UIDebugConsolePanel::Create();
    UIDebugConsoleAddCommand::Init();
    UIDebugConsoleAddCommand::AddAllCommands();
}

void Q7Console::ConsoleUpdate(float frameTime)
{
    if (screen) screen->ConsoleUpdate();
    while (!m_pendingCommands.empty()) {
        // Taken off the queue before it runs, so a line that throws isn't repeated in the next
        // frame. Lines queued by a command still run in this loop.
        const std::string line = std::move(m_pendingCommands.front());
        m_pendingCommands.pop_front();
        ExecuteCommand(line);
    }
    // Runs after the commands, so a switch they flip takes effect in the same frame.
    if (OnUpdate) OnUpdate(frameTime);
}

void Q7Console::AddCommand(std::string_view name, std::function<void(Arguments)> method,
                           std::string_view description, int tag)
{
    const std::string key = InLowerCase(name);
    m_commands.Add(key, {key, std::move(method), std::string(description), tag});
}

bool Q7Console::RemoveCommand(std::string_view name) { return m_commands.Remove(InLowerCase(name)); }

void Q7Console::RemoveCommandsWithTag(int tag)
{
    // Names are copied first, because removing entries during the loop would disturb the
    // iteration.
    std::vector<std::string> names;
    for (const auto& [name, command] : m_commands)
        if (command.Tag == tag) names.push_back(name);
    for (const std::string& name : names)
        m_commands.Remove(name);
}

void Q7Console::ExecuteCommand(std::string_view line)
{
    const std::vector<std::string> tokens = Tokenize(line);
    if (tokens.empty()) return;
    // The echo precedes the lookup, so an unknown command still shows its line, with nothing after
    // it.
    OutputString(Format(">{0}", line));
    const ConsoleCommand* command = m_commands.Find(InLowerCase(tokens.front()));
    if (!command) return;
    const auto method = command->Method; // the command may add and remove commands
    // Passes the tokens without the name. They live until the method returns, so a command that
    // keeps them must copy them.
    method(Arguments(tokens).subspan(1));
}

void Q7Console::EnqueueCommand(std::string_view line)
{
    m_history.Add(line);
    EnqueueCommandNoHistory(line);
}

// Appends what all candidates share beyond the prefix: "changeshowv" matches "changeshowvision"
// and "changeshowvisionobdata" and becomes "changeshowvision", and both names are printed. A
// single match also gets a space, so "cl" becomes "clear ". Without a match the text comes back
// unchanged.
std::string Q7Console::TabComplete(std::string_view prefix)
{
    std::vector<std::string_view> candidates;
    for (const auto& [name, command] : m_commands)
        if (CommonPrefix(name, prefix) == prefix.size()) candidates.push_back(name);
    std::string completion(prefix);
    if (candidates.empty()) return completion;

    std::string_view shared = candidates.front();
    for (const std::string_view candidate : candidates)
        shared = shared.substr(0, CommonPrefix(shared, candidate));
    completion += shared.substr(prefix.size());
    if (candidates.size() == 1) return completion + " ";

    for (const std::string_view candidate : candidates)
        OutputString(FormatText("LR728", candidate));
    return completion;
}

void Q7Console::OutputString(std::string_view entry)
{
    if (screen) screen->OutputString(entry);
}

void Q7Console::Clear()
{
    if (screen) screen->ClearString();
}

} // namespace zolt
