#pragma once

#include "actors/materials/FiniteStateMachine.h"
#include "base/math/Geometry.h"

namespace zolt {

enum class PlayEffect : int32_t
{
    DEFAULT,
    ALPHA,
    RIM,
    OUTLINE,
    SHADOW,
    FREEZE,
    COLOR
};

/// A request to switch one of a model's looks on or off.
struct MaterialStateParam : StateParam
{
    PlayEffect effect = PlayEffect::DEFAULT;
    bool isEnable = false;

    virtual std::shared_ptr<MaterialStateParam> clone() const = 0;
    virtual bool isSame(const MaterialStateParam& other) const = 0;
    /// Does nothing for a parameter of another class.
    virtual void copyFrom(const MaterialStateParam& other) = 0;

    bool operator==(const MaterialStateParam& other) const
    {
        return effect == other.effect && isEnable == other.isEnable;
    }
};

/// Implements the operations of a parameter with its kEventName and its operator==.
template<class Param, PlayEffect Effect>
struct MaterialStateParamOf : MaterialStateParam
{
    MaterialStateParamOf() { effect = Effect; }

    std::string_view getEventName() const override { return Param::kEventName; }
    std::shared_ptr<MaterialStateParam> clone() const override
    {
        return std::make_shared<Param>(static_cast<const Param&>(*this));
    }
    bool isSame(const MaterialStateParam& other) const override
    {
        const auto* same = dynamic_cast<const Param*>(&other);
        return same && *same == static_cast<const Param&>(*this);
    }
    void copyFrom(const MaterialStateParam& other) override
    {
        if (const auto* same = dynamic_cast<const Param*>(&other)) static_cast<Param&>(*this) = *same;
    }
};

struct DefaultMaterialParam : MaterialStateParamOf<DefaultMaterialParam, PlayEffect::DEFAULT>
{
    static constexpr std::string_view kEventName = "ToDefault";
};

struct ColorChangeMaterialParam : MaterialStateParamOf<ColorChangeMaterialParam, PlayEffect::COLOR>
{
    static constexpr std::string_view kEventName = "ToColorChange";
    bool operator==(const ColorChangeMaterialParam&) const = default;

    Color color;
    float brightness = 1;
};

struct ShadowMaterialParam : MaterialStateParamOf<ShadowMaterialParam, PlayEffect::SHADOW>
{
    static constexpr std::string_view kEventName = "ToShadow";
};

struct AlphaMaterialParam : MaterialStateParamOf<AlphaMaterialParam, PlayEffect::ALPHA>
{
    static constexpr std::string_view kEventName = "ToAlpha";
    AlphaMaterialParam(); // as configured
    bool operator==(const AlphaMaterialParam&) const = default;

    float alpha;
};

struct RimLightParam : MaterialStateParamOf<RimLightParam, PlayEffect::RIM>
{
    static constexpr std::string_view kEventName = "ToRimLight";
    RimLightParam(); // as configured
    bool operator==(const RimLightParam&) const = default;

    float rimPower;
    Color rimColor;
};

struct OutLineMaterialParam : MaterialStateParamOf<OutLineMaterialParam, PlayEffect::OUTLINE>
{
    static constexpr std::string_view kEventName = "ToOutLine";
};

struct FreezeMaterialParm : MaterialStateParamOf<FreezeMaterialParm, PlayEffect::FREEZE>
{
    static constexpr std::string_view kEventName = "ToFreeze";
    bool operator==(const FreezeMaterialParm&) const = default;

    float tone = 0.9f;
    float blueValue = 0.2f;
};

} // namespace zolt
