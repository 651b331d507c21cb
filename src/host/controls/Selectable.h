#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/PointerEvent.h"

namespace zolt::host {

/// Base of the controls. A control can be selected and reached by the direction keys, it can be disabled, and
/// it shows its state on a graphic.
class Selectable : public UiComponent,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public SelectHandler,
                   public DeselectHandler,
                   public MoveHandler
{
public:
    static void Describe(ComponentType& type);

    /// The control's own flag. A control that isn't interactable still receives touches, and ignores them.
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool interactable);
    /// Whether the control is interactable, enabled and active.
    bool CanBeUsed() const { return m_isInteractable && IsActiveAndEnabled(); }

    /// The graphic that shows the state; the one on this node when null.
    Ref<Graphic> target;
    /// The graphic that really shows the state, or null.
    Graphic* Picture() const { return target ? target.Get() : Owner().Get<Graphic>(); }
    Color pressedTint{0.8f, 0.8f, 0.8f, 1};
    Color disabledTint{0.8f, 0.8f, 0.8f, 0.5f};
    float pressedScale = 1; // factor for the node's scale, about its pivot

    /// Whether the direction keys lead here, and from here to other controls.
    bool navigates = true;
    virtual Selectable* FindNeighbour(Direction direction) const;

    // Overriding functions must call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSelect(PointerEvent&) override {}
    void OnDeselect(PointerEvent&) override {}
    void OnMove(PointerEvent& event) override;

private:
    /// Shows the present state, as a tint of the target.
    void ShowState();
    void SetPressed(bool pressed);

    bool m_isInteractable = true;
    bool m_isPressed = false;
    Vector3 m_restingScale; // the node's scale before it was pressed
};

} // namespace zolt::host
