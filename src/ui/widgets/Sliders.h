#pragma once

#include "host/controls/Button.h"
#include "host/controls/Slider.h"

#include <vector>

namespace zolt {

/// A slider with a second value and fill, which only code can change. The handle shows the first value.
class SliderEx : public host::Slider
{
public:
    enum class Direction // same order as Towards
    {
        LeftToRight,
        RightToLeft,
        BottomToTop,
        TopToBottom
    };

    static void Describe(host::ComponentType& type);

    float Value2() const;
    void SetValue2(float value) { Set2(value, true); }
    void Set2(float input, bool sendCallback);
    float NormalizedValue2() const { return ShareOf(Value2()); }
    void SetNormalizedValue2(float share);
    HandlerList<float> onValue2Changed;

    Ref<host::RectTransform> fill2;

    Direction GetDirection() const { return static_cast<Direction>(GetTowards()); }
    /// With includeRectLayouts it also rotates and mirrors its rectangles to match the new direction.
    void SetDirection(Direction direction, bool includeRectLayouts = false);

    /// Null for keys along the slider's axis, since these change the value.
    Selectable* FindNeighbour(host::Direction direction) const override;
    void OnEnable() override;
    void ShowValue() override;

private:
    float m_value2 = 0;
};

class SliderGroup;

/// A slider with a plus and a minus button, and a limit below its maximum that a group may set.
class ESlider : public host::Slider
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Button> addBtn, reduceBtn;
    float step = 1;

    float LimitValue() const { return m_limit; }
    /// Sets the limit; below 0 there is none.
    void SetLimitValue(float limit);
    SliderGroup* Group() const { return m_group.Get(); }
    void SetGroup(SliderGroup* group);

    void Set(float input, bool tellListeners) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Add() { SetValue(Value() + step); }
    void Reduce() { SetValue(Value() - step); }
    void RefreshButtons();

    Ref<SliderGroup> m_group;
    float m_limit = -1;
};

/// A group of sliders with a maximum for the sum of their values.
class SliderGroup : public host::UiComponent
{
public:
    static void Describe(host::ComponentType& type);

    float maxSumValue = 0;
    HandlerList<float> onValueChanged; // called with the sum

    float curFloatValue() const;
    float curIntValue() const { return std::floor(curFloatValue()); }

    void RegisterESlider(ESlider& slider);
    void UnregisterESlider(ESlider& slider);
    /// Sets all sliders to 0, and their limits to the whole sum.
    void ResetSlider();
    void UpdateGroupLimit();

    void OnStart() override { ResetSlider(); }

private:
    std::vector<Ref<ESlider>> m_sliders;
    float m_toldSum = 0;
    bool m_isTelling = false;
};

/// A bar with a fill whose width shows a value from 0 to 1. The template has the fill at its full width.
class UISilder : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    void SetValue(float value);

private:
    Ref<host::RectTransform> m_fill; // the child "Fill" if the template names none
    std::optional<float> m_width;
};

} // namespace zolt
