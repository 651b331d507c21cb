// The framework's utilities, render orders and ways with rectangles, for scripts.

#include "host/draw/Camera.h"
#include "host/motion/Animation.h"
#include "host/ui/Image.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "tables/rows/ItemTable.h"
#include "ui/UIBinding.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UITween.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

std::vector<std::string> GetStrArray(std::vector<std::string> text) { return text; }

// The toolkit refers to graphics by Ref and keeps none alive, so these have nothing to clear.
void ClearEventGraphicsData() {}
void ClearRaycastResults(const host::Component*) {}

/// A clip's state lies in its animation, so scripts hold the way to it.
struct AnimationStateRef
{
    Ref<host::Animation> animation;
    std::string name;

    host::AnimationState& State() const { return need(animation->FindState(name), "state of an animation"); }
    float Length() const { return State().Length(); }
    float Speed() const { return State().speed; }
    void SetSpeed(float speed) const { State().speed = speed; }
    float Time() const { return State().time; }
    void SetTime(float time) const { State().time = time; }
    float NormalizedTime() const { return State().NormalizedTime(); }
    void SetNormalizedTime(float share) const { State().SetNormalizedTime(share); }
};

std::optional<AnimationStateRef> GetAnimationState(host::Animation& animation, std::string stateName)
{
    if (!UIUtility::GetAnimationState(animation, stateName)) return std::nullopt;
    return AnimationStateRef{&animation, std::move(stateName)};
}

void BindUtility(LuaMachine& lua)
{
    using S = AnimationStateRef;
    Class<S>(lua, "AnimationState")
        .Members<&S::name>()
        .Property<&S::Length>("length")
        .Property<&S::Speed, &S::SetSpeed>("speed")
        .Property<&S::Time, &S::SetTime>("time")
        .Property<&S::NormalizedTime, &S::SetNormalizedTime>("normalizedTime");

    using U = UIUtility;
    Class<U>(lua, "UIUtility")
        .Members<&U::TimeIntervalOneSecond, &U::TimeIntervalCdMaskUpdateLessOneSecond,
                 &U::SignalPanelSignalButtonCd, &U::UIQuickMessageRaceChatItemShowDuration,
                 &U::UIRecommendPanelCoolDownTime, &U::nameRange, &U::hidePos>()
        .Members<&U::GetTimeStamp, &U::TryGetItemLastZhuDongSkillId, &GetStrArray, &U::GetCampScoreColor,
                 &ClearEventGraphicsData, &ClearRaycastResults, &U::RebuildItemName, &U::Bool2Int,
                 &U::Int2bool, &GetAnimationState>()
        .MemberWith<&U::SetColor, InOut<Color>, Color>()
        .Methods<&U::GetHttpData, &U::GetLimitString, &U::SendBuyLevelRespawn, &U::LoadUITexSprite,
                 &U::GetUnitCountryName, &U::GetUnitCountryName_GuanDu>();
}

void BindRenderOrders(LuaMachine& lua)
{
    Class<UIEffectSort, host::Component>(lua, "UIEffectSort")
        .Members<&UIEffectSort::sortingOrder, &UIEffectSort::SetSort>();
    using P = UIParticleSystem;
    Class<P, host::Component>(lua, "UIParticleSystem")
        .Members<&P::SortOrder, &P::Init, &P::SetSort, &P::Play, &P::Stop>()
        .Property<&P::Active, &P::SetActive>();
    Class<UIRenderSort>(lua, "UIRenderSort").Values(NamesOf(UIRenderSort()));
    Class<UIRenderOrder, host::Component>(lua, "UIRenderOrder")
        .Members<&UIRenderOrder::order, &UIRenderOrder::SetRender>();
}

template<class Bound>
void AddRectOperations(Bound bound)
{
    using X = RectTransformEx;
    bound.template Members<&X::GetWorldRect, &X::GetWorldCenterPos, &X::IsPointHit, &X::Show, &X::Hide,
                           &X::UISetActive, &X::UIIsActive, &X::ChildRectTransformContainPoint,
                           &X::SwitchToRectTransform>();
}

struct FloxImage
{
    static host::Tween DOFade(host::Image& image, float end, float duration)
    {
        return UITween::Play(FadeTo(image, end, duration));
    }
};

} // namespace

void BindUIHelpers(LuaMachine& lua)
{
    BindUtility(lua);
    BindRenderOrders(lua);
    AddRectOperations(Class<RectTransformEx>(lua, "RectTransformEx"));
    AddRectOperations(Class<host::RectTransform>(lua, "RectTransform"));
    Class<FloxImage>(lua, "FloxImage").Members<&FloxImage::DOFade>();
}

} // namespace zolt
