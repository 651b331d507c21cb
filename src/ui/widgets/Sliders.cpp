#include "ui/widgets/Sliders.h"

#include "ui/windows/UIView.h"

#include <algorithm>
#include <cmath>

namespace zolt {

using host::Axis;

void SliderEx::Describe(host::ComponentType& type)
{
    Slider::Describe(type);
    type.Add<&SliderEx::m_value2>("value2").Add<&SliderEx::fill2>("fill2");
}

float SliderEx::Value2() const { return HasWholeNumbers() ? std::nearbyint(m_value2) : m_value2; }

void SliderEx::Set2(float input, bool sendCallback)
{
    if (!host::Change(m_value2, Allowed(input))) return;
    ShowValue();
    if (sendCallback) onValue2Changed(m_value2);
}

void SliderEx::SetNormalizedValue2(float share) { SetValue2(MinValue() + (MaxValue() - MinValue()) * share); }

void SliderEx::SetDirection(Direction direction, bool includeRectLayouts)
{
    const Towards before = GetTowards();
    const auto towards = static_cast<Towards>(direction);
    if (includeRectLayouts && AxisOf(towards) != AxisOf(before)) GetRect().SwapAxes();
    if (includeRectLayouts && IsReversed(towards) != IsReversed(before)) GetRect().Mirror(AxisOf(towards));
    SetTowards(towards);
}

host::Selectable* SliderEx::FindNeighbour(host::Direction direction) const
{
    return IsAlong(direction) ? nullptr : Slider::FindNeighbour(direction);
}

void SliderEx::OnEnable()
{
    Set2(m_value2, false);
    Slider::OnEnable();
}

void SliderEx::ShowValue()
{
    Slider::ShowValue();
    // A fill above the slider would resize it, and thus cause endless updates.
    if (fill2 && !Owner().IsChildOf(fill2->Owner())) ShowFill(*fill2, GetTowards(), NormalizedValue2());
}

void ESlider::Describe(host::ComponentType& type)
{
    Slider::Describe(type);
    type.Add<&ESlider::addBtn>("addBtn").Add<&ESlider::reduceBtn>("reduceBtn").Add<&ESlider::step>("step");
    type.Add<&ESlider::m_group>("group").Add<&ESlider::m_limit>("limitValue");
}

void ESlider::OnCreate()
{
    Slider::OnCreate();
    if (addBtn) addBtn->onClick.Add(bind<&ESlider::Add>(this));
    if (reduceBtn) reduceBtn->onClick.Add(bind<&ESlider::Reduce>(this));
}

void ESlider::OnEnable()
{
    if (m_group) m_group->RegisterESlider(*this);
    Slider::OnEnable(); // sets the value, which counts in the group's sum
}

void ESlider::OnDisable()
{
    if (m_group) m_group->UnregisterESlider(*this);
    Slider::OnDisable();
}

void ESlider::Set(float input, bool tellListeners)
{
    if (m_limit >= 0) input = std::clamp(input, 0.0f, m_limit);
    Slider::Set(input, tellListeners);
    RefreshButtons();
    if (m_group) m_group->UpdateGroupLimit();
}

void ESlider::SetLimitValue(float limit)
{
    m_limit = limit;
    Slider::Set(Value(), false);
    RefreshButtons();
}

void ESlider::SetGroup(SliderGroup* group)
{
    SliderGroup* before = std::exchange(m_group, group).Get();
    if (before) before->UnregisterESlider(*this);
    if (!group || !IsActiveAndEnabled()) return;
    group->RegisterESlider(*this);
    if (group != before) group->UpdateGroupLimit();
}

void ESlider::RefreshButtons()
{
    if (addBtn) addBtn->SetInteractable(Value() < Allowed(m_limit < 0 ? MaxValue() : m_limit));
    if (reduceBtn) reduceBtn->SetInteractable(Value() > Allowed(MinValue()));
}

void SliderGroup::Describe(host::ComponentType& type) { type.Add<&SliderGroup::maxSumValue>("maxSumValue"); }

float SliderGroup::curFloatValue() const
{
    float sum = 0;
    for (const Ref<ESlider>& slider : m_sliders)
        if (slider) sum += slider->Value();
    return std::min(sum, maxSumValue);
}

void SliderGroup::RegisterESlider(ESlider& slider)
{
    if (std::ranges::count(m_sliders, Ref(&slider)) == 0) m_sliders.push_back(&slider);
}

void SliderGroup::UnregisterESlider(ESlider& slider) { std::erase(m_sliders, Ref(&slider)); }

void SliderGroup::ResetSlider()
{
    for (const Ref<ESlider>& slider : std::vector(m_sliders)) { // a copy, since listeners may disable sliders
        if (slider) slider->SetValue(0);
        if (slider) slider->SetRange(slider->MinValue(), maxSumValue);
        if (slider) slider->SetLimitValue(maxSumValue);
    }
}

void SliderGroup::UpdateGroupLimit()
{
    const float remaining = maxSumValue - curFloatValue();
    for (const Ref<ESlider>& slider : m_sliders) {
        if (!slider || slider->LimitValue() < 0) continue;
        const float value = slider->Value();
        slider->SetLimitValue(value >= remaining ? remaining + value : remaining);
    }
    const bool isNew = host::Change(m_toldSum, curFloatValue());
    if (m_isTelling && !isNew) return; // a listener has set a slider to the value that it had
    const bool wasTelling = std::exchange(m_isTelling, true);
    onValueChanged(m_toldSum);
    m_isTelling = wasTelling;
}

void UISilder::Describe(host::ComponentType& type) { type.Add<&UISilder::m_fill>("fill"); }

void UISilder::SetValue(float value)
{
    // Finds the fill here and not at the creation, since windows set their bars while they are hidden.
    if (!m_fill) m_fill = &ChildOf<host::RectTransform>(Owner(), "Fill");
    if (!m_width) m_width = m_fill->SizeDelta().x;
    m_fill->SetSizeDelta({*m_width * (value > 0 ? std::min(value, 1.0f) : 0), m_fill->SizeDelta().y});
}

} // namespace zolt
