#include "actors/animation/AnimationBackEnd.h"

#include "actors/animation/AnimationInstancing.h"
#include "actors/animation/GPUSkinning.h"
#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "host/motion/Animation.h"
#include "host/motion/Animator.h"

namespace zolt {

namespace {

host::WrapMode WrapModeOf(bool loops) { return loops ? host::WrapMode::Loop : host::WrapMode::Once; }

/// The state that plays a clip, which may have another name in an Animator.
host::AnimationState* FindState(host::ClipPlayer& player, std::string_view clip)
{
    if (host::AnimationState* named = player.FindState(clip)) return named;
    for (host::AnimationState& state : player.States())
        if (state.Clip()->name == clip) return &state;
    return nullptr;
}

/// The clip that was played last on an Animation or Animator.
struct AnimationRecordInfo
{
    host::AnimationState* state = nullptr; // valid as long as the player lives
    double playTime = 0;
    float aniSpeed = 1;
    bool loop = false;

    /// Whether another clip was started in this frame.
    bool IsSameFrameSwitch(const host::AnimationState* next) const
    {
        return state && state != next && playTime == Clock::time;
    }
    /// The clip's progress, from 0 to 1.
    float Share() const
    {
        const double elapsed = Clock::time - playTime;
        const float length = state->Length();
        if (!loop) return std::min(static_cast<float>(elapsed) / length, 1.0f);
        const int64_t round = toInt<int64_t>(length * 1000);
        const int64_t milliseconds = toInt<int64_t>(elapsed * 1000);
        return std::min(static_cast<float>(round > 0 ? milliseconds % round : milliseconds) / 1000 / length,
                        1.0f);
    }
};

/// Base for back ends with one component, which may be destroyed before the actor.
template<class Player>
class BackEndOf : public AnimationBackEnd
{
public:
    explicit BackEndOf(Player& player) : m_player(&player) {}

protected:
    Ref<Player> m_player;
};

/// The common part of the back ends for the host's Animation and Animator.
template<class Player>
class HostPlayer : public BackEndOf<Player>
{
public:
    using BackEndOf<Player>::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        Player* player = this->m_player.Get();
        const host::AnimationState* state = player ? FindState(*player, clip) : nullptr;
        return state ? std::optional(state->Length()) : std::nullopt;
    }
    void Pause(bool isPaused) override
    {
        Player* player = this->m_player.Get();
        if (!player) return;
        const bool isHidden = !player->Owner().IsActiveInHierarchy();
        if (isPaused && isHidden) this->Resume(); // hiding has stopped its clip
        if (isPaused) player->Sample(); // a clip that began in this frame hasn't moved the nodes yet
        player->SetEnabled(!isPaused);
        if (!isPaused && isHidden) player->OnDisable(); // its clip stops again
    }

protected:
    /// Stores the new clip, and returns the record of the previous one.
    AnimationRecordInfo Record(host::AnimationState& state, const AnimationBackEnd::Request& request)
    {
        state.wrapMode = WrapModeOf(request.loops);
        return std::exchange(m_lastAnimInfo, {&state, Clock::time, request.speed, request.loops});
    }
    /// The clip to resume, or null.
    host::AnimationState* StateToResume() const
    {
        host::AnimationState* state = m_lastAnimInfo.state;
        if (!this->m_player || !state || state->Length() <= 0) return nullptr;
        state->wrapMode = WrapModeOf(m_lastAnimInfo.loop);
        return state;
    }

    AnimationRecordInfo m_lastAnimInfo;
};

class Clips : public HostPlayer<host::Animation>
{
public:
    using HostPlayer::HostPlayer;

    bool Play(const Request& request) override
    {
        constexpr float kLongestBlend = 0.5f;
        host::Animation* player = m_player.Get();
        host::AnimationState* state = player ? player->FindState(request.clip) : nullptr;
        if (!state) return false;

        const AnimationRecordInfo last = Record(*state, request);
        state->speed = request.speed;
        if (!request.loops && state->IsPlaying()) player->Stop();
        const float blend = std::min(request.blendTime, kLongestBlend);
        const bool isAtOnce = last.IsSameFrameSwitch(state) || state->Length() < blend;
        player->CrossFadeTo(*state, isAtOnce ? 0 : blend / 2);
        return true;
    }
    void Resume() override
    {
        host::AnimationState* state = StateToResume();
        if (!state) return;
        state->speed = m_lastAnimInfo.aniSpeed;
        m_player->CrossFadeTo(*state, 0);
        state->SetNormalizedTime(m_lastAnimInfo.Share());
    }
};

class StateMachine : public HostPlayer<host::Animator>
{
public:
    explicit StateMachine(host::Animator& animator) : HostPlayer(animator)
    {
        for (const host::AnimationState& state : animator.States())
            if (animator.FindState(state.Name()) != &state)
                Q7Debug::LogErrorFormat("[{0}] animation clips has Duplicate name ({1}). pls check",
                                        animator.Owner().Name(), state.Name());
    }

    bool Play(const Request& request) override
    {
        host::Animator* animator = m_player.Get();
        host::AnimationState* state = animator ? FindState(*animator, request.clip) : nullptr;
        if (!state) return false;
        const AnimationRecordInfo last = Record(*state, request);
        if (!animator->Owner().IsActiveInHierarchy()) return false;

        if (last.IsSameFrameSwitch(state)) animator->FollowParameters(); // handles the earlier trigger first
        animator->speed = request.speed;
        const bool goesOn = last.state == state && request.loops && animator->CurrentState() == state;
        if (!goesOn) animator->SetTrigger(request.clip);
        if (!animator->IsEnabled()) animator->FollowParameters(); // the new clip is seen when the pause ends
        return animator->IsEnabled();
    }
    void Pause(bool isPaused) override
    {
        if (m_player && isPaused) m_player->FollowParameters(); // else this clip would follow later ones
        HostPlayer::Pause(isPaused);
    }
    void Resume() override
    {
        const host::AnimationState* state = StateToResume();
        if (!state) return;
        m_player->speed = m_lastAnimInfo.aniSpeed;
        m_player->Play(state->Name(), m_lastAnimInfo.Share());
    }
};

class GpuSkin : public BackEndOf<GPUSkinning>
{
public:
    using BackEndOf::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        const GpuSkinClip* found = m_player ? m_player->FindClip(clip) : nullptr;
        return found ? std::optional(found->Length()) : std::nullopt;
    }
    bool Play(const Request& request) override
    {
        GpuSkinClip* clip = m_player ? m_player->FindClip(request.clip) : nullptr;
        if (!clip) return false;
        clip->Speed = request.speed;
        clip->wrapMode = WrapModeOf(request.loops);
        if (!request.interrupts && m_player->AnimtionName() == request.clip) return false;
        return m_player->Play(request.clip);
    }
};

class Instance : public BackEndOf<AnimationInstancing>
{
public:
    using BackEndOf::BackEndOf;

    std::optional<float> Length(std::string_view clip) const override
    {
        if (!m_player) return std::nullopt;
        for (const instancing::AnimationInfo& info : m_player->aniInfo())
            if (info.animationName == clip)
                return ratio(static_cast<float>(info.totalFrame), static_cast<float>(info.fps));
        return std::nullopt;
    }
    bool Play(const Request& request) override
    {
        if (!Length(request.clip)) return false;
        m_player->bLoop = request.loops;
        m_player->playSpeed = request.speed;
        if (request.interrupts) m_player->Stop();
        m_player->PlayAnimation(request.clip);
        return true;
    }
    void Show(bool isShown) override
    {
        if (m_player) m_player->visible = isShown;
    }
};

template<class BackEnd, class Player>
std::unique_ptr<AnimationBackEnd> Drive(Player* player, std::unique_ptr<AnimationBackEnd>& spare)
{
    if (!player) return nullptr;
    BackEnd* reused = dynamic_cast<BackEnd*>(spare.get());
    if (!reused) return std::make_unique<BackEnd>(*player);
    *reused = BackEnd(*player);
    return std::move(spare);
}

} // namespace

AnimationType checkAnimationTypeIsSupportGPUInstance(AnimationType type)
{
    const bool isBeyondDevice =
        type == AnimationType::GPU_InstanceSkin && !Common::IsCanUserAnimtionInstance();
    return isBeyondDevice ? AnimationType::GPU_Skin : type;
}

std::unique_ptr<AnimationBackEnd> AnimationBackEnd::Find(host::Node& object, AnimationType type,
                                                         std::unique_ptr<AnimationBackEnd>& spare)
{
    switch (type) {
    case AnimationType::Animation:
        return Drive<Clips>(object.GetInChildren<host::Animation>(true), spare);
    case AnimationType::GPU_Skin:
        return Drive<GpuSkin>(object.Get<GPUSkinning>(), spare);
    case AnimationType::GPU_InstanceSkin:
        return Drive<Instance>(object.Get<AnimationInstancing>(), spare);
    case AnimationType::Animator:
        return Drive<StateMachine>(object.Get<host::Animator>(), spare);
    case AnimationType::None:
        break;
    }
    return Drive<Clips>(object.Get<host::Animation>(), spare);
}

} // namespace zolt
