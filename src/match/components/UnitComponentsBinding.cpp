// What scripts see of the effects that are tied to a model's actions.
#include "match/components/AnimationEffectComponent.h"
#include "match/registry/UnitsBinding.h"
#include "script/binding/Class.h"

namespace zolt {

void BindUnitComponents(LuaMachine& lua)
{
    using Effects = AnimationEffectComponent;
    Class<Effects, host::Component>(lua, "AnimationEffectComponent")
        .Members<&Effects::EffectInfos, &Effects::bValid, &Effects::curAnimName, &Effects::Init,
                 &Effects::OnChangeAction, &Effects::RevertEffect, &Effects::GetDeathAlphaTime,
                 &Effects::DoUpdateEffectStart, &Effects::DoUpdateEffectEnd>();

    using Info = AnimationEffectInfo;
    Class<Info, host::Component>(lua, "AnimationEffectComponent.AnimationEffectInfo")
        .Members<&Info::type, &Info::comp, &Info::actionName, &Info::actonAllTime, &Info::startTime,
                 &Info::endTime, &Info::playOnce, &Info::particleAsset, &Info::parent,
                 &Info::customDestroyTime, &Info::soundId, &Info::weaponNode, &Info::bStartWeaponHide,
                 &Info::numberOfShakes, &Info::shakeAmount, &Info::rotationAmount, &Info::distance,
                 &Info::speed, &Info::decay, &Info::guiShakeModifier, &Info::multiplyByTimeScale,
                 &Info::valid, &Info::isPlayed, &Info::isPlaying, &Info::Init, &Info::Clear,
                 &Info::UpdateEffect>();

    Class<AnimationEffectType>(lua, "AnimationEffectComponent.EffectType")
        .Values(NamesOf(AnimationEffectType()));
}

} // namespace zolt
