#pragma once

#include "base/Life.h"
#include "base/math/Geometry.h"
#include "devtools/tour/Monkey.h"
#include "devtools/tour/Sight.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

namespace host {
struct LogEntry;
}

/// Plays the client like a player, by the lines of the files in content/Tour, and takes pictures.
/// content/README.md explains the commands.
class Tour : public Living
{
public:
    /// Runs one frame of the client, whose time is its usual length times `haste`. Returns false when the
    /// client ends.
    using RunFrame = std::function<bool(double haste)>;

    /// The seed is for the monkey.
    Tour(std::string folder, int seed, RunFrame runFrame);

    /// Runs one file. Throws an Error with file and line when a check fails, or when an error is logged that
    /// the file doesn't allow. The folder then gets a picture and a list of the visible nodes.
    void Walk(std::string_view leg);

private:
    /// The rest of a line.
    class Words;

    void WalkFile(std::string_view name, Words arguments);
    void Do(std::string_view verb, Words words);

    void Tap(Words words);
    void Press(Words words);
    void Move(Words words);
    void Lift(Words words);
    void Hold(Words words);
    void Free(Words words);
    void PressKey(Words words);
    void Type(Words words);
    void See(Words words);
    void Miss(Words words);
    void Check(Words words);
    void Script(Words words);
    void Wait(Words words);
    void Hurry(Words words);
    void Rampage(Words words);
    void Grope(Words words);
    void StartTools(Words words);
    void Allow(Words words);
    void Stop(Words words);
    void List(Words words);

    Vector2 AwaitTouchPoint(std::string_view path);
    void Frames(int count, double haste = 1);
    void Await(const std::function<bool()>& isReached, const std::function<std::string()>& complaint);
    void OnLogged(const host::LogEntry& entry);
    void LeaveEvidence(std::string_view name) const;

    std::string m_folder;
    RunFrame m_runFrame;
    std::string m_leg;
    int m_stops = 0;
    Vector2 m_finger, m_thumb;
    Monkey m_monkey;
    sight::Names m_names;               // the names of all nodes so far, visible or not
    std::vector<std::string> m_allowed; // allowed parts of error messages, until the leg ends
    std::string m_error;                // the first one that wasn't allowed
};

} // namespace zolt
