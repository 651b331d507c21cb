#pragma once

#include "base/Handler.h"
#include "base/flow/Routine.h"

#include <memory>

namespace zolt::host {

class Component;
class FrameCalls;
class Node;

/// Starts and ends a run, and calls components, routines, tweens and drawing in each frame.
class Host
{
public:
    /// The moments of a frame at which the handlers of OnStage are called.
    enum class Stage
    {
        Input,
        Layout,
        Draw,
        Count
    };

    /// Begins a run: empties the log, and registers the host's own components and assets.
    static void Start();

    /// Runs one frame, so many real seconds after the last one: input, application events, OnStart of new
    /// components, frame calls, routines that are due, tweens and animations, late calls, layout, drawing,
    /// routines that wait for the end of the frame, destruction. An exception in one of these passes is
    /// logged, and the next pass runs.
    static void Step(double seconds);

    static void OnStage(Stage stage, const Handler<>& handler);

    // Events of the application. Components are called at the beginning of the next frame.
    static void SetFocus(bool focused);
    static void SetPaused(bool paused);
    static void SetLowMemory();
    static void OnLowMemory(const Handler<>& handler);

    /// Ends the program after this frame.
    static void Quit(int exitCode = 0);
    static bool IsQuitting();
    static int ExitCode();

    static constexpr int kUsualFrameRate = 30;
    static inline int targetFrameRate = kUsualFrameRate; // -1 leaves it to the platform
    /// The frame rate that results from it.
    static int FramesPerSecond() { return targetFrameRate > 0 ? targetFrameRate : 60; }

    /// Keeps an object until the frame is over, because one of its functions may still be running.
    static void Bury(std::shared_ptr<void> ended);
    /// Frees the buried objects at once, with their timers. None of their functions may be running.
    static void FreeBuried();

    /// Ends a run, of the program or of a test: calls OnApplicationQuit of the components, destroys all
    /// scenes and then the singletons, and resets the host. Only the log stays.
    static void End();

private:
    friend class Component;
    friend class Node;
    friend class Scene;

    /// Keeps a destroyed node or component until the frame is over; FreeBuried doesn't free it.
    static void Keep(std::shared_ptr<void> ended);
    static FrameCalls& Calls();
    static RoutineRunner& Routines(); // the components'
};

} // namespace zolt::host
