#include "actors/animation/GPUSkinning.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <cmath>

namespace zolt {

namespace {

void PoseBelow(const AnimationSerialize& skin, const AnimationSerialize::Frame& frame, size_t bone,
               const Matrix4& parent, std::span<Matrix4> matrices)
{
    const auto slot = std::ranges::find(frame.bones, bone);
    if (slot == frame.bones.end()) return;
    const Matrix4 place = parent * frame.matrices[static_cast<size_t>(slot - frame.bones.begin())];
    matrices[bone] = place * skin.Bones[bone].bindpose;
    for (const uint8_t child : skin.Bones[bone].children)
        PoseBelow(skin, frame, child, place, matrices);
}

int FrameCount(const AnimationSerialize::Clip& clip)
{
    return std::min(toInt(clip.length * static_cast<float>(clip.fps)), static_cast<int>(clip.frames.size()));
}

float LoopSeconds(const AnimationSerialize::Clip& clip)
{
    return static_cast<float>(FrameCount(clip)) / static_cast<float>(clip.fps);
}

} // namespace

void AnimationSerialize::Pose(const Frame& frame, std::span<Matrix4> matrices) const
{
    if (bIsOptimize) {
        for (size_t slot = 0; slot < frame.bones.size(); ++slot)
            if (frame.bones[slot] < matrices.size()) matrices[frame.bones[slot]] = frame.matrices[slot];
        return;
    }
    for (size_t bone = 0; bone < Bones.size(); ++bone)
        if (Bones[bone].bParent == kNoBone) PoseBelow(*this, frame, bone, {}, matrices);
}

void AnimationSerialize::Optimize()
{
    std::vector<Matrix4> matrices(Bones.size());
    for (Clip& clip : AnimationArray) {
        for (Frame& frame : clip.frames) {
            Pose(frame, matrices);
            for (size_t slot = 0; slot < frame.bones.size(); ++slot)
                if (frame.bones[slot] < matrices.size()) frame.matrices[slot] = matrices[frame.bones[slot]];
        }
    }
    bIsOptimize = true;
}

void GPUSkinning::Describe(host::ComponentType& type)
{
    type.Add<&GPUSkinning::AnimSerialize>("AnimSerialize").Add<&GPUSkinning::Merge>("Merge");
}

void GPUSkinning::OnCreate()
{
    m_renderer = Owner().GetInChildren<host::MeshRenderer>(true);
    if (!m_renderer)
        Q7Debug::LogError("...............{0}............no MeshRenderer", DLogType::Error, this);
    if (!AnimSerialize) return;
    m_matrices.resize(GetBoneCount());
    for (const AnimationSerialize::Clip& clip : AnimSerialize->AnimationArray)
        AddClip({&clip}, clip.animName);
    if (!m_clips.IsEmpty()) Play(m_clips.EntryAt(0).first);
}

void GPUSkinning::AddClip(const GpuSkinClip& clip, std::string_view name)
{
    if (!m_clips.Add(name, clip)) throw InvalidArgument(Format("there is a clip {0} already", name));
}

bool GPUSkinning::Play(std::string_view clip)
{
    const auto found = std::ranges::find(m_clips, clip, &decltype(m_clips)::Entry::first);
    if (found == m_clips.end() || FrameCount(*found->second.animation) <= 0) return false;
    m_current = static_cast<size_t>(found - m_clips.begin());
    Rewind();
    return true;
}

std::string_view GPUSkinning::AnimtionName() const
{
    return m_current ? std::string_view(m_clips.EntryAt(*m_current).first) : std::string_view();
}

void GPUSkinning::Rewind()
{
    m_second = 0;
    m_isStopped = false;
}

void GPUSkinning::OnAnimate()
{
    if (!m_renderer || !m_current) return;
    const bool isMoving = (m_renderer->IsSeen() || m_isSeenElsewhere) && !m_isStopped && !Pause;
    if (!isMoving && m_wasShown) return; // the first pose is set even before the model is visible
    const GpuSkinClip& clip = m_clips.EntryAt(*m_current).second;
    ShowFrame(clip);
    if (!isMoving) return;

    m_second += Clock::deltaSeconds * clip.Speed;
    if (clip.wrapMode == host::WrapMode::Loop) {
        m_second = std::fmod(m_second, LoopSeconds(*clip.animation));
        return;
    }
    if (m_second <= clip.Length()) return;
    ShowFrame(clip);
    m_isStopped = true;
    m_current.reset();
}

void GPUSkinning::ShowFrame(const GpuSkinClip& clip)
{
    const AnimationSerialize::Clip& animation = *clip.animation;
    const int count = FrameCount(animation);
    int frame = toInt(static_cast<float>(animation.fps) * m_second);
    if (clip.wrapMode != host::WrapMode::Loop) frame = std::min(frame, count - 1);
    frame = (frame % count + count) % count;
    AnimSerialize->Pose(animation.frames[static_cast<size_t>(frame)], m_matrices);
    for (size_t i = 0; i < m_renderer->Materials().size(); ++i)
        if (m_renderer->Materials()[i]) m_renderer->OwnMaterial(i)->SetList("_Matrices", Matrices());
    m_wasShown = true;
}

} // namespace zolt
