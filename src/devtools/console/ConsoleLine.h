#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// Functions for the lines that are typed into the console: splitting them into words, and their history.
namespace zolt {

/// Splits a line into tokens at blanks and tabs. Double quotes keep a token together. A backslash before a
/// quote prevents that it ends the token, and stays in the token.
std::vector<std::string> Tokenize(std::string_view line);

/// The length of the common beginning of two texts, ignoring case.
size_t CommonPrefix(std::string_view a, std::string_view b);

class ConsoleHistory
{
public:
    static constexpr int kHistoryCount = 50;

    void Add(std::string_view line);
    /// The previous and the next line of the history, from the shown one. Empty when there is none. After the
    /// last line, Down returns the text that was being edited.
    std::string Up(std::string_view current);
    std::string Down();

private:
    std::string& Slot(int number) { return m_lines[static_cast<size_t>(number % kHistoryCount)]; }

    std::array<std::string, kHistoryCount> m_lines;
    int m_next = 0;
    int m_shown = 0; // m_next while the history isn't used
};

} // namespace zolt
