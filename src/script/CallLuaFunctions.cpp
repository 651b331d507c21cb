#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"

namespace zolt::CallLuaFunctions {

void Init() { ScriptFnBase::started.Bind(LuaManage::Instance().mkLuaEnv()); }

Routine Init2()
{
    boundLater.Bind(LuaManage::Instance().mkLuaEnv());
    co_yield Wait::NextFrame();
}

} // namespace zolt::CallLuaFunctions
