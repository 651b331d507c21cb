#include "feed/records/GlobalRecord.h"

#include "base/text/Ids.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

constexpr size_t kMaxRaceIdLength = 36;
constexpr int32_t kPeachForest = String2ID("MZ06");
constexpr int32_t kCorpsWar = String2ID("MZ04");

void Read(ByteReader& in, BeHeroIDStruct& hero)
{
    in.U8OrNone(hero.iSeat);
    in.UnitId(hero.iHeroID);
}

void Read(ByteReader& in, BeCampKillNumData& kills) { in.U8OrNone(kills.iCamp, kills.iKillNum); }

void Read(ByteReader& in, BeSoundPlayData& sound)
{
    in.U8OrNone(sound.iChangeFlag);
    in.I16(sound.iSoundID);
    if (sound.iChangeFlag & BSPCF_POS) in.I16(sound.fPosX, sound.fPosY);
    if (sound.iChangeFlag & BSPCF_SPEAKERID) in.UnitId(sound.iSpeakerID);
    if (sound.iChangeFlag & BSPCF_PLAYER) in.U8OrNone(sound.iListenerPlayer);
    if (sound.iChangeFlag & BSPCF_CAMP) in.U8OrNone(sound.iListenerCamp);
}

void Read(ByteReader& in, BeMapMonsterData& area)
{
    in.I16(area.fX1, area.fY1, area.fX2, area.fY2);
    in.I16(area.iIndex, area.iBossID);
    in.U32(area.iAllLevel);
}

void Read(ByteReader& in, BeRacePlayerData& player);
void Read(ByteReader& in, int32_t& value) { in.I32(value); }
void Read(ByteReader& in, bool& value) { in.Bool(value); }

void Read(ByteReader& in, MapDamageData& damage)
{
    in.I32(damage.iSkillID);
    in.U24OrNone(damage.fDamage);
}

template<class T>
void ReadMany(ByteReader& in, std::vector<T>& values)
{
    int count = 0;
    in.U8OrNone(count);
    for (int i = 0; i < count && in.IsOk(); ++i)
        Read(in, values.emplace_back());
}

template<class T>
void ReadMany(ByteReader& in, std::array<T, 4>& values)
{
    int count = 0;
    in.U8OrNone(count);
    if (count > static_cast<int>(values.size())) return in.Fail();
    for (int i = 0; i < count; ++i)
        Read(in, values[static_cast<size_t>(i)]);
}

/// Reads records into the slots of earlier ones, whose texts and lists keep their memory.
template<class T>
void ReadMany(ByteReader& in, ZoltList<T>& records)
{
    static const T kEmpty;
    int count = 0;
    in.U8OrNone(count);
    for (int i = 0; i < count && in.IsOk(); ++i) {
        records.SetSize(i + 1);
        records[i] = kEmpty;
        Read(in, records[i]);
    }
}

void Read(ByteReader& in, SeFinalDeathRecordData& dealer)
{
    in.I32(dealer.iTypeID);
    ReadMany(in, dealer.aiItemTypeID);
    ReadMany(in, dealer.kMapDamage);
}

void Read(ByteReader& in, BeRacePlayerData& player)
{
    in.U32(player.iChangeFlag);
    in.U8OrNone(player.iSeat);
    const uint32_t flags = player.iChangeFlag;
    if (flags & BRPDCF_PLAYERID) in.U32(player.iPlayerID);
    if (flags & BRPDCF_KILL) in.U8OrNone(player.iKill);
    if (flags & BRPDCF_DEATH) {
        in.U8OrNone(player.iDeath);
        in.I32(player.iDeathRecordLastTime, player.iLastHitSkill, player.iLastHitUnit, player.iLastHitTime);
        in.U24OrNone(player.fDeathRecordTotalDamage);
        for (SeFinalDeathRecordData& dealer : player.akFinalDeathRecord)
            Read(in, dealer);
    }
    if (flags & BRPDCF_ASSIST) in.U8OrNone(player.iAssist);
    if (flags & BRPDCF_ZBNUMS) in.I16(player.iZBNums);
    if (flags & BRPDCF_FBNUMS) in.I16(player.iFBNums);
    if (flags & BRPDCF_PLAYERNAME) player.kName = in.ShortText();
    if (flags & BRPDCF_DEATHTIME) in.U24OrNone(player.iDeathBeginTime, player.iDeathEndTime);
    if (flags & BRPDCF_COMBOKILL) in.U8OrNone(player.iComboKill);
    if (flags & BRPDCF_TYPEID) in.I32(player.iTypeID);
    if (flags & BRPDCF_CAMP) in.U8OrNone(player.iCamp);
    if (flags & BRPDCF_DLDGOLD) in.U8OrNone(player.iDLDGold);
    if (flags & BRPDCF_CONTINUEKILL2) in.U8OrNone(player.iContinueKill2);
    if (flags & BRPDCF_CONTINUEKILL3) in.U8OrNone(player.iContinueKill3);
    if (flags & BRPDCF_CONTINUEKILL4) in.U8OrNone(player.iContinueKill4);
    if (flags & BRPDCF_CONTINUEKILL5) in.U8OrNone(player.iContinueKill5);
    if (flags & BRPDCF_MVPSCORE) in.I16(player.iMVPValue);
    if (flags & BRPDCF_TALENT) in.I32(player.iTalentSkillTypeID);
    if (flags & BRPDCF_KILLBOSS) in.U8OrNone(player.iKillBossNums);
    if (flags & BRPDCF_ALLDAMAGE) in.I32(player.iAllDamage);
    if (flags & BRPDCF_ALLBEDAMAGE) in.I32(player.iAllBeDamage);
    if (flags & BRPDCF_ALLCURE) in.I32(player.iAllCure);
    if (flags & BRPDCF_MISSIONRATE) in.U8OrNone(player.iMissionRate);
    if (flags & BRPDCF_RANDOMSKILL) {
        in.U8OrNone(player.iRandSkillLessTime, player.iRandSkillLessNums);
        ReadMany(in, player.aiRandSkillTypeID);
    }
    if (flags & BRPDCF_RANDOMSKILLLOCK) ReadMany(in, player.abRanSkillLock);
}

void ReadStatistics(ByteReader& in, BeGloabalData& data)
{
    in.I32(data.iMapTypeID);
    in.U8OrNone(data.iType);
    const std::string_view raceId = in.ShortText();
    if (raceId.size() > kMaxRaceIdLength) return in.Fail();
    data.byRaceID = raceId;

    if (data.iMapTypeID == kPeachForest) return ReadMany(in, data.kSingleOverEndExtraInfo);
    if (data.iType == MAPINFO_TYPE_GUANQIA) return ReadMany(in, data.kQuanQiaEndExtraInfo);
    if (data.iType == MAPINFO_TYPE_BATTLE && data.iMapTypeID != kCorpsWar)
        return ReadMany(in, data.kZhanChangEndExtraInfo);
    ReadMany(in, data.kRaceEndExtraInfo);
}

} // namespace

void BeGloabalData::InitInRace()
{
    kRaceEndExtraInfo.ClearValueTypeList();
    kQuanQiaEndExtraInfo.ClearValueTypeList();
    kZhanChangEndExtraInfo.ClearValueTypeList();
    kSingleOverEndExtraInfo.ClearValueTypeList();
    kHeroID.ClearValueTypeList();
    akPlayerRaceData.ClearValueTypeList();
    akSoundPlayerData.ClearValueTypeList();
    akCampKillBossData.ClearValueTypeList();
    akCampKillTowerData.ClearValueTypeList();
    akMapMonster.ClearValueTypeList();
}

void Read(ByteReader& in, BeGloabalData& data)
{
    in.U32(data.iChangeFlag);
    const uint32_t flags = data.iChangeFlag;
    if (flags & BGDCF_RACEBEGIN_FLAG) in.I32(data.iRaceBeginFlag);
    if (flags & BGDCF_CAMPAKILL) in.U8OrNone(data.aiCampKill[0]);
    if (flags & BGDCF_CAMPBKILL) in.U8OrNone(data.aiCampKill[1]);
    if (flags & BGDCF_CAMPCKILL) in.U8OrNone(data.aiCampKill[2]);
    if (flags & BGDCF_CAMPDKILL) in.U8OrNone(data.aiCampKill[3]);
    if (flags & BGDCF_MAPWIDTH_HEIGHT) in.U24OrNone(data.fMapHeight, data.fMapWidth);
    if (flags & BGDCF_STATISTIC) ReadStatistics(in, data);
    if (flags & BGDCF_HEROID) ReadMany(in, data.kHeroID);
    if (flags & BGDCF_PLAYERDATA) ReadMany(in, data.akPlayerRaceData);
    if (flags & BGDCF_SOUND) ReadMany(in, data.akSoundPlayerData);
    if (flags & BGDCF_SHOWFOG) in.Bool(data.bShowFog);
    if (flags & BGDCF_GAMESPEED) in.F32(data.fGameSpeed);
    if (flags & BGDCF_CAMPKILLBOSS) ReadMany(in, data.akCampKillBossData);
    if (flags & BGDCF_CAMPKILLTOWER) ReadMany(in, data.akCampKillTowerData);
    if (flags & BGDCF_MAPMONSTER) ReadMany(in, data.akMapMonster);
    if (flags & BGDCF_TIME_CHANGE) in.Bool(data.bIsNight);
}

} // namespace zolt
