#pragma once

#include "base/text/Format.h"

#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// A text that is written again and again, such as a clock or a counter. It keeps its memory, so that this
/// allocates nothing. Lengths are in UTF-16 units.
class ZString
{
public:
    explicit ZString(int maxCapacity = 0);

    ZString& Clear()
    {
        m_text.clear();
        return *this;
    }
    /// Appends a text, a character or a number; a number in a format such as "D2".
    ZString& Append(const FormatArg& value, std::string_view numberFormat = {})
    {
        if (!value.AppendTo(m_text, numberFormat)) FailFormat(numberFormat);
        return *this;
    }
    /// Appends at most `length` units of a text.
    ZString& Append(std::string_view text, int length);
    ZString& Reset(std::string_view text) { return Clear().Append(text); }

    int Length() const;
    void SetLength(int length); // removes the rest

    /// The text, which changes when more is written.
    const std::string& ToString() const { return m_text; }

private:
    [[noreturn]] static void FailFormat(std::string_view numberFormat);

    std::string m_text;
};

ZString ArrayToString(std::span<const int> numbers, std::string_view separator);

} // namespace zolt
