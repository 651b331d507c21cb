#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"
#include "host/controls/TextEdit.h"

namespace zolt::host {

class TextGraphic;

/// One line of text that the player types. A tap starts the typing, and a further tap places the caret.
/// Return, Escape or a tap elsewhere ends the typing.
class InputField : public Selectable, public PointerClickHandler, public UpdateSelectedHandler
{
public:
    static void Describe(ComponentType& type);

    const std::string& GetText() const { return m_edit.Text(); }
    void SetText(std::string_view text);
    /// The longest text, in UTF-16 units; 0 sets no limit.
    int CharacterLimit() const { return m_characterLimit; }
    void SetCharacterLimit(int units);
    /// The place of the caret, in UTF-16 units from the start.
    int CaretPosition() const { return m_edit.Place(); }
    void SetCaretPosition(int units);

    bool IsFocused() const { return m_isFocused; }
    void Focus();
    void EndEdit();
    /// Whether Escape has ended the last typing.
    bool WasCancelled() const { return m_wasCancelled; }

    HandlerList<std::string> onValueChanged;
    /// Called when the typing ends, for whatever reason. If Return ended it, that key is still held.
    HandlerList<std::string> onEndEdit;
    /// Called after onEndEdit when Return has ended the typing.
    HandlerList<std::string> onSubmit;

    Ref<TextGraphic> textGraphic; // shows the text
    Ref<Graphic> placeholder;     // visible while the text is empty
    Ref<RectTransform> caret;     // a child of the text's node, visible during typing

    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnUpdateSelected(PointerEvent&) override;
    void OnDeselect(PointerEvent&) override { EndEdit(); }
    void OnMove(PointerEvent& event) override;

private:
    void HandleKeys();
    bool IsTyped(Key key);
    std::string_view Fitting(std::string_view text, std::string_view beside) const;
    void PlaceCaretAt(Vector2 screenPoint);
    void ShowText();
    void KeepInView(float x, float end);

    TextEdit m_edit;
    int m_characterLimit = 0;
    std::string m_textBefore;  // Escape restores it
    std::string m_composition; // of an input method; shown at the caret, but not yet in the text
    bool m_isFocused = false;
    bool m_wasCancelled = false;
    float m_textShift = 0;
    double m_repeatTime = 0; // when a held key is repeated next
};

} // namespace zolt::host
