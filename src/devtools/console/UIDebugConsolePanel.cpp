/*
 * Shows the debug console and turns keys and taps into calls on Q7Console. Create clones the
 * window from its template and leaves it closed; from then on Q7Console calls ConsoleUpdate, which
 * checks the toggle keys, the completion and the history. A line ended with Return goes into the
 * console's queue, and its output comes back through OutputString. The button that opens the
 * window sits outside the panel, so it remains when the panel is hidden.
 */
#include "devtools/console/UIDebugConsolePanel.h"

#include "base/helpers/ScriptHelpers.h"
#include "base/text/Utf.h"
#include "core/nodes/Common.h"
#include "host/scene/Scene.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

using host::Input;
using host::Key;

namespace {

// The caret counts UTF-16 units, not bytes: "é" takes two bytes in UTF-8 but one unit.
int EndOf(std::string_view text) { return static_cast<int>(Utf16Length(text)); }

bool IsToggleTyped()
{
    // In a long frame both keys may have been pressed and released.
    const bool hasControl = Input::IsHeld(Key::RightControl) || Input::IsReleased(Key::RightControl);
    return hasControl && Input::IsPressed(Key::F12);
}

} // namespace

void UIDebugConsoleEnterButton::SetPosition(Vector2 screenPoint)
{
    const host::RectTransform& room =
        need(Owner().Parent()->GetRect(), "rectangle round the console's button");
    // The point is converted to the parent's space, because the position set is local to the
    // parent. If the conversion gives no point, the button stays where it is.
    if (const auto point = room.ScreenToLocal(screenPoint)) Owner().SetLocalPosition({point->x, point->y, 0});
}

void UIDebugConsoleEnterButton::Follow(const host::PointerEvent& event, bool isDrag)
{
    m_isDrag = isDrag;
    SetPosition(event.position);
}

void UIDebugConsoleEnterButton::OnPointerUp(host::PointerEvent& event)
{
    Button::OnPointerUp(event);
    // Letting go after a drag isn't a tap. This relies on OnEndDrag coming after this event, since
    // it clears m_isDrag.
    if (!m_isDrag && !event.isCancelled && m_callback) m_callback();
}

UIDebugConsolePanel& UIDebugConsolePanel::Create()
{
    host::Node& canvas = need(host::Scenes::FindActive("UIBase/Canvas"), "canvas of the UI");
    host::Node& copy =
        need(Common::CloneTemplate("UI/UICommon/UIDebugConsole", &canvas), "console's template");
    auto& panel = copy.GetOrAdd<UIDebugConsolePanel>();
    // Init writes into m_view, so OnCreate must have bound the view by now.
    panel.Init();
    return panel;
}

void UIDebugConsolePanel::OnCreate()
{
    m_view = BindView<View>(Owner());
    m_output.Attach(*m_view.scroll, *m_view.text);
    m_view.enter->SetClickCallback(bind<&UIDebugConsolePanel::Toggle>(this));
    m_view.input->onEndEdit.Add(bind<&UIDebugConsolePanel::OnSubmit>(this));
    m_view.clearInput->onClick.Add(bind<&UIDebugConsolePanel::ClearInput>(this));
    // A tap on the output hides the field, and a tap on its background brings it back. The
    // background is the field's parent, so it can still be tapped while the field is hidden.
    m_view.scroll->OnPointerClickCallback.Add({this, [this] { ShowInput(false); }});
    m_view.inputBack->onClick.Add({this, [this] { ShowInput(true); }});
}

void UIDebugConsolePanel::OnDestroy()
{
    Q7Console* console = Q7Console::GetSingle();
    // Clears the pointer only if it is this panel's, so the console neither calls a destroyed
    // window nor loses a newer one.
    if (console && console->screen == this) console->screen = nullptr;
}

void UIDebugConsolePanel::Init()
{
    m_view.version->SetText(GetText("LR729") + GetNowString());
    SetOpen(false);
}

void UIDebugConsolePanel::SetOpen(bool isOpen)
{
    m_view.panel->SetActive(isOpen);
    // The field starts hidden on opening as well as on closing.
    ShowInput(false);
}

void UIDebugConsolePanel::ConsoleUpdate()
{
    // Checked before IsOpen, as the keys must also open a closed window.
    if (IsToggleTyped()) Toggle();
    if (!IsOpen()) return;
    m_view.input->Focus();
    HandleKeys();
    m_output.Follow();
}

void UIDebugConsolePanel::HandleKeys()
{
    Q7Console& console = Q7Console::Instance();
    const std::string& text = m_view.input->GetText();
    if (Input::IsPressed(Key::Tab)) {
        // Completion extends the whole text at its end, so it is done only with the caret there.
        if (!text.empty() && m_view.input->CaretPosition() == EndOf(text))
            SetInput(console.TabComplete(text));
    } else if (Input::IsPressed(Key::Up)) {
        SetInput(console.HistoryUp(text));
    } else if (Input::IsPressed(Key::Down)) {
        SetInput(console.HistoryDown());
    }
}

void UIDebugConsolePanel::SetInput(const std::string& text)
{
    m_view.input->SetText(text);
    m_view.input->SetCaretPosition(EndOf(text));
}

void UIDebugConsolePanel::ClearInput()
{
    m_view.input->SetText({});
    m_view.input->Focus();
}

void UIDebugConsolePanel::OnSubmit(std::string value)
{
    // Editing can also end without Return, and then the text is kept.
    if (!IsReturnDown()) return;
    ClearInput();
    Q7Console::Instance().EnqueueCommand(value);
}

} // namespace zolt
