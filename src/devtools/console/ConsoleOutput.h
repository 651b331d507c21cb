#pragma once

#include "host/controls/ScrollView.h"
#include "host/text/Text.h"

#include <deque>
#include <string>

namespace zolt {

/// Shows the latest entries of a console as one text, in a scroll view that stays at its end.
class ConsoleOutput
{
public:
    static constexpr size_t kShownEntries = 100;

    /// The text fills the content of the scroll view.
    void Attach(host::ScrollView& scroll, host::Text& text);

    void Add(std::string_view entry);
    void Clear();
    /// Shows a text instead of the entries, until the next entry comes.
    void SetText(std::string_view text);

    /// Scrolls to the end after a change. Call it once a frame while the output is visible.
    void Follow();

private:
    Ref<host::ScrollView> m_scroll;
    Ref<host::Text> m_text;
    std::deque<std::string> m_entries;
    bool m_hasChanged = false;
};

/// Whether the player has ended the input with the return key.
bool IsReturnDown();

} // namespace zolt
