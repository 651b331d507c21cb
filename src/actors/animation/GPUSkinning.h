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
        std::vector<uint8_t> bClinets{}; // its children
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
    /// Puts those in the place of the relative ones.
    void Optimize();
};

/// A baked clip in the hands of one model.
struct GpuSkinClip
{
    const AnimationSerialize::Clip* animation = nullptr;
    host::WrapMode wrapMode = host::WrapMode::Loop;
    float Speed = 1;

    float Length() const { return animation->length; }
};

/// Animates the mesh of a MeshRenderer without nodes for its bones: the shader gets their matrices as
/// "_Matrices". A model that nobody sees stands still.
class GPUSkinning : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<AnimationSerialize> AnimSerialize;
    /// It is drawn by MergeGpuSkin, which takes the colour, the brightness and the alpha from here.
    bool Merge = false;
    float Brightness = 1;
    float Alpha = 1;
    bool Pause = false;

    /// From its start. False, and nothing changes, when there is no such clip or it has no frame.
    bool Play(std::string_view clip);
    void Stop() { m_isStopped = true; }
    void Rewind();
    void Continue() { Pause = false; }
    /// Empty when a clip that plays once has ended.
    std::string_view AnimationName() const;

    GpuSkinClip* FindClip(std::string_view name) { return m_clips.Find(name); }
    /// Throws for a name that is taken.
    void AddClip(const GpuSkinClip& clip, std::string_view name);
    size_t GetClipCount() const { return m_clips.Count(); }
    size_t GetBoneCount() const { return AnimSerialize ? AnimSerialize->Bones.size() : 0; }
    std::span<const Matrix4> Matrices() const { return m_matrices; }

    Color GetColor() const { return m_color; }
    void SetColor(Color color) { m_color = color; }
    /// For whoever draws it in place of its renderer.
    void SetSeen(bool isSeen) { m_isSeenElsewhere = isSeen; }

    void OnCreate() override;
    void OnAnimate() override;

private:
    void ShowFrame(const AnimationSerialize::Clip& clip);

    Ref<host::MeshRenderer> m_renderer;
    OrderedMap<std::string, GpuSkinClip> m_clips;
    std::optional<size_t> m_current; // among the clips
    float m_second = 0;
    bool m_isStopped = false;
    bool m_isSeenElsewhere = false;
    bool m_wasShown = false;
    std::vector<Matrix4> m_matrices;
    Color m_color;
};

} // namespace zolt
