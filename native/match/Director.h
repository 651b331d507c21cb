#pragma once

#include "native/match/Setup.h"
#include "native/world/World.h"

#include <map>

namespace zolt::native {

/// Carries out the cues of a setup as their triggers come.
class Director
{
public:
    struct Message
    {
        int kind;
        Bytes body;
    };

    Director(const Setup& setup, World& world);

    /// Called after each step of the world. Changes the world, and returns the messages to send after that
    /// frame.
    std::vector<Message> Step();

private:
    struct Turn
    {
        const Cue* cue;
        int asked;
    };

    void Plan(const Cue& cue, int frame, int asked);
    void Listen();
    bool WaitsFor(const Trigger& trigger, const Events::Occasion& occasion) const;
    Moment Now(int asked = 0) const;

    void Do(const action::Spawn& spawn, const Moment&);
    void Do(const action::Kill& kill, const Moment& moment);
    void Do(const action::Revive& revive, const Moment& moment);
    void Do(const action::Drop& drop, const Moment&);
    void Do(const action::Win& win, const Moment&);
    void Do(const SetupMessage& message, const Moment& moment);

    const std::vector<Cue>& m_cues;
    World& m_world;
    std::multimap<int, Turn> m_turns; // by frame, then in the order of the text
    std::map<std::string, int, std::less<>> m_units;
    std::vector<Message> m_messages;
};

} // namespace zolt::native
