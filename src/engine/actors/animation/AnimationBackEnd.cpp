/*
 * Puts four kinds of animation component behind one interface. Find picks the component that suits
 * a type and wraps it in its back end, which holds it through a Ref, because the component can go
 * first. Play looks the clip up before it changes anything, then sets speed and wrap mode and
 * starts it. Resume takes the share that ShareAt works out from the recorded start time, and it
 * uses the player unchecked, so the component must still be there.
 */
#include "engine/actors/animation/AnimationBackEnd.h"

#include "base/math/Numbers.h"
#include "engine/actors/animation/AnimationInstancing.h"
#include "engine/actors/animation/GPUSkinning.h"
#include "engine/core/log/Q7Debug.h"
#include "engine/core/nodes/Common.h"
#include "host/motion/Animation.h"
#include "host/motion/Animator.h"

namespace zolt {

namespace {

host::WrapMode WrapModeOf(bool loops) { return loops ? host::WrapMode::Loop : host::WrapMode::Once; }

/// Drives one component, which may go before its actor does.
template<class Player>
class BackEndOf : public AnimationBackEnd
{
public:
    explicit BackEndOf(Player& player) : m_player(&player) {}

protected:
    Ref<Player> m_player;
};

/// What the two players of the host have in common.
template<class Player>
class HostPlayer : public BackEndOf<Player>
{
public:
    using BackEndOf<Player>::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        Player* player = this->m_player.Get();
        const host::AnimationState* state = player ? player->FindState(clip) : nullptr;
        return state ? std::optional(state->Length()) : std::nullopt;
    }
    void Pause(bool isPaused) override
    {
        if (this->m_player) this->m_player->SetEnabled(!isPaused);
    }

protected:
    // The clip must exist in the player. Its wrap mode is written again from the record, since the
    // state is shared by all who play that clip and may have been changed in between.
    host::AnimationState& StateToResume(const AnimationRecordInfo& clip) const
    {
        host::AnimationState& state = need(this->m_player->FindState(clip.pcBehaviorName), "a clip");
        state.wrapMode = WrapModeOf(clip.bLoop);
        return state;
    }
};

class Clips : public HostPlayer<host::Animation>
{
public:
    using HostPlayer::HostPlayer;

    Answer Play(const Request& request) override
    {
        constexpr float kLongestBlend = 0.5f;
        host::Animation* player = m_player.Get();
        host::AnimationState* state = player ? player->FindState(request.clip) : nullptr;
        if (!state) return Answer::NoSuchClip;

        state->speed = request.speed;
        state->wrapMode = WrapModeOf(request.loops);
        // A one-shot that is still running is stopped before it is asked for again, while a loop
        // is left to run on. Stop is called for the whole player, not just for this clip.
        if (!request.loops && state->IsPlaying()) player->Stop();
        // The blend is capped at 0.5 seconds and then halved: 0.2 gives a fade of 0.1, and 0.8
        // gives 0.25. A clip of 0.15 seconds asked for with a blend of 0.2 starts at once, as it
        // would be over before the blend was.
        const float blend = std::min(request.blendTime, kLongestBlend);
        const bool isAtOnce = request.isSameFrameSwitch || state->Length() < blend;
        player->CrossFade(request.clip, isAtOnce ? 0 : blend / 2);
        return Answer::Plays;
    }
    void Resume(const AnimationRecordInfo& clip, float share) override
    {
        host::AnimationState& state = StateToResume(clip);
        state.speed = clip.fAniSpeed;
        m_player->Play(clip.pcBehaviorName);
        state.SetNormalizedTime(share);
    }
};

class StateMachine : public HostPlayer<host::Animator>
{
public:
    explicit StateMachine(host::Animator& animator) : HostPlayer(animator)
    {
        // A lookup by name yields one state, so any other state of that name is found by comparing
        // addresses. It is only logged: Play will reach just the one that FindState returns.
        for (const host::AnimationState& state : animator.States())
            if (animator.FindState(state.Name()) != &state)
                Q7Debug::LogErrorFormat("[{0}] animation clips has Duplicate name ({1}). pls check",
                                        animator.Owner().Name(), state.Name());
    }

    Answer Play(const Request& request) override
    {
        host::Animator* animator = m_player.Get();
        host::AnimationState* state = animator ? animator->FindState(request.clip) : nullptr;
        if (!state) return Answer::NoSuchClip;
        // Tested before speed and wrap mode are touched, so a declined request leaves the animator
        // as it was.
        if (!animator->IsActiveAndEnabled()) return Answer::Declined;

        if (request.isSameFrameSwitch) animator->FollowParameters(); // uses up the earlier trigger
        // Speed belongs to the whole animator here, not to the clip's state as it does in Clips.
        animator->speed = request.speed;
        state->wrapMode = WrapModeOf(request.loops);
        // A loop that is already the current state, with no transition under way, isn't triggered
        // again, which would restart it. Its new speed still counts, and the answer is Plays. The
        // trigger bears the clip's name, so the animator needs a parameter called the same.
        const bool goesOn = request.isRepeated && request.loops && animator->CurrentState() == state &&
                            !animator->IsInTransition();
        if (!goesOn) animator->SetTrigger(request.clip);
        return Answer::Plays;
    }
    void Resume(const AnimationRecordInfo& clip, float share) override
    {
        m_player->speed = clip.fAniSpeed;
        m_player->Play(StateToResume(clip).Name(), share);
    }
};

// Resume, Pause and Show keep their empty defaults here.
class GpuSkin : public BackEndOf<GPUSkinning>
{
public:
    using BackEndOf::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        const GpuSkinClip* found = m_player ? m_player->FindClip(clip) : nullptr;
        return found ? std::optional(found->Length()) : std::nullopt;
    }
    Answer Play(const Request& request) override
    {
        GpuSkinClip* clip = m_player ? m_player->FindClip(request.clip) : nullptr;
        if (!clip) return Answer::NoSuchClip;
        clip->Speed = request.speed;
        clip->wrapMode = WrapModeOf(request.loops);
        // Speed and wrap mode have been set by now, so a request for the clip that is already on
        // changes them even though it is declined.
        if (!request.interrupts && m_player->AnimtionName() == request.clip) return Answer::Declined;
        return m_player->Play(request.clip) ? Answer::Plays : Answer::Declined;
    }
};

class Instance : public BackEndOf<AnimationInstancing>
{
public:
    using BackEndOf::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        if (!m_player) return std::nullopt;
        // The length comes from frames and rate: 45 frames at 30 per second last 1.5 seconds. The
        // first entry of that name counts.
        for (const instancing::AnimationInfo& info : m_player->aniInfo())
            if (info.animationName == clip)
                return ratio(static_cast<float>(info.totalFrame), static_cast<float>(info.fps));
        return std::nullopt;
    }
    Answer Play(const Request& request) override
    {
        // Length is empty both for a lost player and for an unknown clip, so the lines below can
        // use m_player without a test of their own.
        if (!Length(request.clip)) return Answer::NoSuchClip;
        m_player->loop = request.loops;
        m_player->playSpeed = request.speed;
        if (request.interrupts) m_player->Stop();
        m_player->PlayAnimation(request.clip);
        return Answer::Plays;
    }
    void Show(bool isShown) override
    {
        if (m_player) m_player->visible = isShown;
    }
};

template<class BackEnd, class Player>
std::unique_ptr<AnimationBackEnd> Drive(Player* player)
{
    return player ? std::make_unique<BackEnd>(*player) : nullptr;
}

} // namespace

// A one-shot stops at its end: 3 seconds into a clip of 2 gives 1. A loop counts in whole
// milliseconds and drops the full rounds: 4 seconds into a clip of 1.5 is 4000 % 1500 = 1000, so
// the share is about 0.67.
float AnimationRecordInfo::ShareAt(double time, float length) const
{
    const double elapsed = time - fPlayTime;
    if (!bLoop) return std::min(static_cast<float>(elapsed) / length, 1.0f);
    const int64_t round = toInt<int64_t>(length * 1000);
    const int64_t milliseconds = toInt<int64_t>(elapsed * 1000);
    // A loop shorter than a millisecond can give a round of 0, by which nothing may be divided.
    // The elapsed time is then used as it is, and the cap keeps the share at 1.
    return std::min(static_cast<float>(round > 0 ? milliseconds % round : milliseconds) / 1000 / length,
                    1.0f);
}

AnimationType checkAnimationTypeIsSupportGPUInstance(AnimationType type)
{
    const bool isBeyondDevice =
        type == AnimationType::GPU_InstanceSkin && !Common::IsCanUserAnimtionInstance();
    return isBeyondDevice ? AnimationType::GPU_Skin : type;
}

// The type is taken as given: whoever wants the fallback for instancing must pass it through
// checkAnimationTypeIsSupportGPUInstance first. Only the Animation case searches the children too.
std::unique_ptr<AnimationBackEnd> AnimationBackEnd::Find(host::Node& object, AnimationType type)
{
    switch (type) {
    case AnimationType::Animation:
        return Drive<Clips>(object.GetInChildren<host::Animation>(true));
    case AnimationType::GPU_Skin:
        return Drive<GpuSkin>(object.Get<GPUSkinning>());
    case AnimationType::GPU_InstanceSkin:
        return Drive<Instance>(object.Get<AnimationInstancing>());
    case AnimationType::Animator:
        return Drive<StateMachine>(object.Get<host::Animator>());
    case AnimationType::None:
        break;
    }
    return Drive<Clips>(object.Get<host::Animation>());
}

} // namespace zolt
