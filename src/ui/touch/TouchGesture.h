#pragma once

#include "base/math/Geometry.h"

#include <cstdint>

namespace zolt {

/// Tells a long press from a tap and a drag. It calls nobody: each step says what has just happened. Times
/// are milliseconds of a steady clock.
class LongPress
{
public:
    int64_t wait = 0;
    int cancelDistance = 5; // pixels from where the press began

    void Press(Vector2 position, int64_t now);
    void SetOver(bool isOver) { m_isOver = isOver; }
    /// True, once a press, when it has lasted long enough.
    bool Fires(int64_t now);
    // True when this ends a long press that has fired.
    bool Drag(Vector2 position);
    bool Release();
    /// Forgets the press without an end. The pointer stays where it is.
    void Drop();

    /// Down for so long, over the button, and never dragged away.
    bool IsHeld(int64_t milliseconds, int64_t now) const;
    bool IsCancelled() const { return m_isCancelled; }
    void MarkCancelled() { m_isCancelled = true; }

private:
    bool m_isDown = false;
    bool m_isOver = false;
    bool m_isDraggedAway = false;
    bool m_hasFired = false;   // in this press
    bool m_isStanding = false; // fired and not yet ended
    bool m_isCancelled = false;
    int64_t m_startTime = 0;
    Vector2 m_startPosition;
};

/// Two clicks in a second are a double click; after one, clicks don't count for a while.
class DoubleClick
{
public:
    static constexpr int64_t kWindow = 1000;
    int64_t lockout = 5000;

    /// True for the second of a pair.
    bool Click(int64_t now);
    void Reset() { m_windowEnd = m_lockoutEnd = 0; }

private:
    int64_t m_windowEnd = 0;
    int64_t m_lockoutEnd = 0;
};

} // namespace zolt
