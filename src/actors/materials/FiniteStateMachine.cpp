#include "actors/materials/FiniteStateMachine.h"

#include "base/Log.h"

namespace zolt {

FSState& FSState::On(std::string_view event, Action action)
{
    if (!m_events.emplace(event, std::move(action)).second)
        throw InvalidArgument(Format("the state {0} has the event {1} already", m_name, event));
    return *this;
}

FSState& FSState::EnterOn(std::string_view event, std::string_view target)
{
    return On(event, [this, target = std::string(target)](const StateParam* param) {
        m_machine.Enter(target, param);
    });
}

FSState& FSState::PushOn(std::string_view event, std::string_view target)
{
    return On(event, [this, target = std::string(target)](const StateParam* param) {
        m_machine.Push(target, m_name, param);
    });
}

FSState& FSState::PopOn(std::string_view event)
{
    return On(event, [this](const StateParam*) { m_machine.Pop(); });
}

void FSState::Trigger(std::string_view event, const StateParam* param) const
{
    const auto found = m_events.find(event);
    if (found == m_events.end())
        throw InvalidArgument(Format("the state {0} has no event {1}", m_name, event));
    if (found->second) found->second(param);
}

FSState& FiniteStateMachine::Register(std::string_view name, std::unique_ptr<IState> object)
{
    const auto [entry, isNew] = m_states.try_emplace(std::string(name), *this, name, std::move(object));
    if (!isNew) throw InvalidArgument(Format("there is a state {0} already", name));
    if (!m_entryPoint) m_entryPoint = &entry->second;
    return entry->second;
}

FSState& FiniteStateMachine::State(std::string_view name)
{
    const auto found = m_states.find(name);
    if (found == m_states.end()) throw InvalidArgument(Format("there is no state {0}", name));
    return found->second;
}

void FiniteStateMachine::Enter(std::string_view name, const StateParam* param)
{
    State(name); // throws for an unknown name before a state is left
    Push(name, Pop(name), param);
}

void FiniteStateMachine::Push(std::string_view name, std::string_view lastState, const StateParam* param)
{
    m_stack.push_back(&State(name));
    m_stack.back()->StateObject().OnEnter(lastState, param);
}

std::string_view FiniteStateMachine::Pop(std::string_view nextState)
{
    const FSState& left = need(CurrentState(), "a state to leave");
    if (nextState.empty() && m_stack.size() >= 3) nextState = m_stack[m_stack.size() - 2]->StateName();
    left.StateObject().OnExit(nextState);
    m_stack.pop_back();
    return left.StateName();
}

FSState& FiniteStateMachine::Begun()
{
    if (m_stack.empty()) Push(need(m_entryPoint, "an entry point").StateName(), {}, nullptr);
    return *m_stack.back();
}

void FSMManager::OnFrame()
{
    std::erase_if(m_machines, [](const auto& machine) { return !machine; });
    for (size_t i = 0; i < m_machines.size(); ++i) // a state may add machines
        if (FiniteStateMachine* machine = m_machines[i].Get())
            guarded("FSMManager", [machine] { machine->Update(); });
}

} // namespace zolt
