#include "actors/ActorsComponents.h"

#include "actors/animation/ActionShow.h"
#include "actors/animation/AnimationInstancing.h"
#include "actors/animation/CombineSkinnedMeshes.h"
#include "actors/animation/GPUSkinning.h"
#include "actors/animation/SkinBaker.h"
#include "actors/effects/AnimateTiledTexture.h"
#include "actors/effects/Distortion.h"
#include "actors/effects/DrawSectorSolid.h"
#include "actors/effects/FrameAnimation.h"
#include "actors/effects/LineRender.h"
#include "actors/effects/SmallEffects.h"
#include "actors/effects/Trails.h"
#include "actors/effects/UVScale.h"
#include "actors/map/MapFileHelp.h"
#include "actors/map/PlantGrid.h"
#include "actors/map/SceneAnimations.h"
#include "actors/map/SceneSwitches.h"
#include "actors/map/SwitchLightMap.h"
#include "actors/materials/MaterialStencilManage.h"
#include "actors/materials/Play.h"
#include "actors/materials/ShaderChanger.h"
#include "actors/table/AttachPoint.h"
#include "actors/table/FollowPosition.h"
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
