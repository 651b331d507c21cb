#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/PointerEvent.h"

namespace zolt::host {

/// Base of the controls: one that keys can be meant for, that can be switched off, and that shows on a
/// graphic how things are.
class Selectable : public UiComponent,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public SelectHandler,
                   public DeselectHandler,
                   public MoveHandler
{
public:
    static void Describe(ComponentType& type);

    /// Its own flag. A control that isn't interactable still gets its touches, and ignores them.
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool interactable);
    /// Interactable, and active.
    bool CanBeUsed() const { return m_isInteractable && IsActiveAndEnabled(); }

    /// What shows the state; the graphic on the node when none is named.
    Ref<Graphic> target;
    Color pressedTint{0.8f, 0.8f, 0.8f, 1};
    Color disabledTint{0.8f, 0.8f, 0.8f, 0.5f};
    float pressedScale = 1; // of the node, about its pivot

    /// Whether the direction keys lead from here to other controls.
    bool navigates = true;
    virtual Selectable* FindNeighbour(Direction direction) const;

    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSelect(PointerEvent&) override {}
    void OnDeselect(PointerEvent&) override {}
    void OnMove(PointerEvent& event) override;

protected:
    bool IsPressed() const { return m_isPressed; }
    /// Shows the present state: with a tint on the target.
    virtual void ShowState();

private:
    void SetPressed(bool pressed);

    bool m_isInteractable = true;
    bool m_isPressed = false;
    Vector3 m_restingScale; // while it is pressed
};

} // namespace zolt::host
