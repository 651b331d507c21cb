#pragma once

#include "base/math/Geometry.h"

#include <cstdint>

namespace zolt {

/// Distinguishes a long press from a tap and a drag. It has no callbacks: the functions return what has
/// happened. Times are milliseconds of a steady clock.
class LongPress
{
public:
    int64_t wait = 0;
    int cancelDistance = 5; // pixels from the beginning of the press

    void Press(Vector2 position, int64_t now);
    void SetOver(bool isOver) { m_isOver = isOver; }
    /// Returns true once per press, when it has lasted long enough.
    bool Fires(int64_t now);
    // These return true when they end a long press for which Fires has returned true.
    bool Drag(Vector2 position);
    bool Release();
    /// Drops the press, and still knows whether the pointer is over the button.
    void Drop();

    /// Whether the button has been held for this time, with the finger over it and not dragged away.
    bool IsHeld(int64_t milliseconds, int64_t now) const;
    bool IsCancelled() const { return m_isCancelled; }
    void MarkCancelled() { m_isCancelled = true; }

private:
    bool m_isDown = false;
    bool m_isOver = false;
    bool m_isDraggedAway = false;
    bool m_hasFired = false;   // in this press
    bool m_isStanding = false; // Fires has returned true, and the press hasn't ended
    bool m_isCancelled = false;
    int64_t m_startTime = 0;
    Vector2 _beginDragScreenPostion;
};

/// Detects double clicks: two clicks within a second. After a double click, clicks are ignored for a while.
class DoubleClick
{
public:
    static constexpr int64_t kWindow = 1000;
    int64_t lockout = 5000;

    /// Returns true for the second click of a double click.
    bool Click(int64_t now);
    void Reset() { m_windowEnd = m_lockoutEnd = 0; }

private:
    int64_t m_windowEnd = 0;
    int64_t m_lockoutEnd = 0;
};

} // namespace zolt
