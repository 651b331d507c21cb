#include "match/scene/SceneBinding.h"

#include "match/scene/camera/FollowTarget.h"
#include "match/scene/camera/ShakeTrack.h"
#include "match/scene/components/UnitComponents.h"
#include "match/scene/registry/UnitsBinding.h"

namespace zolt {

void BindMatchScene(LuaMachine& lua)
{
    for (const auto bind : {BindUnits, BindGeMain, BindMaps, BindCamera, BindMatchSounds})
        bind(lua);
}

void RegisterSceneComponents()
{
    RegisterUnitComponents();
    host::ComponentType::Register<FollowActor>("FollowActor");
    host::ComponentType::Register<FollowTarget>("FollowTarget");
    host::ComponentType::Register<ShakeTrack>("ShakeTrack");
}

} // namespace zolt
