#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <string_view>

namespace zolt {

/// The settings for the look of models, read once from an XML file.
class EffectConfig : public Singleton<EffectConfig>
{
public:
    static constexpr std::string_view CONFIGNAME = "Engine/EffectConfig";

    EffectConfig();
    /// Invalid entries keep the old value.
    void Read(std::string_view xml);

    float Alpha = 1;
    float OutlineWidth = 0.1f;
    Color OutLineColor{0, 0, 0, 1};
    Vector3 ShadowLight;
    Color ShadowColor{0, 0, 0, 1};
    Color RimColor;
    float RimPower = 0;
    int DecalChunkSize = 0;
    float BrightnessOfGpuInstance = 0;
    int AnimationInstanceType = -1;
    float Tone = 0;
    float BlueValue = 0;
};

} // namespace zolt
