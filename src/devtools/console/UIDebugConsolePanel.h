#pragma once

#include "devtools/console/ConsoleOutput.h"
#include "devtools/console/Q7Console.h"
#include "host/controls/Button.h"
#include "host/controls/InputField.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// A button that opens and closes the console with a tap. It can be dragged to another place.
class UIDebugConsoleEnterButton : public host::Button,
                                  public host::BeginDragHandler,
                                  public host::DragHandler,
                                  public host::EndDragHandler
{
public:
    void SetClickCallback(const Handler<>& callback) { m_callback = callback; }
    void SetPosition(Vector2 screenPoint);

    void OnBeginDrag(host::PointerEvent& event) override { Follow(event, true); }
    void OnDrag(host::PointerEvent& event) override { Follow(event, true); }
    void OnEndDrag(host::PointerEvent& event) override { Follow(event, false); }
    void OnPointerUp(host::PointerEvent& event) override;

private:
    void Follow(const host::PointerEvent& event, bool isDrag);

    Handler<> m_callback;
    bool m_isDrag = false;
};

class UIDebugConsoleScrollRect : public host::ScrollView, public host::PointerClickHandler
{
public:
    HandlerList<> OnPointerClickCallback;

    void OnPointerClick(host::PointerEvent&) override { OnPointerClickCallback(); }
};

/// The window of the debug console. The input field is hidden until its place is tapped, so that a phone's
/// keyboard doesn't cover the output.
class UIDebugConsolePanel : public host::Component, public ConsoleScreen
{
public:
    /// Creates the closed window on the canvas of the UI's root.
    static UIDebugConsolePanel& Create();
    void Init();

    bool IsOpen() const { return m_view.panel->IsActive(); }
    void SetOpen(bool isOpen);
    void Toggle() { SetOpen(!IsOpen()); }

    void OutputString(std::string_view entry) override { m_output.Add(entry); }
    void ClearString() override { m_output.Clear(); }
    void SetText(std::string_view text) { m_output.SetText(text); }
    void ConsoleUpdate() override;

    void OnCreate() override;
    void OnDestroy() override;

private:
    struct View : UIView
    {
        Ref<host::Node> panel = Child("Panel");
        Ref<host::Button> inputBack = Child("Panel/InputFieldBg");
        Ref<host::InputField> input = Child("Panel/InputFieldBg/InputField");
        Ref<host::Text> version = Child("Panel/InputFieldBg/InputField/TextVersion");
        Ref<host::Button> clearInput = Child("Panel/InputFieldBg/InputField/Button");
        Ref<UIDebugConsoleScrollRect> scroll = Child("Panel/Scroll View");
        Ref<host::Text> text = Child("Panel/Scroll View/Viewport/Content/Text");
        Ref<UIDebugConsoleEnterButton> enter = Child("Button");
    };

    void HandleKeys();
    void SetInput(const std::string& text);
    void ClearInput();
    void ShowInput(bool isShown) { m_view.input->Owner().SetActive(isShown); }
    void OnSubmit(std::string value);

    View m_view;
    ConsoleOutput m_output;
};

} // namespace zolt
