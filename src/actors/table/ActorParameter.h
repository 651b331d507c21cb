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

    // The members that every frame uses come first, so that they share a cache line.
    Ref<host::Node> obj;                         // null while the model loads, and in a free slot
    std::unique_ptr<AnimationBackEnd> animation; // null if the model has no animation
    int index = kNoActor;                        // the actor's handle; kNoActor while the slot is free
    Vector3 position;
    float fFace = 0, fPitch = 0, fYaw = 0; // degrees about y, x and z
    Vector3 Scale{1, 1, 1};

    LifeId life;         // ends when the actor is deleted
    std::string strName; // the model's path
    ActorDeleteType eDeleteType = E_DEL_DEFAULT;
    AnimationType animationType = AnimationType::None;
    bool IsPool = false;
    bool bDelete = false;
    bool Visible = true;
    int iShowFlag = 0;

    int Parent = kNoActor;     // also set while the attachment waits for a model
    std::vector<int> children; // empty entries are kNoActor

    bool isStretched = false; // ScaleAnimationTime has changed the speed
    std::string materialPath; // the path that was requested last

    std::vector<Ref<host::Renderer>> renderers; // the renderers of an effect
    bool areRenderersShown = true;

    Quaternion Rotation() const { return Quaternion::FromDegrees({fPitch, fFace, fYaw}); }

    /// Puts the child into the last empty entry. Returns false for a negative handle.
    bool AddChild(int child);
    bool ReMoveChild(int child);
    bool HasChild(int child) const;

    /// Sets the actor's copy of the model, and finds the components that animate it.
    void Take(host::Node& object);
    /// Finds the renderers of an effect. Does nothing for other actors.
    void FindEffectParts();
    /// Shows or hides the renderers of an effect, or an instanced model.
    void ShowRenderers(bool areShown);
    /// Frees the slot, but keeps its memory.
    void Clear();

private:
    std::unique_ptr<AnimationBackEnd> m_spareAnimation; // from an earlier actor
};

} // namespace zolt
