#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace zolt::native {

/// A field of a message. It has the name that the client's record uses.
struct SetupField
{
    enum class Role
    {
        Plain,
        Leading,     // can be given without its name, before the other fields
        OnlyIfGiven, // has no flag, and is only sent if the setup gives it
        Flags,       // the first word of change flags
        SecondFlags
    };

    std::string_view name;
    /// The types of the values, a character for each: a digit is a whole number of so many bytes, f a float,
    /// h a number in hundredths, s and t are texts after a length of one or two bytes. "*" begins a list, in
    /// which these values are repeated; "1*" or "2*" also sends the length of the list, in one or two bytes.
    std::string_view form;
    uint64_t flag = 0; // the upper half is the second word; a field without a flag is always sent
    double fallback = 0;
    Role role = Role::Plain;
};

/// A message with one record. The fields have the order of the message.
struct SetupLayout
{
    std::string_view action;
    int kind; // a SeRaceCmdType
    std::span<const SetupField> fields;
    bool isPassing = false; // tells what happens, not how things stand
};

/// Returns null for an action that sends no message.
const SetupLayout* FindLayout(std::string_view action);

/// Whether messages of this type only tell a window what happens, not how things stand.
bool IsPassing(int windowType);
/// Whether players answer what the field offers them with this operation, a BeHeroOperateUIType.
bool IsAnsweredBy(std::string_view field, int operation);
/// The field that says what messages of this type are about. Empty if all are about the same.
std::string_view SubjectOf(int windowType);

} // namespace zolt::native
