#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "core/events/Subscriptions.h"
#include "match/sounds/SoundQueue.h"

namespace zolt {

class GeUnit;
struct BeShareKillHeroData;

/// The announcer: announces kills, and warns of attacks on buildings.
class MatchSounds : public Singleton<MatchSounds>
{
public:
    MatchSounds();

    void OnUnitKillAudio(const BeShareKillHeroData& kill);
    void OnComboKillAudio(int kills);
    /// Warns of an attack, at most once in ten seconds for each kind of building.
    void OnBuildingBeDamagedAudio(const GeUnit& building);
    void FinializeRace();

private:
    static constexpr int kLongestAlarmWait = 1000;

    void AnnounceHeroKill(const BeShareKillHeroData& kill);

    SoundQueue m_soundKillQueue;
    SoundQueue m_beDamageQueue{kLongestAlarmWait};
    OrderedMap<uint32_t, int> m_beDamageTime; // the time when each alarm was last queued
    Subscriptions m_events;
};

} // namespace zolt
