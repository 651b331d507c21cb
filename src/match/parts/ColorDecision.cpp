#include "match/parts/ColorDecision.h"

#include "base/math/Colors.h"
#include "base/math/Numbers.h"

namespace zolt {

namespace {

constexpr uint32_t kFrozen = 0x8080EE;
constexpr uint32_t kSpecialIllusion = 0x77DD0000;
constexpr uint32_t kOwnIllusion = 0xDD60CC40;
constexpr uint32_t kFadedIllusion = 0x8080FF;

uint32_t Blend(uint32_t from, uint32_t to, float share)
{
    return ColorToUInt(Lerp(UIntToColor(from), UIntToColor(to), share));
}

UnitColor FadeOut(ColorSources& sources, int milliseconds)
{
    const uint32_t left = sources.alpha - ALPHA_INVISIBLE;
    const float share = static_cast<float>(milliseconds) / static_cast<float>(sources.alphaTimeLeft);
    sources.alpha -= std::min(left, toInt<uint32_t>(share * static_cast<float>(left)));
    sources.alphaTimeLeft -= milliseconds;
    return {WithAlpha(sources.modelColor, sources.alpha)};
}

UnitColor RunTint(TimedTint& tint, int milliseconds)
{
    tint.fadeLeft -= milliseconds;
    tint.timeLeft -= milliseconds;
    if (tint.fadeLeft <= 0) return {tint.to, tint.brightness};
    const float share = 1 - static_cast<float>(tint.fadeLeft) / static_cast<float>(tint.fadeTime);
    return {Blend(tint.from, tint.to, share), tint.brightness};
}

} // namespace

UnitColor DecideColor(ColorSources& sources, const ColorFacts& facts, int milliseconds)
{
    if (facts.isFrozen) return UnitColor{WithAlpha(kFrozen, sources.alpha)};
    if (facts.isSpecialIllusion) return UnitColor{kSpecialIllusion};
    if (facts.isOwnIllusion) {
        const bool hasFaded = sources.alpha < kOwnIllusion >> 24;
        return UnitColor{hasFaded ? WithAlpha(kFadedIllusion, sources.alpha) : kOwnIllusion};
    }
    if (facts.isHalfTransparent) return UnitColor{WithAlpha(sources.modelColor, ALPHA_INVISIBLE)};
    if (facts.isInvisible && sources.alphaTimeLeft >= 1) return FadeOut(sources, milliseconds);
    if (facts.buffTint) return UnitColor{*facts.buffTint != 0 ? *facts.buffTint : sources.modelColor};
    if (sources.tint.IsRunning()) return RunTint(sources.tint, milliseconds);

    const DeathFade& fade = sources.deathFade;
    if (facts.isDead && facts.clock > fade.start && facts.clock <= fade.clipEnd) {
        const float share = ratio(static_cast<float>(facts.clock - fade.start), fade.duration);
        return UnitColor{Blend(COLOR_DEFAULT, COLOR_RGB_DEFAULT, share), sources.tint.brightness};
    }

    sources.tint = {};
    return UnitColor{facts.isOnlyForItsOwner ? WithAlpha(sources.modelColor, 0) : sources.modelColor};
}

} // namespace zolt
