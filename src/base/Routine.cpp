#include "base/Routine.h"

#include "base/Clock.h"
#include "base/Log.h"

#include <algorithm>

namespace zolt {

Wait Wait::Frames(int count)
{
    Wait wait;
    wait.m_kind = Kind::Frame;
    wait.m_frame = Clock::frameCount + count;
    return wait;
}

Wait Wait::Seconds(double seconds)
{
    Wait wait;
    wait.m_kind = Kind::Time;
    wait.m_time = Clock::time + seconds;
    return wait;
}

Wait Wait::EndOfFrame()
{
    Wait wait;
    wait.m_kind = Kind::EndOfFrame;
    return wait;
}

Wait Wait::Until(std::shared_ptr<const Awaiter> awaiter)
{
    Wait wait;
    wait.m_kind = awaiter ? Kind::Awaiter : Kind::Nothing;
    wait.m_awaiter = std::move(awaiter);
    return wait;
}

Wait::Wait(RoutineHandle routine)
    : m_kind(routine ? Kind::Routine : Kind::Nothing), m_routine(std::move(routine))
{
}

Wait::Wait(Routine routine) : m_kind(Kind::Routine), m_routine(std::make_shared<RoutineNode>())
{
    m_routine->routine = std::move(routine);
}

bool Wait::IsDone() const
{
    switch (m_kind) {
    case Kind::Nothing:
        return true;
    case Kind::Frame:
        return Clock::frameCount >= m_frame;
    case Kind::Time:
        return Clock::time >= m_time;
    case Kind::EndOfFrame:
        return false;
    case Kind::Awaiter:
        return m_awaiter->IsDone();
    case Kind::Routine:
        return m_routine->HasEnded();
    }
    return true;
}

bool Wait::HasFailed() const { return m_routine && m_routine->failed; }

bool Wait::IsOverAtOnce() const { return m_routine && m_routine->HasEnded() && !m_routine->failed; }

bool Routine::Step(Wait& next)
{
    if (m_steps) return m_steps->Step(next);
    promise_type& promise = m_coroutine.promise();
    m_coroutine.resume();
    if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
    if (m_coroutine.done()) return false;
    next = std::move(promise.wait);
    return true;
}

RoutineHandle RoutineRunner::StartCoroutine(Routine routine, const Living* owner)
{
    if (!routine) return nullptr;
    const auto node = std::make_shared<RoutineNode>();
    node->routine = std::move(routine);
    if (owner) {
        node->owner = owner->Life();
        node->owned = true;
    }
    Launch(node);
    return node;
}

void RoutineRunner::Launch(const RoutineHandle& node)
{
    node->started = true;
    m_nodes.push_back(node);
    if (m_firstStep == FirstStep::AtOnce) Step(node);
}

void RoutineRunner::RemoveCoroutine(const RoutineHandle& node)
{
    if (!node || node->HasEnded()) return;
    Stop(node);
    DropEnded();
}

void RoutineRunner::StopAllCoroutines()
{
    for (size_t i = 0; i < m_nodes.size(); ++i)
        Stop(RoutineHandle(m_nodes[i]));
    DropEnded();
}

void RoutineRunner::StopAllCoroutines(const Living* owner)
{
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        const RoutineHandle node = m_nodes[i];
        if (node->owned && node->owner == owner->Life()) Stop(node);
    }
    DropEnded();
}

void RoutineRunner::Update() { Walk(false); }

void RoutineRunner::EndFrame() { Walk(true); }

void RoutineRunner::Walk(bool endOfFrame)
{
    ++m_walks;
    const size_t count = m_nodes.size(); // what is started meanwhile stands behind
    for (size_t i = 0; i < count; ++i) {
        const RoutineHandle node = m_nodes[m_order == Order::NewestFirst ? count - 1 - i : i];
        if (node->HasEnded()) continue;
        if (node->owned && !node->owner.IsAlive())
            Stop(node);
        else if (endOfFrame ? node->wait.IsEndOfFrame() : node->wait.IsDone())
            Step(node);
    }
    --m_walks;
    DropEnded();
}

void RoutineRunner::Step(const RoutineHandle& node)
{
    if (node->running || node->HasEnded()) return;
    if (node->wait.HasFailed()) return End(node, true);

    node->running = true;
    bool more = true;
    bool fine = true;
    do {
        if (OnPreUpdateCoroutine) OnPreUpdateCoroutine(*node);
        more = false;
        fine = guarded("routine", [&] { more = node->routine.Step(node->wait); });
        if (OnPostUpdateCoroutine) OnPostUpdateCoroutine(*node);
        if (more && !node->stopped) LaunchInner(*node);
    } while (more && !node->stopped && node->wait.IsOverAtOnce());
    node->running = false;

    if (node->stopped)
        node->routine = Routine();
    else if (!more)
        End(node, !fine);
    else if (node->wait.HasFailed())
        End(node, true);
    else if (node->wait.IsNothing())
        Log::Error("awaiter can not be null");
}

void RoutineRunner::LaunchInner(const RoutineNode& outer)
{
    const RoutineHandle inner = outer.wait.WaitedRoutine();
    if (!inner || inner->started) return;
    inner->owner = outer.owner;
    inner->owned = outer.owned;
    Launch(inner);
}

void RoutineRunner::End(const RoutineHandle& node, bool failed)
{
    node->finished = true;
    node->failed = failed;
    node->routine = Routine();
    ++m_walks;
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        const RoutineHandle outer = m_nodes[i];
        if (outer->wait.WaitedRoutine() == node) Step(outer);
    }
    --m_walks;
    DropEnded();
}

void RoutineRunner::Stop(const RoutineHandle& node)
{
    if (node->HasEnded()) return;
    node->stopped = true;
    if (!node->running) node->routine = Routine();
}

void RoutineRunner::DropEnded()
{
    if (m_walks == 0) std::erase_if(m_nodes, [](const RoutineHandle& node) { return node->HasEnded(); });
}

} // namespace zolt
