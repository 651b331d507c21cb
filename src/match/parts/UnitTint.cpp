#include "match/parts/UnitTint.h"

#include "actors/materials/MaterialStateParam.h"
#include "actors/table/FeActorManager.h"
#include "base/flow/Clock.h"
#include "base/math/Colors.h"
#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"

namespace zolt {

void UnitTint::SetColor(uint32_t color, bool isPermanent, float brightness)
{
    const UnitColor wanted{color, brightness};
    if (std::exchange(m_current, wanted) == wanted) return;

    ColorChangeMaterialParam look;
    look.color = UIntToColor(color);
    look.brightness = brightness;
    look.isEnable = wanted != UnitColor();
    try {
        for (const int actor : m_unit->Body.Actors())
            if (actor != kNoActor) FeActorManager::ChangeMaterialState(actor, look, false);
    } catch (const std::exception& error) {
        Q7Debug::LogErrorFormat("SetColor failed, UnitTypeID: {0}\n{1}", m_unit->GetTypeID(), error.what());
    }
    if (isPermanent) m_sources.modelColor = color;
}

void UnitTint::SetUnitColor(uint32_t color, int fadeTime, int totalTime, float brightness)
{
    if (!m_unit->Sight.IsShown() || (fadeTime < 0 && totalTime < 0)) return;
    fadeTime = std::max(fadeTime, 0);
    m_sources.tint = {m_current.color, color, fadeTime, fadeTime, std::max(totalTime, 0), brightness};
}

void UnitTint::SetUnitColorBetween(uint32_t from, uint32_t to, int time, float brightness)
{
    if (time >= 1) m_sources.tint = {from, to, time, time, time, brightness};
}

void UnitTint::SetHalfTransparent(bool isHalf)
{
    isHalf ? SetColor(WithAlpha(m_sources.modelColor, ALPHA_INVISIBLE)) : UpdateColor();
}

void UnitTint::FadeToInvisible(int time)
{
    if (time < 0 || (time > 0 && m_unit->HasFlag(BUF_HASINVISIBLE))) return;
    m_sources.alphaTimeLeft = m_unit->Data.iTransTime = time;
    if (time > 0) m_sources.alpha = ALPHA_DEFAULT;
}

/// The mixed colour of all buffs. When a buff has ended, its colour is removed, and the colours behind it
/// count again from the next call.
std::optional<uint32_t> UnitTint::BuffTint()
{
    auto& colors = m_unit->Data.kPureMapChangeColor;
    if (colors.empty()) return std::nullopt;
    uint32_t mixed = 0;
    for (auto entry = colors.begin(); entry != colors.end(); ++entry) {
        if (!m_unit->Buffs.GetUnitBuffById(static_cast<int>(entry->first)).bValid) {
            colors.erase(entry);
            break;
        }
        mixed |= entry->second;
    }
    return mixed;
}

void UnitTint::UpdateColor(float milliseconds)
{
    const GeRaceData& race = RaceData();
    const GeUnit& unit = *m_unit;
    const ColorFacts facts{.isFrozen = unit.HasUnitCarryFlag(BUCF_HASICED),
                           .isSpecialIllusion = unit.HasClientFlag(BUCF_SPEICAL_DIVIDMANCOLOR),
                           .isOwnIllusion = unit.IsDividMan() && unit.GetCamp() == race.GetSelfCamp(),
                           .isHalfTransparent = unit.HasPureFlag(GePureFlag::SkillTouMing),
                           .isInvisible = unit.HasUnitCarryFlag(BUCF_ISINVISIBLE),
                           .buffTint = BuffTint(),
                           .isDead = unit.IsDead(),
                           .isOnlyForItsOwner = unit.HasClientFlag(BUCF_ONLY_SELF_CAN_SEE) &&
                                                unit.GetPlayer() != race.GetLocalPlayerIndex() &&
                                                !race.IsWatching(),
                           .clock = Clock::time};
    const UnitColor decided = DecideColor(m_sources, facts, toInt(milliseconds));
    SetColor(decided.color, false, decided.brightness);
}

void UnitTint::UpdateColorTransform(float milliseconds)
{
    if (!m_unit->Sight.IsShown()) return;
    const bool isChanging = m_sources.alphaTimeLeft > 0 || m_sources.tint.IsRunning() ||
                            !m_unit->Data.kPureMapChangeColor.empty() || m_sources.deathFade.start > 0;
    const bool wasChanging = std::exchange(m_lastUpdateTransform, isChanging);
    if (isChanging || wasChanging) UpdateColor(milliseconds);
}

} // namespace zolt
