#include "engine/actors/ActorsComponents.h"

#include "engine/actors/animation/AnimationInstancing.h"
#include "engine/actors/animation/CombineSkinnedMeshes.h"
#include "engine/actors/animation/GPUSkinning.h"
#include "engine/actors/effects/AnimateTiledTexture.h"
#include "engine/actors/effects/DrawSectorSolid.h"
#include "engine/actors/effects/LineRender.h"
#include "engine/actors/effects/Trails.h"
#include "engine/actors/materials/Play.h"
#include "engine/actors/materials/UVScale.h"
#include "engine/actors/table/AttachPoint.h"
#include "engine/actors/table/FollowPosition.h"

namespace zolt {

void RegisterActorsComponents()
{
    using host::ComponentType;
    ComponentType::Register<AnimateTiledTexture>("AnimateTiledTexture");
    ComponentType::Register<AnimationInstancing>("AnimationInstancing");
    ComponentType::Register<AttachPoint>("AttachPoint");
    ComponentType::Register<CombineSkinnedMeshes>("CombineSkinnedMeshes");
    ComponentType::Register<DrawSectorSolid>("DrawSectorSolid");
    ComponentType::Register<FollowPosition>("FollowPosition");
    ComponentType::Register<GPUSkinning>("GPUSkinning");
    ComponentType::Register<LineRender>("LineRender");
    ComponentType::Register<LineRender1>("LineRender1");
    ComponentType::Register<Play>("Play");
    ComponentType::Register<Q7TrailRender>("Q7TrailRender");
    ComponentType::Register<UVScale>("UVScale");
    ComponentType::Register<WeaponTrail>("WeaponTrail");
}

} // namespace zolt
