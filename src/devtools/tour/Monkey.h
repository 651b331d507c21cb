#pragma once

#include "base/math/Geometry.h"

#include <map>
#include <random>

namespace zolt {

/// Does at random what a player, the system and the network can do to the client. It never asks it to quit.
class Monkey
{
public:
    explicit Monkey(int seed) : m_random(static_cast<unsigned>(seed) + 1) {}

    /// Before each frame.
    void Act();
    /// Lets go of everything, and gives the screen a size again.
    static void CalmDown(Vector2 screenSize);
    static Vector2 ScreenSize();

    /// Of all that takes touches, what it has tried least, so that it gets everywhere; any point where
    /// nothing does.
    Vector2 NextTouchPoint();

private:
    void UseFinger();
    void MoveFinger();
    void UseKey();
    void PressBack();
    void Type();
    void Scroll();
    void Pause();
    void Focus();
    void Resize();
    void LoseLink();
    void LackMemory();

    size_t Below(size_t count) { return m_random() % count; }
    float Between(float least, float most);
    Vector2 AnyPoint();

    std::mt19937 m_random;
    std::map<std::pair<int, int>, int> m_tries; // by the point
    double m_lastBack = 0;
};

} // namespace zolt
