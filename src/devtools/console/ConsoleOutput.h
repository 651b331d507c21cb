#pragma once

#include "host/controls/ScrollView.h"
#include "host/text/Text.h"

#include <deque>
#include <string>

namespace zolt {

/// The latest entries of a console, as one text in a scroll view that follows its end.
class ConsoleOutput
{
public:
    static constexpr size_t kShownEntries = 100;

    /// The text fills the content of the scroll view.
    void Attach(host::ScrollView& scroll, host::Text& text);

    void Add(std::string_view entry);
    void Clear();
    /// In place of the entries, until the next one comes.
    void SetText(std::string_view text);

    /// Brings the end into view after a change. Once a frame, while it is seen.
    void Follow();

private:
    Ref<host::ScrollView> m_scroll;
    Ref<host::Text> m_text;
    std::deque<std::string> m_entries;
    bool m_hasChanged = false;
};

/// Whether the typing in a field has ended because its line is to run.
bool IsReturnDown();

} // namespace zolt
