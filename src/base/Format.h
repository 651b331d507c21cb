#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// One value handed to Format. It only borrows texts, so it lives no longer than the call.
class FormatArg
{
public:
    enum class Kind : uint8_t
    {
        Signed,
        Unsigned,
        Float,
        Double,
        Bool,
        Char,
        Text
    };

    template<std::signed_integral T>
    FormatArg(T value) : m_kind(Kind::Signed), m_signed(value)
    {
    }
    template<std::unsigned_integral T>
    FormatArg(T value) : m_kind(Kind::Unsigned), m_unsigned(value)
    {
    }
    template<class T>
    requires std::is_enum_v<T> FormatArg(T value) : FormatArg(static_cast<std::underlying_type_t<T>>(value))
    {
    }
    FormatArg(bool value) : m_kind(Kind::Bool), m_unsigned(value) {}
    FormatArg(char value) : m_kind(Kind::Char), m_unsigned(static_cast<unsigned char>(value)) {}
    FormatArg(float value) : m_kind(Kind::Float), m_double(value) {}
    FormatArg(double value) : m_kind(Kind::Double), m_double(value) {}
    FormatArg(std::string_view value) : m_kind(Kind::Text), m_text(value) {}
    FormatArg(const std::string& value) : FormatArg(std::string_view(value)) {}
    FormatArg(const char* value) : FormatArg(value ? std::string_view(value) : std::string_view()) {}

    /// Appends the value as the part of a placeholder behind its colon asks; empty is the plain form.
    void AppendTo(std::string& out, std::string_view numberFormat) const;

private:
    Kind m_kind;
    union {
        int64_t m_signed;
        uint64_t m_unsigned;
        double m_double;
        std::string_view m_text;
    };
};

/// Appends a text with its placeholders "{0}", "{1,8}", "{2:00}" filled. "{{" and "}}" give single
/// braces. It never throws: a placeholder that is malformed or has no value stays as it is written.
void AppendFormat(std::string& out, std::string_view format, std::span<const FormatArg> args);

template<class... Args>
std::string Format(std::string_view format, const Args&... args)
{
    std::string out;
    if constexpr (sizeof...(Args) == 0) {
        AppendFormat(out, format, {});
    } else {
        const FormatArg list[] = {FormatArg(args)...};
        AppendFormat(out, format, list);
    }
    return out;
}

} // namespace zolt
