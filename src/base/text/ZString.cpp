#include "base/text/ZString.h"

#include "base/Error.h"
#include "base/text/Utf.h"

namespace zolt {

ZString::ZString(int maxCapacity)
{
    if (maxCapacity < 0) throw OutOfRange("count");
    m_text.reserve(static_cast<size_t>(maxCapacity));
}

ZString& ZString::Append(std::string_view text, int length)
{
    if (length < 0) throw InvalidArgument("count");
    m_text += Utf16Start(text, static_cast<size_t>(length));
    return *this;
}

int ZString::Length() const { return static_cast<int>(Utf16Length(m_text)); }

void ZString::SetLength(int length)
{
    if (length < 0 || length > Length()) throw OutOfRange("length");
    m_text.resize(Utf16Start(m_text, static_cast<size_t>(length)).size());
}

void ZString::FailFormat(std::string_view numberFormat)
{
    throw FormatError(Format("The specified format '{0}' is invalid", numberFormat));
}

ZString ArrayToString(std::span<const int> numbers, std::string_view separator)
{
    ZString text(16);
    for (size_t i = 0; i < numbers.size(); ++i) {
        if (i > 0) text.Append(separator);
        text.Append(numbers[i]);
    }
    return text;
}

} // namespace zolt
