#pragma once

#include "script/LuaManage.h"

namespace zolt {

/// A function that the scripts define, and that the client calls in the middle of its own work. An error in
/// it, or its absence, is only logged. The result is then 0, false or empty.
template<class Signature>
class GuardedFn;
template<class Result, class... Parameters>
class GuardedFn<Result(Parameters...)>
{
public:
    explicit GuardedFn(const char* name, ScriptFnGroup& group = ScriptFnBase::started) : function(name, group)
    {
    }

    explicit operator bool() const { return static_cast<bool>(function); }

    Result operator()(Parameters... arguments) const
    {
        try {
            return function(std::forward<Parameters>(arguments)...);
        } catch (const std::exception& error) {
            Log::Exception(function.Name(), error);
            return Result();
        }
    }
    /// Calls the function, and returns whether it has worked.
    bool Try(Parameters... arguments) const
    {
        return guarded(function.Name(), [&] { function(std::forward<Parameters>(arguments)...); });
    }

    ScriptFn<Result(Parameters...)> function;
};

/// An optional function of the scripts: calling it does nothing when the scripts don't define it.
template<class... Parameters>
class ScriptNotice : public GuardedFn<void(Parameters...)>
{
    using Function = GuardedFn<void(Parameters...)>;

public:
    using Function::Function;

    void operator()(Parameters... arguments) const
    {
        if (*this) Function::operator()(std::forward<Parameters>(arguments)...);
    }
};

/// The same, but the global is looked up at every call, so scripts may define and replace it at any time.
template<class... Parameters>
struct ScriptNoticeByName
{
    const char* name;

    void operator()(Parameters... arguments) const
    {
        guarded(name, [&] { LuaManage::Instance().CallLuaFunction(name, std::move(arguments)...); });
    }
};

/// A function that may return a routine, for which the start of the client waits. Another result is logged as
/// an error. An error in the function throws.
struct ScriptRoutineByName
{
    const char* name;

    std::optional<Routine> operator()() const
    {
        const auto function = LuaManage::Instance().mkLuaEnv().Get<ScriptFn<Routine()>>(name);
        if (!function) return std::nullopt;
        try {
            return function();
        } catch (const WrongValue& wrong) {
            Log::Exception(name, wrong);
            return std::nullopt;
        }
    }
};

} // namespace zolt
