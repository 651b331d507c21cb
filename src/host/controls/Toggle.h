#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"

#include <vector>

namespace zolt::host {

class Toggle;

/// Of the toggles that belong to it one is on, or none if it allows that.
class ToggleGroup : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    bool allowsNone = false;

    Toggle* Active() const { return FindOn(nullptr); }
    void SwitchAllOff();

private:
    friend class Toggle;

    /// The first one that is on, but for one.
    Toggle* FindOn(const Toggle* except) const;
    void SwitchOff(const Toggle* except, bool tellListeners);

    std::vector<Ref<Toggle>> m_toggles; // the enabled ones
};

/// Is on or off, and changes with each click.
class Toggle : public Selectable, public PointerClickHandler, public SubmitHandler
{
public:
    static void Describe(ComponentType& type);

    bool IsOn() const { return m_isOn; }
    void SetOn(bool on) { Set(on, true); }
    /// Every change goes through here. In a group this switches the others, or may have no effect.
    virtual void Set(bool on, bool tellListeners);

    ToggleGroup* Group() const { return m_group.Get(); }
    void SetGroup(ToggleGroup* group);

    HandlerList<bool> onValueChanged;

    /// Seen while the toggle is on.
    Ref<Graphic> mark;

    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(PointerEvent&) override;

private:
    void Join();
    void Leave();
    void ShowMark();

    bool m_isOn = false;
    Ref<ToggleGroup> m_group;
};

} // namespace zolt::host
