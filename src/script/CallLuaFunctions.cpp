#include "script/CallLuaFunctions.h"

namespace zolt::CallLuaFunctions {

void Init() { ScriptFnBase::started.Bind(LuaManage::Instance().mkLuaEnv()); }

Routine Init2()
{
    boundLater.Bind(LuaManage::Instance().mkLuaEnv());
    co_yield Wait::NextFrame();
}

void End()
{
    for (const ScriptFnGroup* group :
         {&boundFirst, &boundAwake, &ScriptFnBase::started, &boundLater, &boundByShop})
        group->Unbind();
}

} // namespace zolt::CallLuaFunctions
