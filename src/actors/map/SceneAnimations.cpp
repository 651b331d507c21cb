#include "actors/map/SceneAnimations.h"

#include "base/flow/Clock.h"
#include "base/math/Random.h"
#include "core/nodes/AnimEx.h"
#include "core/resources/GameResource.h"
#include "feed/model/GeDataMgr.h"
#include "host/ui/Image.h"

namespace zolt {

void ActionShowData::Describe(host::ComponentType& type)
{
    type.Add<&ActionShowData::actionName>("actionName").Add<&ActionShowData::timeToShow>("timeToShow");
}

void ActionShowData::Show(bool bShow)
{
    if (m_isShown == bShow) return;
    if (!m_renderer) m_renderer = Owner().Get<host::SkinnedMeshRenderer>();
    if (!m_renderer) return;
    m_isShown = bShow;
    m_isFading = timeToShow > 0;
    m_renderer->SetEnabled(true);
    if (!m_isFading) Owner().SetActive(bShow);
}

void ActionShowData::OnLateFrame()
{
    if (!m_isFading || !m_renderer) return;
    const float step = Clock::deltaSeconds / timeToShow;
    m_alpha = std::clamp(m_alpha + (*m_isShown ? step : -step), 0.0f, 1.0f);
    for (const auto& material : m_renderer->Materials())
        if (material) material->Set("_Alpha", m_alpha);
    m_isFading = m_alpha != (*m_isShown ? 1 : 0);
    if (!m_isFading) m_renderer->SetEnabled(*m_isShown);
}

void ActionShowController::OnStart()
{
    const bool isInTown = GeDataMgr::Instance().Global.GetClientState() == GCS_TOWN;
    m_animation = Owner().Get<host::Animation>();
    for (ActionShowData* part : Owner().GetAllInChildren<ActionShowData>(true)) {
        m_parts.emplace_back(part);
        if (!isInTown) part->SetEnabled(false);
    }
    SetEnabled(isInTown);
}

void ActionShowController::OnLateFrame()
{
    if (!m_animation) return;
    for (const Ref<ActionShowData>& part : m_parts)
        if (part) part->Show(m_animation->IsPlaying(part->actionName));
}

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

void FrameAnimation::Describe(host::ComponentType& type)
{
    using Self = FrameAnimation;
    type.Add<&Self::SpriteFrames>("SpriteFrames").Add<&Self::FPS>("FPS").Add<&Self::AutoPlay>("AutoPlay");
    type.Add<&Self::Loop>("Loop").Add<&Self::IsAutoDel>("IsAutoDel").Add<&Self::Forward>("Foward");
}

void FrameAnimation::OnStart()
{
    if (AutoPlay) Play();
}

void FrameAnimation::Play()
{
    IsPlaying = Forward = true;
    Owner().SetActive(true);
}

void FrameAnimation::PlayReverse()
{
    IsPlaying = true;
    Forward = false;
}

void FrameAnimation::Stop()
{
    SetSprite(m_frame = 0);
    IsPlaying = false;
}

void FrameAnimation::Rewind()
{
    Stop();
    Play();
}

void FrameAnimation::SetSprite(int index)
{
    host::Image* image = Owner().Get<host::Image>();
    if (!image || index < 0 || index >= FrameCount()) return;
    image->SetSprite(SpriteFrames[static_cast<size_t>(index)]);
    image->SetNativeSize();
}

void FrameAnimation::OnFrame()
{
    if (!IsPlaying || SpriteFrames.empty()) return;
    m_delta += Clock::deltaSeconds;
    if (m_delta <= 1 / FPS) return;
    m_delta = 0;

    const int next = m_frame + (Forward ? 1 : -1);
    if (Loop || (next >= 0 && next < FrameCount()))
        return SetSprite(m_frame = (next + FrameCount()) % FrameCount());
    IsPlaying = false;
    if (Forward) Complete();
}

void FrameAnimation::Complete()
{
    const Ref<host::Node> node = &Owner();
    node->SetActive(false);
    onComplete();
    if (node && IsAutoDel) node->Destroy();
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
