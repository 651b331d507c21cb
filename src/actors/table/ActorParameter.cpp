#include "actors/table/ActorParameter.h"

#include "actors/materials/Play.h"
#include "core/log/Q7Debug.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/ForEachInChildren.h"

#include <algorithm>

namespace zolt {

std::span<const std::string_view> NamesOf(AnimationType)
{
    static constexpr std::string_view kNames[] = {"Animation", "GPU_Skin", "GPU_InstanceSkin", "Animator",
                                                  "None"};
    return kNames;
}

/// Reserves memory for a usual actor, since any slot may get any actor in the middle of a match.
ActorParameter::ActorParameter()
{
    constexpr size_t kNameLength = 48, kRenderers = 8;
    children.reserve(kMaxChildren);
    strName.reserve(kNameLength);
    renderers.reserve(kRenderers);
}

bool ActorParameter::AddChild(int child)
{
    if (child < 0) return false;
    const auto empty = std::find(children.rbegin(), children.rend(), kNoActor);
    if (empty == children.rend())
        children.push_back(child);
    else
        *empty = child;
    return true;
}

bool ActorParameter::ReMoveChild(int child)
{
    const auto place = std::find(children.rbegin(), children.rend(), child);
    if (place == children.rend()) return false;
    *place = kNoActor;
    return true;
}

bool ActorParameter::HasChild(int child) const
{
    return std::ranges::find(children, child) != children.end();
}

void ActorParameter::Take(host::Node& object)
{
    obj = &object;
    const Play* play = object.Get<Play>();
    animationType = play ? checkAnimationTypeIsSupportGPUInstance(play->Animation) : AnimationType::None;
    animation = AnimationBackEnd::Find(object, animationType, m_spareAnimation);
    if (animationType == AnimationType::None)
        animationType = AnimationType::Animation; // a model without a type plays clips if it has any
    else if (!animation)
        Q7Debug::LogErrorFormat(
            "[Animation Error] InitAnimationInfo({0}) failed, Play Script AnimationType set error in {1}.",
            NamesOf(animationType)[static_cast<size_t>(animationType)], strName);

    FindEffectParts();
}

void ActorParameter::FindEffectParts()
{
    if (eDeleteType == E_DEL_DEFAULT || !obj || !renderers.empty()) return;
    host::ForEachInChildren<host::Renderer>(*obj, [this](host::Renderer& renderer) {
        if (renderer.IsEnabled()) renderers.emplace_back(&renderer);
    });
    host::ForEachInChildren<host::ParticleSystem>(*obj, [](host::ParticleSystem& particles) {
        if (particles.isLooping) particles.playsWhenEnabled = true;
    });
}

void ActorParameter::ShowRenderers(bool areShown)
{
    areRenderersShown = areShown;
    for (const Ref<host::Renderer>& renderer : renderers)
        if (renderer) renderer->SetEnabled(areShown);
    if (animation) animation->Show(areShown);
}

void ActorParameter::Clear()
{
    obj = nullptr;
    index = Parent = kNoActor;
    LifeId::End(life);
    strName.clear();
    eDeleteType = E_DEL_DEFAULT;
    IsPool = bDelete = false;
    Visible = areRenderersShown = true;
    iShowFlag = 0;
    Scale = {1, 1, 1};
    fFace = fPitch = fYaw = 0;
    children.clear();
    animationType = AnimationType::None;
    if (animation) m_spareAnimation = std::move(animation);
    isStretched = false;
    materialPath.clear();
    renderers.clear();
}

} // namespace zolt
