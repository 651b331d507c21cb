#pragma once

namespace zolt {

/// The sectors of the signal wheel. Each but the middle sends the SignalMessageType of its value.
enum class SignalJoyStickState
{
    Middle,
    Up,
    Down,
    Left,
    Right
};

/// The angle counts anticlockwise from the right, from -pi to pi. A border belongs to the sector that begins
/// there.
SignalJoyStickState GetJoyStickState(float buttonRadius, float distance, float radians);

/// What signals and quick messages share: the second within ten seconds calls for a pause.
class SignalBudget
{
public:
    void Count() { ++m_count; }
    /// True once, when the pause begins.
    bool Update(float milliseconds);

private:
    int m_count = 0;
    float m_sinceFirst = 0;
};

} // namespace zolt
