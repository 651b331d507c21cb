#pragma once

#include "base/Handler.h"
#include "base/flow/Routine.h"

#include <memory>

namespace zolt::host {

class Component;
class FrameCalls;
class Node;

/// The frame of the host: who is called when.
class Host
{
public:
    /// Where those who stand above the scene have their place in the frame.
    enum class Stage
    {
        Input,
        Layout,
        Draw,
        Count
    };

    /// Begins a run: with an empty log, and the host's own components and assets known.
    static void Start();

    /// One frame, so many real seconds after the one before: input, application events, first
    /// starts, frame calls, routines that are due, tweens and animations, late calls, layout, drawing,
    /// routines that wait for the end of the frame, destruction. A pass that fails is logged, and the others
    /// go on.
    static void Step(double seconds);

    static void OnStage(Stage stage, const Handler<>& handler);

    // Application events; components hear of them at the beginning of the next frame.
    static void SetFocus(bool focused);
    static void SetPaused(bool paused);
    static void SetLowMemory();
    static void OnLowMemory(const Handler<>& handler);

    /// Asks for the end of the program after this frame.
    static void Quit(int exitCode = 0);
    static bool IsQuitting();
    static int ExitCode();

    static constexpr int kUsualFrameRate = 30;
    static inline int targetFrameRate = kUsualFrameRate; // -1 leaves it to the platform
    /// What that comes to.
    static int FramesPerSecond() { return targetFrameRate > 0 ? targetFrameRate : 60; }

    /// Keeps what has ended until the frame is over, since a function that runs on it may have ended it.
    static void Bury(std::shared_ptr<void> ended);
    /// Frees that earlier, and its timers with it. None of its functions may be running.
    static void FreeBuried();

    /// The one end of a run, for the program and for every test: tells the components that the application
    /// quits, drops all scenes, then the singletons, and puts the host back as it was. Only the log stays.
    static void End();

private:
    friend class Component;
    friend class Node;
    friend class Scene;

    /// The same for the nodes and components that end, which nothing frees earlier.
    static void Keep(std::shared_ptr<void> ended);
    static FrameCalls& Calls();
    static RoutineRunner& Routines(); // the components'
};

} // namespace zolt::host
