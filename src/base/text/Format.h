#pragma once

#include "base/text/NumberText.h"

#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace zolt {

/// One argument of Format. It refers to the caller's text, so it must not outlive the call.
class FormatArg
{
public:
    template<class T>
    requires std::is_arithmetic_v<T>
    FormatArg(T value) : m_kind(Kind::Number), m_number(value)
    {
    }
    template<class T>
    requires std::is_enum_v<T>
    FormatArg(T value) : FormatArg(static_cast<std::underlying_type_t<T>>(value))
    {
    }
    FormatArg(bool value) : m_text(value ? "True" : "False") {}
    FormatArg(char value) : m_kind(Kind::Character), m_character(value) {}
    FormatArg(std::string_view value) : m_text(value) {}
    FormatArg(const std::string& value) : m_text(value) {}
    FormatArg(const char* value) : m_text(value ? value : "") {}

    /// Appends the value; numbers are written by AppendNumber. Returns false, and appends nothing, when the
    /// number has no such format.
    bool AppendTo(std::string& out, std::string_view numberFormat = {}) const
    {
        if (m_kind == Kind::Number) return AppendNumber(out, m_number, numberFormat);
        if (m_kind == Kind::Text)
            out += m_text;
        else
            out += m_character;
        return true;
    }

private:
    enum class Kind : uint8_t
    {
        Text,
        Character,
        Number
    } m_kind = Kind::Text;
    union {
        std::string_view m_text;
        char m_character;
        Number m_number;
    };
};

/// Appends a text with its placeholders "{0}", "{1,8}", "{2:00}" filled in; "{{" and "}}" become single
/// braces. It never throws. A placeholder that is malformed, or whose value is missing or has no such format,
/// stays as it is written, and the result is false.
bool AppendFormat(std::string& out, std::string_view format, std::span<const FormatArg> args);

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

/// For texts from outside that players see: when a placeholder can't be filled in, all braces are shown as
/// "-".
std::string FormatEx(std::string_view format, std::span<const FormatArg> args);

template<class... Args>
requires(std::is_constructible_v<FormatArg, const Args&> && ...)
std::string FormatEx(std::string_view format, const Args&... args)
{
    return FormatEx(format, std::initializer_list<FormatArg>{FormatArg(args)...});
}

} // namespace zolt
