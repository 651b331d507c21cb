// The scripts' machine.
#include "app/wiring/Wiring.h"

#include "feed/MatchScene.h"
#include "script/LuaManage.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

void WireScript(LuaMachine& lua)
{
    LuaManage::Instance().gameTime = [] { return MatchScene::Current().GetGameTime(); };
    BindScripts(lua);
}

} // namespace zolt
