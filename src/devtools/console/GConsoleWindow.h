#pragma once

#include "devtools/console/ConsoleOutput.h"
#include "host/controls/Button.h"
#include "host/controls/InputField.h"
#include "host/system/EngineLog.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The window of the engine's console: shows the results between the lines of the log, and the commands that
/// match the input. A tap on a command inserts its name, and Tab inserts the first one.
class GConsoleWindow : public host::Component
{
public:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    struct SuggestionView : UIView
    {
        Ref<host::Button> button = Own();
        Ref<host::Text> name = Child("Name");
        Ref<host::Text> description = Child("Description");
    };
    struct View : UIView
    {
        Ref<host::Button> close = Child("Close");
        Ref<host::InputField> input = Child("Input");
        Ref<host::ScrollView> scroll = Child("Output");
        Ref<host::Text> text = Child("Output/Viewport/Content/Text");
        std::array<SuggestionView, 7> suggestions = Children("Suggestion{0}");
    };

    void Print(std::string_view text);
    void Echo(const host::LogEntry& entry);
    void Suggest(std::string typed);
    void Take(const SuggestionView& suggestion);
    void Submit(std::string line);

    View m_view;
    ConsoleOutput m_output;
};

/// Writes the frame rate into the text of its node, twice a second.
class FpsDisplay : public host::Component
{
public:
    void OnStart() override;
    void OnFrame() override;

private:
    double m_since = 0;
    int m_frames = 0;
};

} // namespace zolt
