#pragma once

#include "base/containers/OrderedMap.h"
#include "host/draw/MeshRenderer.h"
#include "host/motion/AnimationClip.h"

namespace zolt {

/// A skeleton with its clips, baked into a matrix for each bone and frame.
struct AnimationSerialize : host::Asset
{
    static constexpr uint8_t kNoBone = 255;

    struct BoneSerialize
    {
        Matrix4 bindpose;
        uint8_t bParent = kNoBone;
        std::vector<uint8_t> children{};
        std::string name;
    };
    struct Frame
    {
        std::vector<uint8_t>
            bones; // of each matrix; one that is missing keeps its last matrix, with those below it
        std::vector<Matrix4> matrices;
    };
    struct Clip
    {
        std::string animName;
        std::vector<Frame> frames;
        float length = 0; // seconds
        int fps = 0;
    };

    bool bIsOptimize =
        false; // the matrices are ready for the shader, else each is relative to its bone's parent
    std::vector<BoneSerialize> Bones;
    std::vector<Clip> AnimationArray; // the first is the default

    /// The matrices for the shader, one for each bone.
    void Pose(const Frame& frame, std::span<Matrix4> matrices) const;
    /// Replaces the relative matrices by those for the shader.
    void Optimize();
};

/// A baked clip, with the playback settings of one model.
struct GpuSkinClip
{
    const AnimationSerialize::Clip* animation = nullptr;
    host::WrapMode wrapMode = host::WrapMode::Loop;
    float Speed = 1;

    float Length() const { return animation->length; }
};

/// Animates the mesh of a MeshRenderer without nodes for its bones: the shader gets their matrices as
/// "_Matrices". The animation pauses while the model isn't visible.
class GPUSkinning : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<AnimationSerialize> AnimSerialize;
    /// True for a model that MergeGpuSkin draws; it takes colour, brightness and alpha from here.
    bool Merge = false;
    float Brightness = 1;
    float Alpha = 1;
    bool Pause = false;

    /// Plays a clip from its start. Returns false, and changes nothing, when there is no such clip or the
    /// clip has no frames.
    bool Play(std::string_view clip);
    void Stop() { m_isStopped = true; }
    void Rewind();
    void Continue() { Pause = false; }
    /// The name of the current clip; empty after the end of a clip that plays once.
    std::string_view AnimtionName() const;

    GpuSkinClip* FindClip(std::string_view name) { return m_clips.Find(name); }
    /// Throws if the name is in use.
    void AddClip(const GpuSkinClip& clip, std::string_view name);
    size_t GetClipCount() const { return m_clips.Count(); }
    size_t GetBoneCount() const { return AnimSerialize ? AnimSerialize->Bones.size() : 0; }
    std::span<const Matrix4> Matrices() const { return m_matrices; }

    Color GetColor() const { return m_color; }
    void SetColor(Color color) { m_color = color; }
    /// Called by the code that draws the model instead of its renderer: whether the model is visible.
    void SetSeen(bool isSeen) { m_isSeenElsewhere = isSeen; }

    void OnCreate() override;
    void OnAnimate() override;

private:
    /// The picture at the present second. A clip that plays once keeps its last one.
    void ShowFrame(const GpuSkinClip& clip);

    Ref<host::MeshRenderer> m_renderer;
    OrderedMap<std::string, GpuSkinClip> m_clips;
    std::optional<size_t> m_current; // the index in m_clips
    float m_second = 0;
    bool m_isStopped = false;
    bool m_isSeenElsewhere = false;
    bool m_wasShown = false;
    std::vector<Matrix4> m_matrices;
    Color m_color;
};

} // namespace zolt
