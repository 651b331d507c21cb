#include "host/controls/Toggle.h"

#include <utility>

namespace zolt::host {

// ToggleGroup

void ToggleGroup::Describe(ComponentType& type) { type.Add<&ToggleGroup::allowsNone>("allowsNone"); }

Toggle* ToggleGroup::FindOn(const Toggle* except) const
{
    for (const Ref<Toggle>& toggle : m_toggles)
        if (toggle && toggle != except && toggle->IsOn()) return toggle.Get();
    return nullptr;
}

void ToggleGroup::SwitchOff(const Toggle* except, bool tellListeners)
{
    const std::vector<Ref<Toggle>> toggles = m_toggles; // listeners may change the group
    for (const Ref<Toggle>& toggle : toggles)
        if (toggle && toggle != except) toggle->Set(false, tellListeners);
}

void ToggleGroup::SwitchAllOff()
{
    const bool before = std::exchange(allowsNone, true);
    SwitchOff(nullptr, true);
    allowsNone = before;
}

// Toggle

void Toggle::Describe(ComponentType& type)
{
    Selectable::Describe(type);
    type.Add<&Toggle::m_isOn>("isOn").Add<&Toggle::m_group>("group").Add<&Toggle::mark>("mark");
}

void Toggle::Set(bool on, bool tellListeners)
{
    if (on == m_isOn) return;
    ToggleGroup* group = IsActiveAndEnabled() ? m_group.Get() : nullptr;
    if (group && !on && !group->allowsNone && !group->FindOn(this)) return;
    m_isOn = on;
    if (group && on) group->SwitchOff(this, tellListeners);
    ShowMark();
    if (!tellListeners) return;
    m_wasSwitched = true;
    onValueChanged(m_isOn);
}

void Toggle::SetGroup(ToggleGroup* group)
{
    Leave();
    m_group = group;
    if (IsActiveAndEnabled()) Join();
}

void Toggle::Join()
{
    if (!m_group) return;
    m_group->m_toggles.push_back(this);
    if (m_isOn) m_group->SwitchOff(this, true);
}

void Toggle::Leave()
{
    if (m_group) std::erase(m_group->m_toggles, this);
}

void Toggle::OnEnable()
{
    Selectable::OnEnable();
    Join();
    ShowMark();
}

void Toggle::OnDisable()
{
    Leave();
    Selectable::OnDisable();
}

void Toggle::OnPointerClick(PointerEvent& event)
{
    if (event.button == PointerButton::Primary && CanBeUsed()) SetOn(!m_isOn);
}

void Toggle::OnSubmit(PointerEvent&)
{
    if (CanBeUsed()) SetOn(!m_isOn);
}

void Toggle::ShowMark()
{
    if (mark) mark->SetEnabled(m_isOn);
}

} // namespace zolt::host
