#pragma once

#include "base/Ref.h"
#include "base/flow/Routine.h"
#include "host/scene/ComponentType.h"

namespace zolt::host {

class FrameCalls;
class Node;

/// A behaviour or a piece of data on a scene node. Derived classes override the calls they need,
/// publicly, and name their fields in a static `Describe` (see ComponentType.h).
///
/// The order of a component's life: fields are set, OnCreate, OnEnable, and before the next frame's
/// first OnFrame once OnStart; at the end OnDisable and OnDestroy. OnCreate comes when the
/// node is active for the first time.
class Component : public Living
{
public:
    virtual ~Component() = default;

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnFrame() {}     // once a frame while enabled and active
    virtual void OnAnimate() {}   // after that, for what moves by itself; also before OnStart
    virtual void OnLateFrame() {} // after all these calls of all others
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnChildrenChanged() {}
    virtual void OnApplicationFocus(bool) {}
    virtual void OnApplicationPause(bool) {}
    virtual void OnApplicationQuit() {}

    /// The scene node that carries it.
    Node& Owner() const { return *m_node; }
    const ComponentType& Type() const { return *m_type; }

    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled);
    /// Enabled, and its node active with all its parents.
    bool IsActiveAndEnabled() const;

    /// Runs a routine until it ends, or the node is switched off or gone. A disabled component keeps
    /// its routines. The first step runs inside the call.
    RoutineHandle StartCoroutine(Routine routine);
    void StopCoroutine(const RoutineHandle& routine);
    void StopAllCoroutines();

    /// Takes the component off its node.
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
    bool m_created = false;
    bool m_running = false; // as far as OnEnable and OnDisable were told
    bool m_started = false;
    bool m_ending = false;
    bool m_hasRoutines = false; // or had some
};

} // namespace zolt::host
