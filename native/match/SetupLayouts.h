#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace zolt::native {

/// A field of a message, under the name that it has in the client's record.
struct SetupField
{
    enum class Role
    {
        Plain,
        Leading,     // its value may stand without its name, before the others
        OnlyIfGiven, // has no flag; sent only if the setup gives it
        Flags,       // the first word of change flags
        SecondFlags
    };

    std::string_view name;
    /// A character for each value: the bytes of a whole number, f for a float, h for hundredths, s and t for
    /// a text behind a length of one or two bytes. With "*" in front these repeat, with "1*" or "2*" behind
    /// their count of so many bytes.
    std::string_view form;
    uint64_t flag = 0; // the second word's in the upper half; a field without one is always sent
    double fallback = 0;
    Role role = Role::Plain;
};

/// A message with one record, in the order of its bytes.
struct SetupLayout
{
    std::string_view action;
    int kind; // SeRaceCmdType
    std::span<const SetupField> fields;
};

/// Null for an action that sends no message.
const SetupLayout* FindLayout(std::string_view action);

} // namespace zolt::native
