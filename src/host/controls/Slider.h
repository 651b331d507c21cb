#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"

#include <optional>

namespace zolt::host {

/// Sets a value in a range. The player drags a handle or presses on its track.
class Slider : public Selectable, public PotentialDragHandler, public DragHandler
{
public:
    enum class Towards // the side with the highest value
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
    /// All changes use this function. It limits the value to the range, and rounds it for whole numbers.
    virtual void Set(float value, bool tellListeners);
    /// The value as a share of the range.
    float Share() const { return ShareOf(m_value); }
    void SetShare(float share) { SetValue(m_minValue + (m_maxValue - m_minValue) * share); }

    HandlerList<float> onValueChanged;

    // Each of them has a parent whose rectangle stands for the whole range.
    Ref<RectTransform> fill;
    Ref<RectTransform> handle;
    /// Call this after `fill` or `handle` was replaced.
    virtual void ShowValue();

    void OnEnable() override;
    void OnRectChanged() override { ShowValue(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override { event.usesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;
    void OnMove(PointerEvent& event) override;

    // For other components too that show a share of a rectangle, or read one from a touch.

    static Axis AxisOf(Towards towards);
    /// Stretches a part between two shares of its parent's rectangle.
    static void ShowPart(RectTransform& part, Axis axis, float low, float high);
    /// Shows a share on a filled image by its fill amount; stretches anything else over a share of its
    /// parent.
    static void ShowFill(RectTransform& fill, Towards towards, float share);
    /// Puts the handle at a share of its parent's rectangle.
    static void ShowHandle(RectTransform& handle, Towards towards, float share);
    /// The share of the track at a point of the screen; below 0 or above 1 beyond its ends.
    static std::optional<float> ShareAt(const RectTransform& track, Towards towards, Vector2 screenPoint);

protected:
    static bool IsReversed(Towards towards) { return towards == Towards::Left || towards == Towards::Bottom; }
    /// Limits a value to the range, and rounds it for whole numbers.
    float Allowed(float value) const;
    float ShareOf(float value) const;
    bool IsAlong(Direction direction) const;

private:
    std::optional<float> ShareAt(const PointerEvent& event) const;
    void Follow(const PointerEvent& event);

    float m_minValue = 0;
    float m_maxValue = 1;
    float m_value = 0;
    bool m_hasWholeNumbers = false;
    Towards m_towards = Towards::Right;
    float m_grip = 0; // from the value's place to the finger, as a share of the track
};
std::span<const std::string_view> NamesOf(Slider::Towards);

} // namespace zolt::host
