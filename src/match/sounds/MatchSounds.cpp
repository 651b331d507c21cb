#include "match/sounds/MatchSounds.h"

#include "base/Log.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "platform/audio/RuntimeManager.h"
#include "platform/reports/OvraMgr.h"

namespace zolt {

namespace {

constexpr uint32_t kSoundKill[] = {10014, 10011, 10015, 10019, 10009, 10010, 10001, 10005, 10013, 10006};
constexpr uint32_t kSoundCombo[] = {10002, 10016, 10004, 10023, 10022, 10018, 10007, 10017};
constexpr uint32_t kSoundFirstBlood = 10003;
constexpr uint32_t kSoundGroupComboKill = 10012;
constexpr int kLeastCombo = 3;
constexpr int kAlarmPause = 10000;

struct FallSounds
{
    uint32_t own, enemy;
};
constexpr uint32_t kOwnLaneTower = 10166;
constexpr uint32_t kEnemyLaneTowers[] = {10171, 10170, 10169};
constexpr FallSounds kBaseTower{10168, 10173};
constexpr FallSounds kBarracks{10167, 10172};

/// Towers are numbered lane by lane, the outer one first; the last two guard the base.
constexpr int kTowersOfLane = 3, kLanes = 3;
int TowerName(const GeUnit& building) { return building.UserData.GetUD_Int(UDK_TowerName, -1); }
bool IsLaneTower(int name) { return name >= 0 && name < kLanes * kTowersOfLane; }
bool IsBaseTower(int name) { return name == 9 || name == 10; }

/// The voices are for `first` kills, one more, and so on. More kills than that take the last voice, fewer the
/// first.
uint32_t VoiceFor(std::span<const uint32_t> voices, int first, int kills)
{
    return voices[static_cast<size_t>(std::clamp(kills, first, first + static_cast<int>(voices.size()) - 1) -
                                      first)];
}

void NoteFallenTower(int name)
{
    using enum OvraNewbieMap5v5Phase;
    OvraNewbieMap5v5& tracker = OvraMgr::Instance().kOvraNewbieMap5v5;
    if (IsLaneTower(name) && name % kTowersOfLane == 0) tracker.AddPhase(Phase3);
    if (IsLaneTower(name) && name % kTowersOfLane == 2) tracker.AddPhase(Phase4);
    if (IsBaseTower(name)) tracker.AddPhase(Phase5);
}

/// 0 for none.
uint32_t FallSoundOf(const GeUnit& building)
{
    const GeRaceData& race = RaceData();
    const bool isOwn = building.GetCamp() == race.GetSelfCamp();
    const auto of = [&](FallSounds sounds) { return isOwn ? sounds.own : sounds.enemy; };
    if (!building.HasProperty(UNIT_PROPERTY_TOWER))
        return building.HasProperty(UNIT_PROPERTY_BINGYING) ? of(kBarracks) : 0;

    const int name = TowerName(building);
    if (!IsLaneTower(name)) return IsBaseTower(name) ? of(kBaseTower) : 0;
    const bool isRolled = race.GetSelfCamp() == SRPC_CAMPB && race.IsRaceRollCamera();
    const int lane = name / kTowersOfLane;
    return of({kOwnLaneTower, kEnemyLaneTowers[isRolled ? kLanes - 1 - lane : lane]});
}

/// 0 for none.
uint32_t AlarmOf(const GeUnit& building)
{
    using namespace GeSoundID;
    if (building.HasProperty(UNIT_PROPERTY_TOWER))
        return IsBaseTower(TowerName(building)) ? ESI_BEDAMAGE4 : ESI_BEDAMAGE2;
    if (building.HasProperty(UNIT_PROPERTY_BINGYING)) return ESI_BEDAMAGE3;
    return building.HasProperty(UNIT_PROPERTY_BASEBUILDING) ? ESI_BEDAMAGE5 : 0;
}

} // namespace

MatchSounds::MatchSounds()
{
    m_events.Add(events::AddKillEffectkData,
                 [this](const BeShareKillHeroData& kill) { OnUnitKillAudio(kill); });
}

void MatchSounds::OnUnitKillAudio(const BeShareKillHeroData& kill)
{
    const GeUnit* slain = FindUnit(kill.iDeathID);
    if (!slain || kill.iAttackerID == kill.iDeathID) return;
    if (!slain->IsBuilding()) return AnnounceHeroKill(kill);
    if (slain->HasProperty(UNIT_PROPERTY_TOWER)) NoteFallenTower(TowerName(*slain));
    if (const uint32_t sound = FallSoundOf(*slain))
        GeFModAudioManager::Instance().PlaySound(sound, slain->GetX(), slain->GetY());
}

void MatchSounds::AnnounceHeroKill(const BeShareKillHeroData& kill)
{
    if (kill.eType == BKT_FirstBlood) m_soundKillQueue.Add(kSoundFirstBlood);
    if (kill.eType != BKT_KillHero) return;
    if (kill.iAttackerContinueKill >= 1) {
        m_soundKillQueue.DropWaiting();
        m_soundKillQueue.Add(VoiceFor(kSoundKill, 1, kill.iAttackerContinueKill));
    }
    if (kill.iComboKill >= kLeastCombo) OnComboKillAudio(kill.iComboKill);
    const int ofTeam = kill.iAttackerGroupComboKill;
    if (ofTeam == 5 || (ofTeam > 5 && ofTeam % 3 == 0)) m_soundKillQueue.Add(kSoundGroupComboKill);
}

void MatchSounds::OnComboKillAudio(int kills)
{
    m_soundKillQueue.Add(VoiceFor(kSoundCombo, kLeastCombo, kills));
}

void MatchSounds::OnBuildingBeDamagedAudio(const GeUnit& building)
{
    const uint32_t alarm = AlarmOf(building);
    if (!alarm) return;
    const int now = MatchScene::Current().GetGameTime();
    int& lastTime = m_beDamageTime[alarm];
    if (lastTime != 0 && now < lastTime + kAlarmPause) return;

    // At most one alarm waits, and only if it is more important than those before it.
    const int priority = TowerName(building);
    const auto& queued = m_beDamageQueue.Entries();
    if (!queued.empty() && (queued.front().soundID == alarm || priority <= queued.back().priority)) return;
    lastTime = now;
    m_beDamageQueue.DropWaiting();
    m_beDamageQueue.Add(alarm, priority);
}

void MatchSounds::FinializeRace()
{
    m_soundKillQueue.Clear();
    m_beDamageQueue.Clear();
    m_beDamageTime.Clear();
    guarded("MatchSounds.FinializeRace",
            [] { RuntimeManager::StopBus(GeFModAudioManager::heroSkillBusPath, STOP_MODE::ALLOWFADEOUT); });
}

} // namespace zolt
