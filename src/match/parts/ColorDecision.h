#pragma once

#include <cstdint>
#include <optional>

/// Which of all that want to colour a unit gets its way. Colours are 0xAARRGGBB.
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

/// Fades from one colour to another, and holds that. Times are milliseconds.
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

/// Seconds of the engine's clock.
struct DeathFade
{
    float start = 0;
    float clipEnd = 0;
    float duration = 0;
};

/// What lasts from one decision to the next.
struct ColorSources
{
    uint32_t modelColor = COLOR_DEFAULT;
    uint32_t alpha = ALPHA_DEFAULT; // of the fade into invisibility
    int alphaTimeLeft = 0;
    TimedTint tint;
    DeathFade deathFade;
};

/// What holds for the unit at this moment.
struct ColorFacts
{
    bool isFrozen = false;
    bool isSpecialIllusion = false;
    bool isOwnIllusion = false;
    bool isHalfTransparent = false;
    bool isInvisible = false;
    std::optional<uint32_t> buffTint{};
    bool isDead = false;
    bool isOnlyForItsOwner = false; // and somebody else is looking
    float clock = 0;
};

/// Lets the time pass for the source that wins. No result: the colour stays as it is.
std::optional<UnitColor> DecideColor(ColorSources& sources, const ColorFacts& facts, int milliseconds);

} // namespace zolt
