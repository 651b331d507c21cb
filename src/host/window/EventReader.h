#pragma once

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <vector>

namespace zolt::host {

/// Numbers the fingers that touch the screen from 0. The system's own ids are different.
class Fingers
{
public:
    int Find(SDL_FingerID finger)
    {
        auto place = std::find(m_touching.begin(), m_touching.end(), finger);
        if (place == m_touching.end()) place = std::find(m_touching.begin(), m_touching.end(), std::nullopt);
        if (place == m_touching.end()) place = m_touching.emplace(place);
        *place = finger;
        return static_cast<int>(place - m_touching.begin());
    }
    int Lift(SDL_FingerID finger)
    {
        const int place = Find(finger);
        m_touching[static_cast<size_t>(place)] = std::nullopt;
        return place;
    }
    /// By their numbers.
    const std::vector<std::optional<SDL_FingerID>>& Touching() const { return m_touching; }

private:
    std::vector<std::optional<SDL_FingerID>> m_touching;
};

/// Passes the system's events of a window to the host: keys, texts, pointers and the state of the
/// application.
class EventReader
{
public:
    void Read(SDL_Window* window);

private:
    void DropLostFingers();
    void DropKeptKeys();

    Fingers m_fingers;
    uint16_t m_modifiers = 0; // the modifier keys that were held at the last key event
    bool m_wasComposing = false;
};

} // namespace zolt::host
