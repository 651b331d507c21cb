#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace zolt::native {

/// What the values of a setup's line stand for when its turn comes.
struct Moment
{
    int milliseconds = 0;
    int asked = 0; // the value of the player's request that brought it about
    std::function<int(std::string_view name)> unitOf;
};

/// A number as a setup writes it: 12, 0.5, 0xFF, a type (Q101), a text key (LCI12), names of ShowData.h
/// (BUF_HIDE|BUF_PET), a unit (@wolf), a time of the match in seconds from now (+2.5), or what was asked (?).
class SetupValue
{
public:
    SetupValue(double number = 0) : m_number(number) {}
    /// Throws for a word that is none of these.
    static SetupValue Read(std::string_view word);

    double At(const Moment& moment) const;
    int64_t WholeAt(const Moment& moment) const { return static_cast<int64_t>(At(moment)); }
    /// Without its @; empty for what is no unit.
    const std::string& UnitName() const { return m_unit; }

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
