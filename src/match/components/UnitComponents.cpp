#include "match/components/UnitComponents.h"

#include "match/components/AnimationEffectComponent.h"
#include "match/components/DeathRemovalEffect.h"
#include "match/components/EffectRandomRot.h"
#include "match/components/UnitActionComponent.h"
#include "match/components/UnitProperties.h"

namespace zolt {

void RegisterUnitComponents()
{
    using host::ComponentType;
    ComponentType::Register<AnimationEffectComponent>("AnimationEffectComponent");
    ComponentType::Register<AnimationEffectInfo>("AnimationEffectComponent.AnimationEffectInfo");
    ComponentType::Register<DeathRemovalEffect>("DeathRemovalEffect");
    ComponentType::Register<EffectRandomRot>("EffectRandomRot");
    ComponentType::Register<UnitActionComponent>("UnitActionComponent");
    ComponentType::Register<UIUnitProperty>("UIUnitProperty");
    ComponentType::Register<UIHeroProperty>("UIHeroProperty");
}

} // namespace zolt
