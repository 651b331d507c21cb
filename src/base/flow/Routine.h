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

/// A routine that was started. It can be kept, to wait for the routine or to stop it.
using RoutineHandle = std::shared_ptr<RoutineNode>;

/// Something that runs elsewhere, such as a request or a task on the worker thread.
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
    /// Nothing. It is an error to yield this.
    Wait() = default;
    static Wait Frames(int count);
    static Wait NextFrame() { return Frames(1); }
    static Wait Seconds(double seconds); // of scaled time
    static Wait EndOfFrame();
    static Wait Until(std::shared_ptr<const Awaiter> awaiter);
    Wait(RoutineHandle routine);
    /// Starts another routine, and waits for its end.
    Wait(Routine routine);

    bool IsNothing() const { return m_kind == Kind::Nothing; }
    bool IsEndOfFrame() const { return m_kind == Kind::EndOfFrame; }
    bool IsDone() const;
    /// True when the awaited routine has failed; the waiting one ends too.
    bool HasFailed() const;
    /// True when the awaited routine has ended already; the waiting one continues in the same step.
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

/// The steps of a routine that isn't a C++ coroutine, such as a script's.
class RoutineSteps
{
public:
    virtual ~RoutineSteps() = default;
    /// Runs one step. Returns false at the end; otherwise `next` is what the routine waits for.
    virtual bool Step(Wait& next) = 0;
};

/// Work that takes several frames: a coroutine that co_yields what it waits for. When it is a method of a
/// Living object, it ends with that object, even before its first step. Its parameters must be passed by
/// value, and it must not be a lambda with captures. It yields no `a ? b : c`, which GCC 12 destroys twice.
class Routine
{
public:
    struct promise_type
    {
        /// Gets the object of a method as the first argument. GCC 12 ignores constructors that name its type.
        template<class... Arguments>
        explicit promise_type(const Arguments&... arguments) : owner(FindOwner(arguments...))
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

    private:
        static const Living* FindOwner() { return nullptr; }
        template<class First>
        static const Living* FindOwner(const First& first, const auto&...)
        {
            if constexpr (std::derived_from<First, Living>)
                return &first;
            else
                return nullptr;
        }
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

    /// Runs up to the next wait. Returns false at the end. Throws the routine's exceptions.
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
    bool finished = false; // ended by itself or by an exception
    bool failed = false;
    bool stopped = false;

    bool HasEnded() const { return finished || stopped; }
    /// Releases the routine and its wait, which may refer to routines that wait for this one.
    void Free()
    {
        routine = Routine();
        wait = Wait();
    }
};

/// Runs routines. An exception in a routine is logged, and ends it and the routines that wait for it; the
/// others continue. While they run, routines may start and stop any routine, also themselves.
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

    /// When a routine that waits for another one continues.
    enum class Waiters : bool
    {
        AtOnce,     // as soon as the other has ended; in their turn if it was removed
        InTheirTurn // when a pass gets to them after the other has ended; never if it was removed
    };

    RoutineRunner(FirstStep firstStep, Order order, Waiters waiters = Waiters::AtOnce)
        : m_firstStep(firstStep), m_order(order), m_waiters(waiters)
    {
    }

    /// Returns null for an empty routine. With an owner, the routine ends when the owner is destroyed.
    RoutineHandle StartCoroutine(Routine routine, OwnerLife owner = {});
    void RemoveCoroutine(const RoutineHandle& node);
    void StopAllCoroutines();
    void StopAllCoroutines(OwnerLife owner);

    /// Continues the routines whose wait is over.
    void Update();
    /// Continues the routines that wait for the end of the frame.
    void EndFrame();

    bool IsEmpty() const { return m_nodes.empty(); }

    /// Called before and after each step, if set.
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
    int m_depth = 0; // how many routines that others wait for are in their first step, one inside the other
    std::vector<RoutineHandle> m_nodes; // in start order
};

} // namespace zolt
