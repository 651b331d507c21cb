#include "match/parts/UnitVoice.h"

#include "base/math/Random.h"
#include "base/text/Ids.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/rows/ManualTable.h"

namespace zolt {

namespace {

constexpr uint32_t kStageVoice = String2ID("V000"); // a unit that speaks although it is never shown

int ValueOf(const GeUnit& unit, int32_t ManualTable::* ofSkin, int32_t UnitTable::* ofRow)
{
    const ManualTable* skin = unit.Body.Models.Manual();
    if (skin && skin->*ofSkin > 0 && skin->uiLinkHero == unit.GetTypeID()) return skin->*ofSkin;
    return std::max(0, unit.Row().*ofRow);
}

} // namespace

int UnitVoice::GetAttackSound() const
{
    return ValueOf(*m_unit, &ManualTable::iAttackSound, &UnitTable::iAttackSound);
}

int UnitVoice::GetAttackVoice() const
{
    return ValueOf(*m_unit, &ManualTable::iAttackVoice, &UnitTable::iAttackVoice);
}

int UnitVoice::GetAttackVoicePer() const
{
    return ValueOf(*m_unit, &ManualTable::iAttackVoicePer, &UnitTable::iAttackVoicePer);
}

int UnitVoice::GetAttackedSound() const
{
    return ValueOf(*m_unit, &ManualTable::iAttackedSound, &UnitTable::iAttackedSound);
}

int UnitVoice::GetDeathSound() const
{
    return ValueOf(*m_unit, &ManualTable::iDeathSound, &UnitTable::iDeathSound);
}

int UnitVoice::GetStandSound() const
{
    return ValueOf(*m_unit, &ManualTable::iStandSound, &UnitTable::iStandSound);
}

void UnitVoice::PlayAttackSound(int sound) const
{
    PlayIfAudible(sound < 1 ? GetAttackSound() : sound, false);
}

void UnitVoice::PlayAttackedSound(int sound) const
{
    PlayIfAudible(sound < 1 ? GetAttackedSound() : sound, true);
}

void UnitVoice::PlayDeathSound(int sound) const { PlayIfAudible(sound < 1 ? GetDeathSound() : sound, true); }

void UnitVoice::PlayStandSound() const
{
    if (const int sound = GetStandSound(); sound > 0) Play(sound, false);
}

void UnitVoice::PlayAttackVoice()
{
    if (!m_unit->IsControlled()) return;
    const int voice = GetAttackVoice(), now = MatchTime();
    if (voice < 1 || GetAttackVoicePer() < Random::Range(1, 100) || m_playAttackSoundTime >= now) return;
    const auto& settings = MatchServices::Instance().settings;
    m_playAttackSoundTime =
        now + 1000 * Random::Range(settings.attackVoiceCDMinTime, settings.attackVoiceCDMaxTime);
    Play(voice, false);
}

bool UnitVoice::IsValid2PlaySound() const
{
    const GeRaceData& race = RaceData();
    if (!m_unit->IsShow(false) && !(m_unit->GetTypeID() == kStageVoice && race.IsGuanQiaMap())) return false;
    return MatchServices::Instance().fog.isInSight(race.GetSelfCamp(), *m_unit);
}

bool UnitVoice::IsUnitCanPlayWordsSound(int now, int gap)
{
    if (RaceData().IsNewPlayerMap()) return false;
    if ((gap == -1 ? m_randStandSoundTime : gap) >= now - m_lastStandSound) return false;
    m_lastStandSound = now;
    m_randStandSoundTime = 20000 + 100 * Random::Range(0, 99);
    return true;
}

void UnitVoice::PlayIfAudible(int sound, bool onlyInView) const
{
    if (sound > 0 && IsValid2PlaySound()) Play(sound, onlyInView);
}

void UnitVoice::Play(int sound, bool onlyInView) const
{
    GeFModAudioManager::Instance().PlaySound(static_cast<uint32_t>(sound), m_unit->GetX(), m_unit->GetY(),
                                             m_unit->GetID(), true, nullptr, onlyInView);
}

} // namespace zolt
