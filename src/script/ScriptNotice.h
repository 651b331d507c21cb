#pragma once

#include "script/LuaManage.h"

namespace zolt {

/// An optional function of the scripts: calling it does nothing when the scripts don't define it.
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

/// The same, but the global is looked up at every call, so scripts may define and replace it at any time.
template<class... Parameters>
struct ScriptNoticeByName
{
    const char* name;

    void operator()(Parameters... arguments) const
    {
        LuaManage::Instance().CallLuaFunction(name, std::move(arguments)...);
    }
};

/// The same for a function that returns a routine, for which the start of the client waits.
struct ScriptRoutineByName
{
    const char* name;

    std::optional<Routine> operator()() const
    {
        return LuaManage::Instance().CallLuaRetFunction<Routine>(name);
    }
};

} // namespace zolt
