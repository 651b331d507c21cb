#include "native/match/Director.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace zolt::native {

Director::Director(const Setup& setup, Game& game)
    : m_cues(setup.cues), m_game(game), m_world(game.GetWorld())
{
    for (const Player& player : m_world.players)
        m_units[std::to_string(player.seat)] = player.hero;
    for (const Cue& cue : m_cues)
        if (cue.trigger.kind == Trigger::Kind::Start) Plan(cue, 0, 0);
}

std::vector<Director::Message> Director::Step()
{
    ForgetAnswered();
    while (!m_turns.empty() && m_turns.begin()->first <= m_world.frame) {
        const Turn turn = m_turns.extract(m_turns.begin()).mapped();
        const auto hasFallen = [this](const SetupValue& unit) { return HasFallen(unit); };
        if (m_world.winner || std::ranges::any_of(turn.cue->trigger.unharmed, hasFallen)) continue;
        std::visit([&](const auto& action) { Do(action, Now(turn.asked)); }, turn.cue->action);
    }
    Listen();
    return std::exchange(m_messages, {});
}

void Director::ForgetAnswered()
{
    for (const Events::Occasion& occasion : m_world.events.occasions)
        if (occasion.kind == Trigger::Kind::Operation)
            std::erase_if(m_states,
                          [&](const State& state) { return state.source->IsAnsweredBy(occasion.number); });
}

/// Does nothing if the same is still to come, so that a chest that is tapped again doesn't open twice.
void Director::Plan(const Cue& cue, int frame, int asked)
{
    // Never early: a match that ends after 45 seconds has lasted for 45, not for 44.
    const int wait = FramesIn(cue.trigger.delay + kFrame - 1);
    const auto isSame = [&](const Turn& turn) { return turn.cue == &cue && turn.asked == asked; };
    if (std::ranges::any_of(m_turns | std::views::values, isSame)) return;
    m_turns.insert({frame + wait, {&cue, asked}});
}

/// Plans the cues that react to the events of this frame. They run in the next frame, so that cues that
/// trigger each other can't block the client.
void Director::Listen()
{
    const Events& events = m_world.events;
    const int next = m_world.frame + 1;
    for (const Events::Occasion& occasion : events.occasions)
        for (const Cue& cue : m_cues)
            if (WaitsFor(cue.trigger, occasion)) Plan(cue, next, occasion.value);
}

bool Director::WaitsFor(const Trigger& trigger, const Events::Occasion& occasion) const
{
    return trigger.kind == occasion.kind && trigger.number == occasion.number &&
           occasion.text.starts_with(trigger.text) &&
           (!trigger.value || trigger.value->WholeAt(Now()) == occasion.value);
}

/// Heroes have fallen even if they have returned since.
bool Director::HasFallen(const SetupValue& unit) const
{
    const int id = static_cast<int>(unit.WholeAt(Now()));
    const auto player = std::ranges::find(m_world.players, id, &Player::hero);
    if (player != m_world.players.end()) return player->deaths > 0;
    const Unit* other = m_world.Find(id);
    return id >= 0 && !(other && other->IsAlive());
}

Moment Director::Now(int asked) const
{
    return {m_world.Milliseconds(), asked, [this](std::string_view name) {
                const auto found = m_units.find(name);
                return found == m_units.end() ? -1 : found->second;
            }};
}

void Director::Do(const action::Spawn& spawn, const Moment& moment)
{
    const Unit* neighbour = m_world.Find(static_cast<int>(spawn.beside.WholeAt(moment)));
    if (!neighbour && !spawn.beside.UnitName().empty()) return;
    const Vector2 position = neighbour ? neighbour->position : spawn.position;
    m_units[spawn.name] = m_game.Spawn(spawn.type, spawn.camp, position, neighbour ? neighbour->level : 1);
}

void Director::Do(const action::Kill& kill, const Moment& moment)
{
    m_game.Slay(static_cast<int>(kill.unit.WholeAt(moment)), static_cast<int>(kill.killer.WholeAt(moment)));
}

void Director::Do(const action::Revive& revive, const Moment& moment)
{
    m_game.Revive(static_cast<int>(revive.hero.WholeAt(moment)));
}

void Director::Do(const action::Drop& drop, const Moment&) { m_game.Drop(drop.item, drop.position); }

void Director::Do(const action::Win& win, const Moment&) { m_game.Win(win.camp); }

void Director::Do(const SetupMessage& message, const Moment& moment)
{
    m_messages.push_back({message.Kind(), message.Write(moment)});
    if (message.IsState(moment)) Keep(message, moment);
}

/// Keeps the last message, whose source is given, in the place of those that it replaces.
void Director::Keep(const SetupMessage& source, const Moment& moment)
{
    State state{&source, source.SubjectAt(moment), {}, source.EndAt(moment), m_messages.back()};
    for (const std::string& name : source.UnitNames())
        state.units.push_back(moment.unitOf(name));
    std::erase_if(m_states, [&](const State& older) {
        return older.subject == state.subject && source.GivesAllFieldsOf(*older.source);
    });
    m_states.push_back(std::move(state));
}

std::vector<Director::Message> Director::Standing() const
{
    std::vector<Message> standing;
    if (m_world.winner) return standing; // the end has closed the windows
    for (const State& state : m_states) {
        const bool isOver = state.endsAt <= m_world.Milliseconds();
        const auto exists = [this](int unit) { return m_world.Find(unit) != nullptr; };
        if (!isOver && std::ranges::all_of(state.units, exists)) standing.push_back(state.message);
    }
    return standing;
}

} // namespace zolt::native
