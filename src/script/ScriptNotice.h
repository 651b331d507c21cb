#pragma once

#include "script/LuaManage.h"

namespace zolt {

/// A function that the scripts may leave out. Calling it does nothing then.
template<class... Parameters>
class ScriptNotice : public ScriptFn<void(Parameters...)>
{
    using Function = ScriptFn<void(Parameters...)>;

public:
    using Function::Function;

    void operator()(Parameters... arguments) const
    {
        if (*this) Function::operator()(std::forward<Parameters>(arguments)...);
    }
};

/// The same, but whatever has the name when it is called: scripts may define and replace it at any time.
template<class... Parameters>
struct ScriptNoticeByName
{
    const char* name;

    void operator()(Parameters... arguments) const
    {
        LuaManage::Instance().CallLuaFunction(name, std::move(arguments)...);
    }
};

/// The same for one that gives a routine, which the start waits for.
struct ScriptRoutineByName
{
    const char* name;

    std::optional<Routine> operator()() const
    {
        return LuaManage::Instance().CallLuaRetFunction<Routine>(name);
    }
};

} // namespace zolt
