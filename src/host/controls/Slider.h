#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"

#include <optional>

namespace zolt::host {

/// Sets a value between two others by dragging a handle or pressing on its track.
class Slider : public Selectable, public PotentialDragHandler, public DragHandler
{
public:
    enum class Towards // where the values grow
    {
        Right,
        Left,
        Top,
        Bottom
    };

    static void Describe(ComponentType& type);

    float MinValue() const { return m_minValue; }
    float MaxValue() const { return m_maxValue; }
    bool HasWholeNumbers() const { return m_hasWholeNumbers; }
    void SetRange(float minValue, float maxValue);
    void SetWholeNumbers(bool whole);
    Towards GetTowards() const { return m_towards; }
    void SetTowards(Towards towards);

    float Value() const { return m_value; }
    void SetValue(float value) { Set(value, true); }
    /// Every change goes through here; the value is cut to the range and rounded for whole numbers.
    virtual void Set(float value, bool tellListeners);
    /// The value as a share of the range.
    float Share() const { return ShareOf(m_value); }
    void SetShare(float share) { SetValue(m_minValue + (m_maxValue - m_minValue) * share); }

    HandlerList<float> onValueChanged;

    // Both lie in a rectangle of their own that stands for the whole range.
    Ref<RectTransform> fill;
    Ref<RectTransform> handle;
    /// After one of them was exchanged.
    virtual void ShowValue();

    void OnEnable() override;
    void OnRectChanged() override { ShowValue(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;
    void OnMove(PointerEvent& event) override;

    // For all that shows a share of a rectangle, or takes one from a touch.

    static Axis AxisOf(Towards towards);
    /// Stretches a rectangle between two shares of its parent's.
    static void ShowPart(RectTransform& part, Axis axis, float low, float high);
    /// Stretches a rectangle over a share of its parent's; an image that is filled shows it itself.
    static void ShowFill(RectTransform& fill, Towards towards, float share);
    /// Puts a rectangle at a share of its parent's.
    static void ShowHandle(RectTransform& handle, Towards towards, float share);
    /// The share of a rectangle at which a point of the screen lies.
    static std::optional<float> ShareAt(const RectTransform& track, Towards towards, Vector2 screenPoint);

protected:
    static bool IsReversed(Towards towards) { return towards == Towards::Left || towards == Towards::Bottom; }
    /// Cut to the range, and rounded for whole numbers.
    float Allowed(float value) const;
    float ShareOf(float value) const;
    bool IsAlong(Direction direction) const;

private:
    void Follow(const PointerEvent& event);

    float m_minValue = 0;
    float m_maxValue = 1;
    float m_value = 0;
    bool m_hasWholeNumbers = false;
    Towards m_towards = Towards::Right;
    Vector2 m_grip; // from the middle of the handle to where it is held, on the screen
};
std::span<const std::string_view> NamesOf(Slider::Towards);

} // namespace zolt::host
