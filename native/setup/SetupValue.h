#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace zolt::native {

/// The circumstances under which a line of a setup runs. They determine its values.
struct Moment
{
    int milliseconds = 0;
    int asked = 0; // the value of the event that triggered the line
    std::function<int(std::string_view name)> unitOf;
};

/// A value in a setup: a number (12, 0.5, 0xFF), the id of a table row (Q101), a text key (LCI12), names of
/// the library's headers (BUF_HIDE|BUF_PET), a unit (@wolf), a time of the match in seconds from now (+2.5),
/// or the value of the trigger (?).
class SetupValue
{
public:
    SetupValue(double number = 0) : m_number(number) {}
    /// Throws if the word is none of these.
    static SetupValue Read(std::string_view word);
    /// Reads a number, an id, a text key or names.
    static double ReadNumber(std::string_view word);

    double At(const Moment& moment) const;
    int64_t WholeAt(const Moment& moment) const { return static_cast<int64_t>(At(moment)); }
    /// The unit's name without the @. Empty for other values.
    const std::string& UnitName() const { return m_unit; }
    bool IsFromNow() const { return m_kind == Kind::FromNow; }

private:
    enum class Kind
    {
        Number,
        Unit,
        FromNow,
        Asked
    };
    SetupValue(Kind kind, double number, std::string_view unit = {})
        : m_kind(kind), m_number(number), m_unit(unit)
    {
    }

    Kind m_kind = Kind::Number;
    double m_number;
    std::string m_unit;
};

} // namespace zolt::native
