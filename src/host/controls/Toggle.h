#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"

#include <vector>

namespace zolt::host {

class Toggle;

/// Keeps no more than one of its enabled toggles on. Without `allowsNone`, only another toggle or
/// SwitchAllOff switches that one off.
class ToggleGroup : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    bool allowsNone = false;

    Toggle* Active() const { return FindOn(nullptr); }
    void SwitchAllOff();

private:
    friend class Toggle;

    /// The first toggle that is on, other than `except`.
    Toggle* FindOn(const Toggle* except) const;
    void SwitchOff(const Toggle* except, bool tellListeners);

    std::vector<Ref<Toggle>> m_toggles; // the enabled ones
};

/// A switch that changes between on and off with each click.
class Toggle : public Selectable, public PointerClickHandler, public SubmitHandler
{
public:
    static void Describe(ComponentType& type);

    bool IsOn() const { return m_isOn; }
    void SetOn(bool on) { Set(on, true); }
    /// All changes use this function. In a group it switches the other toggles off, or may have no effect.
    virtual void Set(bool on, bool tellListeners);
    /// Whether its listeners have been told of a change, also when nobody listened yet.
    bool WasSwitched() const { return m_wasSwitched; }

    ToggleGroup* Group() const { return m_group.Get(); }
    void SetGroup(ToggleGroup* group);

    HandlerList<bool> onValueChanged;

    /// Visible while the toggle is on.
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
    bool m_wasSwitched = false;
    Ref<ToggleGroup> m_group;
};

} // namespace zolt::host
