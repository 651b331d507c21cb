#pragma once

#include "base/flow/Routine.h"
#include "host/scene/Component.h"

namespace zolt::engine {

/// Runs the routines of the engine layer, which continue through scene loads: loads, timed tasks, requests. A
/// routine's first step runs with the next call of OnFrame, and the newest routines run first.
class CoroutineScheduler : public host::Component
{
public:
    /// Created at the first call.
    static CoroutineScheduler& GetInstance();

    RoutineHandle StartCoroutine(Routine fiber) { return m_runner.StartCoroutine(std::move(fiber)); }
    void RemoveCoroutine(const RoutineHandle& node) { m_runner.RemoveCoroutine(node); }
    void StopAllCoroutines() { m_runner.StopAllCoroutines(); }
    bool HasCoroutines() const { return !m_runner.IsEmpty(); }

    void OnFrame() override { m_runner.Update(); }
    void OnLateFrame() override { m_runner.EndFrame(); }

private:
    RoutineRunner m_runner{RoutineRunner::FirstStep::NextPass, RoutineRunner::Order::NewestFirst,
                           RoutineRunner::Waiters::InTheirTurn};
};

} // namespace zolt::engine
