#pragma once

#include "base/Handler.h"
#include "host/motion/Animation.h"
#include "host/scene/Node.h"

#include <optional>

namespace zolt {

/// An animation that returns to the clip "stand" after each action.
class JiYeAnimation
{
public:
    explicit JiYeAnimation(const Ref<host::Node>& node = nullptr)
        : m_animation(node ? node->Get<host::Animation>() : nullptr)
    {
    }

    void Play(std::string_view clip);
    void Update();

private:
    Ref<host::Animation> m_animation;
    bool m_isActing = false;
};

/// A component of each effect in the show. It passes on the events of the effect's clip.
class TownJiYeBallEvent : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Handler<int> mAction;
    void EventMsg(int number);
};

/// A looping show in the town: one of the effects plays, and with its events the balls fade out, the figure
/// changes into that effect's costume, and the balls return.
class TownJiYeThemeAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    void OnCreate() override;
    void OnFrame() override;

    void EventMsg(int number);
    void Play2() { m_animation.Play("spell-2"); }

private:
    void PlayNextEffect();
    void PlayOnBalls(std::string_view clip);
    void ChangeCostume();
    void ShowCostume(size_t pair, bool isShown);

    Ref<host::Node> m_player;
    std::vector<Ref<host::Node>> m_balls, m_effects1;
    std::vector<Ref<host::Node>> m_pifu; // a pair of costumes for each effect; the default pair is last
    float m_waitCompleteTime = 2;

    JiYeAnimation m_animation;
    std::vector<JiYeAnimation> m_ballAnimations;
    bool m_hasEnded = true;           // the show pauses between two effects
    std::optional<double> m_lastTime; // when that pause began
    std::optional<size_t> m_rnd, m_lastRndEffect;
};

} // namespace zolt
