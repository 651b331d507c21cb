#pragma once

#include "host/draw/MeshRenderer.h"
#include "host/scene/AnimationEvent.h"

namespace zolt {

namespace instancing {

struct AnimationInfo
{
    std::string animationName;
    int totalFrame = 0;
    int fps = 0;
    int animationIndex = 0; // of its first frame in its texture
    int textureIndex = 0;
    bool rootMotion = false;
    std::vector<Vector3> velocity{};               // for each frame, a second, in the object's space
    std::vector<Vector3> angularVelocity{};        // the same in degrees
    std::vector<host::AnimationEvent> eventList{}; // in order; their times are shares of the clip
};

struct AnimationTexture
{
    int iWidth = 0;
    int iHeight = 0;
    std::vector<uint8_t> RawData; // four half floats a pixel
};

/// A model's clips, baked into textures. Each frame is a block, with the blocks in rows from the lower left.
/// Each row of a block is the matrix of one bone, a column a pixel.
struct AnimationSerialize : host::Asset
{
    std::vector<AnimationInfo> ListAnimationInfo;
    std::vector<std::string> boneNames; // in the order of a block's rows; also those on which weapons hang
    int textureBlockWidth = 0;
    int textureBlockHeight = 0;
    std::vector<AnimationTexture> tex;
};

struct VertexCache;

} // namespace instancing

class AnimationInstancingMgr;

/// Animates a model from baked textures. Its own renderers are switched off: the AnimationInstancingMgr draws
/// all models with the same mesh together.
class AnimationInstancing : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<instancing::AnimationSerialize> AS;
    bool applyRootMotion = false;
    int bonePerVertex = 4;
    float lodCalculateFrequency = 0.5f; // seconds

    Color _color;
    float playSpeed = 1;
    bool loop = true;
    bool visible = true; // while false it stands still, too

    /// None for a model without a skin.
    std::span<const instancing::AnimationInfo> aniInfo() const;
    /// The clip that plays already goes on.
    void PlayAnimation(std::string_view name);
    void PlayAnimation(int index);
    /// It isn't drawn until the next clip begins.
    void Stop();
    bool IsPlaying() const { return m_aniIndex >= 0 || m_levels.empty(); }
    float CurrentFrame() const { return m_curFrame; }
    size_t LodLevel() const { return m_lodLevel; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class AnimationInstancingMgr;
    using LodInfo = std::vector<std::shared_ptr<instancing::VertexCache>>;

    void InitializeAnimation(AnimationInstancingMgr& manager);
    /// Null while it is stopped or hidden.
    const instancing::AnimationInfo* ShownClip() const;
    void UpdateAnimation(const instancing::AnimationInfo& clip);
    void SendDueEvent(const instancing::AnimationInfo& clip);
    void ApplyRootMotion(const instancing::AnimationInfo& clip);
    void UpdateLod(Vector3 camera);

    Ref<AnimationInstancingMgr> m_manager;
    std::vector<LodInfo> m_levels;
    size_t m_lodLevel = 0;
    float m_lodFrequencyCount = 0;
    int m_aniIndex = -1;
    float m_curFrame = 0;
    size_t m_eventIndex = 0; // of the next event
};

} // namespace zolt
