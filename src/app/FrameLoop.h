#pragma once

#include "app/Options.h"
#include "host/sound/Speakers.h"
#include "host/system/StatusWatch.h"
#include "host/window/FramePacer.h"
#include "host/window/Window.h"

#include <optional>

namespace zolt::app {

/// Runs the frames of the program: in a window at their pace, or without one as fast as they go.
class FrameLoop
{
public:
    explicit FrameLoop(const Options& options);

    /// One frame, which counts for so many times its length. False, without a frame, once the client is to
    /// end. Throws when it waits too long for a match without a window, where nobody would see it wait.
    bool RunFrame(double haste = 1);

private:
    using Time = host::FramePacer::Time;

    void ExpectMatch();
    bool IsOver() const;
    double WaitForFrame();

    const Options& m_options;
    std::optional<host::Window> m_window;
    std::optional<host::Speakers> m_speakers;
    std::optional<host::StatusWatch> m_status;
    Time m_lastFrame = Time::clock::now();
    Time m_nextPicture;      // while something is prepared
    double m_waitsSince = 0; // for a match, in the clock's real time
    host::FramePacer m_pacer{m_lastFrame};
};

/// From now on the first signal asks for an end in order; a second one ends the process at once.
void EndOnSignals();

} // namespace zolt::app
