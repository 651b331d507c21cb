#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "devtools/console/ConsoleLine.h"

#include <deque>
#include <functional>
#include <span>

namespace zolt {

/// The console's window: prints the output and handles the keys.
class ConsoleScreen
{
public:
    virtual void OutputString(std::string_view entry) = 0;
    virtual void ClearString() = 0;
    virtual void ConsoleUpdate() = 0;

protected:
    ~ConsoleScreen() = default;
};

/// The debug console without its window: commands by name, the queue of lines to run, and completion. Names
/// are case-insensitive.
class Q7Console : public Singleton<Q7Console>
{
public:
    using Arguments = std::span<const std::string>;

    struct ConsoleCommand
    {
        std::string Name; // in lower case
        std::function<void(Arguments)> Method;
        std::string Description;
        int Tag = 0;
    };

    /// Creates the panel if there is none, and adds the standard commands. Throws without the root of the UI.
    void Init();
    /// Called once a frame: runs the queued lines. Exceptions of a command reach the caller, and the lines
    /// after it wait for the next frame.
    void ConsoleUpdate(float frameTime);

    /// Adds a command. If the name is in use, the old command stays.
    void AddCommand(std::string_view name, std::function<void(Arguments)> method,
                    std::string_view description, int tag = 0);
    bool RemoveCommand(std::string_view name);
    void RemoveCommandsWithTag(int tag);
    const OrderedMap<std::string, ConsoleCommand>& Commands() const { return m_commands; }

    void ExecuteCommand(std::string_view line);
    void EnqueueCommand(std::string_view line);
    void EnqueueCommandNoHistory(std::string_view line) { m_pendingCommands.emplace_back(line); }

    /// Completes the text as far as all matching names agree. If there are several, they are printed.
    std::string TabComplete(std::string_view prefix);
    std::string HistoryUp(std::string_view current) { return m_history.Up(current); }
    std::string HistoryDown() { return m_history.Down(); }

    void OutputString(std::string_view entry);
    void Clear();

    ConsoleScreen* screen = nullptr; // resets this pointer at its end; null drops the output
    std::function<void(float frameTime)> OnUpdate;

private:
    OrderedMap<std::string, ConsoleCommand> m_commands;
    std::deque<std::string> m_pendingCommands;
    ConsoleHistory m_history;
};

} // namespace zolt
