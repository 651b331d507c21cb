#pragma once

#include "native/match/SetupMessage.h"

#include "base/math/Geometry.h"

#include <optional>
#include <variant>

namespace zolt::native {

/// When a line of a setup has its turn.
struct Trigger
{
    enum class Kind
    {
        Start,
        Operation,
        StageCommand,
        Item,
        Death
    };

    /// Nothing for a word that begins no trigger.
    static std::optional<Trigger> Read(std::string_view kind, LineReader& words);

    Kind kind = Kind::Start;
    int number = 0;                       // of the operation, or the item's type
    std::optional<SetupValue> value = {}; // that the operation must have, or the unit that dies
    std::string text = {};                // with which the command begins
    float delay = 0;                      // milliseconds
};

namespace action {

struct Spawn
{
    std::string name;
    uint32_t type;
    int camp;
    Vector2 position;
};
struct Kill
{
    SetupValue unit, killer;
};
struct Revive
{
    SetupValue hero;
};
struct Drop
{
    uint32_t item;
    Vector2 position;
};
struct Win
{
    int camp;
};

} // namespace action

using Action =
    std::variant<action::Spawn, action::Kill, action::Revive, action::Drop, action::Win, SetupMessage>;

/// Nothing for a word that begins no action.
std::optional<Action> ReadAction(std::string_view kind, LineReader& words);

/// A trigger and one thing that it brings about.
struct Cue
{
    /// The names of units that the trigger and the action use.
    std::vector<std::string> UnitNames() const;

    Trigger trigger;
    Action action;
};

} // namespace zolt::native
