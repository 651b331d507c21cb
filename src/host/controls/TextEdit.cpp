#include "host/controls/TextEdit.h"

#include "base/text/Utf.h"

#include <algorithm>

namespace zolt::host {

void TextEdit::SetText(std::string_view text)
{
    m_text = text;
    GoToEnd();
}

int TextEdit::Place() const
{
    return static_cast<int>(Utf16Length(std::string_view(m_text).substr(0, m_place)));
}

void TextEdit::SetPlace(int units)
{
    m_place = Utf16Start(m_text, static_cast<size_t>(std::max(units, 0))).size();
}

void TextEdit::GoBack()
{
    const auto isInsideCharacter = [this] { return (m_text[m_place] & 0xC0) == 0x80; };
    if (m_place > 0) --m_place;
    while (m_place > 0 && isInsideCharacter())
        --m_place;
}

void TextEdit::GoOn()
{
    if (m_place < m_text.size()) NextCharacter(m_text, m_place);
}

void TextEdit::Type(std::string_view typed)
{
    m_text.insert(m_place, typed);
    m_place += typed.size();
}

void TextEdit::EraseBefore()
{
    const size_t end = m_place;
    GoBack();
    m_text.erase(m_place, end - m_place);
}

void TextEdit::EraseAfter()
{
    const size_t start = m_place;
    GoOn();
    m_text.erase(start, m_place - start);
    m_place = start;
}

} // namespace zolt::host
