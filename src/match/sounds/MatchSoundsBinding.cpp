// Scripts find the announcer on the manager of all sound.

#include "feed/records/ShowRecords.h"
#include "match/MatchBinding.h"
#include "match/sounds/MatchSounds.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

void OnUnitKillAudio(const BeShareKillHeroData& kill) { MatchSounds::Instance().OnUnitKillAudio(kill); }
void OnComboKillAudio(int kills) { MatchSounds::Instance().OnComboKillAudio(kills); }
void OnBuildingBeDamagedAudio(const GeUnit& unit) { MatchSounds::Instance().OnBuildingBeDamagedAudio(unit); }
void FinializeRace() { MatchSounds::Instance().FinializeRace(); }

} // namespace

void BindMatchSounds(LuaMachine& lua)
{
    using Kill = BeShareKillHeroData;
    Class<Kill>(lua, "BeShareKillHeroData")
        .Constructors<Kill()>()
        .Members<&Kill::iAttackerID, &Kill::iDeathID, &Kill::iRevengeNum, &Kill::eType, &Kill::aiAssistTypeID,
                 &Kill::iComboKill, &Kill::iAttackerContinueKill, &Kill::iAttackedComboKills,
                 &Kill::iAttackerCamp, &Kill::iAttackerTypeID, &Kill::iAttackerGroupComboKill>();
    Class<GeFModAudioManager>(lua, "GeFModAudioManager")
        .Methods<&OnUnitKillAudio, &OnComboKillAudio, &OnBuildingBeDamagedAudio, &FinializeRace>();
}

} // namespace zolt
