#pragma once

#include "base/Ref.h"
#include "base/flow/Routine.h"
#include "host/scene/ComponentType.h"

namespace zolt::host {

class FrameCalls;
class Node;

/// A behaviour or a piece of data on a scene node. Derived classes override the calls that they need,
/// publicly, and name their fields in a static `Describe` (see ComponentType.h).
///
/// The order of the calls: OnCreate when the node is active for the first time, OnEnable, and OnStart once
/// before the component's first OnFrame; at the end OnDisable and OnDestroy. Templates and clones set the
/// fields before all of them. Code that adds a component to an active node can do so only after OnEnable.
class Component : public Living
{
public:
    virtual ~Component() = default;

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnFrame() {}     // once a frame while enabled and active
    virtual void OnAnimate() {}   // after OnFrame of all components, for animations; also before OnStart
    virtual void OnLateFrame() {} // after OnFrame and OnAnimate of all components
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnChildrenChanged() {}
    virtual void OnApplicationFocus(bool) {}
    virtual void OnApplicationPause(bool) {}
    virtual void OnApplicationQuit() {}

    /// The scene node that has this component.
    Node& Owner() const { return *m_node; }
    const ComponentType& Type() const { return *m_type; }

    /// From OnCreate until OnDestroy.
    bool IsCreated() const { return m_created && !m_ending; }
    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled);
    /// Stops an enabled component until Resume, or until somebody enables it. IsEnabled doesn't change.
    void Suspend();
    void Resume();
    /// True when the component is enabled and not suspended, and its node and all parents are active.
    bool IsActiveAndEnabled() const;

    /// Runs a routine until it ends, or until the node is deactivated or destroyed. A disabled component
    /// keeps its routines. The first step runs inside the call.
    RoutineHandle StartCoroutine(Routine routine);
    void StopCoroutine(const RoutineHandle& routine);
    void StopAllCoroutines();

    /// Removes the component from its node. Throws for a RectTransform that other components need.
    void Destroy();

private:
    friend class Node;
    friend class TemplateReader;
    friend class FrameCalls;

    void Activate();
    void Deactivate();
    void End();

    Node* m_node = nullptr;
    const ComponentType* m_type = nullptr;
    bool m_enabled = true;
    bool m_suspended = false;
    bool m_created = false;
    bool m_running = false; // OnEnable was called, and OnDisable not yet
    bool m_started = false;
    bool m_ending = false;
    bool m_hasRoutines = false; // is or was running a routine
};

} // namespace zolt::host
