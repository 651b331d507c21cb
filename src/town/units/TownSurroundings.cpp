#include "town/units/TownSurroundings.h"

#include "script/LuaManage.h"

namespace zolt {

float ScriptNumber(std::string_view name)
{
    return LuaManage::Instance().mkLuaEnv().Get<std::optional<float>>(name).value_or(0);
}

} // namespace zolt
