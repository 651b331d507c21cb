#include "engine/actors/ActorsComponents.h"

#include "engine/actors/animation/AnimationInstancing.h"
#include "engine/actors/animation/CombineSkinnedMeshes.h"
#include "engine/actors/animation/GPUSkinning.h"
#include "engine/actors/animation/SkinBaker.h"
#include "engine/actors/effects/AnimateTiledTexture.h"
#include "engine/actors/effects/Distortion.h"
#include "engine/actors/effects/DrawSectorSolid.h"
#include "engine/actors/effects/LineRender.h"
#include "engine/actors/effects/SmallEffects.h"
#include "engine/actors/effects/Trails.h"
#include "engine/actors/map/MapFileHelp.h"
#include "engine/actors/map/PlantGrid.h"
#include "engine/actors/map/SceneAnimations.h"
#include "engine/actors/map/SceneSwitches.h"
#include "engine/actors/materials/MaterialStencilManage.h"
#include "engine/actors/materials/Play.h"
#include "engine/actors/materials/ShaderChanger.h"
#include "engine/actors/materials/SwitchLightMap.h"
#include "engine/actors/materials/UVScale.h"
#include "engine/actors/table/AttachPoint.h"
#include "engine/actors/table/FollowPosition.h"
#include "host/store/Assets.h"

namespace zolt {

void RegisterActorsComponents()
{
    SkinBaker::RegisterLoaders();
    host::Assets::Register<BatchIO>(
        {".grid"}, [](host::AssetFile file) { return BatchIO::Read(file.bytes, file.path); });

    using host::ComponentType;
    ComponentType::Register<ActionShowController>("ActionShowController");
    ComponentType::Register<ActionShowData>("ActionShowData");
    ComponentType::Register<AnimateTiledTexture>("AnimateTiledTexture");
    ComponentType::Register<AnimationInstancing>("AnimationInstancing");
    ComponentType::Register<AttachPoint>("AttachPoint");
    ComponentType::Register<AutoAnimation>("AutoAnimation");
    ComponentType::Register<AutoDestroy>("AutoDestroy");
    ComponentType::Register<Billboard>("Billboard");
    ComponentType::Register<ChangeLightColor>("ChangeLightColor");
    ComponentType::Register<ChangeScenceShaderColor>("ChangeScenceShaderColor");
    ComponentType::Register<ChangeSceneMaterial>("ChangeSceneMaterial");
    ComponentType::Register<CombineSkinnedMeshes>("CombineSkinnedMeshes");
    ComponentType::Register<DecalManage>("DecalManage");
    ComponentType::Register<Distortion>("Distortion");
    ComponentType::Register<DistortionManage>("DistortionManage");
    ComponentType::Register<DrawSectorSolid>("DrawSectorSolid");
    ComponentType::Register<FakeInstance>("FakeInstance");
    ComponentType::Register<FollowPosition>("FollowPosition");
    ComponentType::Register<FrameAnimation>("FrameAnimation");
    ComponentType::Register<GPUSkinning>("GPUSkinning");
    ComponentType::Register<LineRender>("LineRender");
    ComponentType::Register<LineRender1>("LineRender1");
    ComponentType::Register<MapInfo>("MapInfo");
    ComponentType::Register<PlantGrid>("PlantGrid");
    ComponentType::Register<Play>("Play");
    ComponentType::Register<Q7TrailRender>("Q7TrailRender");
    ComponentType::Register<ShaderChanger>("ShaderChanger");
    ComponentType::Register<Sprite3D>("Sprite3D");
    ComponentType::Register<StencilValueSwitch>("StencilValueSwitch");
    ComponentType::Register<SwitchCastShadow>("SwitchCastShadow");
    ComponentType::Register<SwitchLightMap>("SwitchLightMap");
    ComponentType::Register<ThemeSwitcher>("ThemeSwitcher");
    ComponentType::Register<TimeLineCtr>("TimeLineCtr");
    ComponentType::Register<UVScale>("UVScale");
    ComponentType::Register<UVSheetAnim>("UVSheetAnim");
    ComponentType::Register<WeaponTrail>("WeaponTrail");
}

} // namespace zolt
