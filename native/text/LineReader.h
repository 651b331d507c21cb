#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace zolt::native {

/// Reads the library's own text files: lines of words between blanks. A line that starts with '#' is a
/// comment.
class LineReader
{
public:
    explicit LineReader(std::string_view text) : m_text(text) {}
    explicit LineReader(std::string&&) = delete; // it only borrows the text

    /// Goes on to the next line with words in it; false at the end of the text.
    bool NextLine();
    /// The next line as it stands, without its end.
    std::string_view RawLine();

    /// The next word of the line; empty behind the last one.
    std::string_view Word();
    /// The same, where blanks between double quotes belong to the word.
    std::string_view Phrase();
    std::string_view RestOfLine();
    /// Takes the words before a character, which must come, out of the line.
    LineReader UpTo(char end);
    void ExpectEnd();
    float Number();
    int Integer();
    /// The same, between two limits, both included.
    float Number(float least, float most);
    int Integer(int least, int most);
    /// A type of the tables, written as its four characters.
    uint32_t Type();
    /// A place on a map.
    Vector2 Point();

private:
    [[noreturn]] void Fail(std::string_view expected, std::string_view word) const;

    std::string_view m_text, m_line;
    int m_number = 0;
};

} // namespace zolt::native
