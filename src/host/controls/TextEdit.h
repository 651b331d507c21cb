#pragma once

#include "host/scene/Field.h"

#include <string>
#include <string_view>

namespace zolt::host {

/// A text that is being typed, with the place of the caret. Characters are never split.
class TextEdit
{
public:
    const std::string& Text() const { return m_text; }
    /// Replaces the text and moves the caret to its end.
    void SetText(std::string_view text);

    /// The number of UTF-16 units before the caret.
    int Place() const;
    size_t PlaceInBytes() const { return m_place; }
    void SetPlace(int units);
    void GoBack();
    void GoOn();
    void GoToStart() { m_place = 0; }
    void GoToEnd() { m_place = m_text.size(); }

    void Type(std::string_view typed);
    void EraseBefore();
    void EraseAfter();

private:
    std::string m_text;
    size_t m_place = 0;
};

template<>
struct FieldValue<TextEdit> : detail::PlainValue<TextEdit>
{
    static constexpr const char* kExpects = FieldValue<std::string>::kExpects;
    static bool Read(const FieldText& text, TextEdit& value)
    {
        std::string read;
        if (!FieldValue<std::string>::Read(text, read)) return false;
        value.SetText(read);
        return true;
    }
};

} // namespace zolt::host
