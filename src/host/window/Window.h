#pragma once

#include "base/Life.h"

#include <memory>

namespace zolt::host {

/// The window of the client. While it exists, it passes input, changes of the device and application events
/// to the host, and shows each frame. A hidden window paints into memory.
class Window : public Living
{
public:
    struct Settings
    {
        const char* title = "";
        int width = 1280;
        int height = 720;
        bool isHidden = false; // needs no display
    };
    /// Throws an Error that says what the system lacks.
    explicit Window(const Settings& settings);
    ~Window();
    Window(const Window&) = delete;

    /// When this is false, a frame is painted only if somebody reads its picture.
    bool showsFrames;

private:
    void TakeEvents();
    void EndFrame();
    void Show();

    struct System;
    std::unique_ptr<System> m_system;
    bool m_hasUnpaintedFrame = false;
};

} // namespace zolt::host
