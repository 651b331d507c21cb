#pragma once

#include "base/Handler.h"
#include "host/motion/Animation.h"
#include "host/scene/Node.h"

#include <optional>

namespace zolt {

/// An animation that stands again after each action.
class JiYeAnimation
{
public:
    explicit JiYeAnimation(const Ref<host::Node>& node = nullptr)
        : mAni(node ? node->Get<host::Animation>() : nullptr)
    {
    }

    void Play(std::string_view clip);
    void Update();

private:
    Ref<host::Animation> mAni;
    bool m_isActing = false;
};

/// On each effect of the show: passes on the events of its clip.
class TownJiYeBallEvent : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Handler<int> mAction;
    void EventMsg(int number);
};

/// A show in the town, in a loop: one of the effects plays, and by its events the balls fade out, the figure
/// changes into that effect's costume, and the balls come back.
class TownJiYeThemeAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    void OnCreate() override;
    void OnFrame() override;

    void EventMsg(int number);
    void Play2() { ani.Play("spell-2"); }

private:
    void PlayNextEffect();
    void PlayOnBalls(std::string_view clip);
    void ChangeCostume();
    void ShowCostume(size_t pair, bool isShown);

    Ref<host::Node> goPlayer;
    std::vector<Ref<host::Node>> mBalls, mEffects1;
    std::vector<Ref<host::Node>> mPifu; // a pair for each effect, and the usual pair last
    float fWaitCompleteTime = 2;

    JiYeAnimation ani;
    std::vector<JiYeAnimation> mBallsAni;
    bool bEnd = true;                // it pauses
    std::optional<double> fLastTime; // since when
    std::optional<size_t> iRnd, iLastRndEffect;
};

} // namespace zolt
