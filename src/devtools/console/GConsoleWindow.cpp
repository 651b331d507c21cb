/*
 * Connects the console's window to two sources of text, the output of GConsole and the engine's
 * log, which OnCreate subscribes to once the view is bound. Typing refreshes the rows of
 * suggestions, a tap or Tab copies a row's name into the input, and Return sends the line to
 * GConsole. FpsDisplay is independent of all this and measures the frame rate.
 */
#include "devtools/console/GConsoleWindow.h"

#include "base/flow/Clock.h"
#include "base/text/Format.h"
#include "base/text/Utf.h"
#include "devtools/console/GConsole.h"
#include "ui/text/RichText.h"

namespace zolt {

namespace {

std::string_view ColorOf(host::LogType type)
{
    // Errors, asserts and exceptions share the last color, red.
    if (type == host::LogType::Log) return "#9FB0D0";
    return type == host::LogType::Warning ? "#FFC93C" : "#FF6B6B";
}

} // namespace

void GConsoleWindow::OnCreate()
{
    m_view = BindView<View>(Owner());
    m_output.Attach(*m_view.scroll, *m_view.text);
    GConsole::Instance().onOutput.Add(bind<&GConsoleWindow::Print>(this));
    host::EngineLog::onMessage.Add(bind<&GConsoleWindow::Echo>(this));

    m_view.close->onClick.Add({this, [this] { Owner().Destroy(); }});
    m_view.input->onValueChanged.Add(bind<&GConsoleWindow::Suggest>(this));
    m_view.input->onEndEdit.Add(bind<&GConsoleWindow::Submit>(this));
    // The handlers keep references to elements of m_view, so the rows must stay in place while the
    // window lives.
    for (const SuggestionView& suggestion : m_view.suggestions)
        suggestion.button->onClick.Add({this, [this, &suggestion] { Take(suggestion); }});
}

void GConsoleWindow::OnStart()
{
    Suggest({});
    m_view.input->Focus();
}

void GConsoleWindow::OnFrame()
{
    const SuggestionView& first = m_view.suggestions.front();
    if (m_view.input->IsFocused() && host::Input::IsPressed(host::Key::Tab) && first.root->IsActive())
        Take(first);
    m_output.Follow();
}

void GConsoleWindow::Print(std::string_view text) { m_output.Add(DisarmTags(text)); }

void GConsoleWindow::Echo(const host::LogEntry& entry)
{
    constexpr size_t kLongestEcho = 300;
    // The text is cut before the color tags go round it, so a long message can't lose its closing
    // tag.
    m_output.Add(Format("<color={0}>{1}</color>", ColorOf(entry.type),
                        DisarmTags(Utf16Start(entry.text, kLongestEcho))));
}

void GConsoleWindow::Suggest(std::string typed)
{
    const auto commands = GConsole::Instance().Suggestions(typed);
    // Goes through all rows, not just the matches, to hide those left from the previous text: 3
    // matches show rows 0 to 2 and hide 3 to 6. Matches beyond the last row aren't shown.
    for (size_t i = 0; i < m_view.suggestions.size(); ++i) {
        const SuggestionView& suggestion = m_view.suggestions[i];
        suggestion.root->SetActive(i < commands.size());
        if (i >= commands.size()) continue;
        suggestion.name->SetText(commands[i]->name);
        suggestion.description->SetText(Format("{0}  {1}", commands[i]->description, commands[i]->helpText));
    }
}

void GConsoleWindow::Take(const SuggestionView& suggestion)
{
    // The space lets the user type an argument at once.
    const std::string line = suggestion.name->GetText() + " ";
    m_view.input->SetText(line);
    m_view.input->Focus();
    m_view.input->SetCaretPosition(static_cast<int>(Utf16Length(line)));
}

void GConsoleWindow::Submit(std::string line)
{
    // Editing can end without Return; the text then stays in the field.
    if (!IsReturnDown()) return;
    // The field is emptied and focused before the command runs; line is a copy, so this doesn't
    // affect it.
    m_view.input->SetText({});
    m_view.input->Focus();
    GConsole::Instance().Eval(line);
}

void FpsDisplay::OnStart() { m_since = Clock::realtime; }

void FpsDisplay::OnFrame()
{
    constexpr double kInterval = 0.5;
    const double seconds = Clock::realtime - m_since;
    if (seconds >= kInterval) {
        // The current frame is counted after the division, so it belongs to the next interval: 30
        // frames in 0.5 seconds show "60.0 FPS".
        need(Owner().Get<host::Text>(), "text of the frame rate")
            .SetText(Format("{0:0.0} FPS", m_frames / seconds));
        m_since = Clock::realtime;
        m_frames = 0;
    }
    ++m_frames;
}

} // namespace zolt
