#pragma once

#include "actors/materials/EffectConfig.h"
#include "core/log/Q7Debug.h"
#include "host/art/Material.h"

namespace zolt {

/// How bright the instanced models are: as configured, or during a match as its map asks.
struct PlayShaderHelper
{
    static constexpr std::string_view kVariableNameBrightnessGpuInstance =
        "_BrightnessOfGpuAnimationInstance";

    static void initGpuAnimationInstancingShader() { disableSpecifyBrightnessOfGpuInstance(); }
    static void enableSpecifyBrightnessOfGpuInstance(float brightness)
    {
        Q7Debug::LogFormat("enableSpecifyBrightnessOfGpuInstance: {0}", DLogType::Log, brightness);
        host::Material::Globals().Set(kVariableNameBrightnessGpuInstance, brightness);
    }
    static void disableSpecifyBrightnessOfGpuInstance()
    {
        host::Material::Globals().Set(kVariableNameBrightnessGpuInstance,
                                      EffectConfig::Instance().BrightnessOfGpuInstance);
    }
};

} // namespace zolt
