#pragma once

#include "host/controls/ScrollView.h"

#include <optional>

namespace zolt::host {

/// Shows which part of a scroll view's content is in view, and moves it with the finger.
class ScrollBar : public UiComponent,
                  public PointerDownHandler,
                  public PotentialDragHandler,
                  public DragHandler
{
public:
    static void Describe(ComponentType& type);

    Ref<ScrollView> view;
    Ref<RectTransform> handle; // lies in a rectangle that stands for the whole content
    bool isVertical = true;

    void OnLateFrame() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;

private:
    Axis GetAxis() const { return isVertical ? Axis::Vertical : Axis::Horizontal; }
    float Start() const;
    std::optional<float> ShareAt(const PointerEvent& event) const;

    float m_grip = 0; // from the start of the handle to where it is held, as a share of the whole
};

} // namespace zolt::host
