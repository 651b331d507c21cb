#pragma once

#include "base/Life.h"

#include <concepts>
#include <memory>
#include <type_traits>
#include <utility>

namespace zolt {

/// A function to call later: a method of an object, or any callable. Handlers of the same method of the same
/// object are equal, so they can be found and removed. After the object was destroyed, a call does nothing.
template<class... Args>
class Handler
{
public:
    Handler() = default;

    /// A callable that isn't called any more after its owner was destroyed. Only copies of this handler are
    /// equal.
    template<class Callable>
    Handler(const Living* owner, Callable callable)
        : m_kept(std::make_shared<Callable>(std::move(callable))), m_target(m_kept.get()),
          m_call(&CallCallable<Callable>), m_owner(owner)
    {
    }

    /// A callable without an owner.
    template<class Callable>
    requires(!std::same_as<Callable, Handler> && std::is_invocable_v<Callable&, Args...>)
    Handler(Callable callable)
        : m_kept(std::make_shared<Callable>(std::move(callable))), m_target(m_kept.get()),
          m_call(&CallCallable<Callable>)
    {
    }

    /// A callable that other code holds too. Handlers that share a callable are equal.
    template<class Callable>
    static Handler Share(std::shared_ptr<Callable> callable)
    {
        Handler handler;
        handler.m_target = callable.get();
        handler.m_kept = std::move(callable);
        handler.m_call = &CallCallable<Callable>;
        return handler;
    }

    template<auto Method, class Target>
    static Handler ToMethod(Target* target)
    {
        Handler handler;
        handler.m_target = target;
        handler.m_call = [](void* object, Args... args) {
            (static_cast<Target*>(object)->*Method)(std::forward<Args>(args)...);
        };
        handler.m_owner = target;
        return handler;
    }

    /// Whether a call has an effect.
    explicit operator bool() const { return m_call && !m_owner.IsGone(); }

    void operator()(Args... args) const
    {
        if (!*this) return;
        const std::shared_ptr<void> kept = m_kept; // the call may drop this handler
        m_call(m_target, std::forward<Args>(args)...);
    }

    bool operator==(const Handler& other) const
    {
        return m_target == other.m_target && m_call == other.m_call && m_owner == other.m_owner;
    }

private:
    template<class Callable>
    static void CallCallable(void* callable, Args... args)
    {
        (*static_cast<Callable*>(callable))(std::forward<Args>(args)...);
    }

    std::shared_ptr<void> m_kept;
    void* m_target = nullptr;
    void (*m_call)(void*, Args...) = nullptr;
    OwnerLife m_owner;
};

template<class Method>
struct MethodTraits;

template<class T, class Result, class... Args>
struct MethodTraits<Result (T::*)(Args...)>
{
    using HandlerType = Handler<Args...>;
};

template<class T, class Result, class... Args>
struct MethodTraits<Result (T::*)(Args...) const> : MethodTraits<Result (T::*)(Args...)>
{
};

/// bind<&HpBar::OnChange>(this): the handler of a method, which does nothing after its object was destroyed.
template<auto Method, class Target>
auto bind(Target* target)
{
    return MethodTraits<decltype(Method)>::HandlerType::template ToMethod<Method>(target);
}

} // namespace zolt
