#include "host/store/WordReader.h"

#include "base/text/Utf.h"

#include <algorithm>

namespace zolt::host {

namespace {

constexpr std::string_view kSigns = "{}=,";
constexpr std::string_view kWordEnds = " \t\r\n{}=,#\"";

} // namespace

WordReader::WordReader(std::string_view text, std::string_view file) : m_text(WithoutMark(text)), m_file(file)
{
    Advance();
}

std::string WordReader::Take()
{
    std::string word = std::move(m_word);
    Advance();
    return word;
}

std::string WordReader::TakeWord(std::string_view what)
{
    if (!IsWord()) Fail(what);
    return Take();
}

void WordReader::TakeSign(char sign)
{
    if (!IsSign(sign)) Fail(std::string_view(&sign, 1));
    Advance();
}

std::vector<std::string> WordReader::TakeValue()
{
    const int line = m_line;
    TakeSign('=');
    std::vector<std::string> words;
    while (IsWord() && m_line == line)
        words.push_back(Take());
    if (IsSign(',')) Take();
    return words;
}

void WordReader::Fail(std::string_view expected) const
{
    Fail(m_line, Format("expected {0}, found {1}", expected, IsEnd() ? "the end of the file" : m_word));
}

void WordReader::Fail(int line, std::string_view message) const
{
    throw FormatError(Format("{0}:{1}: {2}", m_file, line, message));
}

void WordReader::Advance()
{
    SkipBlanks();
    m_word.clear();
    if (m_at >= m_text.size()) {
        m_kind = Kind::End;
        return;
    }
    const char c = m_text[m_at];
    m_kind = kSigns.find(c) != kSigns.npos ? Kind::Sign : Kind::Word;
    if (m_kind == Kind::Sign)
        m_word = m_text[m_at++];
    else if (c == '"')
        ReadQuoted();
    else
        while (m_at < m_text.size() && kWordEnds.find(m_text[m_at]) == kWordEnds.npos)
            m_word += m_text[m_at++];
}

void WordReader::SkipBlanks()
{
    for (; m_at < m_text.size(); ++m_at) {
        const char c = m_text[m_at];
        if (c == '#')
            m_at = std::min(m_text.find('\n', m_at), m_text.size());
        else if (c != ' ' && c != '\t' && c != '\r' && c != '\n')
            return;
        if (m_at < m_text.size() && m_text[m_at] == '\n') ++m_line;
    }
}

void WordReader::ReadQuoted()
{
    const int start = m_line;
    for (++m_at; m_at < m_text.size() && m_text[m_at] != '"'; ++m_at) {
        char c = m_text[m_at];
        if (c == '\\' && m_at + 1 < m_text.size()) {
            c = m_text[++m_at];
            c = c == 'n' ? '\n' : c;
        } else if (c == '\n') {
            ++m_line;
        }
        m_word += c;
    }
    if (m_at >= m_text.size()) Fail(start, "expected the closing quote of this text");
    ++m_at;
}

std::optional<std::string> NamedValues::Set(std::string_view name, std::span<const std::string> value) const
{
    const auto place = std::ranges::find(m_places, name, &Place::name);
    if (place == m_places.end()) {
        std::string names;
        for (const Place& known : m_places)
            names.append(names.empty() ? "" : ", ").append(known.name);
        return Format("expected one of {0}, found {1}", names, name);
    }
    if (!place->read({value}, place->value)) return Format("expected {0} for {1}", place->expects, name);
    return std::nullopt;
}

void NamedValues::ReadNext(WordReader& words) const
{
    const int line = words.Line();
    const std::string name = words.TakeWord("the name of a value");
    if (const auto error = Set(name, words.TakeValue())) words.Fail(line, *error);
}

void NamedValues::Read(WordReader& words) const
{
    while (!words.IsEnd() && !words.IsSign('}'))
        ReadNext(words);
}

void NamedValues::ReadBlock(WordReader& words) const
{
    words.TakeSign('{');
    Read(words);
    words.TakeSign('}');
}

} // namespace zolt::host
