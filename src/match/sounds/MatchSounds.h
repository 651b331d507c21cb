#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "core/events/Subscriptions.h"
#include "match/sounds/SoundQueue.h"

namespace zolt {

class GeUnit;
struct BeShareKillHeroData;

/// The announcer: tells of kills, and warns of buildings under attack.
class MatchSounds : public Singleton<MatchSounds>
{
public:
    MatchSounds();

    void OnUnitKillAudio(const BeShareKillHeroData& kill);
    void OnComboKillAudio(int kills);
    /// Each kind of building at most once in ten seconds.
    void OnBuildingBeDamagedAudio(const GeUnit& building);
    void FinializeRace();

private:
    static constexpr int kLongestAlarmWait = 1000;

    void AnnounceHeroKill(const BeShareKillHeroData& kill);

    SoundQueue m_soundKillQueue;
    SoundQueue m_beDamageQueue{kLongestAlarmWait};
    OrderedMap<uint32_t, int> m_beDamageTime; // when each alarm was queued last
    Subscriptions m_events;
};

} // namespace zolt
