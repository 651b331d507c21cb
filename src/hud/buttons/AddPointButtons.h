#pragma once

#include "base/Handler.h"
#include "host/text/Text.h"
#include "host/ui/PointerEvent.h"

namespace zolt {

/// Base of the two buttons that show a number of points. They pass their touches to the panel.
class AddPointButton : public host::UiComponent
{
public:
    Handler<host::PointerEvent&> OnDown, OnUp;
    Handler<host::Node&> OnEnter, OnExit;

    Ref<host::Node> Bg;
    Ref<host::Text> Text;

    void SetCount(int points) { Text->SetText(std::to_string(points)); }

protected:
    void Init();
};

/// Shows the unspent skill points, and starts and ends the mode in which the player spends them.
class UIAddSkillPointButton : public AddPointButton
{
public:
    bool Toggle = false; // points are being spent
    Handler<bool> OnToggleAction;
    Vector2 DefaultPos;

    void Init();
    void InitState();
    void Hide();
    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive);
    void OnClick() { OnToggleAction(Toggle = !Toggle); }

    void SetSkillPoint(int points) { SetCount(points); }
    void SetPositon(Vector2 position) { GetRect().SetAnchoredPosition(position); }
    void SetScale(float scale);
    void SetShowEffect(bool isShown);
    void SetDefault();
    void UpdateSort(int sort);

private:
    Ref<host::Node> m_effect;
};

/// Spends a point on the hero's attributes.
class UIAddAttributeButton : public AddPointButton
{
public:
    Ref<host::Node> AddButton;

    void Init();
    void InitState();
    /// Shows or hides the button with all its parts.
    void SetActive(bool isActive);
    void SetAddButtonScale(float scale);
};

} // namespace zolt
