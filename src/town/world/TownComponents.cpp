#include "town/world/TownComponents.h"

#include "town/world/scenery/TownArtSwitcher.h"
#include "town/world/scenery/TownJiYeThemeAnimation.h"
#include "town/world/units/UnitComponent.h"

namespace zolt {

void RegisterTownComponents()
{
    using host::ComponentType;
    ComponentType::Register<UnitComponent>("UnitComponent");
    ComponentType::Register<PlayerComponent>("PlayerComponent");
    ComponentType::Register<TownNpcComponent>("TownNpcComponent");
    ComponentType::Register<TownArtSwitcher>("TownArtSwitcher");
    ComponentType::Register<TownJiYeThemeAnimation>("TownJiYeThemeAnimation");
    ComponentType::Register<TownJiYeBallEvent>("TownJiYeBallEvent");
}

} // namespace zolt
