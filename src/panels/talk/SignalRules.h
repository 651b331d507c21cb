#pragma once

namespace zolt {

/// The sectors of the signal wheel. Each sends the SignalMessageType of the same value; the middle sends
/// none.
enum class SignalJoyStickState
{
    Middle,
    Up,
    Down,
    Left,
    Right
};

/// The angle is 0 at the right and grows anticlockwise, from -pi to pi. An angle on a border belongs to the
/// sector that begins there.
SignalJoyStickState GetJoyStickState(float buttonRadius, float distance, float radians);

/// Limits the number of signals and quick messages together: two within ten seconds cause a pause.
class SignalBudget
{
public:
    void Count() { ++m_count; }
    /// Returns true once, when the pause begins.
    bool Update(float milliseconds);

private:
    int m_count = 0;
    float m_sinceFirst = 0;
};

} // namespace zolt
