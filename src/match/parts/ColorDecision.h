#pragma once

#include <cstdint>
#include <optional>

/// Several things may colour a unit at the same time: this decides which one wins. Colours are 0xAARRGGBB.
namespace zolt {

constexpr uint32_t COLOR_DEFAULT = 0xFFFFFFFF;
constexpr uint32_t COLOR_RGB_DEFAULT = 0xFFFFFF;
constexpr float BRIGHTNESS_DEFAULT = 1;
constexpr uint32_t ALPHA_DEFAULT = 255;
constexpr uint32_t ALPHA_INVISIBLE = 80;

constexpr uint32_t WithAlpha(uint32_t color, uint32_t alpha)
{
    return (color & COLOR_RGB_DEFAULT) | alpha << 24;
}

struct UnitColor
{
    uint32_t color = COLOR_DEFAULT;
    float brightness = BRIGHTNESS_DEFAULT;

    bool operator==(const UnitColor&) const = default;
};

/// Fades from one colour to another, and holds the second. Times are milliseconds.
struct TimedTint
{
    uint32_t from = COLOR_DEFAULT;
    uint32_t to = COLOR_DEFAULT;
    int fadeTime = 0;
    int fadeLeft = 0;
    int timeLeft = 0;
    float brightness = BRIGHTNESS_DEFAULT;

    bool IsRunning() const { return fadeLeft > 0 || timeLeft > 0; }
};

/// The fade of a dead unit, in seconds of the engine's clock.
struct DeathFade
{
    double start = 0;
    double clipEnd = 0;
    float duration = 0;
};

/// The state that DecideColor keeps from one call to the next.
struct ColorSources
{
    uint32_t modelColor = COLOR_DEFAULT;
    uint32_t alpha = ALPHA_DEFAULT; // the alpha of the fade into invisibility
    int alphaTimeLeft = 0;
    TimedTint tint;
    DeathFade deathFade;
};

/// The unit's current state, as far as it affects the colour.
struct ColorFacts
{
    bool isFrozen = false;
    bool isSpecialIllusion = false;
    bool isOwnIllusion = false;
    bool isHalfTransparent = false;
    bool isInvisible = false;
    std::optional<uint32_t> buffTint{};
    bool isDead = false;
    bool isOnlyForItsOwner = false; // and the local player is somebody else
    double clock = 0;
};

/// Time passes only for the source that wins.
UnitColor DecideColor(ColorSources& sources, const ColorFacts& facts, int milliseconds);

} // namespace zolt
