#include "devtools/console/ConsoleOutput.h"

#include <algorithm>

namespace zolt {

void ConsoleOutput::Attach(host::ScrollView& scroll, host::Text& text)
{
    m_scroll = &scroll;
    m_text = &text;
    scroll.inertia = false;
}

void ConsoleOutput::Add(std::string_view entry)
{
    m_entries.emplace_back(entry);
    if (m_entries.size() > kShownEntries) m_entries.pop_front();
    std::string text;
    for (const std::string& kept : m_entries)
        text.append(kept).push_back('\n');
    text.pop_back();
    SetText(text);
}

void ConsoleOutput::Clear()
{
    m_entries.clear();
    SetText({});
}

void ConsoleOutput::SetText(std::string_view text)
{
    m_text->SetText(text);
    m_hasChanged = true;
}

void ConsoleOutput::Follow()
{
    if (!std::exchange(m_hasChanged, false)) return;
    host::RectTransform& content = *m_scroll->content;
    const float height = m_text->PreferredSize().y;
    content.SetSize(host::Axis::Vertical, height);
    const float hidden = std::max(0.0f, height - m_scroll->viewport->Size().y);
    content.SetAnchoredPosition({content.AnchoredPosition().x, hidden});
}

bool IsReturnDown()
{
    const auto isDown = [](host::Key key) { return host::Input::IsHeld(key) || host::Input::IsPressed(key); };
    return isDown(host::Key::Return) || isDown(host::Key::KeypadEnter);
}

} // namespace zolt
