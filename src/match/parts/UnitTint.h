#pragma once

#include "match/parts/ColorDecision.h"

namespace zolt {

class GeUnit;

/// The colour and transparency of a unit's actors.
class UnitTint
{
public:
    explicit UnitTint(GeUnit& unit) : m_unit(&unit) {}

    UnitColor Current() const { return m_current; }
    /// A permanent colour is the one that the unit returns to after others.
    void SetColor(uint32_t color, bool isPermanent = false, float brightness = BRIGHTNESS_DEFAULT);
    /// Fades from the current colour and holds the new one until the total time is over.
    void SetUnitColor(uint32_t color, int fadeTime, int totalTime, float brightness);
    void SetUnitColorBetween(uint32_t from, uint32_t to, int time, float brightness);
    void SetHalfTransparent(bool isHalf);
    /// 0 ends the fade.
    void FadeToInvisible(int time);
    void SetDeathFade(DeathFade fade) { m_sources.deathFade = fade; }

    /// Chooses and applies the colour.
    void UpdateColor(float milliseconds = 0);
    /// Called every display frame. Updates the colour only while something changes with time.
    void UpdateColorTransform(float milliseconds);

private:
    std::optional<uint32_t> BuffTint();

    GeUnit* m_unit;
    UnitColor m_current;
    ColorSources m_sources;
    bool m_lastUpdateTransform = false;
};

} // namespace zolt
