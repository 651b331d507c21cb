// The HUD: what it asks of the panels, its components and its classes for scripts.

#include "app/wiring/Wiring.h"
#include "ui/hud/HudBinding.h"
#include "ui/hud/HudComponents.h"

namespace zolt {

void WireHud(LuaMachine& lua)
{
    RegisterHudComponents();
    BindHud(lua);
}

} // namespace zolt
