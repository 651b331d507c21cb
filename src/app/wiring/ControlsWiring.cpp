// Connects the controls of a match with the windows that they use.
#include "app/wiring/Wiring.h"
#include "match/controls/ControlsBinding.h"
#include "match/controls/ControlsServices.h"
#include "ui/framework/windows/UIManager.h"
#include "ui/hud/skills/UISkillMorphSelectPanel.h"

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
