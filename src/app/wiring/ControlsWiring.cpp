// Connects the controls of a match with the windows that they use.
#include "app/wiring/Wiring.h"
#include "controls/ControlsBinding.h"
#include "controls/ControlsServices.h"
#include "hud/skills/UISkillMorphSelectPanel.h"
#include "ui/windows/UIManager.h"

namespace zolt {

void WireControls(LuaMachine& lua)
{
    RegisterControlComponents();
    BindControls(lua);

    ControlsServices::Instance().toggleMorphSelect = [](int skill, int slot) {
        if (auto* window = RaceUI<UISkillMorphSelectPanel>())
            window->Toggle(static_cast<uint32_t>(skill), LogicSlot{slot});
    };
}

} // namespace zolt
