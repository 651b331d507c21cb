#pragma once

#include "base/text/Format.h"
#include "host/scene/Field.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// Reads the host's small text formats. They have words, quoted texts, and the signs { } = and the comma; #
/// begins a comment. An error throws a FormatError with the file, the line and what was expected there.
class WordReader
{
public:
    WordReader(std::string_view text, std::string_view file);

    const std::string& Word() const { return m_word; }
    bool IsSign(char sign) const { return m_kind == Kind::Sign && m_word[0] == sign; }
    bool IsWord() const { return m_kind == Kind::Word; }
    bool IsEnd() const { return m_kind == Kind::End; }
    int Line() const { return m_line; }

    std::string Take();
    std::string TakeWord(std::string_view what);
    void TakeSign(char sign);
    /// Reads "= one two", up to a comma or the end of the line.
    std::vector<std::string> TakeValue();

    /// Converts the words of a value, or fails with the line that the value is in.
    template<class T>
    void Read(const FieldText& text, T& value, int line) const
    {
        if (!FieldValue<T>::Read(text, value)) Fail(line, Format("expected {0}", FieldValue<T>::kExpects));
    }

    [[noreturn]] void Fail(std::string_view expected) const;
    [[noreturn]] void Fail(int line, std::string_view message) const;

private:
    enum class Kind
    {
        Word,
        Sign,
        End
    };

    void Advance();
    void SkipBlanks();
    void ReadQuoted();

    std::string_view m_text;
    std::string_view m_file;
    size_t m_at = 0;
    int m_line = 1;
    Kind m_kind = Kind::End;
    std::string m_word;
};

/// The names of the values that a text may set, each with the variable for its value.
class NamedValues
{
public:
    template<class T>
    NamedValues& Add(std::string_view name, T& value)
    {
        m_places.push_back({name, FieldValue<T>::kExpects, &value, [](const FieldText& text, void* place) {
                                return FieldValue<T>::Read(text, *static_cast<T*>(place));
                            }});
        return *this;
    }

    /// Returns an error message, or nothing.
    std::optional<std::string> Set(std::string_view name, std::span<const std::string> value) const;
    /// Reads one value: "name = value".
    void ReadNext(WordReader& words) const;
    /// Reads all values up to the closing brace, or up to the end of the text.
    void Read(WordReader& words) const;
    /// Reads all values between two braces.
    void ReadBlock(WordReader& words) const;

private:
    struct Place
    {
        std::string_view name;
        const char* expects;
        void* value;
        bool (*read)(const FieldText& text, void* value);
    };
    std::vector<Place> m_places;
};

} // namespace zolt::host
