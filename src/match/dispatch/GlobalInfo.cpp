// Handles the global record: scores, sounds, and the statistics that end a match.

#include "feed/records/GlobalRecord.h"

#include "actors/table/FeActorManager.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/dispatch/GeMain.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"

namespace zolt {

namespace {

/// Copies the results to the town's data, and returns whether the local seat has one. The record has them in
/// the list that suits the map.
bool CopyResultsToTown(const BeGloabalData& global)
{
    const GeRaceData& race = RaceData();
    GeTownData& town = GeDataMgr::Instance().Town;
    bool hasLocalSeat = false;
    const auto copy = [&](const auto& results, auto setInfo, auto setExtraInfo) {
        for (const auto& result : results) {
            const int seat = result.kSendInfo.iSeatIndex;
            if (!GeRaceData::CheckId(seat)) continue;
            (town.*setInfo)(result.kSendInfo, seat);
            (town.*setExtraInfo)(result, seat);
            hasLocalSeat = hasLocalSeat || seat == race.GetLocalPlayerIndex();
        }
    };
    using Town = GeTownData;
    copy(global.kQuanQiaEndExtraInfo, &Town::SetGuanQiaEndInfo, &Town::SetGuanQiaEndExtraInfo);
    copy(global.kSingleOverEndExtraInfo, &Town::SetSingleOverEndInfo, &Town::SetSingleOverEndExtraInfo);
    copy(global.kZhanChangEndExtraInfo, &Town::SetZhanChangEndInfo, &Town::SetZhanChangEndExtraInfo);
    copy(global.kRaceEndExtraInfo, &Town::SetRaceEndInfo, &Town::SetRaceEndExtraInfo);

    if (global.kSingleOverEndExtraInfo.Count() > 0) {
        town.SetRankResult(race.GetRankResult());
        Q7Debug::LogFormat("iLocalSeat{0}", DLogType::Log, race.GetLocalPlayerIndex());
    }
    for (const auto& [info] : global.kSingleOverEndExtraInfo)
        Q7Debug::LogFormat("iSeat{0}dwHeroTypeID{1}rank{2}", DLogType::Log, info.iSeatIndex,
                           info.dwHeroTypeID, info.iRank);
    for (const BeRaceStatisticExtraData& result : global.kRaceEndExtraInfo)
        Q7Debug::LogFormat("iSeat:{0} debugString;{1}", DLogType::Log, result.kSendInfo.iSeatIndex,
                           result.kSendInfo.kDebugStr);
    return hasLocalSeat;
}

void ApplyStatistics(const BeGloabalData& global)
{
    GeDataMgr::Instance().Town.Finialize();
    Q7Debug::Log("游戏结束：进入结算 BeGlobalDataChangeFlag.BGDCF_STATISTIC");
    const int map = RaceData().GetRaceMapID();
    DllInterfaceMgr::GeServerModle_GameStatistic();
    if (CopyResultsToTown(global)) GeMain::Instance().OnGameOver(map, true);
}

void SetComboKill(GeRaceData& race, const BeRacePlayerData& player)
{
    constexpr uint32_t kMultiKills =
        BRPDCF_CONTINUEKILL2 | BRPDCF_CONTINUEKILL3 | BRPDCF_CONTINUEKILL4 | BRPDCF_CONTINUEKILL5;
    constexpr int kAnnouncedCombo = 6;
    race.SetPlayerComboKill(player.iSeat, player.iComboKill);
    if (!(player.iChangeFlag & kMultiKills) && player.iComboKill >= kAnnouncedCombo)
        Raise(events::AddKillEffectSeat, player.iSeat, player.iComboKill);
}

void OfferRandomSkill(const BeRacePlayerData& player)
{
    const auto& skills = player.aiRandSkillTypeID;
    const auto skill = std::ranges::find_if(skills, [](int type) { return type > 0; });
    if (skill == skills.end()) return;
    RaiseDelayed(events::RandomSkill,
                 {.IntParam = *skill, .IntParam1 = static_cast<int>(skill - skills.begin())});
}

void ApplyPlayer(GeRaceData& race, const BeRacePlayerData& player)
{
    const uint32_t flags = player.iChangeFlag;
    const int seat = player.iSeat;
    if (flags & BRPDCF_KILL) race.SetPlayerKillNum(seat, player.iKill);
    if (flags & BRPDCF_DEATH) race.SetPlayerDeathNum(seat, player.iDeath);
    if (flags & BRPDCF_DEATH) race.SetDeathDamageInfo(seat, player.akFinalDeathRecord);
    if (flags & BRPDCF_ASSIST) race.SetPlayerAssistNum(seat, player.iAssist);
    if (flags & BRPDCF_ZBNUMS) race.SetPlayerZBNums(seat, player.iZBNums);
    if (flags & BRPDCF_FBNUMS) race.SetPlayerFBNums(seat, player.iFBNums);
    if (flags & BRPDCF_PLAYERID) race.SetRaceHalfWaryJoinPlayerId(seat, player.iPlayerID);
    if (flags & BRPDCF_PLAYERNAME) race.SetPlayerName(seat, player.kName);
    if (flags & BRPDCF_DEATHTIME) race.SetPlayerDeathBeginTime(seat, player.iDeathBeginTime);
    if (flags & BRPDCF_DEATHTIME) race.SetPlayerDeathEndTime(seat, player.iDeathEndTime);
    if (flags & BRPDCF_COMBOKILL) SetComboKill(race, player);
    if (flags & BRPDCF_CAMP) race.SetPlayerCamp(seat, player.iCamp);
    if (flags & BRPDCF_DLDGOLD) race.SetPlayerAllGold(seat, player.iDLDGold);
    if (flags & BRPDCF_TALENT) race.SetPlayerTalentSkillTypeID(seat, player.iTalentSkillTypeID);
    if (flags & BRPDCF_KILLBOSS) race.SetPlayerKillBoss(seat, player.iKillBossNums);
    if (flags & BRPDCF_ALLDAMAGE) race.SetPlayerAllDamage(seat, player.iAllDamage);
    if (flags & BRPDCF_ALLBEDAMAGE) race.SetPlayerAllBeDamage(seat, player.iAllBeDamage);
    if (flags & BRPDCF_ALLCURE) race.SetPlayerAllCure(seat, player.iAllCure);
    if (flags & BRPDCF_MISSIONRATE) race.SetPlayerMissionRate(seat, player.iMissionRate);
    if (flags & BRPDCF_MVPSCORE) race.SetPlayerMVPScore(seat, player.iMVPValue);
    if (flags & BRPDCF_TYPEID) race.SetPlayerHeroTypeID(seat, player.iTypeID);
    if (flags & BRPDCF_RANDOMSKILL && seat == race.GetLocalPlayerIndex()) OfferRandomSkill(player);
}

void Play(const BeSoundPlayData& sound)
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    const auto id = static_cast<uint32_t>(sound.iSoundID);
    if (sound.iChangeFlag & BSPCF_MUSIC) return audio.PlayMusic(id);
    if (!(sound.iChangeFlag & BSPCF_SPEAKERID))
        return audio.PlaySound(id, sound.fPosX, sound.fPosY, sound.iSpeakerID);

    GeUnit* speaker = FindUnit(sound.iSpeakerID);
    if (!speaker || !speaker->Voice.IsValid2PlaySound()) return;
    const bool isSpoken = sound.iChangeFlag & BSPCF_WORD_VOICE;
    if (isSpoken && !speaker->Voice.IsUnitCanPlayWordsSound(GeMain::Instance().GetGameTime())) return;
    audio.PlaySound(id, speaker->GetX(), speaker->GetY(), sound.iSpeakerID, true,
                    FeActorManager::GetActor(speaker->Body.GetOrgActor()));
}

void ApplySound(const GeRaceData& race, const BeSoundPlayData& sound)
{
    const uint32_t flags = sound.iChangeFlag;
    if (flags & BSPCF_PLAYER && sound.iListenerPlayer != race.GetLocalPlayerIndex()) return;
    if (flags & BSPCF_CAMP && sound.iListenerCamp != race.GetSelfCamp()) return;

    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    const bool isMusic = flags & BSPCF_MUSIC;
    if (flags & BSPCF_VOLUME) { // comes with all other flags, and with a percentage in place of a sound
        const float volume = static_cast<float>(sound.iSoundID) / 100;
        return isMusic ? audio.SetVolumeMusic(volume) : audio.SetVolumeSound(volume);
    }
    if (flags & BSPCF_PLAY) Play(sound);
    if (!(flags & BSPCF_STOP)) return;
    const auto id = static_cast<uint32_t>(sound.iSoundID);
    audio.StopSound(id, isMusic ? STOP_MODE::ALLOWFADEOUT : STOP_MODE::IMMEDIATE);
    if (id == audio.CurrentMusic()) audio.StopMusic(); // so that it can begin again
}

} // namespace

void LogicUpdateGlobalInfo(const BeGloabalData& global)
{
    GeRaceData& race = RaceData();
    const uint32_t flags = global.iChangeFlag;
    if (flags & BGDCF_RACEBEGIN_FLAG) race.SetRaceBeginFlag(global.iRaceBeginFlag);
    if (flags & BGDCF_CAMPAKILL) race.SetCampAKill(global.aiCampKill[0]);
    if (flags & BGDCF_CAMPBKILL) race.SetCampBKill(global.aiCampKill[1]);
    if (flags & BGDCF_CAMPCKILL) race.SetCampCKill(global.aiCampKill[2]);
    if (flags & BGDCF_CAMPDKILL) race.SetCampDKill(global.aiCampKill[3]);
    if (flags & BGDCF_DISABLEFOG) {
        race.SetNoFogMap();
        DllInterfaceMgr::SetGeMapData_NoWarFog(true);
    }
    if (flags & BGDCF_STATISTIC) ApplyStatistics(global);

    for (const BeHeroIDStruct& hero : global.kHeroID)
        SeatHero(hero.iSeat, hero.iHeroID);
    for (const BeRacePlayerData& player : global.akPlayerRaceData)
        ApplyPlayer(race, player);
    for (const BeSoundPlayData& sound : global.akSoundPlayerData)
        ApplySound(race, sound);
    for (const BeMapMonsterData& monster : global.akMapMonster)
        Raise(events::AddMapMonster, monster);
    if (flags & BGDCF_TIME_CHANGE) race.SetIsNight(global.bIsNight);
}

} // namespace zolt
