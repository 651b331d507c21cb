#pragma once

#include "host/controls/ScrollView.h"

#include <optional>

namespace zolt::host {

/// Shows which part of a scroll view's content is in view, and scrolls when it is dragged.
class ScrollBar : public UiComponent,
                  public PointerDownHandler,
                  public PotentialDragHandler,
                  public DragHandler
{
public:
    static void Describe(ComponentType& type);

    Ref<ScrollView> view;
    Ref<RectTransform> handle; // its parent's rectangle stands for the whole content
    bool isVertical = true;

    void OnLateFrame() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;

private:
    Axis GetAxis() const { return isVertical ? Axis::Vertical : Axis::Horizontal; }
    float Start() const;
    std::optional<float> ShareAt(const PointerEvent& event) const;

    float m_grip = 0; // from the start of the handle to the finger, as a share of the track
};

} // namespace zolt::host
