#pragma once

#include "native/setup/SetupMessage.h"

#include "base/math/Geometry.h"

#include <optional>
#include <variant>

namespace zolt::native {

/// The condition under which a line of a setup runs.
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

    /// Returns nothing if the word doesn't begin a trigger.
    static std::optional<Trigger> Read(std::string_view kind, LineReader& words);

    Kind kind = Kind::Start;
    int number = 0;                       // the number of the operation, or the type of the item
    std::optional<SetupValue> value = {}; // the value that the operation must have, or the unit that must die
    std::vector<SetupValue> unharmed = {}; // units that must not have fallen before the line runs
    std::string text = {};                 // the beginning of the command
    float delay = 0;                       // milliseconds
};

namespace action {

struct Spawn
{
    std::string name;
    uint32_t type;
    int camp;
    Vector2 position;
    SetupValue beside; // a unit, instead of the position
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

/// Returns nothing if the word doesn't begin an action.
std::optional<Action> ReadAction(std::string_view kind, LineReader& words);

/// An action with its trigger.
struct Cue
{
    /// The names of the units in the trigger and the action.
    std::vector<std::string> UnitNames() const;

    Trigger trigger;
    Action action;
};

} // namespace zolt::native
