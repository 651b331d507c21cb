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
    if (mAni) mAni->Play(clip);
    m_isActing = clip.find("stand") == std::string_view::npos;
}

void JiYeAnimation::Update()
{
    if (m_isActing && mAni && !mAni->IsPlaying()) mAni->Play("stand");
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
    type.Add<&Self::goPlayer>("goPlayer").Add<&Self::mBalls>("mBalls").Add<&Self::mEffects1>("mEffects1");
    type.Add<&Self::mPifu>("mPifu").Add<&Self::fWaitCompleteTime>("fWaitCompleteTime");
    type.AddMethod<&Self::EventMsg>("EventMsg").AddMethod<&Self::Play2>("Play2");
}

void TownJiYeThemeAnimation::OnCreate()
{
    for (const Ref<host::Node>& effect : mEffects1) {
        effect->SetActive(false);
        need(effect->Get<TownJiYeBallEvent>(), "TownJiYeBallEvent of an effect").mAction =
            bind<&TownJiYeThemeAnimation::EventMsg>(this);
    }
    if (mBalls.empty()) return Q7Debug::LogError("球没有加");
    for (const Ref<host::Node>& ball : mBalls)
        mBallsAni.emplace_back(ball);
    ani = JiYeAnimation(goPlayer);
}

void TownJiYeThemeAnimation::OnFrame()
{
    if (mBallsAni.empty()) return;
    ani.Update();
    for (JiYeAnimation& ball : mBallsAni)
        ball.Update();
    if (!bEnd) return;
    if (!fLastTime) fLastTime = Clock::time;
    if (Clock::time > *fLastTime + fWaitCompleteTime) PlayNextEffect();
}

void TownJiYeThemeAnimation::PlayNextEffect()
{
    bEnd = false;
    if (mEffects1.empty()) return;
    if (iRnd) mEffects1[*iRnd]->SetActive(false);
    iRnd = static_cast<size_t>(Random::Range(0, static_cast<int>(mEffects1.size())));
    host::Node& effect = *mEffects1[*iRnd];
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
        bEnd = true;
        fLastTime.reset();
        return PlayOnBalls("fadein");
    }
}

void TownJiYeThemeAnimation::PlayOnBalls(std::string_view clip)
{
    for (JiYeAnimation& ball : mBallsAni)
        ball.Play(clip);
}

void TownJiYeThemeAnimation::ChangeCostume()
{
    if (!iRnd || mPifu.size() != 2 * mEffects1.size() + 2) return;
    if (iLastRndEffect) ShowCostume(*iLastRndEffect, false);
    ShowCostume(mEffects1.size(), false);
    ShowCostume(*iRnd, true);
    iLastRndEffect = iRnd;
}

void TownJiYeThemeAnimation::ShowCostume(size_t pair, bool isShown)
{
    GameObjectEx::ExSetActive(mPifu[2 * pair].Get(), isShown);
    GameObjectEx::ExSetActive(mPifu[2 * pair + 1].Get(), isShown);
}

} // namespace zolt
