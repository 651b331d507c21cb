// The looks of models as scripts ask for them, their settings, and the stencil copies of materials.
#include "actors/ActorsBinding.h"
#include "actors/effects/UVScale.h"
#include "actors/materials/EffectConfig.h"
#include "actors/materials/MaterialStateParam.h"
#include "actors/materials/MaterialStencilManage.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

template<class Param>
Class<Param, MaterialStateParam> BindParam(LuaMachine& lua, std::string_view name)
{
    Class<Param, MaterialStateParam> param(lua, name);
    param.template MadeBy<&std::make_shared<Param>>();
    return param;
}

void BindLooks(LuaMachine& lua)
{
    using enum PlayEffect;
    Class<PlayEffect>(lua, "PlayEffect").Members<DEFAULT, ALPHA, RIM, OUTLINE, SHADOW, FREEZE, COLOR>();
    using Param = MaterialStateParam;
    Class<Param>(lua, "MaterialStateParam")
        .Members<&Param::effect, &Param::isEnable, &Param::getEventName, &Param::isSame, &Param::copyFrom,
                 &Param::clone>();

    BindParam<DefaultMaterialParam>(lua, "DefaultMaterialParam");
    BindParam<OutLineMaterialParam>(lua, "OutLineMaterialParam");
    BindParam<ColorChangeMaterialParam>(lua, "ColorChangeMaterialParam")
        .Members<&ColorChangeMaterialParam::color, &ColorChangeMaterialParam::brightness>();
    BindParam<AlphaMaterialParam>(lua, "AlphaMaterialParam").Members<&AlphaMaterialParam::alpha>();
    BindParam<RimLightParam>(lua, "RimLightParam")
        .Members<&RimLightParam::rimPower, &RimLightParam::rimColor>();
    BindParam<FreezeMaterialParm>(lua, "FreezeMaterialParm")
        .Members<&FreezeMaterialParm::tone, &FreezeMaterialParm::blueValue>();
}

void BindStencils(LuaMachine& lua)
{
    using Entry = MaterialStencilManage::MatEntry;
    Class<Entry>(lua, "MaterialStencilManage.MatEntry")
        .Members<&Entry::count, &Entry::baseMat, &Entry::customMat>();
    Class<MaterialStencilManage>(lua, "MaterialStencilManage")
        .Members<&MaterialStencilManage::Add, &MaterialStencilManage::Remove>();

    using Switch = StencilValueSwitch;
    Class<Switch, host::Component>(lua, "StencilValueSwitch")
        .Members<&Switch::stencilID, &Switch::operation, &Switch::compareFunction, &Switch::readMask,
                 &Switch::writeMask, &Switch::bDirectExcuteStencil, &Switch::UpdateStencilSetting,
                 &Switch::Reset>();
}

} // namespace

void BindMaterials(LuaMachine& lua)
{
    BindLooks(lua);
    BindStencils(lua);

    using Config = EffectConfig;
    Class<Config>(lua, "QEngine.EffectConfig")
        .Member<&Config::Instance>("GetInstance")
        .Members<&Config::CONFIGNAME, &Config::Alpha, &Config::OutlineWidth, &Config::OutLineColor,
                 &Config::ShadowLight, &Config::ShadowColor, &Config::RimColor, &Config::RimPower,
                 &Config::DecalChunkSize, &Config::BrightnessOfGpuInstance, &Config::AnimationInstanceType,
                 &Config::Tone, &Config::BlueValue>();

    Class<UVScaleType>(lua, "UVScaleType").Values(NamesOf(UVScaleType()));
    Class<UVScale, host::Component>(lua, "UVScale")
        .Members<&UVScale::Type, &UVScale::SetCircle_Inside, &UVScale::SetCircle_Outside,
                 &UVScale::SetRect_Inside, &UVScale::SetRect_Outside, &UVScale::SetSector_Inside,
                 &UVScale::SetSector_Outside>();
}

} // namespace zolt
