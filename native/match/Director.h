#pragma once

#include "native/setup/Setup.h"
#include "native/world/Game.h"

#include <map>

namespace zolt::native {

/// Runs the cues of a setup when their triggers occur.
class Director
{
public:
    struct Message
    {
        int kind;
        Bytes body;
    };

    Director(const Setup& setup, Game& game);

    /// Called after each step of the game. Runs the cues that are due, and returns the messages to send
    /// after this frame.
    std::vector<Message> Step();
    /// The messages so far that describe how things still stand, in the order in which they were sent.
    std::vector<Message> Standing() const;

private:
    struct State
    {
        const SetupMessage* source;
        std::vector<int64_t> subject;
        std::vector<int> units; // all that the message names
        double endsAt;
        Message message;
    };
    struct Turn
    {
        const Cue* cue;
        int asked;
    };

    void ForgetAnswered();
    void Plan(const Cue& cue, int frame, int asked);
    void Listen();
    bool WaitsFor(const Trigger& trigger, const Events::Occasion& occasion) const;
    bool HasFallen(const SetupValue& unit) const;
    Moment Now(int asked = 0) const;

    void Do(const action::Spawn& spawn, const Moment&);
    void Do(const action::Kill& kill, const Moment& moment);
    void Do(const action::Revive& revive, const Moment& moment);
    void Do(const action::Drop& drop, const Moment&);
    void Do(const action::Win& win, const Moment&);
    void Do(const SetupMessage& message, const Moment& moment);
    void Keep(const SetupMessage& source, const Moment& moment);

    const std::vector<Cue>& m_cues;
    Game& m_game;
    const World& m_world;
    std::multimap<int, Turn> m_turns; // sorted by frame, then by the order in the setup
    std::map<std::string, int, std::less<>> m_units;
    std::vector<Message> m_messages;
    std::vector<State> m_states;
};

} // namespace zolt::native
