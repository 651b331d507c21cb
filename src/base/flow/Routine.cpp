#include "base/flow/Routine.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "base/math/Numbers.h"

#include <algorithm>

namespace zolt {

namespace {

RoutineHandle NewNode(Routine routine)
{
    if (!routine) return nullptr;
    const auto node = std::make_shared<RoutineNode>();
    node->routine = std::move(routine);
    return node;
}

} // namespace

Wait Wait::Frames(int count)
{
    Wait wait;
    wait.m_kind = Kind::Frame;
    wait.m_frame = clampToInt(int64_t(Clock::frameCount) + count);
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

Wait::Wait(Routine routine) : Wait(NewNode(std::move(routine))) {}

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
    if (promise.owner.IsGone()) return false;
    m_coroutine.resume();
    if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
    if (m_coroutine.done()) return false;
    next = std::move(promise.wait);
    return true;
}

RoutineHandle RoutineRunner::StartCoroutine(Routine routine, OwnerLife owner)
{
    const RoutineHandle node = NewNode(std::move(routine));
    if (node) Launch(node, owner);
    return node;
}

void RoutineRunner::Launch(const RoutineHandle& node, OwnerLife owner)
{
    node->owner = owner;
    node->started = true;
    m_nodes.push_back(node);
    if (m_firstStep == FirstStep::AtOnce) Step(node);
}

void RoutineRunner::RemoveCoroutine(const RoutineHandle& node)
{
    if (!node) return;
    Stop(*node);
    DropEnded();
}

void RoutineRunner::StopAllCoroutines()
{
    Walk([](const RoutineHandle& node) { Stop(*node); });
}

void RoutineRunner::StopAllCoroutines(OwnerLife owner)
{
    Walk([owner](const RoutineHandle& node) {
        if (node->owner == owner) Stop(*node);
    });
}

void RoutineRunner::Update()
{
    Walk([this](const RoutineHandle& node) {
        if (MayGoOn(node->wait) || node->owner.IsGone()) Step(node);
    });
}

void RoutineRunner::EndFrame()
{
    Walk([this](const RoutineHandle& node) {
        if (node->wait.IsEndOfFrame()) Step(node);
    });
}

template<class Visit>
void RoutineRunner::Walk(Visit visit)
{
    ++m_walks;
    const size_t count = m_nodes.size(); // routines that are started meanwhile are behind these
    for (size_t i = 0; i < count; ++i) {
        const size_t place = m_order == Order::NewestFirst ? count - 1 - i : i;
        if (!m_nodes[place]->HasEnded()) visit(m_nodes[place]);
    }
    --m_walks;
    DropEnded();
}

bool RoutineRunner::MayGoOn(const Wait& wait) const
{
    const RoutineHandle& waited = wait.WaitedRoutine();
    return waited && m_waiters == Waiters::InTheirTurn ? waited->finished : wait.IsDone();
}

void RoutineRunner::Step(RoutineHandle node)
{
    if (node->running || node->HasEnded()) return;
    if (node->owner.IsGone()) return Stop(*node);
    if (node->wait.HasFailed()) return End(node, true);

    node->running = true;
    bool more = true;
    bool fine = true;
    int roundsLeft = 1000; // in this frame, for one that waits only for routines that have ended
    do {
        OnPreUpdateCoroutine(*node);
        more = false;
        fine = guarded("routine", [&] { more = node->routine.Step(node->wait); });
        OnPostUpdateCoroutine(*node);
        if (more && !node->stopped) LaunchInner(*node);
    } while (more && !node->stopped && m_waiters == Waiters::AtOnce && node->wait.IsOverAtOnce() &&
             --roundsLeft > 0);
    node->running = false;

    if (node->stopped)
        node->Free();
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
    constexpr int kDeepest = 5000; // each takes some of the stack
    ++m_depth;
    if (m_depth <= kDeepest) {
        Launch(inner, outer.owner);
    } else {
        Log::Error("routines wait for new ones without end");
        End(inner, true);
    }
    --m_depth;
}

void RoutineRunner::End(const RoutineHandle& ended, bool failed)
{
    ended->finished = true;
    ended->failed = failed;
    ended->Free();
    if (m_waiters == Waiters::InTheirTurn) return;
    Walk([&](const RoutineHandle& node) {
        if (node->wait.WaitedRoutine() == ended) Step(node);
    });
}

void RoutineRunner::Stop(RoutineNode& node)
{
    if (node.HasEnded()) return;
    node.stopped = true;
    if (!node.running) node.Free();
}

void RoutineRunner::DropEnded()
{
    if (m_walks == 0) std::erase_if(m_nodes, [](const RoutineHandle& node) { return node->HasEnded(); });
}

} // namespace zolt
