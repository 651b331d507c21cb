#include "app/wiring/Wiring.h"

#include "script/LuaManage.h"

namespace zolt {

void ConnectFloors()
{
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    WireBase(lua);
    WireCore(lua);
    WireScript(lua);
    WireTables(lua);
    WireFeed(lua);
    WireActors(lua);
    WirePlatform(lua);
    WireUI(lua);
    WireMatch(lua);
    WireControls(lua);
    WireHud(lua);
    WirePanels(lua);
    WireItems(lua);
    WireTown(lua);
    WireDevtools(lua);
    WireApp(lua);
}

} // namespace zolt
