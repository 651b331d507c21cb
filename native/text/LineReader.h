#pragma once

#include "base/math/Geometry.h"
#include "base/text/Utf.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace zolt::native {

/// Reads the library's own text files: lines of words, and comments that begin with '#'.
class LineReader
{
public:
    explicit LineReader(std::string_view text) : m_text(WithoutMark(text)) {}
    explicit LineReader(std::string&&) = delete; // the reader doesn't copy the text

    /// Goes to the next line that has words. Returns false at the end of the text.
    bool NextLine();
    /// Returns the next line unchanged, without the line break.
    std::string_view RawLine();

    /// Returns the next word of the line, or an empty text at its end.
    std::string_view Word();
    /// Like Word, but blanks between double quotes belong to the word.
    std::string_view Phrase();
    std::string_view RestOfLine();
    /// Removes the words before a character from the line and returns them. Throws without that character.
    LineReader UpTo(char end);
    void ExpectEnd();
    int Integer();
    /// These throw when the number is outside the limits.
    int Integer(int least, int most);
    float Number(float least, float most);
    /// Reads the id of a table row, written as four characters.
    uint32_t Type();
    /// Reads the x and y of a place on the map.
    Vector2 Point();

private:
    [[noreturn]] void Fail(std::string_view expected, std::string_view word) const;

    std::string_view m_text, m_line;
    int m_number = 0;
};

} // namespace zolt::native
