#pragma once

#include "base/math/Geometry.h"

#include <map>
#include <random>

namespace zolt {

/// Does random things that a player, the system and the network can do to the client. It never quits the
/// client.
class Monkey
{
public:
    explicit Monkey(int seed) : m_random(static_cast<unsigned>(seed) + 1) {}

    /// Called before each frame.
    void Act();
    /// Releases all fingers and keys, and restores the size of the screen.
    static void CalmDown(Vector2 screenSize);
    static Vector2 ScreenSize();

    /// The touchable point that was tried least, so that all are reached; a random point when there is none.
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
    std::map<std::pair<int, int>, int> m_tries; // the number of tries by point
    double m_lastBack = 0;
};

} // namespace zolt
