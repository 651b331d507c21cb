#include "hud/HudBinding.h"

namespace zolt {

void BindHud(LuaMachine& lua)
{
    BindSkillButtons(lua);
    BindSkillPanels(lua);
    BindHub(lua);
    BindMinimap(lua);
}

} // namespace zolt
