#include "host/controls/InputField.h"

#include "base/flow/Clock.h"
#include "base/text/Utf.h"
#include "host/ui/EventSystem.h"
#include "host/ui/TextGraphic.h"

#include <algorithm>

namespace zolt::host {

void InputField::Describe(ComponentType& type)
{
    Selectable::Describe(type);
    type.Add<&InputField::m_edit>("text").Add<&InputField::m_characterLimit>("characterLimit");
    type.Add<&InputField::textGraphic>("textGraphic").Add<&InputField::placeholder>("placeholder");
    type.Add<&InputField::caret>("caret");
}

/// The start of a text, as far as the character limit allows beside another text.
std::string_view InputField::Fitting(std::string_view text, std::string_view beside) const
{
    if (m_characterLimit <= 0) return text;
    const size_t limit = static_cast<size_t>(m_characterLimit);
    return Utf16Start(text, limit - std::min(limit, Utf16Length(beside)));
}

void InputField::SetText(std::string_view text)
{
    text = Fitting(text, {});
    if (text == m_edit.Text()) return;
    m_edit.SetText(text);
    ShowText();
    onValueChanged(m_edit.Text());
}

void InputField::SetCharacterLimit(int units)
{
    m_characterLimit = units;
    SetText(std::string(m_edit.Text()));
}

void InputField::SetCaretPosition(int units)
{
    m_edit.SetPlace(units);
    ShowText();
}

void InputField::Focus()
{
    if (m_isFocused || !CanBeUsed()) return;
    EventSystem::Select(&Owner()); // ends the typing in another field, whose handlers may do anything
    if (EventSystem::Selected() != &Owner() || !CanBeUsed()) return;
    m_isFocused = Input::isTyping = true;
    m_wasCancelled = false;
    m_textBefore = m_edit.Text();
    m_edit.GoToEnd();
    ShowText();
}

void InputField::EndEdit()
{
    if (!m_isFocused) return;
    m_isFocused = Input::isTyping = false;
    m_composition.clear();
    ShowText();
    if (EventSystem::Selected() == &Owner()) EventSystem::Select(nullptr);
    onEndEdit(m_edit.Text());
}

void InputField::OnEnable()
{
    Selectable::OnEnable();
    ShowText();
}

void InputField::OnDisable()
{
    EndEdit();
    Selectable::OnDisable();
}

void InputField::OnPointerClick(PointerEvent& event)
{
    if (event.button != PointerButton::Primary) return;
    if (m_isFocused) return PlaceCaretAt(event.position);
    Focus();
}

void InputField::PlaceCaretAt(Vector2 screenPoint)
{
    const auto point = textGraphic ? textGraphic->GetRect().ScreenToLocal(screenPoint) : std::nullopt;
    if (!point || !m_composition.empty()) return;
    const auto caretX = [&] { return textGraphic->CaretAt(m_edit.PlaceInBytes()).x; };
    for (m_edit.GoToStart(); m_edit.PlaceInBytes() < m_edit.Text().size();) {
        const float left = caretX();
        m_edit.GoOn();
        if (point->x >= (left + caretX()) / 2) continue;
        m_edit.GoBack();
        break;
    }
    ShowText();
}

void InputField::OnMove(PointerEvent& event)
{
    if (!m_isFocused) Selectable::OnMove(event); // otherwise the caret moves
}

void InputField::OnUpdateSelected(PointerEvent&)
{
    if (!m_isFocused) return;
    Input::typingPlace = GetRect().ScreenBounds();
    const std::string before = m_edit.Text();
    const int placeBefore = m_edit.Place();
    m_edit.Type(Fitting(Input::typed, before));
    const bool wasComposing = !m_composition.empty(); // then the input method has used the keys
    const bool isComposedAnew = Change(m_composition, Input::composition);
    if (!wasComposing) HandleKeys();
    if (isComposedAnew || m_edit.Place() != placeBefore || m_edit.Text() != before) ShowText();
    if (m_edit.Text() != before) onValueChanged(m_edit.Text());
    const bool isLeft = Input::Take(Key::Escape);
    if (wasComposing) return;
    if (Input::IsPressed(Key::Return) || Input::IsPressed(Key::KeypadEnter)) {
        EndEdit();
        onSubmit(m_edit.Text());
    } else if (isLeft) {
        m_wasCancelled = true;
        SetText(m_textBefore);
        EndEdit();
    }
}

void InputField::HandleKeys()
{
    if (IsTyped(Key::Backspace)) m_edit.EraseBefore();
    if (IsTyped(Key::Delete)) m_edit.EraseAfter();
    if (IsTyped(Key::Left)) m_edit.GoBack();
    if (IsTyped(Key::Right)) m_edit.GoOn();
    if (IsTyped(Key::Home)) m_edit.GoToStart();
    if (IsTyped(Key::End)) m_edit.GoToEnd();
}

/// Whether a key is pressed in this frame, or held for long enough to repeat.
bool InputField::IsTyped(Key key)
{
    constexpr double kFirstPause = 0.5;
    constexpr double kPause = 0.05;
    if (Input::IsPressed(key)) {
        m_repeatTime = Clock::realtime + kFirstPause;
        return true;
    }
    if (!Input::IsHeld(key) || Clock::realtime < m_repeatTime) return false;
    m_repeatTime = Clock::realtime + kPause;
    return true;
}

void InputField::ShowText()
{
    const std::string shown = std::string(m_edit.Text()).insert(m_edit.PlaceInBytes(), m_composition);
    if (placeholder) placeholder->SetEnabled(shown.empty());
    if (!textGraphic) return;
    textGraphic->SetReadsMarkup(false);
    textGraphic->SetText(shown);
    if (!caret) return;
    caret->Owner().SetActive(m_isFocused);
    const Rect line = textGraphic->CaretAt(m_edit.PlaceInBytes() + m_composition.size());
    caret->SetSize(Axis::Vertical, line.height);
    caret->Owner().SetLocalPosition({line.x, line.Center().y, 0});
    KeepInView(m_isFocused ? line.x : textGraphic->GetRect().LocalRect().x,
               textGraphic->CaretAt(shown.size()).x);
}

/// Shifts a text that is longer than its rectangle, so that x is inside the rectangle and the text's end
/// leaves no room unused.
void InputField::KeepInView(float x, float end)
{
    RectTransform& rect = textGraphic->GetRect();
    const Rect& room = rect.LocalRect();
    const float shift =
        std::max({room.x - x, std::min(room.XMax() - end, 0.0f), std::min(room.XMax() - x, m_textShift)});
    rect.SetAnchoredPosition(rect.AnchoredPosition() + Vector2{shift - m_textShift, 0});
    m_textShift = shift;
}

} // namespace zolt::host
