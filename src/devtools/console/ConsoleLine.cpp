#include "devtools/console/ConsoleLine.h"

#include <algorithm>
#include <cctype>

namespace zolt {

namespace {

constexpr std::string_view kWhite = " \t";
constexpr size_t kMostTokens = 10'000;

void SkipWhite(std::string_view line, size_t& place)
{
    place = std::min(line.find_first_not_of(kWhite, place), line.size());
}

std::string_view Parse(std::string_view line, size_t& place)
{
    const size_t start = place;
    place = std::min(line.find_first_of(kWhite, start), line.size());
    return line.substr(start, place - start);
}

std::string_view ParseQuoted(std::string_view line, size_t& place)
{
    const size_t start = place + 1;
    size_t end = start;
    while (end < line.size() && (line[end] != '"' || line[end - 1] == '\\'))
        ++end;
    place = std::min(end + 1, line.size());
    return line.substr(start, end - start);
}

} // namespace

std::vector<std::string> Tokenize(std::string_view line)
{
    std::vector<std::string> tokens;
    size_t place = 0;
    for (SkipWhite(line, place); place < line.size() && tokens.size() < kMostTokens; SkipWhite(line, place))
        tokens.emplace_back(line[place] == '"' ? ParseQuoted(line, place) : Parse(line, place));
    return tokens;
}

size_t CommonPrefix(std::string_view a, std::string_view b)
{
    const auto isSame = [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); };
    return static_cast<size_t>(std::ranges::mismatch(a, b, isSame).in1 - a.begin());
}

void ConsoleHistory::Add(std::string_view line)
{
    Slot(m_next) = line;
    m_shown = ++m_next;
}

std::string ConsoleHistory::Up(std::string_view current)
{
    const int oldest = std::max(0, m_next - (kHistoryCount - 1)); // one slot is for the edited text
    if (m_shown == oldest) return {};
    if (m_shown == m_next) Slot(m_next) = current;
    return Slot(--m_shown);
}

std::string ConsoleHistory::Down() { return m_shown == m_next ? std::string() : Slot(++m_shown); }

} // namespace zolt
