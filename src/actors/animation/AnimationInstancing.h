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
    int animationIndex = 0; // the index of the first frame in the texture
    int textureIndex = 0;
    bool rootMotion = false;
    std::vector<Vector3> velocity{};               // for each frame, metres per second in the object's space
    std::vector<Vector3> angularVelocity{};        // the same, degrees per second
    std::vector<host::AnimationEvent> eventList{}; // sorted by time, which is a share of the clip
};

struct AnimtionTexture
{
    int iWidth = 0;
    int iHeight = 0;
    std::vector<uint8_t> RawData; // four half floats a pixel
};

/// A model's clips, baked into textures. Each frame is a block, with the blocks in rows from the lower left.
/// Each row of a block is the matrix of one bone, with a pixel for each column.
struct AnimationSerialize : host::Asset
{
    std::vector<AnimationInfo> ListAnimatioInfo;
    std::vector<std::string> boneNames; // in the order of a block's rows; includes the bones for weapons
    int textureBlockWidth = 0;
    int textureBlockHeight = 0;
    std::vector<AnimtionTexture> tex;
};

struct VertexCache;

} // namespace instancing

class AnimationInstancingMgr;

/// Animates a model from baked textures. The model's own renderers are disabled: the AnimationInstancingMgr
/// draws all models with the same mesh together.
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
    bool bLoop = true;
    bool visible = true; // while false, the animation also pauses

    /// The clips. Empty for a model without a skin.
    std::span<const instancing::AnimationInfo> aniInfo() const;
    /// Does nothing if this clip already plays.
    void PlayAnimation(std::string_view name);
    void PlayAnimation(int index);
    /// Hides the model until the next clip starts.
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
    /// The current clip; null while the model is stopped or hidden.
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
    size_t m_eventIndex = 0; // the index of the next event
};

} // namespace zolt
