#include "match/components/AnimationEffectComponent.h"

#include "base/flow/Clock.h"

namespace zolt {

void AnimationEffectComponent::Describe(host::ComponentType& type)
{
    type.Add<&AnimationEffectComponent::EffectInfos>("EffectInfos")
        .AddMethod<&AnimationEffectComponent::DoUpdateEffectStart>("DoUpdateEffectStart")
        .AddMethod<&AnimationEffectComponent::DoUpdateEffectEnd>("DoUpdateEffectEnd");
}

void AnimationEffectComponent::Init()
{
    m_animComp = Owner().Get<host::Animation>();
    curAnimName = DefaultAction();
    if (EffectInfos.empty() || !m_animComp) bValid = false;
    for (const Ref<AnimationEffectInfo>& info : EffectInfos) {
        if (!info) continue;
        info->comp = this;
        bValid |= info->Init();
    }
    SetEnabled(bValid);
}

std::string AnimationEffectComponent::DefaultAction() const
{
    return m_animComp && m_animComp->clip ? m_animComp->clip->name : std::string();
}

int AnimationEffectComponent::IndexOf(const AnimationEffectInfo& info) const
{
    return static_cast<int>(std::ranges::find(EffectInfos, &info, &Ref<AnimationEffectInfo>::Get) -
                            EffectInfos.begin());
}

void AnimationEffectComponent::OnChangeAction(std::string_view name)
{
    if (!bValid || name == curAnimName || !m_animComp || !m_animComp->FindState(name)) return;
    Rewind(curAnimName);
    RevertEffect(name);
    curAnimName = name;
}

/// Resets the nodes that only this clip moves.
void AnimationEffectComponent::Rewind(std::string_view name) const
{
    host::AnimationState* state = m_animComp->FindState(name);
    if (!state) return;
    state->SetNormalizedTime(0);
    m_animComp->Play(name);
    m_animComp->Sample();
    m_animComp->Stop(name);
}

void AnimationEffectComponent::StopEffects() const
{
    for (const Ref<AnimationEffectInfo>& info : EffectInfos)
        if (info) info->UpdateEffect(false, true);
}

void AnimationEffectComponent::RevertEffect(std::string_view name)
{
    StopEffects();
    AnimationEffectInfo* hidesWeapon = nullptr;
    for (const Ref<AnimationEffectInfo>& info : EffectInfos) {
        if (!info) continue;
        info->isPlayed = false;
        if (info->type == AnimationEffectType::Weapon && info->valid && info->actionName == name &&
            info->bStartWeaponHide && info->startTime == 0)
            hidesWeapon = info.Get();
    }
    if (hidesWeapon) hidesWeapon->UpdateEffect(true, false);
}

void AnimationEffectComponent::BeginAnew()
{
    RevertEffect({});
    curAnimName = DefaultAction();
}

void AnimationEffectComponent::OnClipEvent(const host::AnimationEvent& event, bool play)
{
    const size_t index = static_cast<size_t>(event.intParameter);
    if (!IsEnabled() || event.objectParameter.Get() != this || index >= EffectInfos.size()) return;
    if (AnimationEffectInfo* info = EffectInfos[index].Get(); info && info->actionName == curAnimName)
        info->UpdateEffect(play, false);
}

bool AnimationEffectComponent::GetDeathAlphaTime(double& start, double& clipEnd, float& duration) const
{
    start = clipEnd = duration = 0;
    for (const Ref<AnimationEffectInfo>& info : EffectInfos) {
        if (!info || info->type != AnimationEffectType::DeathAlpha || info->endTime == info->startTime)
            continue;
        start = Clock::time + info->startTime;
        clipEnd = Clock::time + info->actonAllTime;
        duration = info->endTime - info->startTime;
        return true;
    }
    return false;
}

void AnimationEffectComponent::OnDisable()
{
    StopEffects();
    for (const Ref<AnimationEffectInfo>& info : EffectInfos)
        if (info) info->HideParticles(); // a routine that would have hidden them ends with the node
}

void AnimationEffectComponent::OnDestroy()
{
    for (const Ref<AnimationEffectInfo>& info : EffectInfos)
        if (info) info->Clear();
}

} // namespace zolt
