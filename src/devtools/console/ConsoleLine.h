#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// The lines that are typed into the console: their words, and the memory of earlier ones.
namespace zolt {

/// Blanks and tabs part the tokens; double quotes hold one together. A backslash keeps the quote behind it
/// from closing the token, and stays in it.
std::vector<std::string> Tokenize(std::string_view line);

/// The length of what two texts begin with, whatever its case.
size_t CommonPrefix(std::string_view a, std::string_view b);

class ConsoleHistory
{
public:
    static constexpr int kHistoryCount = 50;

    void Add(std::string_view line);
    /// The line before the one that is shown, and the one after it. Empty when there is none. The text that
    /// was being edited comes back at the lower end.
    std::string Up(std::string_view current);
    std::string Down();

private:
    std::string& Slot(int number) { return m_lines[static_cast<size_t>(number % kHistoryCount)]; }

    std::array<std::string, kHistoryCount> m_lines;
    int m_next = 0;
    int m_shown = 0; // m_next while nobody browses
};

} // namespace zolt
