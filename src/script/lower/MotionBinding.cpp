// Tweens and animations for scripts.
#include "host/motion/Animation.h"
#include "host/motion/Animator.h"
#include "host/motion/ParticleSystem.h"
#include "host/motion/SpringBone.h"
#include "host/scene/Node.h"
#include "host/tween/TweenAnimation.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

TweenStep MoveThrough(Node& node, const std::vector<Vector3>& points, TweenPath::Kind kind, float seconds,
                      Ease ease)
{
    return MoveAlong(node, TweenPath(points, kind), seconds, ease);
}

void BindTweens(LuaMachine& lua)
{
    Class<Ease>(lua, "Ease").Values(NamesOf(Ease()));
    Class<TweenPath::Kind>(lua, "PathKind").Values(NamesOf(TweenPath::Kind()));
    Class<TweenPlan::Loop>(lua, "TweenLoop").Values(NamesOf(TweenPlan::Loop()));
    Class<TweenPlan>(lua, "TweenPlan")
        .Constructors<TweenPlan()>()
        .Members<&TweenPlan::delay, &TweenPlan::loops, &TweenPlan::loop, &TweenPlan::isScaleTime,
                 &TweenPlan::isKept, &TweenPlan::isWaiting, &TweenPlan::onComplete>();

    constexpr Ease kEase = Ease::Default;
    Class<TweenStep>(lua, "TweenStep")
        .Member<&MoveTo>("MoveTo", kEase)
        .Member<&LocalMoveTo>("LocalMoveTo", kEase)
        .Member<&MoveThrough>("MoveThrough", kEase)
        .Member<&RotateTo>("RotateTo", kEase)
        .Member<&ScaleTo>("ScaleTo", kEase)
        .Member<&AnchoredMoveTo>("AnchoredMoveTo", kEase)
        .Member<&SizeTo>("SizeTo", kEase)
        .Member<&ColorTo>("ColorTo", kEase)
        .Member<overload<Graphic&, float, float, Ease>(&FadeTo)>("FadeTo", kEase)
        .Member<overload<CanvasGroup&, float, float, Ease>(&FadeTo)>("FadeGroupTo", kEase)
        .Member<&FillTo>("FillTo", kEase)
        .Member<&CountTo>("CountTo", kEase)
        .Members<&Interval, &CallStep>();
    Class<Tween>(lua, "Tween")
        .Member<overload<TweenStep, TweenPlan>(&Tween::Play)>("Play", TweenPlan())
        .Member<&Tween::PlayInTurn>("PlayInTurn", TweenPlan())
        .Member<overload<>(&Tween::Restart)>("Restart")
        .Members<&Tween::IsPlaying, &Tween::SetPaused, &Tween::Kill, &Tween::Complete, &Tween::Rewind,
                 &Tween::SetOnComplete>();
    Class<TweenAnimation, Component>(lua, "TweenAnimation")
        .Members<&TweenAnimation::duration, &TweenAnimation::delay, &TweenAnimation::Play,
                 &TweenAnimation::Rewind, &TweenAnimation::IsPlaying, &TweenAnimation::onComplete>();
}

void BindAnimations(LuaMachine& lua)
{
    Class<WrapMode>(lua, "WrapMode").Values(NamesOf(WrapMode()));
    Class<AnimationEvent>(lua, "AnimationEvent")
        .Constructors<AnimationEvent()>()
        .Members<&AnimationEvent::time, &AnimationEvent::functionName, &AnimationEvent::intParameter,
                 &AnimationEvent::floatParameter, &AnimationEvent::stringParameter,
                 &AnimationEvent::objectParameter, &AnimationEvent::needsReceiver>();
    Class<AnimationClip>(lua, "AnimationClip")
        .Members<&AnimationClip::name, &AnimationClip::length, &AnimationClip::wrapMode>();
    Class<Animation, Component>(lua, "Animation")
        .Members<&Animation::clip, &Animation::wrapMode, &Animation::GetClip, &Animation::PlayQueued,
                 &Animation::Sample>()
        .Overloads<overload<>(&Animation::Play), overload<std::string_view>(&Animation::Play)>("Play")
        .Member<&Animation::CrossFade>("CrossFade", 0.3f)
        .Overloads<overload<>(&Animation::Stop), overload<std::string_view>(&Animation::Stop)>("Stop")
        .Overloads<overload<>(&Animation::IsPlaying), overload<std::string_view>(&Animation::IsPlaying)>(
            "IsPlaying");
    Class<Animator, Component>(lua, "Animator")
        .Members<&Animator::speed, &Animator::Set, &Animator::SetTrigger, &Animator::ResetTrigger,
                 &Animator::IsOn>()
        .Member<&Animator::Play>("Play", 0.0f);
    using P = ParticleSystem;
    Class<P, Component>(lua, "ParticleSystem")
        .Members<&P::duration, &P::isLooping, &P::speed, &P::playsWhenEnabled, &P::Play, &P::Stop, &P::Clear,
                 &P::HasStopped, &P::Count>()
        .Members<&P::rate, &P::burst, &P::maxCount, &P::lifetime, &P::radius, &P::angle, &P::startSpeed,
                 &P::acceleration, &P::usesWorldSpace, &P::size, &P::endSize, &P::degrees, &P::spin,
                 &P::startColor, &P::endColor, &P::color, &P::fadeIn, &P::drag, &P::isRing, &P::sheet,
                 &P::frames>();
    Class<SpringBone, Component>(lua, "SpringBone")
        .Members<&SpringBone::root, &SpringBone::stiffness, &SpringBone::damping, &SpringBone::gravity>();
}

} // namespace

void BindMotion(LuaMachine& lua)
{
    BindTweens(lua);
    BindAnimations(lua);
}

} // namespace zolt
