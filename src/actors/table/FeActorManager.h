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
    /// Models without a pool configuration get a pool too.
    bool bDefaultUsePool = false;
};

/// Manages the actors of a scene. An actor is one copy of a model, known by its handle. All functions ignore
/// invalid handles. If the model of an actor is still loading, calls for it are stored and run when it has
/// loaded; only EnableActor, SetRendererEnable, PauseBehavior, RecoverBehavior, Flash and ChainLineTo have no
/// effect then. Store a handle in an OwnedActor.
///
/// Positions are the scene's metres with y up, unless they are called logic: those are the simulation's
/// centimetres with z up.
class FeActorManager
{
public:
    using EventHandler = EventManager::EventHandler;

    static void Init();
    /// Destroys all actors at once, and releases the loaded resources.
    static void ClearAll();

    /// Returns the new handle at once; kNoActor for an empty path, "-", and a model that is known to be
    /// missing. The listener gets a LoadExist when the actor has its object: during this call if the model is
    /// pooled or loaded, else later, and never after the actor was deleted. The scale is only stored; call
    /// SetScale to apply one.
    static int AddActor(std::string_view model, Vector3 position, float scale = 1, float faceRadians = 0,
                        const EventHandler& listener = {}, ActorDeleteType deleteType = E_DEL_DEFAULT);
    /// Deletes an actor. Actors that are attached to it are detached and stay. An effect fades first.
    static void DelActor(int actor);

    /// The actor's node; null while the model loads.
    static host::Node* GetActor(int actor);
    static std::string_view GetActorName(int actor);
    static bool IsDelete(int actor);
    static bool IsEffect(int actor) { return GetDeleteType(actor) != E_DEL_DEFAULT; }
    static ActorDeleteType GetDeleteType(int actor);
    static void SetDeleteType(int actor, ActorDeleteType type);

    /// Runs the action now, or when the model has loaded. If an action with the same key is already waiting
    /// for this actor, it is replaced.
    static void WhenLoaded(int actor, std::string_view key, std::function<void(host::Node&)> action);
    /// Calls the callback with the object's component, which is added if it is missing. If several calls for
    /// the same type wait for the model, only the first counts.
    template<class T>
    static void AddComponent(int actor, std::function<void(T&)> callback = {})
    {
        AddComponent(actor, host::ComponentType::Of<T>(), [callback](host::Component& component) {
            if (callback) callback(static_cast<T&>(component));
        });
    }
    static void AddComponent(int actor, const host::ComponentType& type,
                             std::function<void(host::Component&)> callback);

    // Position. SetPos and SetFace do nothing for an actor that is attached to another.
    static void SetPos(int actor, Vector3 logic);
    static void SetTargetPos(int actor, Vector3 position);
    /// The position that was set last.
    static Vector3 GetPos(int actor);
    static float GetPosZ(int actor);
    /// The logic position of a node of the actor or of its attached actors. Without such a node it is the
    /// actor's own position, and the function returns false.
    static bool GetAttachPos(int actor, std::string_view node, Vector3& logic);
    /// The actor's position in pixels of the screen.
    static Vector2 GetActor2DPosition(int actor);
    static void SetFace(int actor, float radians);
    static void SetPitch(int actor, float radians);
    static void SetYaw(int actor, float degrees);
    static void SetScale(int actor, Vector3 scale);
    static void SetScale(int actor, float scale) { SetScale(actor, {scale, scale, scale}); }

    // Visibility. A hidden effect continues; any other hidden actor is deactivated.
    static void SetVisible(int actor, bool isVisible);
    static bool IsVisible(int actor);
    static void SetRendererEnable(int actor, bool isEnabled);
    static void EnableActor(int actor, bool isActive);
    static void SetShowFlag(int actor, ActorShowFlag flag);
    static void ClrShowFlag(int actor, ActorShowFlag flag);
    static bool HasShowFlag(int actor, ActorShowFlag flag);
    /// Shows the actors that the own camp sees, and hides the others.
    static void UpdateActorByWarFog();

    /// Attaches the child to a node of the parent, or to the parent itself when there is no such node.
    /// Without inheritsRotation the child only follows the node's position.
    static void AddAttach(int parent, int child, std::string_view node, bool inheritsRotation = true);
    static void DelAttach(int parent, int child);
    /// Cancels an attachment that waits for the parent's model. Returns whether there was one.
    static bool RemoveAttachTask(int child);
    static void removeAttacheeFromParent(host::Node& object);
    static int GetParentActor(int actor);

    // Animation. Times are seconds.
    static AnimationType GetAnimationType(int actor);
    /// Whether the model has this clip; false while the model loads.
    static bool HasBehavior(int actor, std::string_view name);
    /// Returns false while the model loads, and what AnimationBackEnd::Play returns afterwards.
    static bool SetBehavior(int actor, std::string_view name, int subIndex = 0, float speed = 1,
                            float blendTime = 0.2f, bool loops = false, bool interrupts = true);
    /// Continues the last clip at the point that it would have reached by now.
    static void RecoverBehavior(int actor);
    static void PauseBehavior(int actor, bool isPaused);
    static float GetActionTime(int actor, std::string_view name);
    /// Changes the speed of an effect, so that it lasts this long.
    static void ScaleAnimationTime(int actor, float duration);

    // Looks
    /// Changes the shared materials, and thus all objects that use them.
    static void SetActorColor(int actor, Color color);
    static void ChangeMaterial(int actor, std::string_view path);
    /// A material that ChangeMaterial has loaded, or null.
    static std::shared_ptr<host::Material> GetMaterial(std::string_view path);
    /// The parameters are in materials/MaterialStateParam.h.
    static void ChangeMaterialState(int actor, const MaterialStateParam& parameter, bool includesChildren);
    /// Lets the actor flash in a colour 0xAARRGGBB.
    static void Flash(int actor, uint32_t color, float duration);
    static void ChainLineTo(int actor, Vector3 begin, Vector3 target, int chainType);
    static UVScale* GetUVScaleScript(int actor);
    /// Merges the meshes of a body and the two weapons that are attached to it, as soon as all three are
    /// loaded.
    static void MergeActor(int role, int leftWeapon, int rightWeapon);
};

} // namespace zolt
