#pragma once

#include "actors/table/ActorTypes.h"
#include "base/Singleton.h"
#include "core/events/EventManager.h"
#include "core/resources/LoadExist.h"
#include "host/scene/Node.h"

#include <functional>
#include <string>

namespace zolt {

namespace host {
class Material;
}
class UVScale;
struct MaterialStateParam;

struct ActorSettings : Singleton<ActorSettings>
{
    /// Models without a pool configuration get a pool all the same.
    bool bDefaultUsePool = false;
};

/// Everything that stands in a scene is an actor: one copy of a model, known by its handle. Every call
/// ignores a handle that names no actor. What is asked of an actor whose model is still loading is done when
/// it arrives. Hold a handle in an OwnedActor.
///
/// Places are the scene's metres with y up, unless they are called logic: those are the simulation's
/// centimetres with z up.
class FeActorManager
{
public:
    using EventHandler = EventManager::EventHandler;

    static void Init();
    /// Destroys all actors at once, and forgets the loaded resources.
    static void ClearAll();

    /// Answers at once; kNoActor for an empty path, "-", and a model that is known to be missing. The
    /// listener gets a LoadExist when the actor has its object: inside this call when the model is pooled or
    /// loaded, else later, and never after the actor was deleted. The scale is only recorded: SetScale
    /// applies one.
    static int AddActor(std::string_view model, Vector3 position, float scale = 1, float faceRadians = 0,
                        const EventHandler& listener = {}, ActorDeleteType deleteType = E_DEL_DEFAULT);
    /// Attached actors are detached and stay. An effect fades first.
    static void DelActor(int actor);

    /// Null while the model loads.
    static host::Node* GetActor(int actor);
    static std::string_view GetActorName(int actor);
    static bool IsDelete(int actor);
    static bool IsEffect(int actor) { return GetDeleteType(actor) != E_DEL_DEFAULT; }
    static ActorDeleteType GetDeleteType(int actor);
    static void SetDeleteType(int actor, ActorDeleteType type);

    /// Runs now, or when the model arrives. A waiting request of this actor with the same key keeps its place
    /// and takes the new action.
    static void WhenLoaded(int actor, std::string_view key, std::function<void(host::Node&)> action);
    /// Hands over the object's component, which is added when it is missing. Of several requests for one type
    /// that wait for the model, the first counts.
    template<class T>
    static void AddComponent(int actor, std::function<void(T&)> callback = {})
    {
        AddComponent(actor, host::ComponentType::Of<T>(), [callback](host::Component& component) {
            if (callback) callback(static_cast<T&>(component));
        });
    }
    static void AddComponent(int actor, const host::ComponentType& type,
                             std::function<void(host::Component&)> callback);

    // The place. SetPos and SetFace leave an actor alone that hangs on another.
    static void SetPos(int actor, Vector3 logic);
    static void SetTargetPos(int actor, Vector3 position);
    /// As it was last set.
    static Vector3 GetPos(int actor);
    static float GetPosZ(int actor);
    /// The logic place of a node of the actor or of those attached to it. Without such a node it is the
    /// actor's own place, and the answer is false.
    static bool GetAttachPos(int actor, std::string_view node, Vector3& logic);
    /// In pixels of the screen.
    static Vector2 GetActor2DPosition(int actor);
    static void SetFace(int actor, float radians);
    static void SetPitch(int actor, float radians);
    static void SetYaw(int actor, float degrees);
    static void SetScale(int actor, Vector3 scale);
    static void SetScale(int actor, float scale) { SetScale(actor, {scale, scale, scale}); }

    // Visibility. A hidden effect goes on unseen; any other actor is switched off.
    static void SetVisible(int actor, bool isVisible);
    static bool IsVisible(int actor);
    static void SetRendererEnable(int actor, bool isEnabled);
    static void EnableActor(int actor, bool isActive);
    static void SetShowFlag(int actor, ActorShowFlag flag);
    static void ClrShowFlag(int actor, ActorShowFlag flag);
    static bool HasShowFlag(int actor, ActorShowFlag flag);
    /// Shows the actors that the own camp sees, and hides the others.
    static void UpdateActorByWarFog();

    /// Hangs the child on a node of the parent, or on the parent itself when there is no such node. A child
    /// that doesn't inherit the rotation only follows the node's place.
    static void AddAttach(int parent, int child, std::string_view node, bool inheritsRotation = true);
    static void DelAttach(int parent, int child);
    /// Withdraws an attachment that waits for the parent's model; says whether there was one.
    static bool RemoveAttachTask(int child);
    static void removeAttacheeFromParent(host::Node& object);
    static int GetParentActor(int actor);

    // Animation. Times are seconds.
    static AnimationType GetAnimationType(int actor);
    /// False while the model loads.
    static bool HasBehavior(int actor, std::string_view name);
    /// Says whether the clip plays now.
    static bool SetBehavior(int actor, std::string_view name, int subIndex = 0, float speed = 1,
                            float blendTime = 0.2f, bool loops = false, bool interrupts = true);
    /// Plays the last clip from where it would be by now.
    static void RecoverBehavior(int actor);
    static void PauseBehavior(int actor, bool isPaused);
    static float GetActionTime(int actor, std::string_view name);
    /// Makes an effect last so long.
    static void ScaleAnimationTime(int actor, float duration);

    // Looks.
    /// Changes the shared materials, and so everybody who has them.
    static void SetActorColor(int actor, Color color);
    static void ChangeMaterial(int actor, std::string_view path);
    /// One that ChangeMaterial has loaded, or null.
    static std::shared_ptr<host::Material> GetMaterial(std::string_view path);
    /// The parameters are in materials/MaterialStateParam.h.
    static void ChangeMaterialState(int actor, const MaterialStateParam& parameter, bool includesChildren);
    /// In a colour 0xAARRGGBB.
    static void Flash(int actor, uint32_t color, float duration);
    static void ChainLineTo(int actor, Vector3 begin, Vector3 target, int chainType);
    static UVScale* GetUVScaleScript(int actor);
    /// Makes one mesh of a body and the two weapons that are attached to it, as soon as all three are there.
    static void MergeActor(int role, int leftWeapon, int rightWeapon);
};

} // namespace zolt
