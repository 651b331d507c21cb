#pragma once

#include "base/Handler.h"

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <utility>
#include <vector>

namespace zolt {

class Routine;
struct RoutineNode;

/// A routine that was started. Whoever starts one may keep it, to wait for it or to stop it.
using RoutineHandle = std::shared_ptr<RoutineNode>;

/// Something that goes on elsewhere: a request, a task on the worker thread.
class Awaiter
{
public:
    virtual ~Awaiter() = default;
    virtual bool IsDone() const = 0;
};

/// What a routine waits for before its next step.
class Wait
{
public:
    /// Nothing, which is an error to yield.
    Wait() = default;
    static Wait Frames(int count);
    static Wait NextFrame() { return Frames(1); }
    static Wait Seconds(double seconds); // of scaled time
    static Wait EndOfFrame();
    static Wait Until(std::shared_ptr<const Awaiter> awaiter);
    Wait(RoutineHandle routine);
    /// Starts another routine beside this one and waits for its end.
    Wait(Routine routine);

    bool IsNothing() const { return m_kind == Kind::Nothing; }
    bool IsEndOfFrame() const { return m_kind == Kind::EndOfFrame; }
    bool IsDone() const;
    /// True when the routine waited for has failed: who waits for it ends too.
    bool HasFailed() const;
    /// True for a routine that has ended already: who waits for it goes on in the same step.
    bool IsOverAtOnce() const;
    const RoutineHandle& WaitedRoutine() const { return m_routine; }

private:
    enum class Kind : unsigned char
    {
        Nothing,
        Frame,
        Time,
        EndOfFrame,
        Awaiter,
        Routine
    };

    Kind m_kind = Kind::Nothing;
    int m_frame = 0;
    double m_time = 0;
    std::shared_ptr<const Awaiter> m_awaiter;
    RoutineHandle m_routine;
};

/// Steps that are not a C++ coroutine, such as a script's.
class RoutineSteps
{
public:
    virtual ~RoutineSteps() = default;
    /// Does a little work. False when there is nothing more to do, else `next` says what to wait for.
    virtual bool Step(Wait& next) = 0;
};

/// Work that goes on over several frames: a coroutine that co_yields what it waits for. One that is a method
/// of something Living ends with its object, also before its first step. Parameters of such a coroutine go by
/// value, and no capturing lambda is one.
class Routine
{
public:
    struct promise_type
    {
        promise_type() = default;
        template<std::derived_from<Living> Object, class... Parameters>
        explicit promise_type(const Object& object, const Parameters&...) : owner(&object)
        {
        }

        OwnerLife owner;
        Wait wait;
        std::exception_ptr error;

        Routine get_return_object()
        {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(const Wait& next)
        {
            wait = next;
            return {};
        }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }
    };

    Routine() = default;
    explicit Routine(std::unique_ptr<RoutineSteps> steps) : m_steps(std::move(steps)) {}
    Routine(Routine&& other) noexcept
        : m_coroutine(std::exchange(other.m_coroutine, nullptr)), m_steps(std::move(other.m_steps))
    {
    }
    Routine& operator=(Routine&& other) noexcept
    {
        std::swap(m_coroutine, other.m_coroutine);
        std::swap(m_steps, other.m_steps);
        return *this;
    }
    ~Routine()
    {
        if (m_coroutine) m_coroutine.destroy();
    }

    explicit operator bool() const { return m_coroutine || m_steps; }

    /// Runs up to the next wait. False at the end; what the routine throws comes out here.
    bool Step(Wait& next);

private:
    explicit Routine(std::coroutine_handle<promise_type> coroutine) : m_coroutine(coroutine) {}

    std::coroutine_handle<promise_type> m_coroutine;
    std::unique_ptr<RoutineSteps> m_steps;
};

struct RoutineNode
{
    Routine routine;
    Wait wait;
    OwnerLife owner;
    bool started = false;
    bool running = false;
    bool finished = false; // ended by itself, also by an error
    bool failed = false;
    bool stopped = false;

    bool HasEnded() const { return finished || stopped; }
    /// Lets go of what it holds, which may be routines that wait for it in turn.
    void Free()
    {
        routine = Routine();
        wait = Wait();
    }
};

/// Steps routines. A routine that fails is logged and ends, with those that wait for it; the
/// others go on. Routines may start and stop any routine, themselves included, while they run.
class RoutineRunner
{
public:
    enum class FirstStep : bool
    {
        AtOnce,
        NextPass
    };
    enum class Order : bool
    {
        Started,
        NewestFirst
    };

    /// When a routine goes on that waits for another.
    enum class Waiters : bool
    {
        AtOnce,     // as soon as that has ended or was removed
        InTheirTurn // when a pass comes to it after that has ended; never when that was removed
    };

    RoutineRunner(FirstStep firstStep, Order order, Waiters waiters = Waiters::AtOnce)
        : m_firstStep(firstStep), m_order(order), m_waiters(waiters)
    {
    }

    /// Nothing for an empty routine. With an owner, the routine ends where it stands when that goes.
    RoutineHandle StartCoroutine(Routine routine, const Living* owner = nullptr);
    void RemoveCoroutine(const RoutineHandle& node);
    void StopAllCoroutines();
    void StopAllCoroutines(const Living* owner);

    /// One pass over the routines whose wait is over.
    void Update();
    /// One pass over the routines that wait for the end of the frame.
    void EndFrame();

    bool IsEmpty() const { return m_nodes.empty(); }

    /// Called around each step, when set.
    Handler<const RoutineNode&> OnPreUpdateCoroutine;
    Handler<const RoutineNode&> OnPostUpdateCoroutine;

private:
    void Launch(const RoutineHandle& node, OwnerLife owner);
    void LaunchInner(const RoutineNode& outer);
    template<class Visit>
    void Walk(Visit visit);
    bool MayGoOn(const Wait& wait) const;
    void Step(RoutineHandle node);
    void End(const RoutineHandle& ended, bool failed);
    static void Stop(RoutineNode& node);
    void DropEnded();

    FirstStep m_firstStep;
    Order m_order;
    Waiters m_waiters;
    int m_walks = 0;
    std::vector<RoutineHandle> m_nodes; // in start order
};

} // namespace zolt
