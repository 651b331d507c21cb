// The camera's controller as scripts see it: with single numbers, where the client has vectors.

#include "host/draw/Camera.h"
#include "host/scene/Node.h"
#include "match/MatchBinding.h"
#include "match/camera/CameraManager.h"
#include "match/camera/FeGamera.h"
#include "match/camera/FollowTarget.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

void Spread(Vector3 vector, float& x, float& y, float& z) { x = vector.x, y = vector.y, z = vector.z; }

void GetFoucsPos(const FeGamera& camera, float& x, float& y, float& z)
{
    Spread(camera.GetFoucsPos(), x, y, z);
}
void GetFoucsPos2(const FeGamera& camera, float& x, float& y, float& z)
{
    Spread(camera.GetFoucsPos2(), x, y, z);
}
void SetFov(FeGamera& camera, float degrees, float) { camera.SetFOV(degrees); }
void GetFov(const FeGamera& camera, float& x, float& y) { x = y = camera.GetFov(); }
void SetLookAt(FeGamera& camera, float x, float y, float z) { camera.SetLookAt({x, y, z}); }

void SetLook(FeGamera& camera, float x, float y, float z, float targetX, float targetY, float targetZ)
{
    camera.SetLook({x, y, z}, {targetX, targetY, targetZ});
}

void SetObserveLens(FeGamera& camera, float x, float y, float z, float, float, float)
{
    camera.SetLookAt(Vector3{x, y, z} / 100);
}

bool GetCameraParam(float& x, float& y, float& z, float& face, float& yaw, float& pitch)
{
    const host::Node& camera = need(CameraManager::Instance().GetMainCamera(), "main camera").Owner();
    Spread(camera.Position(), x, y, z);
    Spread(camera.Degrees(), yaw, face, pitch);
    return true;
}

// This client plays no camera paths; whatever scripts pass is left alone.

int Nothing(lua_State*) { return 0; }
template<bool Value>
int Answer(lua_State* lua)
{
    lua_pushboolean(lua, Value);
    return 1;
}

} // namespace

void BindCamera(LuaMachine& lua)
{
    using C = FeGamera;
    Class<C>(lua, "QEngine.FeGamera")
        .Members<&C::GetInstance, &C::CAMERA_FACTOR_MOVE, &C::CAMERA_MIN_DISTANCE, &C::CAMERA_MAX_DISTANCE,
                 &C::CAMERA_DEFAULT_PITCH, &C::CAMERA_DEFAULT_YAW, &C::CAMERA_DEFALUT_DISTANCE,
                 &C::CMAERA_DEFAULT_FOV, &C::CAMERA_FOCUS_OFFSET_DISTANCE, &C::CAMERA_FOCUS_OFFSET_DX,
                 &C::CAMERA_FOCUS_OFFSET_DZ, &C::CAMERA_FOCUS_OFFSET_DISTANCE_B, &C::CAMERA_FOCUS_OFFSET_DX_B,
                 &C::CAMERA_FOCUS_OFFSET_DZ_B>()
        .Members<&C::SetCameraParamFormTable, &C::IsRoll, &C::SetRollDegree, &C::SetFoucsPos, &GetFoucsPos,
                 &GetFoucsPos2, &C::OnMove, &C::SetCameraLimitFormTable, &C::SetCameraLimitLock,
                 &C::GetLockLeft, &C::GetLockRight, &C::GetLockTop, &C::GetLockBottom>()
        .Members<&C::CurDistance, &C::DefaultDistance, &C::SetCameraHeight, &C::ResetCameraHeight,
                 &C::OnDistance>()
        .Members<&C::SetFOV, &SetFov, &GetFov, &SetLook, &SetLookAt, &SetObserveLens, &C::GetRotateX,
                 &C::GetRotateZ, &C::SetRotateX, &C::SetRotateZ, &C::AttachToActor, &C::DetachFromActor>()
        .Methods<&GetCameraParam>()
        .Member<&Nothing>("OnRotate")
        .Member<&Nothing>("RegainClientCamera")
        .Member<&Nothing>("ApplyMapCamera")
        .Member<&Answer<false>>("IsPathCameraMoving")
        .Member<&Answer<true>>("StartCameraPath");
    Class<CameraManager>(lua, "CameraManager")
        .Members<&CameraManager::GetInstance, &CameraManager::GetMainCamera, &CameraManager::SetMainCamera>();
    Class<FollowTarget, host::Component>(lua, "FollowTarget").Members<&FollowTarget::SetTarget>();
}

} // namespace zolt
