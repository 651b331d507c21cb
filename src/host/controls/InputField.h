#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"
#include "host/controls/TextEdit.h"

namespace zolt::host {

class TextGraphic;

/// One line of text that the player types. A tap begins the typing, and a further one places the caret;
/// Return, Escape or a tap elsewhere ends it.
class InputField : public Selectable, public PointerClickHandler, public UpdateSelectedHandler
{
public:
    static void Describe(ComponentType& type);

    const std::string& GetText() const { return m_edit.Text(); }
    void SetText(std::string_view text);
    /// In UTF-16 units; 0 sets no limit.
    int CharacterLimit() const { return m_characterLimit; }
    void SetCharacterLimit(int units);
    /// Where typing goes on, in UTF-16 units.
    int CaretPosition() const { return m_edit.Place(); }
    void SetCaretPosition(int units);

    bool IsFocused() const { return m_isFocused; }
    void Focus();
    void EndEdit();

    HandlerList<std::string> onValueChanged;
    /// The typing has ended, for whatever reason. A key that ended it is still held.
    HandlerList<std::string> onEndEdit;
    /// Return has ended it.
    HandlerList<std::string> onSubmit;

    Ref<TextGraphic> textGraphic; // shows the text
    Ref<Graphic> placeholder;     // seen while the text is empty
    Ref<RectTransform> caret;     // a child of the text's node, seen where typing goes on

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
    void KeepInView(float x);

    TextEdit m_edit;
    int m_characterLimit = 0;
    std::string m_textBefore;  // that Escape brings back
    std::string m_composition; // shown at the caret, not yet a part of the text
    bool m_isFocused = false;
    float m_textShift = 0;
    double m_repeatTime = 0; // when the held key counts again
};

} // namespace zolt::host
