#pragma once

#include "base/Life.h"
#include "base/Ref.h"
#include "core/nodes/SingletonMono.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// The parameter that an event passes to the new state.
struct StateParam
{
    virtual ~StateParam() = default;
    virtual std::string_view getEventName() const = 0;
};

/// A state. The names of the previous and next state may be empty.
class IState
{
public:
    virtual ~IState() = default;
    virtual void OnEnter(std::string_view prevState, const StateParam* param) = 0;
    virtual void OnExit(std::string_view /*nextState*/) {}
    virtual void OnUpdate() {}
};

class FiniteStateMachine;

/// A named state, with the actions for its events.
class FSState
{
public:
    using Action = std::function<void(const StateParam*)>;

    FSState(FiniteStateMachine& machine, std::string_view name, std::unique_ptr<IState> object)
        : m_machine(machine), m_name(name), m_object(std::move(object))
    {
    }

    const std::string& StateName() const { return m_name; }
    IState& StateObject() const { return *m_object; }

    // These throw if the state already has the event.
    FSState& On(std::string_view event, Action action);
    FSState& EnterOn(std::string_view event, std::string_view target);
    FSState& PushOn(std::string_view event, std::string_view target);
    FSState& PopOn(std::string_view event);

    /// Throws for an event that the state doesn't have.
    void Trigger(std::string_view event, const StateParam* param) const;

private:
    FiniteStateMachine& m_machine;
    std::string m_name;
    std::unique_ptr<IState> m_object;
    std::map<std::string, Action, std::less<>> m_events;
};

/// A stack of states with the current one on top. Its first use enters the entry point.
class FiniteStateMachine : public Living
{
public:
    FiniteStateMachine() = default;
    FiniteStateMachine(const FiniteStateMachine&) = delete;

    /// The first one is the entry point. Throws if the name is in use.
    FSState& Register(std::string_view name, std::unique_ptr<IState> object);
    /// Throws for an unknown name.
    FSState& State(std::string_view name);
    void EntryPoint(std::string_view name) { m_entryPoint = &State(name); }
    FSState* CurrentState() const { return m_stack.empty() ? nullptr : m_stack.back(); }

    /// Replaces the current state by another one.
    void Enter(std::string_view name, const StateParam* param);
    void Push(std::string_view name, std::string_view lastState, const StateParam* param);
    /// Returns the name of the state that was left.
    std::string_view Pop(std::string_view nextState = {});

    void Trigger(std::string_view event, const StateParam* param) { Begun().Trigger(event, param); }
    void Update() { Begun().StateObject().OnUpdate(); }

private:
    FSState& Begun();

    std::map<std::string, FSState, std::less<>> m_states;
    FSState* m_entryPoint = nullptr;
    std::vector<FSState*> m_stack;
};

/// Updates the added machines in every frame, until they are destroyed.
class FSMManager : public SingletonMono<FSMManager>
{
public:
    void AddFSM(FiniteStateMachine& machine) { m_machines.emplace_back(&machine); }

    void OnFrame() override;

private:
    std::vector<Ref<FiniteStateMachine>> m_machines;
};

} // namespace zolt
