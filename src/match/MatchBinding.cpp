#include "match/MatchBinding.h"

#include "match/camera/FollowTarget.h"
#include "match/camera/ShakeTrack.h"
#include "match/components/UnitComponents.h"
#include "match/registry/UnitsBinding.h"

namespace zolt {

void BindMatch(LuaMachine& lua)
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
