#include "actors/map/SceneAnimations.h"

#include "base/math/Random.h"
#include "core/nodes/AnimEx.h"
#include "core/resources/GameResource.h"
#include "host/ui/Image.h"

namespace zolt {

void AutoAnimation::Describe(host::ComponentType& type)
{
    using Self = AutoAnimation;
    type.Add<&Self::animationName>("animationName").Add<&Self::speed>("speed");
    type.Add<&Self::randomPlayAction>("randomPlayAction").Add<&Self::randomPlayFrame>("randomPlayFrame");
    type.Add<&Self::randomPlayTime>("randomPlayTime");
}

void AutoAnimation::OnEnable()
{
    m_animation = Owner().Get<host::Animation>();
    if (!m_animation) return SetEnabled(false);
    auto& states = m_animation->States();
    if (states.empty()) return;

    const bool isAny = randomPlayAction && randomPlayTime == 0;
    host::AnimationState* usual =
        isAny ? &states[static_cast<size_t>(Random::Range(0, static_cast<int>(states.size())))]
              : m_animation->FindState(animationName);
    if (!usual) return;
    PlayAnimation(*usual, host::WrapMode::Loop,
                  randomPlayFrame ? static_cast<float>(Random::Range(0, 10)) / 10 : 0);
    if (randomPlayTime > 0 && states.size() > 1) StartCoroutine(Switch(usual));
}

Routine AutoAnimation::Switch(host::AnimationState* usual)
{
    std::vector<host::AnimationState*> others;
    for (host::AnimationState& state : m_animation->States())
        if (&state != usual) others.push_back(&state);

    const auto longest = static_cast<float>(randomPlayTime);
    for (;;) {
        co_yield Wait::Seconds(Random::Range(longest / 2, longest));
        if (!m_animation) co_return;
        host::AnimationState& other =
            *others[static_cast<size_t>(Random::Range(0, static_cast<int>(others.size())))];
        PlayAnimation(other, host::WrapMode::Once, 0);
        co_yield Wait::Seconds(other.Length() / speed);
        if (!m_animation) co_return;
        PlayAnimation(*usual, host::WrapMode::Loop, 0);
    }
}

void AutoAnimation::PlayAnimation(host::AnimationState& state, host::WrapMode wrapMode, float normalizedTime)
{
    if (auto* effects = Owner().Get<ChangeActionHandler>()) effects->OnChangeAction(state.Name());
    state.wrapMode = wrapMode;
    state.speed = speed;
    state.SetNormalizedTime(normalizedTime);
    m_animation->CrossFade(state.Name());
}

void TimeLineCtr::Describe(host::ComponentType& type)
{
    type.Add<&TimeLineCtr::EventName>("EventName").Add<&TimeLineCtr::IsAutoPlay>("IsAutoPlay");
    type.Add<&TimeLineCtr::IsAutoDestroy>("IsAutoDestroy");
}

void TimeLineCtr::OnCreate()
{
    m_timeline = Owner().Get<host::TimelinePlayer>();
    if (m_timeline) m_timeline->playsAtStart = IsAutoPlay;
}

void TimeLineCtr::Play()
{
    if (auto* timeline = Owner().Get<host::TimelinePlayer>()) timeline->Play();
}

void TimeLineCtr::OnFrame()
{
    if (!m_timeline || m_timeline->Time() < m_timeline->Duration()) return;
    m_timeline = nullptr;
    EventManager::DispatchEvent(EventName);
    if (!IsAutoDestroy) return;
    GameResource::UnloadAsset(EventName);
    Destroy();
}

int FeTimeLineManager::AddTimeLine(std::string_view file)
{
    const int number = ++m_count;
    if (GameResource::LoadResource(file, ActorType::ActorType_TimeLine, number)) return number;
    --m_count;
    return -1;
}

} // namespace zolt
