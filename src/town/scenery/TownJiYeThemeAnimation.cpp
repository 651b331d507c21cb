#include "town/scenery/TownJiYeThemeAnimation.h"

#include "base/flow/Clock.h"
#include "base/math/Random.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/GameObjectEx.h"

namespace zolt {

namespace {

enum ShowEvent
{
    kBallsGo = 1,
    kFigureChanges,
    kBallsReturn
};

} // namespace

void JiYeAnimation::Play(std::string_view clip)
{
    if (m_animation) m_animation->Play(clip);
    m_isActing = clip.find("stand") == std::string_view::npos;
}

void JiYeAnimation::Update()
{
    if (m_isActing && m_animation && !m_animation->IsPlaying()) m_animation->Play("stand");
}

void TownJiYeBallEvent::Describe(host::ComponentType& type)
{
    type.AddMethod<&TownJiYeBallEvent::EventMsg>("EventMsg");
}

void TownJiYeBallEvent::EventMsg(int number)
{
    if (!mAction) return Q7Debug::LogError("mAction回调没有设置");
    mAction(number);
}

void TownJiYeThemeAnimation::Describe(host::ComponentType& type)
{
    using Self = TownJiYeThemeAnimation;
    type.Add<&Self::m_player>("goPlayer").Add<&Self::m_balls>("mBalls").Add<&Self::m_effects1>("mEffects1");
    type.Add<&Self::m_pifu>("mPifu").Add<&Self::m_waitCompleteTime>("fWaitCompleteTime");
    type.AddMethod<&Self::EventMsg>("EventMsg").AddMethod<&Self::Play2>("Play2");
}

void TownJiYeThemeAnimation::OnCreate()
{
    for (const Ref<host::Node>& effect : m_effects1) {
        effect->SetActive(false);
        need(effect->Get<TownJiYeBallEvent>(), "TownJiYeBallEvent of an effect").mAction =
            bind<&TownJiYeThemeAnimation::EventMsg>(this);
    }
    if (m_balls.empty()) return Q7Debug::LogError("球没有加");
    for (const Ref<host::Node>& ball : m_balls)
        m_ballAnimations.emplace_back(ball);
    m_animation = JiYeAnimation(m_player);
}

void TownJiYeThemeAnimation::OnFrame()
{
    if (m_ballAnimations.empty()) return;
    m_animation.Update();
    for (JiYeAnimation& ball : m_ballAnimations)
        ball.Update();
    if (!m_hasEnded) return;
    if (!m_lastTime) m_lastTime = Clock::time;
    if (Clock::time > *m_lastTime + m_waitCompleteTime) PlayNextEffect();
}

void TownJiYeThemeAnimation::PlayNextEffect()
{
    m_hasEnded = false;
    if (m_effects1.empty()) return;
    if (m_rnd) m_effects1[*m_rnd]->SetActive(false);
    m_rnd = static_cast<size_t>(Random::Range(0, static_cast<int>(m_effects1.size())));
    host::Node& effect = *m_effects1[*m_rnd];
    effect.SetActive(true);
    need(effect.Get<host::Animation>(), "animation of an effect").Play();
}

void TownJiYeThemeAnimation::EventMsg(int number)
{
    switch (number) {
    case kBallsGo:
        return PlayOnBalls("fadeout");
    case kFigureChanges:
        Play2();
        return ChangeCostume();
    case kBallsReturn:
        m_hasEnded = true;
        m_lastTime.reset();
        return PlayOnBalls("fadein");
    }
}

void TownJiYeThemeAnimation::PlayOnBalls(std::string_view clip)
{
    for (JiYeAnimation& ball : m_ballAnimations)
        ball.Play(clip);
}

void TownJiYeThemeAnimation::ChangeCostume()
{
    if (!m_rnd || m_pifu.size() != 2 * m_effects1.size() + 2) return;
    if (m_lastRndEffect) ShowCostume(*m_lastRndEffect, false);
    ShowCostume(m_effects1.size(), false);
    ShowCostume(*m_rnd, true);
    m_lastRndEffect = m_rnd;
}

void TownJiYeThemeAnimation::ShowCostume(size_t pair, bool isShown)
{
    GameObjectEx::ExSetActive(m_pifu[2 * pair].Get(), isShown);
    GameObjectEx::ExSetActive(m_pifu[2 * pair + 1].Get(), isShown);
}

} // namespace zolt
