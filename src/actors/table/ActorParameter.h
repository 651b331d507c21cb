#pragma once

#include "actors/animation/AnimationBackEnd.h"
#include "actors/table/ActorTypes.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

namespace zolt {

/// One slot of the actor table.
struct ActorParameter
{
    static constexpr size_t kMaxChildren = 10; // at first

    ActorParameter();
    ~ActorParameter() { LifeId::End(life); }
    ActorParameter(const ActorParameter&) = delete;

    // What every frame uses comes first, so that it shares a cache line.
    Ref<host::Node> obj;                         // null while the model loads, and in a free slot
    std::unique_ptr<AnimationBackEnd> animation; // null when nothing animates it
    int index = kNoActor;                        // its own handle while it is in use
    Vector3 position;
    float fFace = 0, fPitch = 0, fYaw = 0; // degrees about y, x and z
    Vector3 Scale{1, 1, 1};

    LifeId life;         // ends when the actor is deleted
    std::string strName; // of the model
    ActorDeleteType eDeleteType = E_DEL_DEFAULT;
    AnimationType animationType = AnimationType::None;
    bool IsPool = false;
    bool bDelete = false;
    bool Visible = true;
    int iShowFlag = 0;

    int Parent = kNoActor;   // also while the attachment waits for a model
    std::vector<int> childs; // kNoActor is an empty place

    bool isStretched = false; // by ScaleAnimationTime
    std::string materialPath; // that was last asked for

    std::vector<Ref<host::Renderer>> renderers; // of an effect
    bool areRenderersShown = true;

    Quaternion Rotation() const { return Quaternion::FromDegrees({fPitch, fFace, fYaw}); }

    /// Fills the last empty place. False for a negative handle.
    bool AddChild(int child);
    bool ReMoveChild(int child);
    bool HasChild(int child) const;

    /// Takes the model's copy, and finds in it what the actor drives.
    void Take(host::Node& object);
    /// Does nothing for an actor that is no effect.
    void FindEffectParts();
    /// Those of an effect, or an instanced model.
    void ShowRenderers(bool areShown);
    /// Makes the slot free. It keeps its memory.
    void Clear();

private:
    std::unique_ptr<AnimationBackEnd> m_spareAnimation; // of an earlier actor
};

} // namespace zolt
