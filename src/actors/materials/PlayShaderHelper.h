#pragma once

#include "actors/materials/EffectConfig.h"
#include "core/log/Q7Debug.h"
#include "host/art/Material.h"

namespace zolt {

/// Sets the brightness of instanced models: the configured one, or the one of the map during a match.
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
