#include "native/text/LineReader.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <charconv>

namespace zolt::native {

namespace {

constexpr std::string_view kBlanks = " \t\r";

bool IsBlank(char letter) { return kBlanks.find(letter) != kBlanks.npos; }

void SkipBlanks(std::string_view& text)
{
    text.remove_prefix(std::min(text.find_first_not_of(kBlanks), text.size()));
}

} // namespace

std::string_view LineReader::RawLine()
{
    const size_t end = std::min(m_text.find('\n'), m_text.size());
    std::string_view line = m_text.substr(0, end);
    m_text.remove_prefix(std::min(end + 1, m_text.size()));
    ++m_number;
    if (line.ends_with('\r')) line.remove_suffix(1);
    return line;
}

bool LineReader::NextLine()
{
    while (!m_text.empty()) {
        m_line = RawLine();
        m_line = m_line.substr(0, m_line.find_last_not_of(kBlanks) + 1);
        SkipBlanks(m_line);
        if (!m_line.empty() && m_line.front() != '#') return true;
    }
    return false;
}

std::string_view LineReader::Word()
{
    SkipBlanks(m_line);
    const std::string_view word = m_line.substr(0, m_line.find_first_of(kBlanks));
    m_line.remove_prefix(word.size());
    return word;
}

std::string_view LineReader::RestOfLine()
{
    SkipBlanks(m_line);
    return m_line;
}

std::string_view LineReader::Phrase()
{
    SkipBlanks(m_line);
    size_t end = 0;
    for (bool isQuoted = false; end < m_line.size() && (isQuoted || !IsBlank(m_line[end])); ++end)
        isQuoted ^= m_line[end] == '"';
    const std::string_view phrase = m_line.substr(0, end);
    m_line.remove_prefix(end);
    return phrase;
}

LineReader LineReader::UpTo(char end)
{
    const size_t place = m_line.find(end);
    if (place == m_line.npos) Fail({&end, 1}, m_line);
    LineReader head = *this;
    head.m_line = m_line.substr(0, place);
    m_line.remove_prefix(place + 1);
    return head;
}

void LineReader::ExpectEnd()
{
    if (!RestOfLine().empty()) Fail("nothing more", m_line);
}

int LineReader::Integer()
{
    const std::string_view word = Word();
    int value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size()) Fail("a whole number", word);
    return value;
}

float LineReader::Number(float least, float most)
{
    const std::string_view word = Word();
    float value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size()) Fail("a number", word);
    if (!(value >= least && value <= most)) Fail(Format("{0} to {1}", least, most), Format("{0}", value));
    return value;
}

int LineReader::Integer(int least, int most)
{
    const int value = Integer();
    if (value < least || value > most) Fail(Format("{0} to {1}", least, most), Format("{0}", value));
    return value;
}

uint32_t LineReader::Type()
{
    const std::string_view word = Word();
    if (word.size() != 4) Fail("a type of four characters", word);
    return String2ID(word);
}

Vector2 LineReader::Point()
{
    constexpr float kFarthest = 1'000'000; // limits coordinates, so that calculations don't overflow
    const float x = Number(0, kFarthest);
    return {x, Number(0, kFarthest)};
}

void LineReader::Fail(std::string_view expected, std::string_view word) const
{
    throw FormatError(Format("line {0}: expected {1}, found \"{2}\"", m_number, expected, word));
}

} // namespace zolt::native
