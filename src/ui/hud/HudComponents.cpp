#include "ui/hud/HudComponents.h"

#include "ui/hud/buttons/CooldownMasks.h"

namespace zolt {

void RegisterHudComponents()
{
    using host::ComponentType;
    ComponentType::Register<UICDMask>("UICDMask");
    ComponentType::Register<UICDMaskNoText>("UICDMaskNoText");
    ComponentType::Register<UICDMaskPileSkill>("UICDMaskPileSkill");
}

} // namespace zolt
