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
        : m_animation(node ? node->Get<host::Animation>() : nullptr)
    {
    }

    void Play(std::string_view clip);
    void Update();

private:
    Ref<host::Animation> m_animation;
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
    void Play2() { m_animation.Play("spell-2"); }

private:
    void PlayNextEffect();
    void PlayOnBalls(std::string_view clip);
    void ChangeCostume();
    void ShowCostume(size_t pair, bool isShown);

    Ref<host::Node> m_player;
    std::vector<Ref<host::Node>> m_balls, m_effects1;
    std::vector<Ref<host::Node>> m_pifu; // a pair for each effect, and the usual pair last
    float m_waitCompleteTime = 2;

    JiYeAnimation m_animation;
    std::vector<JiYeAnimation> m_ballAnimations;
    bool m_hasEnded = true;           // it pauses
    std::optional<double> m_lastTime; // since when
    std::optional<size_t> m_rnd, m_lastRndEffect;
};

} // namespace zolt
