#include "match/scene/components/UnitComponents.h"

#include "match/scene/components/AnimationEffectComponent.h"
#include "match/scene/components/DeathRemovalEffect.h"
#include "match/scene/components/EffectRandomRot.h"
#include "match/scene/components/UnitActionComponent.h"
#include "match/scene/components/UnitProperties.h"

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
