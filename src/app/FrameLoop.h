#pragma once

#include "app/Options.h"
#include "host/sound/Speakers.h"
#include "host/system/StatusWatch.h"
#include "host/window/FramePacer.h"
#include "host/window/Window.h"

#include <memory>
#include <optional>

namespace zolt::app {

/// Runs the frames of the program: in a window at the set frame rate, or without a window as fast as
/// possible.
class FrameLoop
{
public:
    explicit FrameLoop(const Options& options);

    /// Runs one frame, whose time is its usual length times `haste`. Returns false, and runs nothing, when
    /// the client must end. Without a window it throws when the program waits for a match, and none begins
    /// for a minute.
    bool RunFrame(double haste = 1);

private:
    using Time = host::FramePacer::Time;

    void ExpectMatch();
    bool IsOver() const;
    double WaitForFrame();

    const Options& m_options;
    std::unique_ptr<host::Window> m_window;
    std::optional<host::Speakers> m_speakers;
    std::optional<host::StatusWatch> m_status;
    Time m_lastFrame = Time::clock::now();
    Time m_nextPicture;      // the time of the next picture while something is loading
    double m_waitsSince = 0; // the real time since which the client waits for a match
    host::FramePacer m_pacer{m_lastFrame};
};

/// From now on the first signal ends the program in the normal way, and a second one at once.
void EndOnSignals();

} // namespace zolt::app
