#include "town/TownComponents.h"

#include "town/scenery/TownArtSwitcher.h"
#include "town/scenery/TownJiYeThemeAnimation.h"
#include "town/units/UnitComponent.h"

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
